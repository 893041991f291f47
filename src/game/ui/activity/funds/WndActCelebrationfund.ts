/*
 * Shows a fund's reward lines, unclaimed ones first, with a button that buys the package in
 * `u32Param2`. A redraw needs both the activity info and that package, and otherwise leaves the
 * page as it stands. Rows claim through the method inherited from `ActLineTbl`. While the page
 * counts down to the fund's end, each tick also writes the time left until the next day.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { optional, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { registerWindow } from '#core/window/WND_INFO';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { type ActLine, isClaimedLine, linesOf } from '../frame/page/lines';
import { buyInAct, hasPackage } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { registerActs } from '../frame/registry';

const CELEBRATION_FUND = 2641;
const RULES = 30000000423;
const ROW_HEIGHT = 168;

const rowParts = { btnGet: Button };

export class WndActCelebrationfundTbl extends ActLineTbl<typeof rowParts> {
  protected override get button(): Button {
    return this.ui.btnGet;
  }

  protected override OnBtnDo(): void {
    this.claim();
  }
}

const parts = { list: rows(WndActCelebrationfundTbl), btnBuy: Button, btnRule: Button, buyTime: Label, left_time: optional(Label) };

/** A fund with plain reward lines, of which one more opens at each midnight. */
export class WndActCelebrationfund extends ActPage<typeof parts> {
  static get Ins(): WndActCelebrationfund {
    return singleton(this);
  }

  /**
   * The tick callback reads `this.ui` only when it runs, not while this field is being set.
   */
  protected readonly spec: PageSpec = {
    window: WND.WndActCelebrationfund,
    act: CELEBRATION_FUND,
    countdown: { to: 'end', onTick: () => (this.ui.buyTime.text = getTimeLeft2Str(TimeSeviceGet.Ins.GetCurToNextDayTm(), true, true)) },
    rule: RULES,
  };

  Open(): void {
    this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.info && buyInAct(CELEBRATION_FUND, this.info.u32Param2));
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    // Without the package there is no price to show, so nothing is drawn, not even the list.
    if (!info || !hasPackage(info.u32Param2)) return;
    const band = (line: ActLine) => Number(isClaimedLine(line));
    const lines = linesOf(CELEBRATION_FUND).sort((a, b) => band(a) - band(b));
    fillList(ui.list, lines);
    // After the sort, row 0 is an unclaimed line as long as one is left.
    MoveListFocus(ui.list, 0, ROW_HEIGHT);
    // Any value but zero in the flag switches the button off. The label stays the price in both
    // cases.
    ui.btnBuy.enabled = !info.i64FlagExtra1;
    ui.btnBuy.label = priceOfPack(info.u32Param2);
  }
}

registerView('WndActCelebrationfundTbl', WndActCelebrationfundTbl, rowParts, 'Activity_celebrationfundTbl_Skin');
registerWindow('WndActCelebrationfund', WndActCelebrationfund, parts);
registerActs(CELEBRATION_FUND, { page: 'WndActCelebrationfund' });
