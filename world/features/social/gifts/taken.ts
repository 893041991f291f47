import { AchieveType } from '#wire/AchieveType';
import { runOf } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { progressOf } from '#world/game/goals';
import { AUTHORISATION, activities } from './activities';

/** Without the gifts. */
export function markClaimed(actor: Actor, ...counters: number[]): void {
  for (const counter of counters) Object.assign(progressOf(actor, counter), { now: 1, claimed: 1 });
}

/** The player has the platform's gifts behind him: none pops up, and none has an entrance. */
export function markGiftsTaken(actor: Actor): void {
  const { newbieGift, autoSignGifts, appShortcut, reviewNotice, phoneBound } = AchieveType;
  markClaimed(actor, newbieGift, autoSignGifts, appShortcut, reviewNotice, phoneBound);
  for (const { id } of activities) Object.assign(runOf(actor, id)?.state ?? {}, { progress: 1, claimed: [0] });
}

/** A name that comes with the host's profile is free, until the authorisation has been reported. */
export const mayTakeHostName = (actor: Actor): boolean => runOf(actor, AUTHORISATION)?.state.progress === 0;
