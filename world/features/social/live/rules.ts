import { MINUTE_S } from '#platform/time/durations';
import { CreateWxLiveReq } from '#wire/MsgT7VQ2';
import { advanceAct } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import { answer, type Feature } from '#world/game/Feature';
import { playerPart } from '#world/game/parts';
import { every } from '#world/game/schedule';
import { DAYS_LIVE, FIRST_BROADCAST, TIME_LIVE } from './activities';

/** `countedAt` is 0 while the player is not live. */
const broadcast = playerPart('social/live', () => ({ countedAt: 0, lastDay: 0 }));

/** Counts the minutes and the days on which players broadcast the game. Their clients report when they do. */
export const rules = (): Feature => ({
  // The client reports a running broadcast again after the login.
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
