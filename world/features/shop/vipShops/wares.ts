/** The wares of the VIP shops. */

import { E_GOODS_UNLOCK_TYPE as Unlock } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { Item } from '#wire/Item';
import type { Ware } from '../goods/Shop';
import { ware } from '../goods/Shop';

const VIP = Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL;

/** A gift at a fifth of its old price. */
const gift = (title: string, lock: Ware['lock'], price: number, size: number): Ware => ({
  title,
  lock,
  limit: 1,
  price: [[Item.diamonds, price]],
  was: 5 * price,
  items: [
    [Item.recruitmentScroll, 2 * size],
    [Item.breakthroughStone, 50 * size],
    [Item.sixHoursOfGold, size],
  ],
});

/** Each can be bought once. */
export const vipGifts: readonly Ware[] = [
  ...[1, 2, 3, 5, 8].map((level) => gift(`VIP ${level} Gift`, [VIP, level], 80 * level, level)),
  gift('Growth Gift', [Unlock.GOODS_UNLOCK_TYPE_GROWTH_VIP, 2], 160, 2),
  gift('Moon Card Gift', [Unlock.GOODS_UNLOCK_TYPE_MONTH_CARD, 1], 120, 2),
];

const forVip = (level: number, limit: number, more: Partial<Ware> = {}): Partial<Ware> => ({ lock: [VIP, level], limit, ...more });

export const dailyWares: readonly Ware[] = [
  ware([Item.gold, 10000], [Item.diamonds, 1], forVip(1, 1, { title: 'Daily Purse' })),
  ware([Item.breakthroughStone, 50], [Item.diamonds, 80], forVip(1, 3)),
  ware([Item.recruitmentScroll, 3], [Item.diamonds, 210], forVip(2, 2)),
  ware([Item.chestOfTheRoad, 2], [Item.diamonds, 90], forVip(3, 2)),
  ware([Item.greaterSeal, 2], [Item.diamonds, 240], forVip(5, 1)),
  ware([Item.chestOfChoice, 1], [Item.diamonds, 300], forVip(7, 1)),
  ware([Item.heroChest, 1], [Item.diamonds, 4800], forVip(10, 1)),
];

/** Whether a VIP level opens further wares. */
export const hasWaresFor = (level: number): boolean =>
  [...vipGifts, ...dailyWares].some(({ lock }) => lock?.[0] === VIP && lock[1] === level);
