/** Actions at certain times. If they are processed late, `now` is still the time at which they were due. */
import { type Addition, Contributions } from './additions';
import { nextTimeOfDay, nextTimeOfWeek } from './calendar';
import type { GameServer } from './GameServer';

/** An entry of a feature's `schedule`. */
export interface Appointment {
  /** The first due time after `after`, or Infinity. The server processes events up to `until`. */
  readonly next: (after: number, server: GameServer, until: number) => number;
  readonly run: (server: GameServer) => void;
}

type Run = Appointment['run'];

export const daily = (hour: number, minute: number, run: Run): Appointment => ({
  next: (after) => nextTimeOfDay(after, hour, minute),
  run,
});

/** `weekday` is 1 for Monday to 7 for Sunday. */
export const weekly = (weekday: number, hour: number, minute: number, run: Run): Appointment => ({
  next: (after) => nextTimeOfWeek(after, weekday, hour, minute),
  run,
});

/** Repeats an action such as the talk of residents. If several runs were missed, only the last one takes place. */
export const every = (seconds: number, run: Run): Appointment => ({
  next: (after, _, until) => Math.max(Math.floor(after / seconds) + 1, Math.floor(until / seconds)) * seconds,
  run,
});

/**
 * How long before an end its last appointments are due. The clock counts whole seconds, so this is after everything that players do and pay
 * in the last second, and before anything is reset.
 */
export const LAST_CALL_S = 0.5;

/** Makes an appointment for the last moment before a time. */
export const justBefore = ({ next, run }: Appointment): Appointment => ({
  next: (after, server, until) => next(after + LAST_CALL_S, server, until) - LAST_CALL_S,
  run,
});

/** Makes an appointment for all servers together. Only the first server runs it. */
export const onceForAll = ({ next, run }: Appointment): Appointment => ({
  next: (after, server, until) => (server === server.world.servers[0] ? next(after, server, until) : Number.POSITIVE_INFINITY),
  run,
});

export const alarmHandlers = new Contributions<{ name: string; ring: (server: GameServer, data: never) => void }>('alarm');

/**
 * An event that happens once at a certain time. It is saved with the realm, so its data must be plain.
 *
 * ```ts
 * const hatched = new Alarm<{ idPlayer: number }>('eudemon/hatched');
 * hatched.set(server, idEgg, now + 60, { idPlayer });
 * adds: [hatched.on((server, { idPlayer }) => …)];
 * ```
 */
export class Alarm<Data> {
  constructor(private readonly name: string) {}

  /** Sets an alarm. It replaces the one with the same key. */
  set(server: GameServer, key: number | string, at: number, data: Data): void {
    this.clear(server, key);
    server.realm.alarms.push({ name: this.name, key: String(key), at, data });
    server.realm.alarms.sort((a, b) => a.at - b.at);
  }

  clear({ realm }: GameServer, key: number | string): void {
    realm.alarms = realm.alarms.filter((alarm) => alarm.name !== this.name || alarm.key !== String(key));
  }

  on(ring: (server: GameServer, data: Data) => void): Addition {
    return alarmHandlers.add({ name: this.name, ring });
  }
}
