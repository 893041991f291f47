/** The talents of the local world. Each position has two groups, and each group a blue, a violet and an orange talent. */

import type { MoodName } from '#world/content/kit';
import { type Gift, type Gifts, giftId } from '../common/gifts';

export const BLUE = 1;
export const VIOLET = 2;
export const ORANGE = 3;
export const RED = 4;
export const GOLD = 5;
export const COLOURFUL = 6;
export const POSITIONS = [1, 2, 3, 4];
export const TOP_STAR = 5;
export const TOP_LEVEL = 10;

const FIRST_SKILL = 700_000;
const gift = (name: string, sign: string, mood: MoodName, raises: Gift['raises']): Gift => ({ name, sign, mood, raises, step: 1 });

/**
 * The skills by group. The number of a group is its position × 10 + 1 or 2. The first groups of all positions are the set of attackers, the
 * second ones the set of defenders.
 */
export const groups: Gifts = {
  11: gift('Fury', 'enrage', 'ember', 'nAtk'),
  12: gift('Vigour', 'heart-plus', 'forest', 'nHp'),
  21: gift('Keen Eye', 'eye-target', 'gold', 'nAtk'),
  22: gift('Iron Skin', 'breastplate', 'frost', 'nDef'),
  31: gift('Bloodlust', 'bleeding-heart', 'rose', 'nHp'),
  32: gift('Bulwark', 'checked-shield', 'sea', 'nDef'),
  41: gift('Assault', 'sword-clash', 'void', 'nAtk'),
  42: gift('Undying', 'ankh', 'desert', 'nHp'),
};

/** Iron Skin and Undying have no master skill. Their orange talents can be sold, and no furnace takes them. */
export const WITHOUT_MASTER_SKILL: readonly number[] = [22, 42];

/** The skill of a group has a level for each quality. */
export const skills: Gifts = Object.fromEntries(Object.entries(groups).map(([group, skill]) => [FIRST_SKILL + Number(group), skill]));
export const skillOf = (group: number, quality: number): number => giftId(FIRST_SKILL + group, quality);

/** 40113 is the orange talent of group 11. Only orange talents can get a higher quality. */
export const talentType = (group: number, quality = ORANGE): number => 40_000 + 10 * group + quality;

/** The item that brings the orange talent of a group with a higher quality: 70114 is the red one of group 11. */
export const specialTalent = (group: number, quality: number): number => 70_000 + 10 * group + quality;
