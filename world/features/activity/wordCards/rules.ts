import { GOODS_A_SHOP } from '#game/ui/shop/goods/ShopType';
import { Item } from '#wire/Item';
import type { Goods } from '#world/content/kit';
import type { Feature } from '#world/game/Feature';
import { eachDay, type Shop, type Ware } from '../../shop/goods/Shop';
import { WORD_CARDS } from '../draws/things';
import { running } from '../frame/server';
import { actShop } from '../shops/actShop';
import { ARENA_SHOP, SHOP } from './activities';

/** A ware that costs `each` of several cards. `places` are the cards' indexes in the word. */
const trade = (item: Goods[number], places: readonly number[], each: number, limit: number): Ware => ({
  items: [item],
  price: places.map((place) => [WORD_CARDS[place], each]),
  limit,
});

const WARES = [
  trade([Item.emberEgg, 1], [0, 1, 2, 3], 8, 1),
  trade([Item.royalSummons, 1], [0, 1, 2, 3], 1, 2),
  trade([Item.recruitmentScroll, 2], [0, 1], 1, 3),
  trade([Item.breakthroughStone, 50], [2, 3], 1, 5),
];

const ARENA_SHOP_TYPE = 213;
/** The first of the arena's wares. */
const ARENA_EGG = ARENA_SHOP_TYPE * GOODS_A_SHOP + 1;
const ARENA_WARES = [
  trade([Item.frostEgg, 1], [0, 1, 2], 4, 1),
  trade([Item.smithsHammer, 5], [0, 1, 2], 1, 2),
  trade([Item.spiritDust, 200], [0, 1], 1, 3),
  trade([Item.gold, 20000], [2], 1, 5),
];

/** The arena's egg can be bought only once in an edition. In new stock it is therefore sold out. */
const eggOnce: Pick<Shop, 'onPurchase' | 'onRestock'> = {
  onPurchase(actor, { id }) {
    if (id === ARENA_EGG) running(actor, ARENA_SHOP).state.own.egg = 1;
  },
  onRestock(actor, { bought }) {
    if (running(actor, ARENA_SHOP).state.own.egg) bought[ARENA_EGG] = 1;
  },
};

/** The shops whose currency is word cards. */
export const rules = (): Feature => ({
  adds: [
    actShop(SHOP, { type: 208, resets: eachDay, wares: WARES }),
    actShop(ARENA_SHOP, { type: ARENA_SHOP_TYPE, resets: eachDay, wares: ARENA_WARES, ...eggOnce }),
  ],
});
