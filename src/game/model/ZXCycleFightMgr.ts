import { singleton } from '#core/host/singleton';
import { s_cycle_fight_order_task, type s_cycle_fight_order_task_item } from '#game/data/tables/s_cycle_fight_order_task';
import { UserRecord } from '#wire/UserRecord';
import { UserDataMgr } from './UserDataMgr';

export enum STAGE_FIGHT_ORDER_TYPE {
  eSFOT_NONE = 0,
  eSFOT_LOGIN = 1,
  _eSFOT_MAX_ = 2,
}

type Row = s_cycle_fight_order_task_item;

/** The cycle fight order: one ladder of rewards for login days. All of the player's side is in a typed record of his user data. */
export class ZXCycleFightMgr {
  static get Ins(): ZXCycleFightMgr {
    return singleton(this);
  }

  readonly mUserDataType: number = UserRecord.cycleFightOrder;

  private slot(n: number): number {
    return UserDataMgr.Ins.GetUserDataInfo(this.mUserDataType).GetData(n);
  }

  get Stage(): number {
    return this.slot(0);
  }
  get IsBuy(): boolean {
    return this.slot(1) !== 0;
  }
  /** How far the player is. */
  get TaskValue(): number {
    return this.slot(2);
  }
  /** Up to which value the free rewards were claimed. */
  get FreePrg(): number {
    return this.slot(3);
  }
  get PayPrg(): number {
    return this.slot(4);
  }
  /** A date (YYMMDD). */
  get EndTime(): number {
    return this.slot(5);
  }
  /** It also counts as over until the record has come. */
  get IsEnd(): boolean {
    return !UserDataMgr.Ins.GetUserDataInfo(this.mUserDataType).nType || this.slot(6) !== 0;
  }

  /** Whether the reward was claimed. */
  IsGet(row: Row | undefined, free = true): boolean {
    if (!row) return false;
    return free ? this.FreePrg >= row.sk_task_val : this.IsBuy && this.PayPrg >= row.sk_task_val;
  }

  IsLock(row: Row | undefined, free = true): boolean {
    if (!row || !s_cycle_fight_order_task.Ins.GetCeilItem(this.TaskValue)) return true;
    return this.TaskValue < row.sk_task_val || (!free && !this.IsBuy);
  }

  /** Whether one of the two rewards waits. */
  IsCanGet(row: Row | undefined): boolean {
    return !this.IsEnd && !this.IsLock(row) && (!this.IsGet(row) || (this.IsBuy && !this.IsGet(row, false)));
  }

  /** Rewards are claimed one after another. */
  IsCanGetItem(row: Row | undefined): boolean {
    const claimed = this.IsBuy ? this.PayPrg : this.FreePrg;
    return this.IsCanGet(row) && s_cycle_fight_order_task.Ins.GetCeilItem2(claimed, this.Stage)?.sk_id === row?.sk_id;
  }

  CheckCanGet(): boolean {
    return s_cycle_fight_order_task.Ins.GetArr().some((row) => this.IsCanGet(row));
  }

  /** How full the bar from the row before is, in per cent. */
  GetNextTaskValuePre(row: Row | undefined): number {
    if (!row) return 0;
    const { TaskValue } = this;
    if (TaskValue >= row.sk_task_val) return 100;
    const from = s_cycle_fight_order_task.Ins.Query(row.sk_id - 1)?.sk_task_val ?? 0;
    return TaskValue <= from ? 0 : Math.floor(((TaskValue - from) / (row.sk_task_val - from)) * 100);
  }
}
