import { MINUTE_S } from '#platform/time/durations';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { CreateOnlineTimeUpdateReq } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature } from '#world/game/Feature';
import { reachGoal, resetGoals } from '#world/game/goals';
import { setAttribute } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { every } from '#world/game/schedule';
import { countTimeIn, isThere } from '../frame/server';

/** Today's seconds in the game, and up to when they are counted. */
const online = playerPart('activity/onlineTime', () => ({ seconds: 0, countedAt: 0 }));

/** The day's gifts for time in the game. The client counts on by itself, and asks when it believes that a gift is due. */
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

/** The goal goes first: the client looks at it when the attribute changes. */
function tell(actor: Actor): void {
  const { seconds } = online.of(actor.player);
  reachGoal(actor, AchieveType.onlineGifts, seconds);
  setAttribute(actor, Attr.onlineGiftTime, seconds);
}
