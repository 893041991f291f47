import { idsOf } from '#world/content/kit';

const ids = idsOf('rune', 11);

/** What a senior make costs besides its recipe's materials. */
export const BINDING_FLAME = ids.item(1);
export const FREE_FLAME = ids.item(2);

/** The recipes of a level, in one box. */
export const recipeCase = (level: number): number => ids.item(level / 10);

/** 7120031 is of level 200, for profession 3 and position 1. */
export const recipeType = (level: number, profession: number, pos: number): number => 7_100_000 + 100 * level + 10 * profession + pos;

/** The gift of a recipe at a step, from 1. */
export const giftStep = (recipe: number, step: number): number => 10 * recipe + step;
