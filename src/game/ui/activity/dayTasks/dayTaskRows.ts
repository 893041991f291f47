/** The rows of the pages with a task for each day. */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import type { Parts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { GetRmb } from '#game/ui/common/money';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { isTooLateFor } from '../frame/page/ending';
import { LineState, showClaimBtn } from '../frame/page/lines';
import type { DayLine } from './dayTasks';

const NOT_TODAY = 20004093;
const OVER = 30000073;
const PROGRESS = 20004094;
const RECHARGE = 30000116;
const ALREADY_CLAIMED = 10100606;
const GO = 10000304;
const CLAIM = 10000305;
const CLAIMED = 20000201;
const LABELS = { [LineState.running]: GO, [LineState.claimable]: CLAIM, [LineState.claimed]: CLAIMED };

/** Closes a page and its hub. */
export function leavePage(window: number): void {
  getWnd('WndActMain').SimpleClose();
  UIMgr.Ins.CloseWindow(window);
}

abstract class DayRow<P extends Parts, D extends DayLine> extends ActLineTbl<P, D> {
  protected override showButton(button: Button): void {
    // Label and look both come from `this.state`, so a subclass that overrides `state` changes the
    // button along with it.
    showClaimBtn(button, this.state, strGet(LABELS[this.state]));
  }

  /** Shows the progress. `lock` is the text that says why the line is not worked on today, or 0. */
  protected showProgress(label: Label, lock: number, reached: number, goal: number): void {
    visible(label, this.state !== LineState.claimed);
    // A lock of 0 is falsy and lets the numbers through; any other value replaces them with its
    // text.
    label.text = lock ? strGet(lock) : strFormat(PROGRESS, reached, goal);
  }
}

const rechargeParts = { desc: Label, left_num: Label, btnBuy: Button };

/** One day of a run of recharges. */
export class WndReopenChargeTbl extends DayRow<typeof rechargeParts, DayLine> {
  override OnDataChg(): void {
    const { ActID, AItem } = this.data;
    const info = ActInfoMgr.Ins.QueryActInfo(ActID);
    // Without info on the activity the row is left as it is. The check comes before the super
    // call, so the shared part of the row is not redrawn either.
    if (!info) return;
    super.OnDataChg();
    const asked = AItem.u32Param2;
    // While the line is running the counter is capped at the goal; otherwise the goal itself is
    // shown. With 60 asked, a running line at 20 gives 20, a running line at 100 gives 60, and a
    // claimable or claimed line gives 60 whatever the counter holds. `GetRmb` converts both
    // numbers only afterwards.
    const recharged = this.state === LineState.running ? Math.min(info.i64FlagExtra2, asked) : asked;
    this.ui.desc.text = strFormat(RECHARGE, asked);
    this.showProgress(this.ui.left_num, this.lock, GetRmb(recharged, false), GetRmb(asked, false));
  }

  protected override get button(): Button {
    return this.ui.btnBuy;
  }

  protected override OnBtnDo(): void {
    // The state is looked at before the lock, so a claimable line can be claimed even when its day
    // is not today. The lock only keeps a running line from leading to the recharge window.
    if (this.state === LineState.claimable) this.claim();
    else if (this.state === LineState.claimed) errorTip_strGet(ALREADY_CLAIMED);
    else if (this.lock) errorTip_strGet(this.lock);
    else {
      getWnd('WndRmbMain').Open();
      leavePage(WND.WndReopenCharge);
    }
  }

  /** The text that says why this day is not worked on; 0 if it is today's. */
  private get lock(): number {
    const { ActID, AItem, isAhead } = this.data;
    const info = ActInfoMgr.Ins.QueryActInfo(ActID);
    // Being too late wins over being too early. A day that is already past gives 0 as well, as
    // long as `isTooLateFor` does not rule it out, so its line still shows numbers and leads to
    // the recharge window.
    if (info && isTooLateFor(AItem.maxPrg, info)) return OVER;
    return isAhead ? NOT_TODAY : 0;
  }
}

const taskParts = { left_num: Label, btnGo: Button };

/** A task that can be claimed on its own day only. `go` leads to where it is done. */
export class WndAct_holiday_tbl extends DayRow<typeof taskParts, DayLine & { readonly go: () => void }> {
  override OnDataChg(): void {
    const { ActID, AItem, isToday } = this.data;
    const info = ActInfoMgr.Ins.QueryActInfo(ActID);
    if (!info) return;
    super.OnDataChg();
    // Past and coming days are treated alike here: either one shows the notice in place of the
    // numbers.
    this.showProgress(this.ui.left_num, isToday ? 0 : NOT_TODAY, info.curPrg, AItem.maxPrg);
  }

  /**
   * Turns a claimable line of another day back into a running one. As the button's label, the
   * progress and `OnBtnDo` all read this getter, such a line offers the way to the task and cannot
   * send a claim. A claimed line stays claimed on any day.
   */
  protected override get state(): LineState {
    const state = super.state;
    return state === LineState.claimable && !this.data.isToday ? LineState.running : state;
  }

  protected override get button(): Button {
    return this.ui.btnGo;
  }

  protected override OnBtnDo(): void {
    // The overridden `state` has already taken the day into account, so no second check of
    // `isToday` is needed before claiming.
    if (this.state === LineState.claimable) this.claim();
    else this.data.go();
  }
}

registerView('WndReopenChargeTbl', WndReopenChargeTbl, rechargeParts, 'Activity_Reopen_Recharge_tblSkin');
registerView('WndAct_holiday_tbl', WndAct_holiday_tbl, taskParts, 'Activity_Holiday_copy_tblSkin');
