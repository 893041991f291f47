import { Attr } from '#wire/Attr';
import type { Feature } from '#world/game/Feature';
import { progressOf, reachGoal } from '#world/game/goals';
import { attributeChanged, attributeOf } from '#world/game/goods';
import { LEVEL_REWARDS } from './content';

/** Each team level has a reward, which the popup of the level claims. */
export const rules = (): Feature => ({
  atLogin: (session) => {
    // A level that was set while he was away, as for the long-time player, has no popup and so no reward.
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
