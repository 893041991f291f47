import { Attr } from '#wire/Attr';
import type { Goods } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';

const ids = idsOf('activity', 10);
const [STONE, HERO_EXP, SCROLL] = [104, 300, 301];

export const PRESENTS = 2669;

/** The rewards of a login day, counted from 1. The type of the first one changes from day to day. */
export function giftOfDay(day: number): Goods {
  const headlines: Goods = [
    [Attr.boundDiamonds, 20 + 10 * day],
    [SCROLL, Math.ceil(day / 3)],
    [STONE, 10 * day],
  ];
  return [headlines[(day - 1) % headlines.length], [Attr.gold, 5000 * day], [HERO_EXP, 2000 * day]];
}

/** The week cards that each day's extra gift needs: 0 is none, 1 the first, 2 the second, 3 both. */
const CARDS_OF_DAYS = [0, 1, 2, 0, 1, 2, 3];

export const presentOfDay = (day: number) => ({ gift: ids.gift(day), cards: CARDS_OF_DAYS[day - 1] });

export const presents: Readonly<Record<number, Goods>> = Object.fromEntries(
  CARDS_OF_DAYS.map((cards, i) => [
    ids.gift(i + 1),
    [
      [SCROLL, 1 + cards],
      [STONE, 20 * (1 + cards)],
    ],
  ]),
);
