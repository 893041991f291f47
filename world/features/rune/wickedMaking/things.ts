import { idsOf } from '#world/content/kit';

const ids = idsOf('rune', 11);

/** The additional cost of a senior make. */
export const BINDING_FLAME = ids.item(1);
export const FREE_FLAME = ids.item(2);

/** The item type of the box with all recipes of a level. */
export const recipeCase = (level: number): number => ids.item(level / 10);

/** The item type of a recipe. For example, 7120031 is the recipe of level 200, profession 3 and position 1. */
export const recipeType = (level: number, profession: number, pos: number): number => 7_100_000 + 100 * level + 10 * profession + pos;

/** The id of a recipe's gift. Steps count from 1. */
export const giftStep = (recipe: number, step: number): number => 10 * recipe + step;
