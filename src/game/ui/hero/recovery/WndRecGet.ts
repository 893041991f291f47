import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { releaseSpendingTips } from '#game/msg/heldTips';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { giveAway, leaveCrystal } from '../crystal/giveAway';
import { type ChosenHero, priceOfRecovery, RecoveryMode, returnsOfRecovery } from './recoveryRules';
import { WndRecMainTbl } from './WndRecMainTbl';

/** The title of each `RecoveryMode`. */
const TITLES = [320000040, 320000041, 320000348];
const CHOSEN_AUTOMATICALLY = 320000365;

const parts = { title: Label, tips: Label, list: rows(WndRecMainTbl), g_cost: Group, cost_icon: Image, cost_num: Label, btnYes: Button };

/** What comes back for heroes that are decomposed, reset or rolled back, and what that costs. */
export class WndRecGet extends UIBase<typeof parts> {
  static get Ins(): WndRecGet {
    return singleton(this);
  }

  private mRecType = RecoveryMode.decompose;
  private mSel: ChosenHero[] = [];
  private mIsAuto = false;
  private readonly mList = new ArrayCollection<ItemBase>();
  private readonly guard = new RequestGuard(Evt.cardResetAnswered, Evt.cardRollBackAnswered);

  Open(mode: RecoveryMode, chosen: readonly ChosenHero[], isAuto = false): void {
    this.mRecType = mode;
    this.mSel = [...chosen];
    this.mIsAuto = isAuto;
    UIMgr.Ins.OpenWindow(WND.WndRecGet);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnUpdateUI(): void {
    const { ui, mRecType: mode, price } = this;
    ui.title.text = strGet(TITLES[mode]);
    ui.tips.text = strGet(CHOSEN_AUTOMATICALLY);
    visible(ui.tips, mode === RecoveryMode.decompose && this.mIsAuto);
    visible(ui.g_cost, !!price);
    if (price) {
      ui.cost_icon.source = IconInfoMgr.Ins.QueryItem(price.itemType);
      ui.cost_num.text = String(price.itemNum);
    }
    this.mList.source = returnsOfRecovery(mode, this.mSel);
    MoveListFocus(ui.list, 0, 0);
  }

  override OnHideWindow(): void {
    this.mSel = [];
    this.mList.removeAll();
    releaseSpendingTips();
  }

  private get price(): ItemBase | undefined {
    return priceOfRecovery(this.mRecType, this.mSel.length);
  }

  private OnBtnYes(): void {
    const { mRecType: mode, mSel: chosen, price } = this;
    const ids = chosen.map(({ CInfo }) => CInfo.idCard);
    if (!ids.length || (price && !MainCommon.CheckItemNum(price.itemType, price.itemNum, true))) return;
    const request =
      mode === RecoveryMode.rollback
        ? Msgh5new.CreateUserRollBackCardReq(ids[0])
        : Msgh5new.CreateRecCard(ids, mode === RecoveryMode.reset);
    // Only a decomposed hero leaves the player.
    const part = mode === RecoveryMode.decompose ? giveAway : leaveCrystal;
    part(ids, () => this.guard.send(request, this.thenClose()));
  }
}

registerWindow('WndRecGet', WndRecGet, parts, { skin: 'Recovery_GetSkin', need_black: true, ani: true });
