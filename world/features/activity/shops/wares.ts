import { E_GOODS_UNLOCK_TYPE as Unlock } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { Item } from '#wire/Item';
import type { Goods } from '#world/content/kit';
import { type Ware, ware } from '../../shop/goods/Shop';
import { WORD_CARDS } from '../draws/things';

type Amount = Goods[number];

/** In an exchange this limit means that there is none. */
const NO_LIMIT = 99999;
const fromLevel = (level: number) => [Unlock.GOODS_UNLOCK_TYPE_LEVEL, level] as const;
const fromVip = (level: number) => [Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL, level] as const;

/**
 * The six wares of a shop with one currency: two rare ones, one with a discount, and three cheap ones for the rest of the player's coins. A
 * coin is worth five diamonds. For currencies that are worth less, `times` multiplies all prices.
 */
export const shelf = (coin: number, best: Amount, second: Amount, bargain: Amount, everyday: Amount, times = 1): Ware[] => [
  ware(best, [coin, 500 * times], { limit: 1, lock: fromLevel(40) }),
  ware(second, [coin, 200 * times], { limit: 2 }),
  ware(bargain, [coin, 40 * times], { limit: 3, was: 50 * times }),
  ware(everyday, [coin, 20 * times], { limit: 10 }),
  ware([Item.breakthroughStone, 50], [coin, 20 * times], { limit: 20 }),
  ware([Item.gold, 30000], [coin, 10 * times]),
];

const bundle = (title: string, items: Goods, price: Amount, more: Partial<Ware> = {}): Ware => ({
  title,
  items,
  price: [price],
  limit: 5,
  ...more,
});
const diamonds = (amount: number): Amount => [Item.diamonds, amount];
const each = (types: readonly number[], amount: number): Goods => types.map((type) => [type, amount]);

export const FORTUNE_WARES: readonly Ware[] = [
  bundle('Picks and Keys', each([Item.runePick, Item.talentKey], 5), diamonds(400), { was: 500 }),
  bundle('Needles and Claws', each([Item.compassNeedle, Item.luckyClaw], 5), diamonds(500)),
  bundle('Stones and Stars', each([Item.callingStone, Item.wishingStar], 5), diamonds(800)),
  bundle(
    "Collector's Luck",
    [
      [Item.goldenMallet, 5],
      [Item.luckyKey, 1],
      [Item.wardrobeTicket, 4],
    ],
    diamonds(700),
  ),
  bundle('A Word of Luck', each(WORD_CARDS, 1), diamonds(100), { limit: 3 }),
  bundle('Four Seasons', each([Item.springBlossom, Item.summerShell, Item.autumnLeaf, Item.winterFlake], 100), diamonds(600), {
    limit: NO_LIMIT,
  }),
  bundle('Roulette Chips', each([Item.luckyChip, Item.grandChip], 9), diamonds(900)),
  bundle('Brushes and Coins', each([Item.puzzleBrush, Item.flopCoin], 9), diamonds(600)),
  bundle('A Place in the Raffle', each([Item.raffleTicket], 2), diamonds(200)),
  bundle('Firecrackers', each([Item.firecracker], 3), diamonds(150)),
];

export const EUDEMON_WARES: readonly Ware[] = [
  bundle('Fire and Frost', each([Item.emberEgg, Item.frostEgg], 1), [Item.spiritDust, 2000], { limit: 1, was: 3000 }),
  bundle('Grove and Storm', each([Item.groveEgg, Item.stormEgg], 1), [Item.spiritDust, 3000], { limit: 1, lock: fromVip(3) }),
  bundle(
    "Keeper's Kit",
    [
      [Item.smithsHammer, 5],
      [Item.gold, 20000],
    ],
    [Item.spiritDust, 300],
  ),
  bundle(
    'Sack of Dust',
    [
      [Item.spiritDust, 500],
      [Item.talentDust, 50],
    ],
    diamonds(400),
    { limit: NO_LIMIT },
  ),
];
