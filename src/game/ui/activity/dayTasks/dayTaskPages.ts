/** Two pages with a task for each day of their activity. They differ in where the tasks are done. */

import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { SpareAct } from '#wire/SpareAct';
import type { PageSpec } from '../frame/page/ActPage';
import { isClaimableLine } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { DayPage } from './DayPage';
import { leavePage, WndAct_holiday_tbl } from './dayTaskRows';
import { linesByDay } from './dayTasks';

const HOLIDAY_TASKS = 695;

const parts = { list: rows(WndAct_holiday_tbl) };

const specOf = (window: number): PageSpec => ({
  window,
  // An id of 0 counts as not given, so it too is replaced by 695.
  act: (given) => given || HOLIDAY_TASKS,
  countdown: 'end',
});

abstract class DayTaskPage extends DayPage<typeof parts> {
  protected abstract openTarget(): void;

  /** Whether today's task of the activity can be claimed. */
  GetHasFlag(actId: number): boolean {
    // Only today's line counts: a reward waiting on another day's line does not raise the flag.
    // Without info on the activity `linesByDay` returns an empty list, and the result is false.
    return linesByDay(actId).some((line) => line.isToday && isClaimableLine(line));
  }

  override OnUpdateUI(): void {
    // The way out is handed to the rows as data, so a row need not know on which of the two pages
    // it sits. `openTarget` is the one thing that the subclasses decide here.
    const go = () => {
      leavePage(this.spec.window);
      this.openTarget();
    };
    // Each line is copied with `go` added, in the order that `linesByDay` gives: today's unclaimed
    // lines come first.
    fillList(
      this.ui.list,
      linesByDay(this.mActID).map((line) => ({ ...line, go })),
    );
  }
}

export class WndAct_holiday extends DayTaskPage {
  static get Ins(): WndAct_holiday {
    return singleton(this);
  }

  protected readonly spec = specOf(WND.WndAct_holiday);

  protected openTarget(): void {
    getWnd('WndDailyBattle').Open();
  }
}

export class WndAct_AchievementTask extends DayTaskPage {
  static get Ins(): WndAct_AchievementTask {
    return singleton(this);
  }

  protected readonly spec = specOf(WND.WndAct_AchievementTask);

  protected openTarget(): void {
    getWnd('WndHeroList').Open();
  }
}

registerWindow('WndAct_holiday', WndAct_holiday, parts);
registerWindow('WndAct_AchievementTask', WndAct_AchievementTask, parts);
// The dot is asked for with its own `actId`, not with `mActID`, so the answer does not depend on
// which activity the page has been opened for.
registerActs(HOLIDAY_TASKS, { page: 'WndAct_holiday', onlyDot: (actId) => WndAct_holiday.Ins.GetHasFlag(actId) });
registerActs(SpareAct.heroTasks, { page: 'WndAct_AchievementTask', onlyDot: (actId) => WndAct_AchievementTask.Ins.GetHasFlag(actId) });
