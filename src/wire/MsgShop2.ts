/** Shops, their goods and what was bought. */
import { countOf, i32, i64, list, text, times, u8, u32, unused } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE } from './sizes';

/**
 * Lays out the packets of message type 6015: buying, refreshing, and the lists of shops, goods and
 * purchases. Goods come one by one after a start packet that names the shop, since the goods
 * themselves don't, so the receiver has to hold on to that shop until the end packet.
 */
const { client, server } = messageType(6015);

export const CreateBuyItemReq = client(1, { shopType: u8, goodsId: u32, count: u32, choice: u8, sn: i64 });
export const CreateShopReq = client(12, { shopType: u8 });
/** With `kind` 2 the player pays; 3 is free. */
export const CreateRefreshShopReq = client(19, { shopType: i32, kind: u8 });
/** `mode` is always 1. */
export const CreateOreShopBuyReq = client(34, { mode: u8 });
export const OnBuyItemRet = server(2, { suc: u8, shopType: u8 });
export const parseGoodsHistory = server(10, { shopType: u8, unused1: unused(u32), goodsID: i32, hasBuyNum: i32, unused2: unused(i32) });
export const parseShopList = server(11, list(u8, { shopType: u8, startTime: u32, endTime: u32, refreshTime: u32, showEndTime: u32 }));
export const parseGoodsListStart = server(13, { shopType: u8, desc: text(128) });
/**
 * `n` stands in the middle of the record, far from the `items` it counts at the end. With `n` 2,
 * two pairs of type and amount follow `unlockType`.
 */
export const parseGoodsListItem = server(14, {
  goodsID: i32,
  PriceType1: u32,
  PriceNum1: u32,
  oldPrice: u32,
  title: text(32),
  n: countOf('items', u32),
  maxBuyNum: i32,
  u8Unlock: u32,
  PriceType2: u32,
  PriceNum2: u32,
  PriceType3: u32,
  PriceNum3: u32,
  PriceType4: u32,
  PriceNum4: u32,
  SN: i64,
  sortIndex: i32,
  unlockType: u8,
  items: times('n', { itemType: u32, amount: u32 }),
});

export const parseGoodsHistoryListItem = server(15, list(u8, { goodsID: i32, hasBuyNum: i32 }));
export const parseGoodsListEnd = server(16);
/**
 * Names the shop for the history entries of `parseGoodsHistoryListItem`, which hold just goods ids
 * and bought numbers.
 */
export const parseGoodsHistoryListStart = server(17, { unused: unused(u32), shopType: u8 });
export const parseGoodsListItemChooseOne = server(18, { goodsID: i32, groupIndexs: list(u8, u8) });
export const OnRefreshShopRet = server(20, { shopType: i32, suc: u8 });
export const parseGuildGoodsHistory = server(28, list(u8, { goodsID: i32, nMaxNum: i32, nBuyNum: i32, uName: text(_MAX_NAMESIZE) }));
export const parseShopListBegin = server(29);
export const parseShopListEnd = server(30);
/**
 * The shop type is an i32 here, as in the refresh request and its answer. The other packets with a
 * shop type send it as a u8.
 */
export const parseShopRefreshInfo = server(31, { shopType: i32, refreshCount: i32, freeRefreshes: i32, refreshTime: i32 });
export const serverGoods = { goodsID: i32, nMaxNum: i32, nBuyNum: i32 };
export const parseSvrGoodsList = server(32, list(u8, serverGoods));
export const parseSvrGoodsInfo = server(33, serverGoods);
export const OnOreShopBuyRet = server(35, { suc: u8 });
