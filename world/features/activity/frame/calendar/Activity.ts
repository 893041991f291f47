/** The records in a feature's `activities.ts`. They are plain data, because both the tables and the servers are made from them. */
import type { MoodName } from '#world/content/art/moods';
import type { Goods } from '#world/content/FeatureContent';
import type { Deed } from '#world/game/deeds';
import type { Schedule } from './schedules';

/** The exports of an `activities.ts`. */
export interface ActivityFile {
  readonly activities?: readonly Activity[];
  /** The city's buttons for a function or a group. The button of an activity is part of the activity's record. */
  readonly entrances?: readonly (Entrance & ({ readonly func: number } | { readonly group: number }))[];
}

/**
 * One activity:
 *
 * ```ts
 * {
 *   id: 6000,
 *   title: 'Arena Week',
 *   schedule: everyDays(7, 5),
 *   showDays: 2,
 *   progress: { deed: 'arenaWin' },
 *   lines: [{ goal: 3, title: 'Win {0} fights', goods: [[Item.diamonds, 50]] }],
 *   tab: { group: Hub.events, look: ['ember', 'crossed-swords'], getway: Func.arena },
 * }
 * ```
 */
export interface Activity {
  readonly id: number;
  /** `title` has at most 63 bytes, `desc` at most 127. */
  readonly title: string;
  readonly desc?: string;
  /** The times at which the activity runs. Undefined for an activity that the client knows by itself (`LocalAct`), which has only rows. */
  readonly schedule?: Schedule;
  /**
   * The team level from which the activity is sent to the player; by default that of its tab's group, or the one at which `tab.getway` opens
   * if that is higher. What he did before he reached the level counts too.
   */
  readonly level?: number;
  /** The number of days after the end on which the activity is still shown. On these days players can only claim rewards. */
  readonly showDays?: number;
  /** The day of the edition that is sent as the start; by default 1. With a later one, the client knows the activity before it begins. */
  readonly startsOnDay?: number;
  readonly params?: Params;

  /** What the progress of the activity counts. Without this, the feature's rules set `progress` in the player's state. */
  readonly progress?: Progress;
  /** Whether progress and claims start again each day. */
  readonly daily?: boolean;
  /** Whether each line can be claimed only on its own day. What was reached and not claimed is then mailed at midnight. */
  readonly claimedDaily?: boolean;
  /** Whether bit k of the first extra is set if the player was online on day k + 1 of the edition. */
  readonly loginBits?: boolean;
  /** The type of a `UserRecord` that is set to zeros when an edition begins. */
  readonly record?: number;

  /** The rewards. There are at most 64 lines, and their ids are `id` × 1000 + 1, 2, 3… */
  readonly lines?: readonly Line[];
  /** Whether the lines can only be claimed in their order. */
  readonly inOrder?: boolean;
  /** The `GainGroup` of the rewards; by default that of the reward popup. */
  readonly gainGroup?: number;
  /** The packs that the activity sells besides those of its lines, such as a fund or the paid rewards of a pass. */
  readonly packs?: readonly Pack[];
  /** Activities with the same number are sent together, also when the client requests this number. */
  readonly family?: number;

  readonly tab?: Tab;
  readonly entrance?: Entrance;
  readonly push?: Push;
}

/** `u32Param1` to `u32Param5` by their numbers, such as `{ 2: packageId }`. Lines have no parameter 1. */
export type Params = { readonly [n in 1 | 2 | 3 | 4 | 5]?: number };

export type Progress =
  /** The number of days of the edition on which the player was online. */
  | 'loginDays'
  /** The current day of the edition, from 1. */
  | 'day'
  | 'onlineSeconds'
  /**
   * How often the player did this during the edition. With `detail`, only deeds with that detail count. Recharging and spending count
   * diamonds.
   */
  | { readonly deed: Deed; readonly detail?: number }
  /** The current value of a goal's counter, or of an attribute. */
  | { readonly goal: number }
  | { readonly attribute: number };

export interface Line {
  /** The progress that the line needs; 1 unless given. */
  readonly goal?: number;
  /** At most 47 bytes. Pages replace "{0}" by the goal. */
  readonly title?: string;
  /** The rewards, of at most four types. */
  readonly goods?: Goods;
  readonly params?: Params;
  /**
   * How the rewards are given. `claim` (the default): the player claims them. `itself`: they are given when the goal is reached. `rule`: an
   * operation gives them with `payLine`, and normal claims are refused.
   */
  readonly paidBy?: 'claim' | 'itself' | 'rule';
  /** The package that sells the line. Each purchase gives the line's goods, and after the last possible one the line counts as claimed. */
  readonly pack?: Pack;
}

/** A recharge package that is on sale while its activity runs. Its row in `s_rmbpackage_lev` is made from this record. */
export interface Pack {
  readonly id: number;
  /** In whole units of money. */
  readonly price: number;
  /** The diamonds that the package brings; ten for each unit of money unless given. */
  readonly diamonds?: number;
  readonly name?: string;
  /** The number of purchases in an edition, or in a day with `daily`. 1 unless given; 0 means any number. */
  readonly limit?: number;
  readonly daily?: boolean;
}

/** A picture: a mood for the colours with the name of a sign, or the key of a picture. */
export type Look = readonly [mood: MoodName, sign: string] | string;

export interface Tab {
  /** A value of `Hub`. */
  readonly group: number;
  readonly look: Look;
  /** At most two short words; the activity's title unless given. */
  readonly name?: string;
  /** The function to which the page leads: by its "Go" buttons or, in a shop, by the "+" beside the currency. */
  readonly getway?: number;
  readonly shopType?: number;
  /** Tabs with lower numbers come first; 0 unless given. */
  readonly order?: number;
}

/** A button in the city's list. */
export interface Entrance {
  /** Empty if the client chooses the picture. */
  readonly look: Look;
  /** The function that a tap on the activity's button leads to. */
  readonly func?: number;
  /** One short word, which is drawn on the picture. */
  readonly name: string;
  /** Whether the button shows a countdown, and whether it shows a tip. */
  readonly time?: boolean;
  readonly tip?: boolean;
  /** Buttons with lower numbers come first, and stay visible when the list is folded; 0 unless given. */
  readonly order?: number;
}

/** A page of the window that advertises activities at the login. */
export interface Push {
  /** From 1 to 11. "Do not show again" is stored under this number. */
  readonly order: number;
  readonly picture: string;
  /** The team level and the time of day (HHMM) from which the page is shown. */
  readonly level: number;
  readonly from?: number;
}

export const LINES_AN_ACTIVITY = 1000;

export const lineIdOf = (actId: number, index: number): number => actId * LINES_AN_ACTIVITY + index + 1;

/** The function that leads to an activity. */
export const functionOfAct = (actId: number): number => 100_000_000 + actId;

export const packsOf = ({ lines = [], packs = [] }: Activity): Pack[] => [...lines.flatMap(({ pack }) => pack ?? []), ...packs];
