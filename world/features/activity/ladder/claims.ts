/** The rule that all passes share: steps are claimed in their order, and one claim serves every track that the player has. */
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
  /** The highest threshold that was claimed. */
  readonly taken: number;
  giftOf(task: Task): number;
}

/** Checks a claim and hands over its gifts. Returns up to where each track is taken now. */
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

/** Sends a typed record as it is. For claims without a result of their own, this is the refusal. */
export const resend = (record: number) => (actor: Actor) => setUserRecord(actor, record, {});
