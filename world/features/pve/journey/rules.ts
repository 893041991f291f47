import { Attr } from '#wire/Attr';
import type { Feature } from '#world/game/Feature';
import { progressOf, reachGoal } from '#world/game/goals';
import { attributeChanged, attributeOf } from '#world/game/goods';
import { LEVEL_REWARDS } from './content';

/** Each team level has a reward. The popup for the level claims it. */
export const rules = (): Feature => ({
  atLogin: (session) => {
    // If a level was set without the player, as for a long-time player, it has no popup and so no reward.
    const progress = progressOf(session, LEVEL_REWARDS);
    const level = attributeOf(session.player, Attr.teamLevel);
    if (!progress.now) progress.now = progress.claimed = level;
  },
  adds: [
    attributeChanged.on((actor, id, level) => {
      if (id === Attr.teamLevel && progressOf(actor, LEVEL_REWARDS).now) reachGoal(actor, LEVEL_REWARDS, level);
    }),
  ],
});
