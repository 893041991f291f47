import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { s_growth_task_gift } from '#game/data/tables/s_growth_task_gift';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { hasPaid } from '#game/ui/common/money';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { UserRecord } from '#wire/UserRecord';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { currentDay, type GrowthDay, growthDay, hasDayDot } from './growthDays';
import { WndFifDayBattle_tbl } from './WndFifDayBattle_tbl';

const GROWTH_TASKS = 4431;
const RULES = 20008141;
const ROW_HEIGHT = 144;

const parts = { list: rows(WndFifDayBattle_tbl), leftTime: Label, leftTime0: Label, btnRule: Button };

/** Fifteen days, each with a free gift and two tasks. */
export class WndFifDayBattle extends ActPage<typeof parts> {
  static get Ins(): WndFifDayBattle {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndFifDayBattle,
    act: GROWTH_TASKS,
    countdown: {
      to: 'end',
      label: 'leftTime0',
      onTick: () => (this.ui.leftTime.text = getTimeLeft2Str(TimeSeviceGet.Ins.GetCurToNextDayTm(), true, true)),
    },
    atEnd: 'stay',
    redraw: { records: [UserRecord.growthTasks], amounts: [Attr.rechargeTotal] },
    rule: RULES,
  };

  OnClose(): void {
    this.CloseWnd();
  }

  GetUData() {
    return UserDataMgr.Ins.GetUserDataInfo(UserRecord.growthTasks);
  }

  GetCur_Day(): number {
    return currentDay((slot) => this.GetUData().GetData(slot), this.GetLens());
  }

  GetLens(): number {
    return s_growth_task_gift.Ins.length;
  }

  dayOf(number: number): GrowthDay {
    return growthDay((slot) => this.GetUData().GetData(slot), number, this.GetCur_Day());
  }

  override OnUpdateUI(): void {
    const days = Object.values(s_growth_task_gift.Ins.QueryAll());
    const focus = days.map(({ sk_id }) => this.dayOf(sk_id)).findIndex((day) => day.ahead >= 0 || hasDayDot(day, hasPaid()));
    fillList(this.ui.list, days);
    MoveListFocus(this.ui.list, Math.max(0, focus), ROW_HEIGHT);
  }
}

registerWindow('WndFifDayBattle', WndFifDayBattle, parts);
registerActs(GROWTH_TASKS, { page: 'WndFifDayBattle' });
