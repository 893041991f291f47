/** Processes the due events of a server, step by step. `World.catchUp` uses this. */
import { nextTimeOfDay, startOfDay, startOfWeek } from './calendar';
import type { GameServer } from './GameServer';
import { alarmHandlers } from './schedule';

/** The time of the server's next event, up to `until`. */
export function nextDue(server: GameServer, until: number): number {
  const { settledAt, alarms } = server.realm;
  // Times in the past are ignored, because such an appointment would never end.
  const times = server.rules.appointments.map(({ next }) => next(settledAt, server, until)).filter((time) => time > settledAt);
  const alarm = Math.max(settledAt, alarms[0]?.at ?? Number.POSITIVE_INFINITY);
  return Math.min(nextTimeOfDay(settledAt, 0), alarm, ...times);
}

/** Processes the events at `time`. Alarms come first, so that those at midnight still see the counts of the old day. */
export function settle(server: GameServer, time: number, until: number): void {
  const { realm } = server;
  const after = realm.settledAt;
  realm.settledAt = time;
  ringAlarms(server, time);
  if (time === after) return;
  server.eachFeature(({ schedule = [] }) => {
    for (const { next, run } of schedule) if (next(after, server, until) === time) run(server);
  });
  if (time !== startOfDay(time)) return;
  for (const player of server.players) {
    const actor = server.actor(player);
    server.eachFeature(({ newDay }) => newDay?.(actor));
    if (time === startOfWeek(time)) server.eachFeature(({ newWeek }) => newWeek?.(actor));
  }
}

function ringAlarms(server: GameServer, time: number): void {
  const { realm } = server;
  while (realm.alarms.length && realm.alarms[0].at <= time) {
    const [{ name, data }] = realm.alarms.splice(0, 1);
    for (const handler of alarmHandlers.all(server))
      if (handler.name === name) server.guarded(name, () => handler.ring(server, data as never));
  }
}
