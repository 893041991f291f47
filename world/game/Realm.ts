import { DAY_S } from '#platform/time/durations';
import type { Player } from './Player';
import type { Parts } from './parts';

/** A pending alarm; see `Alarm`. */
export interface SetAlarm {
  readonly name: string;
  readonly key: string;
  readonly at: number;
  readonly data: unknown;
}

/** All data of a game server, as plain values. Times are in seconds since 1970. */
export interface Realm {
  readonly openedAt: number;
  /** The time of the merge; 0 if the server was never merged. */
  readonly mergedAt: number;
  /** All events up to this time have been processed. */
  settledAt: number;
  /** Players by role id: those of accounts, and the residents. */
  readonly players: Record<number, Player>;
  /** The last numbers that were used for role ids and for other ids. */
  lastRole: number;
  lastId: number;
  /** The features that have added their residents. */
  readonly populated: string[];
  /** The alarms, with the earliest first. */
  alarms: SetAlarm[];
  readonly parts: Parts;
}

export function newRealm(now: number, ageDays = 0, mergedDays?: number): Realm {
  const openedAt = now - ageDays * DAY_S;
  const mergedAt = mergedDays === undefined ? 0 : now - mergedDays * DAY_S;
  return { openedAt, mergedAt, settledAt: now, players: {}, lastRole: 0, lastId: 0, populated: [], alarms: [], parts: {} };
}
