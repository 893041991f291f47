/*
 * Lets the player pick his expedition team and confirm it with the server. The base class
 * HeroChoiceWindow holds the chosen ids in mSel and the camp filter in mCamp; this class supplies
 * the heroes on offer, the camp tabs and the confirmation. A successful answer closes the window
 * and passes control to the main expedition window to go on to the fight.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';

import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Evt } from '#wire/Evt';
import { MS_EXPEDITION_MAX_CARD } from './difficulties';
import { closeOnNewDay, closingWatch } from './expeditionWindows';
import { HeroChoiceWindow } from './party/HeroChoiceWindow';
import type { Offer } from './party/partyRules';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const FEWER_THAN_TEN = 420000217;
const NOBODY_HIRED = 420000249;

const parts = { btnCamp: each(optional(ToggleButton), 0, 8) };

/** The player chooses the heroes who take part in the expedition: his own ones, and the one whom he has hired. */
export class WndMSExpeditionSelCard extends HeroChoiceWindow<typeof parts> {
  static get Ins(): WndMSExpeditionSelCard {
    return singleton(this);
  }

  private readonly mTimer = closingWatch(this);
  private readonly locking = new RequestGuard(Evt.expeditionCardsAnswered);

  Open(): void {
    // The camp is reset before the window opens, so that the first drawing starts from tab 0.
    this.mCamp = 0;
    UIMgr.Ins.OpenWindow(WND.WndMSExpeditionSelCard);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    for (const [camp, tab] of this.ui.btnCamp.entries()) this.tap(tab, () => this.OnBtnCamp(camp));
  }

  override OnInit(): void {
    closeOnNewDay(this);
    this.mTimer.start();
    const hired = ZXMSExpeditionMgr.Ins.GetHireLCInfo();
    // Each opening drops the earlier choice and starts with the hired hero, if there is one,
    // already chosen.
    this.mSel = hired ? [hired.idCard] : [];
  }

  override OnUpdateUI(): void {
    selectOnly(this.ui.btnCamp, this.mCamp);
    super.OnUpdateUI();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // This is the counterpart of start in OnInit; otherwise the watch would go on running for a
    // hidden window.
    this.mTimer.reset();
    this.mCamp = 0;
    getWnd('WndMSExpeditionMain').OnUpdateUI();
  }

  protected offers(): Offer[] {
    const hired = ZXMSExpeditionMgr.Ins.GetHireLCInfo();
    const own = [...ZxCardMgr.Ins.GetCInfoAll().values()].map((card) => ({ card }));
    // The hired hero goes first and is marked as lent, which sets him apart from the player's own
    // heroes.
    return hired ? [{ card: hired, isLent: true }, ...own] : own;
  }

  protected OnConfirm(): void {
    // The choice is copied, so the request carries the heroes chosen at confirmation even if mSel
    // changes while a question is open.
    const [expedition, chosen] = [ZXMSExpeditionMgr.Ins, [...this.mSel]];
    const lock = () =>
      this.locking.send(
        MsgCommon.CreateMSExpeditionSelCard(chosen),
        this.whileShown((ok) => ok && this.OnRetSelCard()),
      );
    // The order matters, because at most one question is asked. A closed expedition ends the
    // matter with a tip; then a missing hired hero is asked about, and only with one hired does
    // the team size count: 9 heroes raise the question, 10 are sent at once.
    if (!expedition.isRunning(true)) this.SimpleClose();
    else if (!expedition.GetHireLCInfo()) askThen(strGet(NOBODY_HIRED), lock);
    else if (chosen.length < MS_EXPEDITION_MAX_CARD) askThen(strGet(FEWER_THAN_TEN), lock);
    else lock();
  }

  private OnBtnCamp(camp: number): void {
    this.mCamp = camp;
    this.OnUpdateUI();
  }

  private OnRetSelCard(): void {
    this.SimpleClose();
    getWnd('WndMSExpeditionMain').OnBtnFight(false);
  }
}

registerWindow('WndMSExpeditionSelCard', WndMSExpeditionSelCard, parts, DIALOG);
