import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { getWnd } from '#game/ui/getWnd';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgShop2';
import { releaseSpendingTips } from './heldTips';
import { compose, Message } from './Message';
import { request } from './request';
import { on, pass, routes } from './routes';

const DONE = 20010427;
const FAILED = 20010428;
const GUILD_STOCK_EMPTY = 20010060;
const NOTHING_CHANGED = 320000223;

/** Shops: message type 6015. */
export class MsgShop2 extends Message {
  static readonly CreateBuyItemReq = request(wire.CreateBuyItemReq, 'shopType', 'goodsId', 'count', 'sn?', 'choice?');
  static readonly CreateShopReq = request(wire.CreateShopReq, 'shopType');
  static CreateRefreshShopReq(shopType: number, kind = 2): Message {
    return compose(wire.CreateRefreshShopReq, { shopType, kind });
  }

  static readonly CreateOreShopBuyReq = request(wire.CreateOreShopBuyReq, 'mode');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  on(wire.OnBuyItemRet, OnBuyItemRet),
  pass(wire.parseGoodsHistory, (buf) => ZXShopMgr.Ins.parseGoodsHistory(buf)),
  pass(wire.parseShopList, (buf) => ZXShopMgr.Ins.parseShopList(buf)),
  pass(wire.parseGoodsListStart, (buf) => ZXShopMgr.Ins.parseGoodsListStart(buf)),
  pass(wire.parseGoodsListItem, (buf) => ZXShopMgr.Ins.parseGoodsListItem(buf)),
  pass(wire.parseGoodsHistoryListItem, (buf) => ZXShopMgr.Ins.parseGoodsHistoryListItem(buf)),
  pass(wire.parseGoodsListEnd, (buf) => ZXShopMgr.Ins.parseGoodsListEnd(buf)),
  pass(wire.parseGoodsHistoryListStart, (buf) => ZXShopMgr.Ins.parseGoodsHistoryListStart(buf)),
  pass(wire.parseGoodsListItemChooseOne, (buf) => ZXShopMgr.Ins.parseGoodsListItemChooseOne(buf)),
  on(wire.OnRefreshShopRet, OnRefreshShopRet),
  pass(wire.parseGuildGoodsHistory, (buf) => ZXShopMgr.Ins.parseGuildGoodsHistory(buf)),
  pass(wire.parseShopListBegin, (buf) => ZXShopMgr.Ins.parseShopListBegin(buf)),
  pass(wire.parseShopListEnd, (buf) => ZXShopMgr.Ins.parseShopListEnd(buf)),
  pass(wire.parseShopRefreshInfo, (buf) => ZXShopMgr.Ins.parseShopRefreshInfo(buf)),
  pass(wire.parseSvrGoodsList, (buf) => ZXShopMgr.Ins.parseSvrGoodsList(buf)),
  pass(wire.parseSvrGoodsInfo, (buf) => ZXShopMgr.Ins.parseSvrGoodsInfo(buf)),
  on(wire.OnOreShopBuyRet, OnOreShopBuyRet),
);

/** Shops whose purchases have further effects. */
const SHOP = { renewed: 8, activityHub: 23, flagged: [25, 30], guild: 50 } as const;

function OnBuyItemRet({ suc, shopType }: ValueOf<typeof wire.OnBuyItemRet.body>): void {
  if (suc) {
    // The goods of this shop change with each purchase, so they have to be requested again.
    if (shopType === SHOP.renewed) ZXShopMgr.Ins.DeleteShop(shopType);
    else if (shopType === SHOP.activityHub) getWnd('WndActMain').UpdateFlag();
    else if (SHOP.flagged.some((flagged) => flagged === shopType)) ShopFlag.Ins.Notify(shopType);
    Observer.dispatchEvent(Evt.shopPurchaseDone, shopType);
    releaseSpendingTips();
  } else {
    if (shopType === SHOP.guild) errorTip_strGet(GUILD_STOCK_EMPTY);
    // The player may have seen old goods. With new ones his next try works, or he sees why it does not.
    MsgShop2.CreateShopReq(shopType).send();
  }
  ActInfoFlag.Ins.Notify();
}

function OnRefreshShopRet({ suc }: ValueOf<typeof wire.OnRefreshShopRet.body>): void {
  if (!suc) errorTip_strGet(NOTHING_CHANGED);
  ShopFlag.Ins.NotifyAll();
  Observer.dispatchEvent(Evt.shopRefreshAnswered, suc);
  releaseSpendingTips();
}

function OnOreShopBuyRet({ suc }: ValueOf<typeof wire.OnOreShopBuyRet.body>): void {
  if (suc) Observer.dispatchEvent(Evt.oreBoughtOut);
  errorTip_strGet(suc ? DONE : FAILED);
}

/** The shops with gifts for reaching a level. */
export const IslevGiftShop = (shopType: number): boolean => shopType >= 100 && shopType <= 120;
