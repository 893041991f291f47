import { DAY_S, HOUR_S } from '#platform/time/durations';
import { dayOf, startOfDay } from '#world/game/calendar';
import { SEASONS } from './content';

const SEASON_DAYS = 14;
/** The first Monday of 1970, as a day number of `dayOf`. */
const FIRST_MONDAY = 4;

export interface Season {
  /** The number of the season among all seasons so far. */
  readonly serial: number;
  /** The season's number for the client. The tables hold the gifts of a few seasons, so the numbers repeat. */
  readonly number: number;
  readonly beginsAt: number;
  readonly closesAt: number;
  readonly paysAt: number;
}

/** Seasons follow each other without a break. Each lasts two weeks and begins on a Monday. */
export function seasonAt(time: number): Season {
  const days = dayOf(time) - FIRST_MONDAY;
  const serial = Math.floor(days / SEASON_DAYS);
  const beginsAt = startOfDay(time) - (days % SEASON_DAYS) * DAY_S;
  const endsAt = beginsAt + SEASON_DAYS * DAY_S;
  return { serial, number: (serial % SEASONS) + 1, beginsAt, closesAt: endsAt - 2 * HOUR_S, paysAt: endsAt - HOUR_S };
}

export function nextPayday(after: number): number {
  const { paysAt } = seasonAt(after);
  return paysAt > after ? paysAt : paysAt + SEASON_DAYS * DAY_S;
}
