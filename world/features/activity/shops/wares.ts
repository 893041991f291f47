import { E_GOODS_UNLOCK_TYPE as Unlock } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import type { Goods } from '#world/content/kit';
import { type Ware, ware } from '../../shop/goods/Shop';
import { Coin, Thing } from '../../shop/goods/things';
import { ActCoin, Prize, Token, WORD_CARDS } from '../draws/things';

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
  ware([Thing.stone, 50], [coin, 20 * times], { limit: 20 }),
  ware([Coin.gold, 30000], [coin, 10 * times]),
];

const bundle = (title: string, items: Goods, price: Amount, more: Partial<Ware> = {}): Ware => ({
  title,
  items,
  price: [price],
  limit: 5,
  ...more,
});
const diamonds = (amount: number): Amount => [Coin.diamonds, amount];
const each = (types: readonly number[], amount: number): Goods => types.map((type) => [type, amount]);

export const FORTUNE_WARES: readonly Ware[] = [
  bundle('Picks and Keys', each([Token.pick, Token.talentKey], 5), diamonds(400), { was: 500 }),
  bundle('Needles and Claws', each([Token.needle, Token.claw], 5), diamonds(500)),
  bundle('Stones and Stars', each([Token.magic, Token.wish], 5), diamonds(800)),
  bundle(
    "Collector's Luck",
    [
      [Token.eggHammer, 5],
      [Token.luckyKey, 1],
      [Token.skinTicket, 4],
    ],
    diamonds(700),
  ),
  bundle('A Word of Luck', each(WORD_CARDS, 1), diamonds(100), { limit: 3 }),
  bundle('Four Seasons', each([ActCoin.spring, ActCoin.summer, ActCoin.autumn, ActCoin.winter], 100), diamonds(600), { limit: NO_LIMIT }),
  bundle('Roulette Chips', each([Token.luckChip, Token.grandChip], 9), diamonds(900)),
  bundle('Brushes and Coins', each([Token.puzzleBrush, Token.flipCoin], 9), diamonds(600)),
  bundle('A Place in the Raffle', each([Token.raffleTicket], 2), diamonds(200)),
  bundle('Firecrackers', each([Token.firecracker], 3), diamonds(150)),
];

export const EUDEMON_WARES: readonly Ware[] = [
  bundle('Fire and Frost', each([Thing.emberEgg, Thing.frostEgg], 1), [Coin.eudemon, 2000], { limit: 1, was: 3000 }),
  bundle('Grove and Storm', each([Thing.groveEgg, Thing.stormEgg], 1), [Coin.eudemon, 3000], { limit: 1, lock: fromVip(3) }),
  bundle(
    "Keeper's Kit",
    [
      [Thing.hammer, 5],
      [Coin.gold, 20000],
    ],
    [Coin.eudemon, 300],
  ),
  bundle(
    'Sack of Dust',
    [
      [Coin.eudemon, 500],
      [Prize.talentDust, 50],
    ],
    diamonds(400),
    { limit: NO_LIMIT },
  ),
];
