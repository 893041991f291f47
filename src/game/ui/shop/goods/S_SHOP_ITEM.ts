import { ItemBase } from '#game/data/ItemBase';
import { E_GOODS_UNLOCK_TYPE } from './E_GOODS_UNLOCK_TYPE';
import { GOODS_A_SHOP } from './ShopType';

/** One article of a shop. */
export class S_SHOP_ITEM {
  goodsID = 0;
  PriceType1 = 0;
  PriceNum1 = 0;
  /** `PriceNum1` without the discount; 0 if there is no discount. */
  oldPrice = 0;
  title = '';
  /** How often it can be bought; 0 for no limit. */
  maxBuyNum = 0;
  /** The value that the condition `unlockType` requires: a level, a map, or a card. */
  u8Unlock = 0;
  PriceType2 = 0;
  PriceNum2 = 0;
  PriceType3 = 0;
  PriceNum3 = 0;
  PriceType4 = 0;
  PriceNum4 = 0;
  /** The serial number that a purchase must contain. */
  SN = 0;
  sortIndex = 0;
  unlockType = E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_NONE;
  /** What the player gets for one purchase. If `isChooseOne` is set, he gets only one of these, which he chooses. */
  ArrItem: ItemBase[] = [];
  /** How often it was bought. In the guild shop, the purchases of the whole guild count. */
  hasBuyNum = 0;
  /** Whether a condition on medals has the text of the league shop. */
  IsShowTips2 = false;
  /** Whether the player chooses one entry of `ArrItem`. */
  isChooseOne = false;

  get shopType(): number {
    return Math.floor(this.goodsID / GOODS_A_SHOP);
  }

  /** Everything that one purchase costs. */
  get Price(): ItemBase[] {
    const prices = [
      new ItemBase(this.PriceType1, this.PriceNum1),
      new ItemBase(this.PriceType2, this.PriceNum2),
      new ItemBase(this.PriceType3, this.PriceNum3),
      new ItemBase(this.PriceType4, this.PriceNum4),
    ];
    return prices.filter(({ itemType, itemNum }) => itemType && itemNum);
  }

  get idItemType(): number {
    return this.ArrItem[0]?.itemType ?? 0;
  }

  get unItemAmount(): number {
    return this.ArrItem[0]?.itemNum ?? 0;
  }

  get canBuy(): boolean {
    return !this.maxBuyNum || this.hasBuysLeft;
  }

  /** Only for shops in which every article has a limit. A limit of 0 means "sold out" there. */
  get hasBuysLeft(): boolean {
    return this.hasBuyNum < this.maxBuyNum;
  }

  /** How many per cent of the old price it still costs; 0 without an old price. */
  get percent(): number {
    return this.oldPrice > 0 ? (100 * this.PriceNum1) / this.oldPrice : 0;
  }

  /** The same in tenths with one decimal: 8 for a price of 80 instead of 100. */
  get discount(): number {
    return Math.floor(this.percent) / 10;
  }
}
