import type { SkinTemplate } from '#core/skin/templates';
import type { ClipSource } from '../anim/clipFiles';
import type { Sketch } from './art/Sketch';
import type { Piece } from './build/Content';
import type { Figure } from './figures/Figure';
import type { Samples } from './sounds/synth';
import type { Hero } from './tables/heroes';
import type { Documents } from './tables/table';

type ById<T> = Readonly<Record<number, T>>;
type ByName<T> = Readonly<Record<string, T>>;

/**
 * What a feature's `content.ts` exports as `content`. The feature's texts are in `texts.json` beside it, and its skins in the folder
 * `skins/`.
 *
 * ```ts
 * export const content: FeatureContent = {
 *   tables: [table<s_pet_food_item>('s_pet_food', ['sk_id'], [{ sk_id: 1, sk_name: 'Apple' }])],
 *   settings: { PET_MAX_NUM: 5 },
 *   pictures: () => ({ pet_banner_jpg: banner('forest', 'wolf-head') }),
 * };
 * ```
 */
export interface FeatureContent {
  /** Rows of tables, written with `table`. Several features may add rows to the same table. */
  tables?: readonly Documents[];
  /** Documents that are no tables, by key ("icon_json"). If several features give an object with the same key, their members are joined. */
  documents?: Documents;
  /** Documents that the client loads only when it needs them, by key ("first_pay_battle_json"). */
  files?: Documents;
  /** Rows of `s_config`. Each has a value, a list in the comment column, or both. */
  settings?: ByName<number | string | readonly [value: number, comment: string]>;
  items?: ById<ItemContent>;
  /** More ways for items that other features define: where they come from and what they are for. */
  itemWays?: ById<ItemWays>;
  /** The contents of packages (`s_gift`). */
  packages?: ById<Goods>;
  /** Functions of the game by `Func`: when each opens and how it is shown (`s_getway_detail`). */
  functions?: ById<GameFunction>;
  /** The values of VIP privileges at each VIP level (`s_vip2`). The last value of a list also counts for all higher levels. */
  privileges?: ById<readonly number[] | ((level: number) => number)>;
  /** The price in diamonds of the first, second… purchase of each buy type (`s_sacrifice_price`). 0 is free. */
  prices?: ById<readonly number[]>;
  /** Tasks and achievements (`s_achieve`). */
  goals?: ById<Goal>;
  /** By counter, the function to which the "Go" button of its goals leads. */
  goalWays?: ById<number>;
  /** Monsters, bosses and heroes by card type. Their rows and portraits are made from this. */
  fighters?: ById<Hero>;
  /** New figures, dressed from the wardrobe, by the name that `look` refers to. */
  figures?: ByName<Figure>;
  /** The names of figures for ids that are no fighters, such as a hero's skin. */
  looks?: ById<string>;

  /** Pictures by key ("pet_banner_jpg"). This is a function, so that pictures are made only when they are drawn. */
  pictures?: () => ByName<Sketch | Piece>;
  /** Effects by name, each with its clips by action. The first clip plays if no action is named. */
  effects?: () => ByName<ByName<ClipSource>>;
  /** Fonts whose letters are pictures, by key ("pet_level_fnt"). */
  fonts?: ByName<BitmapFontLook>;
  /** Sounds by key ("pet_purr_mp3"). */
  sounds?: ByName<() => Samples>;

  /** Templates for elements that several skins share. The template `PetCard` is written `<t:PetCard/>`, in the skins of any feature. */
  templates?: ByName<SkinTemplate>;
  /** Skins that code generates, by name. They are written like those in `skins/`. */
  skins?: ByName<string>;

  /**
   * Tells the checker which columns hold ids, and of what kind: `'s_pet.sk_food': 'pet food'`. An empty kind means that a column holds no
   * ids although `check/references.ts` takes it for one.
   */
  references?: ByName<string>;
  /** Tells the checker in which table and column a new kind of id is defined: `'pet food': ['s_pet_food', 'sk_id']`. */
  homes?: ByName<readonly [table: string, column: string]>;
  /**
   * Tells the checker which columns count something that grows while people play, so that it finds tables that end before the game does:
   * `'s_pet_food.sk_pet_lev': 'pet level'` wants a row for every pet level. `homes` tells where these are defined. Server days, seasons,
   * purchases and places have no end.
   */
  counts?: ByName<string | Count>;
}

/** What a column counts, and which of its values need a row. */
export interface Count {
  of: string;
  /** The first value that needs a row, if it is not the very first. */
  first?: number;
  /** The column with the last value of a row that is for several. */
  to?: string;
  /** Each row is also for the values since the row before it, like the last day of a stage. */
  steps?: true;
  /** The column that tells apart which rows count separately. Without it, all other columns of the key do. */
  per?: string;
  /**
   * What comes after the last row. `holds`: it holds for all later values. `repeats`: the table begins again. `meant`: nothing more is to
   * come. `top`: a row leads to the next value, so only the highest one needs none.
   */
  end?: 'holds' | 'repeats' | 'meant' | 'top';
}

/** Pages of the bag. */
export enum Page {
  none = 0,
  things = 1,
  chips = 2,
  equipment = 3,
  boxes = 4,
  talents = 6,
  eggs = 7,
  gems = 9,
  hearts = 10,
}

export type Goods = readonly (readonly [itemType: number, amount: number])[];

export interface ItemWays {
  /** Functions through which the player gets the item, the main one first. */
  from?: readonly number[];
  /** Activities through which the player gets the item. */
  fromActs?: readonly number[];
  /** The function in which the player uses the item. */
  to?: number;
}

export interface ItemContent extends ItemWays {
  name: string;
  quality: number;
  page: Page;
  /**
   * A sign of the icon set ("thor-hammer"), "own:" and the name of a drawing in `art/items.ts`, or the key of a picture. Empty if the item
   * is shown as a head.
   */
  icon: string;
  desc: string;
  /** The package that the player gets from the item, and the one from which he chooses. */
  gift?: number;
  choices?: number;
  /** What the player gets for selling one. At most three kinds of goods. */
  sells?: Goods;
  /** More columns of the item's row in `s_item_type`. */
  columns?: ByName<number | string>;
}

export interface GameFunction {
  name: string;
  desc: string;
  /** A sign of the icon set. */
  icon: string;
  /** The function opens when the team has this level and the map is passed. */
  level?: number;
  map?: number;
  /** Hides the function's entrance below its level. */
  hidden?: boolean;
  /** More columns of the function's row, for other conditions. */
  columns?: ByName<number | string>;
}

export interface Goal {
  /** An `AchieveGroup`. */
  group: number;
  /** The counter that the goal watches, and the value to reach. */
  counter: number;
  goal: number;
  /** The goal's text, such as "Win {0} fights in the arena". */
  text: string;
  /** The package that the player gets for the goal. */
  gift: number;
}

export interface BitmapFontLook {
  letters: string;
  /** The colours of the letters, from top to bottom. */
  fill: readonly string[];
  line: string;
}

/** The content of a feature, or a part of the common base, with the path of its file. */
export interface Source {
  file: string;
  content: FeatureContent;
}
