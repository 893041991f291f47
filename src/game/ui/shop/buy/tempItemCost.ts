import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

/** The first article is cheaper if ten are bought. The price of the second one is the price for ten. */
const [SINGLE, TEN] = [63001, 63002];

/** The price in diamonds for `count` of an article from the shop of temporary items. */
export function tempItemCost(goodsId: number, count: number): number {
  const priceOf = ZX_GLOBAL.GetTmpShopGoodsPrice;
  return goodsId === SINGLE ? (count % 10) * priceOf(SINGLE) + Math.floor(count / 10) * priceOf(TEN) : count * priceOf(goodsId);
}
