import { DAY_S, MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { CreateActContentQuery, CreateActQuery } from '#wire/MsgCard2';
import { CreateActivityReceiveGift, OnActivityReceiveGiftRet } from '#wire/Msgh5new';
import { nextTimeOfDay, startOfDay } from '#world/game/calendar';
import { deedDone } from '#world/game/deeds';
import { answer, type Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeChanged } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { type Appointment, daily, every, justBefore } from '#world/game/schedule';
import type { Activity } from './Activity';
import { announceAll, announceChanges, announceDay, isThere, sendSeries, setOff, withdrawal } from './announcing';
import { callAll, callFor, lastCall } from './lastCall';
import { offersOf } from './packs';
import { advanceAct, claimLine, countDeedIn, countTimeIn, followAttribute, tellAct } from './progress';
import { activitiesOf, calendars, editionOf, hooksOf, own } from './state';

/** The calendar counts a deed after the goals have counted it. */
const LATE = 50;

/** The rules for these activities. */
export const calendarOf = (activities: readonly Activity[]): Required<Pick<Feature, 'answers' | 'adds'>> & Feature => ({
  order: LATE,
  afterLogin(session) {
    own.of(session.player).countedAt = session.now;
    announceAll(session);
  },
  newDay: announceDay,
  schedule: [every(MINUTE_S, countTimeOfAll), lastSecondOfDay, endOfDay],
  answers: [
    answer(CreateActContentQuery, (session, { ActID }) => sendSeries(session, ActID)),
    answer(CreateActQuery, (session, { ActID }) => {
      countTimeIn(session);
      tellAct(session, ActID);
    }),
    answer(CreateActivityReceiveGift, claim, (session, { lineId }) => session.send(OnActivityReceiveGiftRet, { lineId, ok: 0 })),
  ],
  adds: [
    calendars.add(new Map(activities.filter(({ schedule }) => schedule).map((activity) => [activity.id, activity]))),
    ...activities.flatMap(offersOf),
    deedDone.on(countDeedIn),
    attributeChanged.on(followAttribute),
    attributeChanged.on((actor, attribute) => {
      if (attribute === Attr.teamLevel) announceChanges(actor);
    }),
    lastCall.on((server, { idPlayer, actId }) => {
      const actor = server.actorOf(idPlayer);
      if (actor) callFor(actor, actId);
    }),
    withdrawal.on((server, { idPlayer }) => {
      const actor = server.actorOf(idPlayer);
      if (actor) announceChanges(actor);
    }),
  ],
  commands: { actprogress: (actor, actId, amount) => advanceAct(actor, actId, amount), actbegin: (actor, actId) => setOff(actor, actId) },
});

function claim(session: Session, { lineId }: { lineId: number }): void {
  countTimeIn(session);
  claimLine(session, lineId);
  session.send(OnActivityReceiveGiftRet, { lineId, ok: 1 });
}

/** Counts the time online. Players who were not connected at midnight are told here that a new day has begun. */
function countTimeOfAll(server: GameServer): void {
  for (const session of server.playing) {
    announceDay(session);
    if (isThere(session)) countTimeIn(session);
    else own.of(session.player).countedAt = server.now;
  }
}

/** The time since the last whole minute belongs to the old day. */
const lastSecondOfDay: Appointment = { next: (after) => startOfDay(after + 1) + DAY_S - 1, run: countTimeOfAll };

/**
 * Editions are ended, and what is left of them is mailed, when the last second is over and nothing is reset yet. Scores and daily numbers
 * are those of the whole day.
 */
const endOfDay = justBefore(
  daily(0, 0, (server) => {
    callAll(server);
    for (const activity of activitiesOf(server)) {
      const { ends } = hooksOf(server, activity.id);
      if (ends && editionOf(server, activity)?.end === nextTimeOfDay(server.now, 0))
        server.guarded(`end of activity ${activity.id}`, () => ends(server, activity.id));
    }
  }),
);
