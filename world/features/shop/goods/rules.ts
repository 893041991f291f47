import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { RefreshKind, ShopType, SINGLE_PURCHASE_SHOPS } from '#game/ui/shop/goods/ShopType';
import { COUNTED_REFRESHES } from '#game/ui/shop/goods/ZXShopMgr';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgShop2';
import type { Actor } from '#world/game/Actor';
import type { Feature, RequestOf } from '#world/game/Feature';
import { answer, refuseUnless } from '#world/game/Feature';
import { attributeOf, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { sell } from './selling';
import { findShop, openShopsOf, refreshesOf, restock, stockOf, waresOf } from './stock';
import { tellCounts, tellGoods, tellRefreshes, tellShops } from './telling';

/** The windows of these shops send no serial number. */
const WITHOUT_SERIAL: readonly number[] = [ShopType.treasure, ShopType.tempItems];

/** Lists, sells and refreshes the wares of all shops that features have added to `shops`. */
export const rules = (): Feature => ({
  // On a new day, the shops are listed after other features have opened and closed theirs.
  order: 10,
  upToDate(actor) {
    for (const shop of openShopsOf(actor)) refreshesOf(actor, shop).free = 0;
  },
  afterLogin: tellShops,
  newDay(actor) {
    if (actor.server.sessionOf(actor.player)) tellShops(actor);
  },
  answers: [
    answer(wire.CreateShopReq, (session, { shopType }) => tellGoods(session, shopType)),
    answer(wire.CreateBuyItemReq, buy, (session, { shopType }) => session.send(wire.OnBuyItemRet, { suc: 0, shopType })),
    answer(wire.CreateRefreshShopReq, refresh, (session, { shopType }) => session.send(wire.OnRefreshShopRet, { shopType, suc: 0 })),
  ],
});

function buy(session: Session, { shopType, goodsId, count, choice, sn }: RequestOf<typeof wire.CreateBuyItemReq>): void {
  const shop = findShop(session, shopType);
  refuseUnless(shop, `shop ${shopType} is not open`);
  const offered = waresOf(session, shop).find(({ id }) => id === goodsId);
  refuseUnless(offered, `goods ${goodsId} is not on offer`);
  const stock = stockOf(session, shop);
  refuseUnless(WITHOUT_SERIAL.includes(shopType) || sn === stock.serial, `goods ${goodsId} is of an older stock`);

  sell(session, shop, offered, SINGLE_PURCHASE_SHOPS.includes(shopType) ? 1 : count, choice);
  const { sharedBy } = shop;
  if (sharedBy) {
    for (const other of session.server.playing) if (sharedBy(other) === sharedBy(session)) tellCounts(other, shop);
  } else session.send(wire.parseGoodsHistory, { shopType, goodsID: goodsId, hasBuyNum: stock.bought[goodsId] });
  session.send(wire.OnBuyItemRet, { suc: 1, shopType });
}

function refresh(session: Session, { shopType, kind }: RequestOf<typeof wire.CreateRefreshShopReq>): void {
  const shop = findShop(session, shopType);
  refuseUnless(shop?.refresh, `shop ${shopType} cannot be refreshed`);
  const refreshes = refreshesOf(session, shop);
  if (kind === RefreshKind.free) {
    refuseUnless(refreshes.free > 0, 'no free refresh left');
    refreshes.free--;
  } else {
    const cost = ZX_GLOBAL.SHOP_REFRESH_COST[shopType]?.[kind];
    refuseUnless(cost, `no way ${kind} to pay for a refresh`);
    refuseUnless(refreshes.used < mostRefreshesOf(session, shopType), 'no refresh left today');
    refuseUnless(shop.draws || Object.keys(stockOf(session, shop).bought).length, 'nothing would change');
    take(session, [{ itemType: cost.item, amount: cost.num }]);
    refreshes.used++;
  }
  restock(session, shop);
  tellGoods(session, shopType);
  tellRefreshes(session, shop);
  session.send(wire.OnRefreshShopRet, { shopType, suc: 1 });
}

function mostRefreshesOf({ server: { tables }, player }: Actor, shopType: number): number {
  const counted = COUNTED_REFRESHES[shopType];
  if (!counted) return Number.POSITIVE_INFINITY;
  const more = counted.growthVip ? tables.privilege(counted.growthVip, attributeOf(player, Attr.growthVipLevel)) : 0;
  return tables.privilege(counted.vip, attributeOf(player, Attr.vipLevel)) + more;
}
