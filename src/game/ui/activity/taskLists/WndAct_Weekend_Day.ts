import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { WndAct_Weekend_Day_tbl } from './taskRows';

/** The activities of Saturday and Sunday, by tab. */
const DAYS = [173, 174];
const SATURDAY = 6;
/** What a day adds to a packed time (YYMMDDHHMM). */
const ONE_DAY = 10_000;
/** When this amount changes, the page is redrawn, because the goals depend on it. */
const WATCHED_AMOUNT = 106;

const RULES = 30000000403;
const BEGINS_IN = 30000000405;
const CLAIMS_END_IN = 30000000406;

const parts = { list: rows(WndAct_Weekend_Day_tbl), btnTab: each(ToggleButton, 0, 1), des_time: Label };

/** The goals of Saturday and of Sunday, each on a tab. */
export class WndAct_Weekend_Day extends ActPage<typeof parts> {
  static get Ins(): WndAct_Weekend_Day {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_Weekend_Day,
    act: () => this.ActID || DAYS[0],
    countdown: (info) => info && this.timeLeft(info),
    redraw: { amounts: [WATCHED_AMOUNT] },
    rule: RULES,
  };

  /** Today's activity; 0 during the week. */
  get ActID(): number {
    return DAYS[TimeSeviceGet.Ins.clock.weekday - SATURDAY] ?? 0;
  }

  Open(): void {
    this.OpenWnd();
  }

  GetFlag(): boolean {
    return DAYS.some((actId) => ActInfoMgr.Ins.QueryIsCanGet(actId));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => {
      this.mActID = DAYS[tab];
      MoveListFocus(this.ui.list, 0, 0);
      this.redraw();
    });
  }

  override OnUpdateUI(): void {
    const { ui, mActID, ActID: relActID } = this;
    for (const [tab, button] of ui.btnTab.entries()) button.selected = DAYS[tab] === mActID;
    ui.des_time.text = strGet(relActID ? CLAIMS_END_IN : BEGINS_IN);
    fillList(
      ui.list,
      sortedLines(mActID).map((line) => ({ ...line, relActID })),
    );
  }

  /** The activities are announced on the day before their own. */
  private timeLeft({ startTime, endTime }: ActInfo): number {
    return msUntil(this.ActID ? endTime : startTime + ONE_DAY);
  }
}

registerWindow('WndAct_Weekend_Day', WndAct_Weekend_Day, parts);
registerActs(DAYS, { page: 'WndAct_Weekend_Day', sharedTab: true });
registerActs(DAYS[1], { passDot: () => WndAct_Weekend_Day.Ins.GetFlag() });
