import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { registerWindow } from '#core/window/WND_INFO';
import { GetType } from '#game/model/ActItem';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { LineState, linesOf, stateOfLine } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { WndAct_WeekEndBoss } from './WndAct_WeekEndBoss';
import { tasksOfCamp, WEEKEND_BOSS, WeekendTasks } from './weekendActs';
import { weekendCountdown } from './weekendCountdown';

const ORDER = [LineState.claimable, LineState.running, LineState.claimed];

export class WndAct_WeekEndBossReward_tbl extends ActLineTbl {
  protected override OnBtnDo(): void {
    if (this.state === LineState.claimable && this.data.AItem.eGetType === GetType.byRequest) this.claim();
    else getWnd('WndActMain').OpenForAct(WEEKEND_BOSS);
  }
}

registerView('WndAct_WeekEndBossReward_tbl', WndAct_WeekEndBossReward_tbl, {}, 'Activity_WeekEndBossReward_tblSkin');

const parts = { list: rows(WndAct_WeekEndBossReward_tbl) };

/** The tasks of this week's weekend boss. */
export class WndAct_WeekEndBossReward extends ActPage<typeof parts> {
  static get Ins(): WndAct_WeekEndBossReward {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_WeekEndBossReward,
    act: WeekendTasks.fights,
    countdown: weekendCountdown('claims'),
    atEnd: 'stay',
    redraw: { acts: [WEEKEND_BOSS, ...Object.values(WeekendTasks)] },
  };

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    const lines = linesOf(...tasksOfCamp(WndAct_WeekEndBoss.Ins.GetBuffCamp()));
    lines.sort((a, b) => ORDER.indexOf(stateOfLine(a)) - ORDER.indexOf(stateOfLine(b)));
    fillList(this.ui.list, lines);
  }

  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }
}

registerWindow('WndAct_WeekEndBossReward', WndAct_WeekEndBossReward, parts);
registerActs(Object.values(WeekendTasks), { page: 'WndAct_WeekEndBossReward', sharedTab: true });
