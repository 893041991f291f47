import { singleton } from '#core/host/singleton';
import { s_cycle_fight_order_task, type s_cycle_fight_order_task_item } from '#game/data/tables/s_cycle_fight_order_task';
import { UserRecord } from '#wire/UserRecord';
import { OrderPass } from './OrderPass';
import { UserDataMgr } from './UserDataMgr';

export enum STAGE_FIGHT_ORDER_TYPE {
  eSFOT_NONE = 0,
  eSFOT_LOGIN = 1,
  _eSFOT_MAX_ = 2,
}

type Row = s_cycle_fight_order_task_item;

/** The cycle fight order: a series of rewards for login days. The player's progress is in a record of his user data. */
export class ZXCycleFightMgr extends OrderPass<Row> {
  static get Ins(): ZXCycleFightMgr {
    return singleton(this);
  }

  readonly mUserDataType: number = UserRecord.cycleFightOrder;

  get Stage(): number {
    return this.slot(0);
  }
  get IsBuy(): boolean {
    return this.slot(1) !== 0;
  }
  /** The player's progress. */
  get TaskValue(): number {
    return this.slot(2);
  }
  /** A date (YYMMDD). */
  get EndTime(): number {
    return this.slot(5);
  }
  /** Whether the order is over. That is also true until its record has arrived. */
  get IsEnd(): boolean {
    return !UserDataMgr.Ins.GetUserDataInfo(this.mUserDataType).nType || this.slot(6) !== 0;
  }

  override IsCanGet(row: Row | undefined): boolean {
    return !this.IsEnd && super.IsCanGet(row);
  }

  protected get tasks(): s_cycle_fight_order_task {
    return s_cycle_fight_order_task.Ins;
  }

  protected taskAfter(claimed: number): Row | undefined {
    return this.tasks.GetCeilItem2(claimed, this.Stage);
  }
}
