import { ItemBase } from '#game/data/ItemBase';
import { E_GOODS_UNLOCK_TYPE } from './E_GOODS_UNLOCK_TYPE';
import { GOODS_A_SHOP } from './ShopType';

/** One goods of a shop. */
export class S_SHOP_ITEM {
  goodsID = 0;
  PriceType1 = 0;
  PriceNum1 = 0;
  /** The first price before its discount; 0 for no discount. */
  oldPrice = 0;
  title = '';
  /** 0 for no limit. */
  maxBuyNum = 0;
  /** What `unlockType` asks for: a level, a map, a card. */
  u8Unlock = 0;
  PriceType2 = 0;
  PriceNum2 = 0;
  PriceType3 = 0;
  PriceNum3 = 0;
  PriceType4 = 0;
  PriceNum4 = 0;
  /** The serial number that a purchase must quote. */
  SN = 0;
  sortIndex = 0;
  unlockType = E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_NONE;
  /** What one purchase brings, or of what the player chooses one thing. */
  ArrItem: ItemBase[] = [];
  /** In the guild shop, by the whole guild. */
  hasBuyNum = 0;
  /** A medal lock is worded as in the league shop. */
  IsShowTips2 = false;
  /** The server has sent choices for it: the player gets one entry of `ArrItem`. */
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

  /** For the shops in which every goods has a limit: there a limit of 0 means sold out. */
  get hasBuysLeft(): boolean {
    return this.hasBuyNum < this.maxBuyNum;
  }

  /** Tenths of the old price that are still to pay, to one decimal: 8 for 80 in place of 100. 0 without an old price. */
  get discount(): number {
    return this.oldPrice > 0 ? Math.floor((100 * this.PriceNum1) / this.oldPrice) / 10 : 0;
  }
}
