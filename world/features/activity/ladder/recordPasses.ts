/** Passes that belong to an activity and are stored in a user record. */

import type { PassTask } from '#game/data/bases/PassTasks';
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import type { Deed } from '#world/game/deeds';
import { deedDone } from '#world/game/deeds';
import { refuseUnless } from '#world/game/Feature';
import { type ActHooks, actHooks, isRunning, runOf, setUserRecord, userRecordOf } from '../frame/server';
import { claimStep, type Track } from './claims';

export interface RecordPass {
  readonly actId: number;
  readonly record: number;
  readonly table: string;
  /** The deed that increases the progress. */
  readonly deed: Deed;
  readonly slots: { readonly progress: number; readonly bought: number };
}

const FREE_TAKEN = 3;
const PAID_TAKEN = 4;

/** The hooks and signals that increase the pass's progress and let players buy it. */
export const runPass = (pass: RecordPass, hooks: ActHooks = {}): Addition[] => {
  const { actId, record, deed, slots } = pass;
  return [
    actHooks.add(actId, {
      ...hooks,
      bought: (actor) => setUserRecord(actor, record, { [slots.bought]: 1 }),
      leftovers(actor) {
        const progress = userRecordOf(actor, record)[slots.progress];
        const reached = actor.server.tables.rows<PassTask>(pass.table).filter(({ sk_task_val }) => sk_task_val <= progress);
        return reached.map(({ sk_id }) => claimOfPass.bind(null, actor, pass, sk_id));
      },
    }),
    deedDone.on((actor, done, times) => {
      if (done === deed && isRunning(actor, actId))
        setUserRecord(actor, record, { [slots.progress]: userRecordOf(actor, record)[slots.progress] + times });
    }),
  ];
};

export function claimOfPass(actor: Actor, { actId, record, table: name, slots }: RecordPass, taskId: number): void {
  refuseUnless(runOf(actor, actId), `activity ${actId} is not open`);
  const own = userRecordOf(actor, record);
  const tracks: Track<PassTask>[] = [
    { isOpen: true, taken: own[FREE_TAKEN], giftOf: (task) => task.sk_free_gift },
    { isOpen: !!own[slots.bought], taken: own[PAID_TAKEN], giftOf: (task) => task.sk_pay_gift },
  ];
  const tasks = actor.server.tables.rows<PassTask>(name);
  const [free, paid] = claimStep(actor, { tasks, progress: own[slots.progress], tracks }, taskId);
  setUserRecord(actor, record, { [FREE_TAKEN]: free, [PAID_TAKEN]: paid });
}
