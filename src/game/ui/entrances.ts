/**
 * What each feature says of the functions that lead to it. It is filled while the game loads, by a call at the end of a window's file.
 *
 * ```ts
 * registerEntrance(Func.mail, { open: () => WndMail.Ins.Open() });
 * registerEntrance(Func.investPlan, { open: () => WndAct_BestInvest.Ins.Open(), end: () => WndAct_BestInvest.Ins.EndTime });
 * ```
 */
import { log } from '#core/host/log';

/** How a button of the entrance lists behaves. `id` is its activity or its function. */
export interface EntranceRule {
  /** For an activity, a further condition beside being open. For a function, the whole condition; without one it is `FuncOpen`. */
  readonly shown?: (id: number) => boolean;
  readonly dot?: (id: number) => boolean;
  /** The end of its countdown, to be compared with `now`. */
  readonly end?: (id: number) => number;
  /** A text in place of the countdown. Undefined keeps the countdown. */
  readonly timeText?: (id: number) => string | undefined;
  readonly tip?: (id: number) => string;
  /** A picture in place of that of its row. Undefined keeps that picture, and an empty key hides it. */
  readonly icon?: (id: number) => string | undefined;
  /** The activity whose hero is shown on a button without a picture. */
  readonly heroOffer?: () => number;
  /** The function that a tap leads to, in place of the activity. */
  readonly getway?: number;
}

/** Where a function leads, and how its button behaves if an entrance list has one. */
export interface Entrance extends EntranceRule {
  /**
   * Opens the function's window. `param` comes from the jump, and is 0 if that gives none. With `inCity` it is always 0, except for the
   * guild's auctions.
   */
  readonly open?: (param: number) => void;
  /** The function belongs to the city, so a jump goes there first. */
  readonly inCity?: true;
}

const entrances = new Map<number, Entrance>();

/** What was said twice, of functions and of activities. The first one counts, and a test checks that there are none. */
export const givenTwice: string[] = [];

/** Several calls may speak of one function, as long as they say different things. */
export function registerEntrance(funcs: number | readonly number[], entrance: Entrance): void {
  for (const func of [funcs].flat()) addTo(entrances, 'entrance', func, entrance);
}

export const knownEntrance = (func: number): Entrance => entrances.get(func) ?? {};

/** Adds to what is known of an id. */
export function addTo<T extends object>(known: Map<number, T>, kind: string, id: number, entry: T): void {
  const before = known.get(id);
  for (const key of Object.keys(entry).filter((name) => before && name in before)) {
    givenTwice.push(`${key} of ${kind} ${id}`);
    log.error(`${key} of ${kind} ${id} is given twice`);
  }
  known.set(id, { ...entry, ...before });
}
