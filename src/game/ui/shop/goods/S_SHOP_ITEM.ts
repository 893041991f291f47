import type { ItemBase } from '#game/data/ItemBase';

/** Goods of a shop, as far as others need to know them. */
export interface S_SHOP_ITEM {
  readonly goodsID: number;
  readonly title: string;
  /** What one purchase brings, or of what the player chooses one thing. */
  readonly ArrItem: readonly ItemBase[];
  /** The first thing that it costs, and how much of it. */
  readonly PriceType1: number;
  readonly PriceNum1: number;
  readonly Price: readonly ItemBase[];
  readonly SN: number;
  /** 0 for no limit. */
  readonly maxBuyNum: number;
  readonly hasBuyNum: number;
}
