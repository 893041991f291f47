import { DAY_S } from '#platform/time/durations';
import type { Player } from './Player';
import type { Parts } from './parts';

/** An alarm that is set; see `Alarm`. */
export interface SetAlarm {
  readonly name: string;
  readonly key: string;
  readonly at: number;
  readonly data: unknown;
}

/** All that one game server remembers, as plain data. Times are in seconds since 1970. */
export interface Realm {
  readonly openedAt: number;
  /** 0 for a server that was never merged. */
  readonly mergedAt: number;
  /** Everything that was due up to this time has happened. */
  settledAt: number;
  /** Players by role id: those of accounts, and the residents. */
  readonly players: Record<number, Player>;
  /** How many roles and how many other ids were handed out. */
  lastRole: number;
  lastId: number;
  /** The features that have added their residents. */
  readonly populated: string[];
  /** The earliest first. */
  alarms: SetAlarm[];
  readonly parts: Parts;
}

export function newRealm(now: number, ageDays = 0, mergedDays?: number): Realm {
  const openedAt = now - ageDays * DAY_S;
  const mergedAt = mergedDays === undefined ? 0 : now - mergedDays * DAY_S;
  return { openedAt, mergedAt, settledAt: now, players: {}, lastRole: 0, lastId: 0, populated: [], alarms: [], parts: {} };
}
