/** The kata cards of the local world: eight kinds, each in four qualities with three stars. */

import { idsOf, type MoodName } from '#world/content/kit';

export const QUALITIES = [5, 6, 7, 8];
export const STARS = [1, 2, 3];

export const EARTH = 101;
const SKY = 102;
const SUN = 201;
export const MOON = 202;

type Raised = 'nHp' | 'nAtk' | 'nDef';

/** A tier needs a number of kinds, and raises one value of all heroes by `percent` for each of them. */
export const relations: Readonly<Record<number, { name: string; family: string; picture: string; raises: Raised; percent: number }>> = {
  [EARTH]: { name: 'Earth', family: 'School', picture: 'medal_forest_mountains_png', raises: 'nHp', percent: 2 },
  [SKY]: { name: 'Sky', family: 'School', picture: 'medal_frost_feather_png', raises: 'nAtk', percent: 1 },
  [SUN]: { name: 'Sun', family: 'Spirit', picture: 'medal_ember_sun_png', raises: 'nAtk', percent: 1 },
  [MOON]: { name: 'Moon', family: 'Spirit', picture: 'medal_void_moon_png', raises: 'nDef', percent: 2 },
};

export const TIERS = [2, 3, 4];

/** When a card of at least this quality has all its stars, it raises the health of all heroes. */
const MASTERY_QUALITY = 7;
export const masteryPercent = (quality: number): number => Math.max(0, quality - MASTERY_QUALITY + 1);

/** The number of a kind is the item type of its cards divided by 100, so each kind uses a block of ids. */
const kindOfBlock = (block: number): number => idsOf('eudemon', block).item(0) / 100;

export const [TIGER, MONKEY, COBRA, TURTLE, EAGLE, DRAGON, HERON, MANTIS] = [10, 11, 12, 13, 14, 15, 16, 17].map(kindOfBlock);

export interface Kind {
  readonly kind: number;
  readonly name: string;
  readonly sign: string;
  readonly mood: MoodName;
  readonly tags: readonly [school: number, spirit: number];
  /** The proportion of health, attack and defence. */
  readonly shares: readonly [number, number, number];
}

export const kinds: readonly Kind[] = [
  { kind: TIGER, name: 'Crouching Tiger', sign: 'tiger-head', mood: 'ember', tags: [EARTH, SUN], shares: [2, 4, 1] },
  { kind: MONKEY, name: 'Drunken Monkey', sign: 'monkey', mood: 'desert', tags: [EARTH, SUN], shares: [3, 3, 2] },
  { kind: COBRA, name: 'Coiled Cobra', sign: 'snake', mood: 'void', tags: [EARTH, MOON], shares: [2, 3, 3] },
  { kind: TURTLE, name: 'Iron Turtle', sign: 'turtle', mood: 'sea', tags: [EARTH, MOON], shares: [4, 1, 5] },
  { kind: EAGLE, name: 'Diving Eagle', sign: 'eagle-head', mood: 'gold', tags: [SKY, SUN], shares: [2, 4, 1] },
  { kind: DRAGON, name: 'Rising Dragon', sign: 'dragon-head', mood: 'rose', tags: [SKY, SUN], shares: [3, 3, 2] },
  { kind: HERON, name: 'Still Heron', sign: 'heron', mood: 'frost', tags: [SKY, MOON], shares: [5, 2, 2] },
  { kind: MANTIS, name: 'Praying Mantis', sign: 'praying-mantis', mood: 'forest', tags: [SKY, MOON], shares: [2, 3, 3] },
];

export const kataCard = (kind: number, quality = QUALITIES[0], star = 1): number => kind * 100 + quality * 10 + star;

export const partsOfCard = (id: number) => ({ kind: Math.floor(id / 100), quality: Math.floor(id / 10) % 10, star: id % 10 });
