import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

/** A goods that is cheaper by the ten, and the goods that names the price of ten. */
const [SINGLE, TEN] = [63001, 63002];

/** Diamonds for so many of a temporary item's goods. */
export function tempItemCost(goodsId: number, count: number): number {
  const priceOf = ZX_GLOBAL.GetTmpShopGoodsPrice;
  return goodsId === SINGLE ? (count % 10) * priceOf(SINGLE) + Math.floor(count / 10) * priceOf(TEN) : count * priceOf(goodsId);
}
