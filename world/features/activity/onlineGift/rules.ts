import { MINUTE_S } from '#platform/time/durations';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { CreateOnlineTimeUpdateReq } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature } from '#world/game/Feature';
import { reachGoal, resetGoals } from '#world/game/goals';
import { setAttribute } from '#world/game/goods';
import { leftGoals } from '#world/game/leftovers';
import { playerPart } from '#world/game/parts';
import { every } from '#world/game/schedule';
import { countTimeIn, isThere } from '../frame/server';

/** The player's seconds online today, and the time up to which they were counted. */
const online = playerPart('activity/onlineTime', () => ({ seconds: 0, countedAt: 0 }));

/** The daily gifts for time online. The client continues to count by itself, and sends a request when it expects a gift. */
export const rules = (): Feature => ({
  afterLogin(session) {
    online.of(session.player).countedAt = session.now;
    tell(session);
  },
  newDay(actor) {
    Object.assign(online.of(actor.player), { seconds: 0, countedAt: actor.now });
    resetGoals(actor, AchieveType.onlineGifts);
    tell(actor);
  },
  schedule: [every(MINUTE_S, ({ playing }) => [...playing].forEach(count))],
  adds: [leftGoals('Online gifts', AchieveType.onlineGifts)],
  answers: [
    answer(CreateOnlineTimeUpdateReq, (session) => {
      count(session);
      tell(session);
      countTimeIn(session);
    }),
  ],
});

function count(actor: Actor): void {
  const time = online.of(actor.player);
  if (isThere(actor)) time.seconds += actor.now - time.countedAt;
  time.countedAt = actor.now;
}

/** Sends the time online. The goal is sent first, because the client reads it when the attribute changes. */
function tell(actor: Actor): void {
  const { seconds } = online.of(actor.player);
  reachGoal(actor, AchieveType.onlineGifts, seconds);
  setAttribute(actor, Attr.onlineGiftTime, seconds);
}
