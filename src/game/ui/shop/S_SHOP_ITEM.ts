import type { ItemBase } from '#game/data/ItemBase';

/** Goods of a shop, as far as others need to know them. */
export interface S_SHOP_ITEM {
  readonly goodsID: number;
  /** What one purchase brings. */
  readonly ArrItem: readonly ItemBase[];
}
