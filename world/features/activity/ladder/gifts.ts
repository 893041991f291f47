/** The rewards for the steps of all passes. They are plain data, because files named `activities.ts` import them. */
import { Item } from '#wire/Item';
import { type Goods, idsOf } from '#world/content/kit';

/** The number of steps of every pass. */
export const STEPS = 6;

const FREE: readonly Goods[] = [
  [[Item.gold, 20_000]],
  [[Item.breakthroughStone, 20]],
  [[Item.recruitmentScroll, 1]],
  [[Item.heroExperience, 10_000]],
  [[Item.breakthroughStone, 40]],
  [[Item.recruitmentScroll, 2]],
];
const PAID_EXTRA: Goods = [
  [Item.recruitmentScroll, 3],
  [Item.breakthroughStone, 100],
  [Item.friendshipMedal, 20],
  [Item.twoHoursOfGold, 3],
  [Item.recruitmentScroll, 7],
  [Item.heroChest, 1],
];

/** Steps count from 0. */
export const freeGoods = (step: number): Goods => FREE[step];
export const paidGoods = (step: number): Goods => [[Item.boundDiamonds, 100 + 50 * step], PAID_EXTRA[step]];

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
