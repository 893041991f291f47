import { QQWithdrawalMgr } from '#game/ui/social/withdrawal/QQWithdrawalMgr';
import { Func } from '#wire/Func';
import { ZXGoFuncMgr } from '../../flag/ZXGoFuncMgr';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

const CLAIMABLE = 1;
const MOST_DAYS = 10;
/** The functions in which the player does the tasks, by type. */
const WAYS: Record<number, number | undefined> = {
  2: Func.invites,
  3: Func.recharge,
  4: Func.mainLineBattle,
  5: Func.trialTower,
  6: Func.vipJumpWindow1,
};

export class s_qq_task_item {
  sk_id = 0;
  /** The type, from 1 to 6. */
  sk_type = 0;
  sk_name = '';
  /** The payment, in hundredths of a yuan. */
  sk_rmb = 0;
  /** How often the task pays. */
  sk_num = 0;

  OnGo(): void {
    const way = WAYS[this.sk_type];
    if (way) ZXGoFuncMgr.Ins.OnGoFunc(way);
  }
}

/** Tasks that pay money on one platform. */
export class s_qq_task extends BaseDataJsonReader<s_qq_task_item> {
  declare static readonly Ins: s_qq_task;
  protected override readonly rowCls = s_qq_task_item;

  /** The first three types share a tab. */
  private readonly tabs = this.list((row) => Math.max(0, row.sk_type - 3));

  Query(task: number): s_qq_task_item | undefined {
    return this.getItem(task);
  }

  QueryTab(tab: number): number[] {
    return this.tabs.get(tab).map((task) => task.sk_id);
  }

  QueryCanGet(tab: number): boolean {
    return this.QueryTab(tab).some((task) => QQWithdrawalMgr.Ins.GetTaskInfo(task)?.nStatus === CLAIMABLE);
  }

  /** The total payment of the first tab's tasks in this number of days. */
  QueryDay(days: number): number {
    return this.tabs.get(0).reduce((sum, task) => sum + task.sk_rmb * Math.min(days, task.sk_num), 0);
  }

  QueryAll(): number {
    return this.QueryDay(MOST_DAYS);
  }
}
TBDataMgr.DclIns(s_qq_task, 's_qq_task');
