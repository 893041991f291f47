/** The stock of shops and their refreshes. Both are brought up to date when they are read. */

import { E_GOODS_UNLOCK_TYPE, LOCK_ATTRIBUTES } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { GOODS_A_SHOP } from '#game/ui/shop/goods/ShopType';
import { hasPassed } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import { diceOf, pickSome } from '#world/game/dice';
import { attributeOf } from '#world/game/goods';
import { playerPart, realmPart } from '#world/game/parts';
import type { Shop, Ware } from './Shop';
import { lockValues, nextOfTimes, shops } from './Shop';

export interface Stock {
  /** The time at which it is replaced; 0 for never. */
  until: number;
  serial: number;
  /** The ids of the rotating wares that were drawn. */
  drawn: number[];
  /** The number of purchases and the name of the last buyer, by the ware's id. */
  bought: Record<number, number>;
  buyers: Record<number, string>;
}

interface Refreshes {
  used: number;
  free: number;
  /** The time at which the numbers were last brought up to date. */
  at: number;
}

export type ListedWare = Ware & { readonly id: number };

const own = playerPart('shop/goods', () => ({ stocks: {} as Record<string, Stock>, refreshes: {} as Record<number, Refreshes> }));
const shared = realmPart('shop/goods', () => ({ stocks: {} as Record<string, Stock> }));

export const openShopsOf = (actor: Actor): Shop[] => shops.all(actor.server).filter((shop) => shop.isOpen?.(actor) ?? true);

export const findShop = (actor: Actor, shopType: number): Shop | undefined =>
  shops.all(actor.server).find((shop) => shop.type === shopType && (shop.isOpen?.(actor) ?? true));

export function stockOf(actor: Actor, shop: Shop): Stock {
  const [stocks, key] = placeOf(actor, shop);
  const stock = stocks[key];
  return stock && (!shop.resets || actor.now < stock.until) ? stock : restock(actor, shop);
}

export function restock(actor: Actor, shop: Shop): Stock {
  const [stocks, key] = placeOf(actor, shop);
  const { serial = 0, drawn = [] } = stocks[key] ?? {};
  stocks[key] = { until: shop.resets?.(actor) ?? 0, serial: serial + 1, drawn: drawWares(actor, shop, drawn), bought: {}, buyers: {} };
  shop.onRestock?.(actor, stocks[key]);
  return stocks[key];
}

/** New stock may have been paid for, so one of the wares that were drawn before always makes room for another, if there is any. */
function drawWares(actor: Actor, shop: Shop, [leaving]: readonly number[]): number[] {
  const { draws = 0 } = shop;
  const rotating = allWaresOf(actor, shop).flatMap(({ id, rotates }) => (rotates ? id : []));
  const others = rotating.filter((id) => id !== leaving);
  return draws ? pickSome(diceOf(actor, 'shop/goods'), others.length < draws ? rotating : others, draws) : [];
}

/** The wares that the player can see now. */
export function waresOf(actor: Actor, shop: Shop): ListedWare[] {
  const { drawn } = stockOf(actor, shop);
  return allWaresOf(actor, shop).filter(({ id, rotates }) => !rotates || drawn.includes(id));
}

export function refreshesOf({ player, now }: Actor, { type, refresh }: Shop): Refreshes {
  const { free: most = 0, recovers } = refresh ?? {};
  const refreshes = (own.of(player).refreshes[type] ??= { used: 0, free: most, at: now });
  if (dayOf(refreshes.at) < dayOf(now)) Object.assign(refreshes, { used: 0, free: recovers ? refreshes.free : most });
  if (recovers)
    for (let due = nextOfTimes(refreshes.at, recovers); due <= now && refreshes.free < most; due = nextOfTimes(due, recovers))
      refreshes.free++;
  refreshes.at = now;
  return refreshes;
}

export function isUnlocked(actor: Actor, { lock }: Pick<Ware, 'lock'>): boolean {
  if (!lock) return true;
  const [type, needed] = lock;
  const attribute = LOCK_ATTRIBUTES[type];
  if (attribute) return attributeOf(actor.player, attribute) >= needed;
  if (type === E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_MAXMAP) return hasPassed(actor, needed);
  return (lockValues.find(actor.server, type)?.(actor, needed) ?? 0) >= needed;
}

function allWaresOf(actor: Actor, { type, wares }: Shop): ListedWare[] {
  const list = typeof wares === 'function' ? wares(actor) : wares;
  return list.map((one, i) => ({ id: type * GOODS_A_SHOP + i + 1, ...one }));
}

function placeOf(actor: Actor, { type, sharedBy }: Shop): [stocks: Record<string, Stock>, key: string] {
  return sharedBy ? [shared.of(actor.server).stocks, `${type}/${sharedBy(actor)}`] : [own.of(actor.player).stocks, `${type}`];
}
