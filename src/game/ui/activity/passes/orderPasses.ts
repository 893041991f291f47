/*
 * Reads passes out of user records: the points sit in slot 1 and the purchase flag in slot 2. The
 * shared base class finds the task that follows the last claim, and each concrete pass adds its
 * activity, its record type and its task table. The tables are looked up at each use, not stored.
 */
import { singleton } from '#core/host/singleton';
import type { PassTask, PassTasks } from '#game/data/bases/PassTasks';
import { s_combat_fight_order_task } from '#game/data/tables/s_combat_fight_order_task';
import { s_wish_fight_order_task } from '#game/data/tables/s_wish_fight_order_task';
import { OrderPass } from '#game/model/OrderPass';
import { UserRecord } from '#wire/UserRecord';

type Tasks = PassTasks<PassTask> & { GetCeilItem2(value: number): PassTask | undefined };

/** A pass that belongs to an activity. */
export abstract class ActOrderPass extends OrderPass {
  abstract readonly mActID: number;

  get TaskValue(): number {
    return this.slot(1);
  }

  get IsBuy(): boolean {
    return this.slot(2) !== 0;
  }

  /**
   * Narrows the inherited type, because `taskAfter` needs `GetCeilItem2`.
   */
  protected abstract override get tasks(): Tasks;

  /**
   * Takes a task value, not a task id. With tasks worth 10, 20 and 30, a claim of 20 leads to the
   * third.
   */
  protected taskAfter(claimed: number): PassTask | undefined {
    return this.tasks.GetCeilItem2(claimed);
  }
}

/** The pass of the wish lottery. */
export class ZxWishFightMgr extends ActOrderPass {
  static get Ins(): ZxWishFightMgr {
    return singleton(this);
  }

  readonly mActID = 2643;
  readonly mUserDataType = UserRecord.wishFightOrder;

  protected get tasks(): Tasks {
    return s_wish_fight_order_task.Ins;
  }
}

/** The pass that grows with quick fights. */
export class ZxQuickFightMgr extends ActOrderPass {
  static get Ins(): ZxQuickFightMgr {
    return singleton(this);
  }

  readonly mActID = 2653;
  readonly mUserDataType = UserRecord.combatFightOrder;

  protected get tasks(): Tasks {
    return s_combat_fight_order_task.Ins;
  }
}
