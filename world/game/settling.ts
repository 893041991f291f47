/** One server's steps through time; `World.catchUp` takes them. */
import { nextTimeOfDay, startOfDay, startOfWeek } from './calendar';
import type { GameServer } from './GameServer';
import { alarmHandlers } from './schedule';

/** When the server has something to do next, on its way to `until`. */
export function nextDue(server: GameServer, until: number): number {
  const { settledAt, alarms } = server.realm;
  // An appointment that names a time in the past would be due for ever.
  const times = server.rules.appointments.map(({ next }) => next(settledAt, server, until)).filter((time) => time > settledAt);
  const alarm = Math.max(settledAt, alarms[0]?.at ?? Number.POSITIVE_INFINITY);
  return Math.min(nextTimeOfDay(settledAt, 0), alarm, ...times);
}

/** Does what is due at `time`. Deadlines go first, so that one at midnight still finds the counts of its day. */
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
