import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';

const ids = idsOf('activity', 10);

export const PRESENTS = 2669;

/** Those who never pay get most of their eggs on this day of the many series of login days. */
const DAY_OF_THE_EGG = 5;

/** The rewards of a login day, counted from 1. The type of the first one changes from day to day. */
export function giftOfDay(day: number): Goods {
  const headlines: Goods = [
    [Item.boundDiamonds, 20 + 10 * day],
    [Item.recruitmentScroll, Math.ceil(day / 3)],
    [Item.breakthroughStone, 10 * day],
  ];
  const egg: Goods = day === DAY_OF_THE_EGG ? [[Item.emberEgg, 1]] : [];
  return [headlines[(day - 1) % headlines.length], [Item.gold, 5000 * day], [Item.heroExperience, 2000 * day], ...egg];
}

/** The week cards that each day's extra gift needs: 0 is none, 1 the first, 2 the second, 3 both. */
const CARDS_OF_DAYS = [0, 1, 2, 0, 1, 2, 3];

export const presentOfDay = (day: number) => ({ gift: ids.gift(day), cards: CARDS_OF_DAYS[day - 1] });

export const presents: Readonly<Record<number, Goods>> = Object.fromEntries(
  CARDS_OF_DAYS.map((cards, i) => [
    ids.gift(i + 1),
    [
      [Item.recruitmentScroll, 1 + cards],
      [Item.breakthroughStone, 20 * (1 + cards)],
    ],
  ]),
);
