import { MINUTE_S } from '#platform/time/durations';
import { CreateWxLiveReq } from '#wire/MsgT7VQ2';
import { advanceAct } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import { answer, type Feature } from '#world/game/Feature';
import { playerPart } from '#world/game/parts';
import { every } from '#world/game/schedule';
import { DAYS_LIVE, FIRST_BROADCAST, TIME_LIVE } from './activities';

/** `countedAt` is 0 while he is not live. */
const broadcast = playerPart('social/live', () => ({ countedAt: 0, lastDay: 0 }));

/** Counts the time and the days on which a player broadcasts the game, as his client reports them. */
export const rules = (): Feature => ({
  // A broadcast that still runs is reported again.
  atLogin({ player }) {
    broadcast.of(player).countedAt = 0;
  },
  schedule: [
    every(MINUTE_S, (server) => {
      for (const session of server.playing) count(session);
    }),
  ],
  answers: [
    answer(CreateWxLiveReq, (session, { isLive }) => {
      const own = broadcast.of(session.player);
      if (isLive) own.countedAt ||= session.now;
      count(session);
      if (!isLive) own.countedAt = 0;
    }),
  ],
});

function count(actor: Actor): void {
  const own = broadcast.of(actor.player);
  if (!own.countedAt) return;
  advanceAct(actor, TIME_LIVE, actor.now - own.countedAt);
  own.countedAt = actor.now;
  if (own.lastDay === dayOf(actor.now)) return;
  own.lastDay = dayOf(actor.now);
  for (const actId of [FIRST_BROADCAST, DAYS_LIVE]) advanceAct(actor, actId);
}
