/** The rewards for the steps of all passes. They are plain data, because files named `activities.ts` import them. */
import { Attr } from '#wire/Attr';
import { type Goods, idsOf } from '#world/content/kit';

const [STONE, HERO_EXP, SCROLL, MEDAL, HOURS_OF_GOLD, HERO_CHEST] = [104, 300, 301, 302, 500, 50001];

/** The number of steps of every pass. */
export const STEPS = 6;

const FREE: readonly Goods[] = [[[Attr.gold, 20_000]], [[STONE, 20]], [[SCROLL, 1]], [[HERO_EXP, 10_000]], [[STONE, 40]], [[SCROLL, 2]]];
const PAID_EXTRA: Goods = [
  [SCROLL, 3],
  [STONE, 100],
  [MEDAL, 20],
  [HOURS_OF_GOLD, 3],
  [SCROLL, 7],
  [HERO_CHEST, 1],
];

/** Steps count from 0. */
export const freeGoods = (step: number): Goods => FREE[step];
export const paidGoods = (step: number): Goods => [[Attr.boundDiamonds, 100 + 50 * step], PAID_EXTRA[step]];

const ids = idsOf('activity', 30);

/** The ids of these rewards in `s_gift`. */
export const freeGift = (step: number): number => ids.gift(1 + step);
export const paidGift = (step: number): number => ids.gift(11 + step);

export const stepPackages = (): Record<number, Goods> =>
  Object.fromEntries(
    Array.from({ length: STEPS }).flatMap((_, step) => [
      [freeGift(step), freeGoods(step)],
      [paidGift(step), paidGoods(step)],
    ]),
  );

/** The rows of a pass, with these thresholds. */
export const passTasks = (goals: readonly number[]) =>
  goals.map((sk_task_val, step) => ({ sk_id: step + 1, sk_task_val, sk_free_gift: freeGift(step), sk_pay_gift: paidGift(step) }));
