import { DAY_S, HOUR_S, MINUTE_S } from '#platform/time/durations';
import { CreateClientActHeartBeatReq } from '#wire/Msgh5new';
import * as wire from '#wire/MsgTimeSyn';
import type { Actor } from '#world/game/Actor';
import { nextTimeOfWeek } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';

/** The server runs through every day on the way, so a typing error must not cost hours. */
const LONGEST_WAIT_S = 400 * DAY_S;

/** The server's time. Clients request it every 15 seconds, and get it unasked at the login and at midnight. */
export const rules = (): Feature => ({
  // The client has to begin the new day before it gets the messages of that day.
  order: -100,
  afterLogin: tell,
  newDay: tell,
  answers: [
    answer(wire.CreateGetTime, tell),
    // Tells that somebody uses the screen. It needs no reply, and these servers keep no statistics.
    answer(CreateClientActHeartBeatReq, () => {}),
  ],
  commands: {
    /** "wait 1 2 30" lets a day, two hours and thirty minutes pass. */
    wait: (session, days, hours, minutes) => wait(session, days * DAY_S + hours * HOUR_S + minutes * MINUTE_S),
    /** "until 5 20 0" goes to the next Friday at eight in the evening. */
    until: (session, weekday, hour, minute) => {
      refuseUnless(weekday >= 1 && weekday <= 7 && hour < 24 && minute < 60, 'no time of the week');
      wait(session, nextTimeOfWeek(session.now, weekday, hour, minute) - session.now);
    },
  },
});

const tell = (actor: Actor) => actor.send(wire.SetTimeDifValve, { seconds: actor.now });

function wait({ server }: Actor, seconds: number): void {
  refuseUnless(seconds <= LONGEST_WAIT_S, 'too long a wait');
  server.world.pass(seconds);
}
