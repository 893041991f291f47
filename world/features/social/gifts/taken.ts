import { AchieveType } from '#wire/AchieveType';
import { runOf } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { progressOf } from '#world/game/goals';
import { AUTHORISATION, activities } from './activities';

/** Marks goals as reached and claimed, without giving their gifts. */
export function markClaimed(actor: Actor, ...counters: number[]): void {
  for (const counter of counters) Object.assign(progressOf(actor, counter), { now: 1, claimed: 1 });
}

/** Marks all gifts of the platform as claimed, so that none pops up and none has an entrance. */
export function markGiftsTaken(actor: Actor): void {
  const { newbieGift, autoSignGifts, appShortcut, reviewNotice, phoneBound } = AchieveType;
  markClaimed(actor, newbieGift, autoSignGifts, appShortcut, reviewNotice, phoneBound);
  for (const { id } of activities) Object.assign(runOf(actor, id)?.state ?? {}, { progress: 1, claimed: [0] });
}

/** Whether the player can take the name from the host's profile for free. This ends when the authorisation is reported. */
export const mayTakeHostName = (actor: Actor): boolean => runOf(actor, AUTHORISATION)?.state.progress === 0;
