/** The messages that tell a client about shops. */

import { GOODS_A_SHOP } from '#game/ui/shop/goods/ShopType';
import { COUNTED_REFRESHES } from '#game/ui/shop/goods/ZXShopMgr';
import * as wire from '#wire/MsgShop2';
import { packedTime } from '#world/features/activity/frame/calendar/announcing';
import type { Actor } from '#world/game/Actor';
import { setAttribute } from '#world/game/goods';
import type { Shop } from './Shop';
import type { ListedWare } from './stock';
import { findShop, openShopsOf, refreshesOf, stockOf, waresOf } from './stock';

/** The end of a shop that stays open for ever, as YYMMDDHHMM. */
const NEVER = 3712312359;

/** The client forgets all wares when it gets the list of shops. */
export function tellShops(actor: Actor): void {
  const open = openShopsOf(actor);
  const entries = open.map(({ type, endsAt, resets }) => {
    const endTime = endsAt ? packedTime(endsAt(actor)) : NEVER;
    return { shopType: type, startTime: 0, endTime, refreshTime: resets ? packedTime(resets(actor)) : 0, showEndTime: endTime };
  });
  actor.send(wire.parseShopListBegin, {});
  actor.send(wire.parseShopList, entries);
  actor.send(wire.parseShopListEnd, {});
  for (const shop of open) {
    if (shop.refresh) tellRefreshes(actor, shop);
    if (shop.comesUnasked) tellGoods(actor, shop.type);
  }
}

/** For a closed or unknown shop an empty list is sent, so that no window waits for it. */
export function tellGoods(actor: Actor, shopType: number): void {
  const shop = findShop(actor, shopType);
  actor.send(wire.parseGoodsListStart, { shopType, desc: '' });
  if (shop) for (const one of waresOf(actor, shop)) tellWare(actor, one, stockOf(actor, shop).serial);
  actor.send(wire.parseGoodsListEnd, {});
  if (shop) tellCounts(actor, shop);
}

export function tellCounts(actor: Actor, shop: Shop): void {
  const { bought, buyers } = stockOf(actor, shop);
  const wares = waresOf(actor, shop);
  if (shop.sharedBy) {
    const history = wares.map(({ id, limit = 0 }) => ({ goodsID: id, nMaxNum: limit, nBuyNum: bought[id] ?? 0, uName: buyers[id] ?? '' }));
    actor.send(wire.parseGuildGoodsHistory, history);
    return;
  }
  const counts = wares.filter(({ id }) => bought[id]).map(({ id }) => ({ goodsID: id, hasBuyNum: bought[id] }));
  actor.send(wire.parseGoodsHistoryListStart, { shopType: shop.type });
  actor.send(wire.parseGoodsHistoryListItem, counts);
}

export function tellRefreshes(actor: Actor, shop: Shop): void {
  const { used, free, at } = refreshesOf(actor, shop);
  actor.send(wire.parseShopRefreshInfo, { shopType: shop.type, refreshCount: used, freeRefreshes: free, refreshTime: at });
  const counted = COUNTED_REFRESHES[shop.type];
  if (!counted) return;
  setAttribute(actor, counted.used, used);
  setAttribute(actor, counted.free, free);
}

function tellWare(actor: Actor, { id, items, price, title, was = 0, limit = 0, lock, chooseOne }: ListedWare, serial: number): void {
  const [[PriceType1, PriceNum1], [PriceType2, PriceNum2], [PriceType3, PriceNum3], [PriceType4, PriceNum4]] = [0, 1, 2, 3].map(
    (i) => price[i] ?? [0, 0],
  );
  actor.send(wire.parseGoodsListItem, {
    ...{ PriceType1, PriceNum1, PriceType2, PriceNum2, PriceType3, PriceNum3, PriceType4, PriceNum4 },
    goodsID: id,
    oldPrice: was,
    title: title ?? actor.server.tables.row('s_item_type', { sk_id: items[0][0] })?.sk_name ?? '',
    maxBuyNum: limit,
    unlockType: lock?.[0] ?? 0,
    u8Unlock: lock?.[1] ?? 0,
    SN: serial,
    sortIndex: id % GOODS_A_SHOP,
    items: items.map(([itemType, amount]) => ({ itemType, amount })),
  });
  if (chooseOne) actor.send(wire.parseGoodsListItemChooseOne, { goodsID: id, groupIndexs: items.map((_item, i) => i + 1) });
}
