import { strFormat } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { s_gift } from '#game/data/tables/s_gift';
import { s_growth_task_gift, type s_growth_task_gift_item } from '#game/data/tables/s_growth_task_gift';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { setComponentGray } from '#game/ui/common/main/colours';
import { hasPaid } from '#game/ui/common/money';
import { getWnd } from '#game/ui/getWnd';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { checkNotOver } from '../frame/page/ending';
import { leaveFor } from '../frame/page/requests';
import { LadderTbl } from '../ladder/LadderTbl';
import { railOf, railParts, showRail } from '../ladder/rail';
import { numberedParts, numberedSlots, showTrack } from '../ladder/tracks';
import { actionOfDay, type DayLook, type GrowthDay, lookOfDay } from './growthDays';

const DAY = 20008224;
const OPENS_ON_DAY = 10000090;
const GO = 10000159;
const CLAIM = 20008123;
const CLAIMED = 10100606;
const MISSED = 21001302;
const RECHARGE = 20008225;
const NOT_OPEN = 310000047;

const LABELS: Readonly<Record<DayLook, number>> = {
  go: GO,
  claim: CLAIM,
  claimed: CLAIMED,
  missed: MISSED,
  recharge: RECHARGE,
  ahead: NOT_OPEN,
};

const claiming = new ClaimGuard([Evt.userRecordArrived, UserRecord.growthTasks]);

const parts = { ...numberedParts, ...railParts, desc: Label, prg_num: Label };

/** One day: its free gift, and the task that is in turn with its gift. */
export class WndFifDayBattle_tbl extends LadderTbl<typeof parts, s_growth_task_gift_item> {
  OnDataChg(): void {
    const { ui, day, task } = this;
    const { sk_id: number, sk_free_gift } = this.data;
    const { free, paid } = numberedSlots(ui);
    const { look, isGrey } = lookOfDay(day, hasPaid());
    ui.desc.text = day.ahead > 0 ? strFormat(OPENS_ON_DAY, number) : task.text;
    ui.prg_num.text = day.ahead ? '' : `${s_achieve.Ins.QueryCurVal(task.counter)}/${task.goal}`;
    showTrack(free, { items: s_gift.Ins.Query(sk_free_gift).slice(0, 1), isTaken: day.freeTaken });
    showTrack(paid, { items: s_gift.Ins.Query(task.gift), isTaken: day.taskTaken && day.appendTaken, isLocked: !task.isAchieved });
    this.showButton({ label: LABELS[look], skin: look === 'claim' ? ButtonSkin.main : ButtonSkin.idle }, look === 'claim');
    setComponentGray(ui.btnGet, isGrey);

    const step = {
      lastGoal: s_growth_task_gift.Ins.Query(number - 1)?.sk_id,
      goal: number,
      isLast: !s_growth_task_gift.Ins.Query(number + 1),
    };
    const rail = railOf(number - day.ahead, step, (n) => strFormat(DAY, n));
    showRail(ui, { ...rail, percent: day.ahead > 0 ? 0 : 100 });
  }

  protected OnBtnGet(): void {
    const action = actionOfDay(this.day, hasPaid());
    if (action === 'none' || !checkNotOver(getWnd('WndFifDayBattle').mActID)) return;
    if (action === 'recharge') getWnd('WndRmbMain').Open(RechargeTab.diamonds);
    else if (action === 'goTask' || action === 'goAppend') leaveFor(s_achieve_getway.Ins.Query(this.task.counter));
    else claiming.send(MsgCommon.GrowthTaskGiftRecvAwardReq(this.data.sk_id, action === 'claimAppend'));
  }

  private get day(): GrowthDay {
    return getWnd('WndFifDayBattle').dayOf(this.data.sk_id);
  }

  /** The appended task takes the place of the first one when that one's gift is taken. */
  private get task() {
    const { data: row, day } = this;
    if (!day.taskTaken)
      return {
        text: row.sk_desc,
        counter: row.sk_achieve_type,
        goal: row.sk_achieve_val,
        gift: row.sk_achieve_gift,
        isAchieved: day.achieved,
      };
    const { sk_desc2: text, sk_append_achieve_type: counter, sk_append_achieve_val: goal, sk_append_achieve_gift: gift } = row;
    return { text, counter, goal, gift, isAchieved: day.appendAchieved };
  }
}

registerView('WndFifDayBattle_tbl', WndFifDayBattle_tbl, parts, 'Activity_15day_battle_tblSkin');
