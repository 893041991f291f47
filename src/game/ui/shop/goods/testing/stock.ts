import { receive } from '#game/msg/testing/TestLink';
import { GOODS_A_SHOP } from '#game/ui/shop/goods/ShopType';
import { Item } from '#wire/Item';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgShop2';

type Goods = Omit<ValueOf<typeof wire.parseGoodsListItem.body>, 'n'>;

/** Acts as the server: it sends a shop and its goods. They are numbered from 1, and cost 100 gold unless they have another price. */
export function stockShop(shopType: number, ...goods: Partial<Goods>[]): void {
  receive(wire.parseShopList, [{ shopType, startTime: 0, endTime: 0, refreshTime: 0, showEndTime: 0 }]);
  receive(wire.parseGoodsListStart, { shopType, desc: '' });
  for (const [i, own] of goods.entries())
    receive(wire.parseGoodsListItem, {
      PriceType1: 101,
      PriceNum1: 100,
      PriceType2: 0,
      PriceNum2: 0,
      PriceType3: 0,
      PriceNum3: 0,
      PriceType4: 0,
      PriceNum4: 0,
      oldPrice: 0,
      title: '',
      maxBuyNum: 0,
      unlockType: 0,
      u8Unlock: 0,
      SN: 5,
      sortIndex: i,
      goodsID: shopType * GOODS_A_SHOP + i + 1,
      items: [{ itemType: Item.breakthroughStone, amount: 1 }],
      ...own,
    });
}

export const endGoods = (): void => void receive(wire.parseGoodsListEnd, {});

export const setBought = (goodsID: number, hasBuyNum: number): void =>
  void receive(wire.parseGoodsHistory, { shopType: Math.floor(goodsID / GOODS_A_SHOP), goodsID, hasBuyNum });
