import { GainGroup } from '#wire/GainGroup';
import type { Goods } from '#world/content/kit';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { countDeed } from '#world/game/deeds';
import { refuseUnless } from '#world/game/Feature';
import type { Good } from '#world/game/goods';
import { give, joined, take } from '#world/game/goods';
import { refuseNeedless } from './needless';
import type { Shop, Ware } from './Shop';
import type { ListedWare } from './stock';
import { isUnlocked, stockOf } from './stock';

/** The highest number of purchases in one request. */
const MOST_AT_ONCE = 9999;

/**
 * Takes the price and gives the goods. Refuses the request if the player cannot buy them. `choice` counts from 1. The caller must send the
 * new counts to the client.
 */
export function sell(actor: Actor, shop: Shop, offered: ListedWare, count: number, choice = 0): void {
  const { id, items, limit, chooseOne } = offered;
  const stock = stockOf(actor, shop);
  const bought = (stock.bought[id] ?? 0) + count;
  refuseUnless(count >= 1 && count <= MOST_AT_ONCE, `${count} purchases at once`);
  refuseUnless(!limit || bought <= limit, `goods ${id} is sold out`);
  refuseUnless(isUnlocked(actor, offered), `goods ${id} is locked`);
  refuseUnless(!chooseOne || items[choice - 1], `goods ${id} has no choice ${choice}`);

  const goods = times(chooseOne ? [items[choice - 1]] : items, count);
  refuseNeedless(actor, goods);

  shop.onPurchase?.(actor, offered, count);
  take(actor, priceOf(offered, count));
  give(actor, goods, GainGroup.itemUse);
  stock.bought[id] = bought;
  if (shop.sharedBy) stock.buyers[id] = appearanceOf(actor).name;
  countDeed(actor, 'shopPurchase', count, shop.type);
}

function priceOf({ price, tenFor }: Ware, count: number): Good[] {
  if (!tenFor) return times(price, count);
  return joined([...times(price, count % 10), ...times([[price[0][0], tenFor]], Math.floor(count / 10))]);
}

const times = (goods: Goods, count: number): Good[] => goods.map(([itemType, amount]) => ({ itemType, amount: amount * count }));
