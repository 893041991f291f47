import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_diy_gift, type s_diy_gift_item } from '#game/data/tables/s_diy_gift';
import type { s_eudemon_fight_order_item } from '#game/data/tables/s_eudemon_fight_order';
import { s_gift } from '#game/data/tables/s_gift';
import { ZXActDIYGiftMgr } from '#game/model/ZXActDIYGiftMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { GetWeightForString } from '#game/ui/common/main/texts';
import { getWnd } from '#game/ui/getWnd';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { showChoice } from '../giftChoice/choiceSlot';
import { itemOfChoice } from '../giftChoice/diyChoices';
import { LadderTbl, type StepButton } from '../ladder/LadderTbl';
import { numberedParts, numberedSlots, showTrack } from '../ladder/tracks';
import { EUDEMON_FIGHT_ORDER_TASK_TYPE, FIGHT_ORDER } from './arenaActs';
import { buyFightOrder, enteredEudemon, GetCurVal, isFreeTaken, isOrderBought, isPaidTaken, stateOfTask, TaskState } from './fightOrder';

const PROGRESS = 420000075;
const CHOOSE_FIRST = 700000015;
const ENTER_FIRST = 700000016;
/** Titles by the kind of task, from 1. */
const TITLES = [700000007, 700000008, 700000009, 700000010];

const BUTTONS: Readonly<Record<TaskState, StepButton>> = {
  [TaskState.NeedToCompleted]: { label: 420000074, skin: ButtonSkin.other },
  [TaskState.ComAndNotGet]: { label: 420000071, skin: ButtonSkin.main },
  [TaskState.ComGetButNotPay]: { label: 420000076, skin: ButtonSkin.other },
  [TaskState.AllGet]: { label: 420000073, skin: ButtonSkin.main, enabled: false },
};

const claiming = new ClaimGuard([Evt.userRecordArrived, UserRecord.eudemonFightOrder]);

const parts = { ...numberedParts, title: Label, prg_num: Label, gDiy0: UIComponent, cho0: UIComponent };

/** A task of the fight order, with its free and its paid reward. The first paid slot may hold a choice. */
export class WndAct_ESRewardTbl extends LadderTbl<typeof parts, s_eudemon_fight_order_item> {
  override OnCreateTbl(): void {
    super.OnCreateTbl();
    for (const sign of [this.ui.gDiy0, this.ui.cho0]) this.tap(sign, () => this.OnBtnChoose());
  }

  OnDataChg(): void {
    const { sk_normal_gift, sk_pay_gift } = this.data;
    if (!sk_normal_gift || !sk_pay_gift) return;
    const state = stateOfTask(this.data);
    const isClaimable = state === TaskState.ComAndNotGet;
    this.PartUI_Goal();
    this.PartUI_Rewards();
    this.showButton(BUTTONS[state], isClaimable, isClaimable);
  }

  protected OnBtnGet(): void {
    const state = stateOfTask(this.data);
    if (this.choice && !this.picked && isOrderBought()) errorTip_strGet(CHOOSE_FIRST);
    else if (state === TaskState.ComAndNotGet) claiming.send(MsgCommon.EudemonFightOrderGet(this.data.sk_id));
    else if (state === TaskState.ComGetButNotPay) buyFightOrder();
    else if (state === TaskState.NeedToCompleted) goToEntrant();
  }

  private get choice(): s_diy_gift_item | undefined {
    return s_diy_gift.Ins.QueryGroup(FIGHT_ORDER, this.data.sk_pay_gift);
  }

  private get picked(): ItemBase | undefined {
    const { choice } = this;
    return choice && itemOfChoice(choice.sk_group, ZXActDIYGiftMgr.Ins.GetSelectedInfo(FIGHT_ORDER, choice.sk_gift));
  }

  private PartUI_Goal(): void {
    const { sk_type, sk_param } = this.data;
    const value = GetCurVal(sk_type);
    const isGrade = sk_type === EUDEMON_FIGHT_ORDER_TASK_TYPE.eEFOTT_FIVE_ATTR;
    const [reached, goal] = isGrade
      ? [GetWeightForString(value) || '-', GetWeightForString(sk_param)]
      : [Math.min(value, sk_param), sk_param];
    this.ui.title.text = strFormat(TITLES[sk_type - 1], goal);
    this.ui.prg_num.text = strFormat(PROGRESS, reached, goal);
  }

  private PartUI_Rewards(): void {
    const { ui, data, choice, picked } = this;
    const { free, paid } = numberedSlots(ui);
    const items = s_gift.Ins.Query(data.sk_pay_gift);
    showTrack(free, { items: s_gift.Ins.Query(data.sk_normal_gift).slice(0, 1), isTaken: isFreeTaken(data) });
    // If the first reward is a choice, its slot is filled here with another item and then drawn again below.
    showTrack(paid, { items: choice ? [items[0], ...items] : items, isTaken: isPaidTaken(data), isLocked: !isOrderBought() });
    if (choice) showChoice({ item: ui.item[2], add: ui.gDiy0, cho: ui.cho0 }, picked, !isPaidTaken(data));
    else for (const part of [ui.item[2], ui.gDiy0, ui.cho0]) visible(part, part === ui.item[2]);
  }

  private OnBtnChoose(): void {
    const { choice } = this;
    if (choice && !isPaidTaken(this.data)) getWnd('WndCustom_GiftChoose').OpenWnd(FIGHT_ORDER, choice.sk_group, choice.sk_gift);
  }
}

function goToEntrant(): void {
  const eudemon = enteredEudemon();
  if (!eudemon) {
    errorTip_strGet(ENTER_FIRST);
    return;
  }
  const showDetails = () => getWnd('WndEudemonsList').OpenDetail(eudemon);
  getWnd('WndBattle').OnBtnTab(TabNo.eudemons, showDetails, Func.eudemonListTab1);
}

registerView('WndAct_ESRewardTbl', WndAct_ESRewardTbl, parts, 'Activity_EA_battle_tblSkin');
