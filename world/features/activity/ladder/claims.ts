/**
 * The rule that all passes share. The steps are claimed in order, and one claim gives the rewards of all tracks that the player has, such
 * as the free and the paid one.
 */
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { give, joined, packageOf } from '#world/game/goods';
import { POPUP, setUserRecord } from '../frame/server';

interface Step {
  readonly sk_id: number;
  readonly sk_task_val: number;
}

export interface Track<Task> {
  readonly isOpen: boolean;
  /** The threshold of the last step that was claimed. */
  readonly taken: number;
  giftOf(task: Task): number;
}

/** Checks a claim and gives its rewards. Returns the new value of `taken` for each track. */
export function claimStep<Task extends Step>(
  actor: Actor,
  ladder: { tasks: readonly Task[]; progress: number; tracks: readonly Track<Task>[] },
  taskId: number,
): number[] {
  const { tasks, progress, tracks } = ladder;
  const index = tasks.findIndex(({ sk_id }) => sk_id === taskId);
  const task = tasks[index];
  refuseUnless(task && progress >= task.sk_task_val, `step ${taskId} is not reached`);
  const due = tracks.filter(({ isOpen, taken }) => isOpen && taken < task.sk_task_val);
  refuseUnless(due.length, `nothing waits at step ${taskId}`);
  const goalBefore = tasks[index - 1]?.sk_task_val ?? 0;
  refuseUnless(!due.some(({ taken }) => taken < goalBefore), `step ${taskId} is not the next one`);
  give(actor, joined(due.flatMap((track) => packageOf(actor.server, track.giftOf(task)))), POPUP);
  return tracks.map((track) => (due.includes(track) ? task.sk_task_val : track.taken));
}

/** Sends a user record unchanged. This answers refused claims that have no message for the result. */
export const resend = (record: number) => (actor: Actor) => setUserRecord(actor, record, {});
