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
 * What a feature's `content.ts` exports as `content`. Its texts lie beside it in `texts.json`, its skins in `skins/`.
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
  /** Rows, written with `table`; other features may give other rows of the same table. */
  tables?: readonly Documents[];
  /** Documents that are no tables, by key ("icon_json"). Objects of the same key are joined member by member. */
  documents?: Documents;
  /** Documents that are loaded only when they are asked for, by key ("first_pay_battle_json"). */
  files?: Documents;
  /** Rows of `s_config`: a value, a list for the comment, or both. */
  settings?: ByName<number | string | readonly [value: number, comment: string]>;
  items?: ById<Item>;
  /** Where items that others define come from, and what they are for. */
  itemWays?: ById<ItemWays>;
  /** What is in each package (`s_gift`). */
  packages?: ById<Goods>;
  /** When a function opens, and how it is shown (`s_getway_detail`), by `Func`. */
  functions?: ById<GameFunction>;
  /** What a VIP privilege is worth at each level (`s_vip2`). In a list, the last value goes on. */
  privileges?: ById<readonly number[] | ((level: number) => number)>;
  /** Diamonds for the first, second… purchase of a buy type (`s_sacrifice_price`); 0 is free. */
  prices?: ById<readonly number[]>;
  /** Tasks and achievements (`s_achieve`). */
  goals?: ById<Goal>;
  /** The function that the "Go" of a counter's goals leads to. */
  goalWays?: ById<number>;
  /** Monsters, bosses and heroes by card type, with their rows and portraits. */
  fighters?: ById<Hero>;
  /** New bodies from the wardrobe, by the name that `look` gives. */
  figures?: ByName<Figure>;
  /** The figures of what is no fighter (a hero's skin, a shape), by its id. */
  looks?: ById<string>;

  /** By key ("pet_banner_jpg"). A function, so that pictures are only made when somebody draws them. */
  pictures?: () => ByName<Sketch | Piece>;
  /** Each effect with its clips by action; the first one plays when none is named. */
  effects?: () => ByName<ByName<ClipSource>>;
  /** Letters as pictures, by key ("pet_level_fnt"). */
  fonts?: ByName<BitmapFontLook>;
  /** By key ("pet_purr_mp3"). */
  sounds?: ByName<() => Samples>;

  /** Elements for a family of skins: `PetCard` is written `<t:PetCard/>`, in the skins of any feature. */
  templates?: ByName<SkinTemplate>;
  /** Skins that are worked out, by name; written as those in `skins/` are. */
  skins?: ByName<string>;

  /**
   * Columns that hold ids, told to the checker: `'s_pet.sk_food': 'pet food'`. An empty kind frees a column that `check/references.ts`
   * takes for ids.
   */
  references?: ByName<string>;
  /** Where a new kind of id is at home, told to the checker: `'pet food': ['s_pet_food', 'sk_id']`. */
  homes?: ByName<readonly [table: string, column: string]>;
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
  /** Functions that bring it, the main one first. */
  from?: readonly number[];
  /** Activities that bring it. */
  fromActs?: readonly number[];
  /** The function that takes it. */
  to?: number;
}

export interface Item extends ItemWays {
  name: string;
  quality: number;
  page: Page;
  /** A sign of the icon set ("thor-hammer"), "own:" and a drawing in `art/items.ts`, or the key of a picture. Empty for a head. */
  icon: string;
  desc: string;
  /** The package that is inside, and the one that the player chooses from. */
  gift?: number;
  choices?: number;
  /** What selling one brings; three kinds at most. */
  sells?: Goods;
  /** Further columns of its row in `s_item_type`. */
  columns?: ByName<number | string>;
}

export interface GameFunction {
  name: string;
  desc: string;
  /** A sign of the icon set. */
  icon: string;
  /** It opens with this level of the team, and when this map is passed. */
  level?: number;
  map?: number;
  /** Hides the function's entrance below its level. */
  hidden?: boolean;
  /** Further columns of its row, for other conditions. */
  columns?: ByName<number | string>;
}

export interface Goal {
  /** An `AchieveGroup`. */
  group: number;
  /** What is counted, and how far. */
  counter: number;
  goal: number;
  /** "Win {0} fights in the arena" */
  text: string;
  /** The package that it brings. */
  gift: number;
}

export interface BitmapFontLook {
  letters: string;
  /** From top to bottom. */
  fill: readonly string[];
  line: string;
}

/** A feature's content, or a part of the common base, with the file that it stands in. */
export interface Source {
  file: string;
  content: FeatureContent;
}
