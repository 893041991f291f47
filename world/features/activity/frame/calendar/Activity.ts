/** The records of a feature's `activities.ts`. They are plain data: both the tables and the servers are made from them. */
import type { MoodName } from '#world/content/art/moods';
import type { Goods } from '#world/content/FeatureContent';
import type { Deed } from '#world/game/deeds';
import type { Schedule } from './schedules';

/** What `activities.ts` exports. */
export interface ActivityFile {
  readonly activities?: readonly Activity[];
  /** Buttons of the city that lead to a function or a group. The button of an activity is part of its record. */
  readonly entrances?: readonly (Entrance & ({ readonly func: number } | { readonly group: number }))[];
}

/**
 * ```ts
 * {
 *   id: 2665,
 *   title: 'Arena Week',
 *   schedule: everyDays(7, 5),
 *   showDays: 2,
 *   progress: { deed: 'arenaWin' },
 *   lines: [{ goal: 3, title: 'Win {0} fights', goods: [[DIAMONDS, 50]] }],
 *   tab: { group: Hub.events, look: ['ember', 'crossed-swords'], getway: Func.arena },
 * }
 * ```
 */
export interface Activity {
  readonly id: number;
  /** At most 63 bytes, and 127 for `desc`. */
  readonly title: string;
  readonly desc?: string;
  /** Undefined for an activity that the client knows by itself (`LocalAct`): it only has rows. */
  readonly schedule?: Schedule;
  /** The team level from which the player is told of it; that of its tab's group unless given. It counts what he does from the start. */
  readonly level?: number;
  /** The days after its end for which it is still shown; then only claims are answered. */
  readonly showDays?: number;
  readonly params?: Params;

  /** What its one progress follows. Without it, rules set `progress` in the player's state. */
  readonly progress?: Progress;
  /** Progress and claims begin anew each day. */
  readonly daily?: boolean;
  /** Bit k of the first extra is set when the player was there on day k + 1 of the edition. */
  readonly loginBits?: boolean;
  /** The type of a `UserRecord` that each edition begins with zeros. */
  readonly record?: number;

  /** At most 64. Their ids are `id` × 1000 + 1, 2, 3… */
  readonly lines?: readonly Line[];
  /** A line is refused while one before it is unclaimed. */
  readonly inOrder?: boolean;
  /** The `GainGroup` of its rewards; by default the reward popup. */
  readonly gainGroup?: number;
  /** What it sells beside the packs of its lines: a fund, the paid track of a pass. */
  readonly packs?: readonly Pack[];
  /** The activities with the same number are sent as one series, also when that number itself is asked for. */
  readonly family?: number;

  readonly tab?: Tab;
  readonly entrance?: Entrance;
  readonly push?: Push;
}

/** `u32Param1` to `u32Param5`, by their numbers: `{ 2: packageId }`. Lines have no first one. */
export type Params = { readonly [n in 1 | 2 | 3 | 4 | 5]?: number };

export type Progress =
  /** Days of the edition on which the player was there. */
  | 'loginDays'
  /** Which day of the edition it is, from 1. */
  | 'day'
  | 'onlineSeconds'
  /** How often it was done during the edition; with `detail`, only such deeds. Recharge and spending are deeds, in diamonds. */
  | { readonly deed: Deed; readonly detail?: number }
  /** The present value of a counter of goals, or of an attribute. */
  | { readonly goal: number }
  | { readonly attribute: number };

export interface Line {
  /** The progress that it takes; 1 unless given. */
  readonly goal?: number;
  /** At most 47 bytes; pages put the goal in place of "{0}". */
  readonly title?: string;
  /** At most four kinds. */
  readonly goods?: Goods;
  readonly params?: Params;
  /**
   * `claim` unless given: the player asks for it. `itself`: it is paid when its goal is reached. `rule`: an operation pays it with
   * `payLine`, and plain claims are refused.
   */
  readonly paidBy?: 'claim' | 'itself' | 'rule';
  /** It is sold: each purchase brings the line's goods, and the last one marks the line as claimed. */
  readonly pack?: Pack;
}

/** A recharge package that is on sale while its activity runs. It gets its row in `s_rmbpackage_lev` from this. */
export interface Pack {
  readonly id: number;
  /** In whole units of money. */
  readonly price: number;
  /** The diamonds of the package itself; ten for each unit of money unless given. */
  readonly diamonds?: number;
  readonly name?: string;
  /** Purchases an edition, or with `daily` a day; 1 unless given, 0 for any number. */
  readonly limit?: number;
  readonly daily?: boolean;
}

/** A picture: the colours of a mood and a sign of the icon set, or a key. */
export type Look = readonly [mood: MoodName, sign: string] | string;

export interface Tab {
  /** One of `Hub`. */
  readonly group: number;
  readonly look: Look;
  /** Two short words at most; the activity's title unless given. */
  readonly name?: string;
  /** The function that the "Go" of its lines leads to. */
  readonly getway?: number;
  readonly shopType?: number;
  /** Lower ones come first; 0 unless given. */
  readonly order?: number;
}

/** A button in the city's list. */
export interface Entrance {
  /** An empty key for a button whose rule chooses the picture. */
  readonly look: Look;
  /** The function that a tap on the activity's button leads to. */
  readonly func?: number;
  /** One short word; it is drawn into the picture. */
  readonly name: string;
  /** Whether it shows a countdown, and a tip. */
  readonly time?: boolean;
  readonly tip?: boolean;
  /** Lower ones come first, and stay when the list is folded; 0 unless given. */
  readonly order?: number;
}

/** A page of the window that advertises activities at the login. */
export interface Push {
  /** From 1 to 11; the player's "do not show" is kept under it. */
  readonly order: number;
  readonly picture: string;
  /** The team level from which it is shown, and the time of day (HHMM). */
  readonly level: number;
  readonly from?: number;
}

export const LINES_AN_ACTIVITY = 1000;

export const lineIdOf = (actId: number, index: number): number => actId * LINES_AN_ACTIVITY + index + 1;

/** The function that leads to an activity. */
export const functionOfAct = (actId: number): number => 100_000_000 + actId;

export const packsOf = ({ lines = [], packs = [] }: Activity): Pack[] => [...lines.flatMap(({ pack }) => pack ?? []), ...packs];
