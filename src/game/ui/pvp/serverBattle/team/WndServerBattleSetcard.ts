import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Subscriptions } from '#game/ui/hub/Subscriptions';

import { HeroChoiceWindow } from '#game/ui/pve/expedition/party/HeroChoiceWindow';
import type { Offer } from '#game/ui/pve/expedition/party/partyRules';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Evt } from '#wire/Evt';
import { MOST_CARDS } from '../records';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { Step } from '../steps';

const FEWER_THAN_ALL = 320000614;
const TOO_LATE = 320000638;
const TOO_FEW_TO_ADD = 320000640;
/** The player can only add single heroes when he has chosen this many. Before that, he has to use the automatic choice. */
const LEAST_TO_ADD_TO = 5;
const STEP_CHECK_MS = 10_000;

const parts = { btnCamp: each(optional(ToggleButton), 0, 8) };

/** The player chooses the heroes whom he brings into a round. */
export class WndServerBattleSetcard extends HeroChoiceWindow<typeof parts> {
  static get Ins(): WndServerBattleSetcard {
    return singleton(this);
  }

  protected override readonly mostHeroes = MOST_CARDS;
  private readonly subscriptions = new Subscriptions(this);
  private readonly setting = new RequestGuard(Evt.serverBattleCardsAnswered);

  Open(): void {
    this.mCamp = 0;
    UIMgr.Ins.OpenWindow(WND.WndServerBattleSetcard);
  }

  override SetSel(idCard: number): void {
    if (!this.CheckSel(idCard) && this.mSel.length < LEAST_TO_ADD_TO) errorTip_strGet(TOO_FEW_TO_ADD);
    else super.SetSel(idCard);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    for (const [camp, tab] of this.ui.btnCamp.entries()) this.tap(tab, () => this.OnBtnCamp(camp));
  }

  override OnInit(): void {
    this.subscriptions.every(STEP_CHECK_MS, this.closeIfLate);
    this.mSel = [...ServerBattleMgr.Ins.GetSelfInfo().allCard.keys()];
  }

  override OnUpdateUI(): void {
    this.PartUI_Tab();
    super.OnUpdateUI();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mCamp = 0;
  }

  protected offers(): Offer[] {
    return [...ZxCardMgr.Ins.GetCInfoAll().values()].map((card) => ({ card }));
  }

  protected override inOrder(offers: readonly Offer[]): Offer[] {
    return offers.toSorted((a, b) => b.card.nBattlePower - a.card.nBattlePower || b.card.camp - a.card.camp);
  }

  protected override OnBtnYes(): void {
    super.OnBtnYes();
    this.closeIfLate();
  }

  protected OnConfirm(): void {
    const chosen = [...this.mSel];
    const close = this.thenClose();
    const send = () =>
      this.setting.send(MsgCommon.ServerBattleSelectCard(chosen), (isSet) => {
        if (!isSet && isLate()) errorTip_strGet(TOO_LATE);
        close(isSet);
      });
    if (chosen.length < MOST_CARDS) askThen(strHtmlFormat(FEWER_THAN_ALL, MOST_CARDS), send);
    else send();
  }

  private PartUI_Tab(): void {
    selectOnly(this.ui.btnCamp, this.mCamp);
  }

  private OnBtnCamp(camp: number): void {
    const isNew = camp !== this.mCamp;
    this.mCamp = camp;
    if (isNew) this.OnUpdateUI();
    else this.PartUI_Tab();
  }

  private closeIfLate(): void {
    if (!isLate()) return;
    errorTip_strGet(TOO_LATE);
    this.SimpleClose();
  }
}

const isLate = (): boolean => ServerBattleMgr.Ins.GetStep() !== Step.settingCards;

registerWindow('WndServerBattleSetcard', WndServerBattleSetcard, parts, DIALOG);
