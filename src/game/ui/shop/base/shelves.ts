/** The places of a shop that opens step by step: its goods, and then locked places. */

import { strGet } from '#core/base/strings';
import type { s_shop_unlock_show_item } from '#game/data/tables/s_shop_unlock_show';
import type { LockInfo } from '../goods/goodsLocks';
import { lockOf } from '../goods/goodsLocks';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';

const SOON = 20010058;
export const PLACES_A_SHELF = 4;

export interface ShopPlace extends LockInfo {
  /** Undefined for an empty place. */
  readonly goods?: S_SHOP_ITEM;
  readonly bSellOut: boolean;
  readonly bIsEmpty: boolean;
}

type UnlockStep = Pick<s_shop_unlock_show_item, 'total' | 'bOpen' | 'desc'>;

export function shelvesOf(goods: readonly S_SHOP_ITEM[], steps: readonly UnlockStep[]): ShopPlace[][] {
  const places: ShopPlace[] = goods.map((one) => ({ goods: one, bSellOut: !one.hasBuysLeft, bIsEmpty: false, ...lockOf(one) }));
  for (const { total, bOpen, desc } of steps)
    while (places.length < total) places.push({ bSellOut: false, bIsEmpty: true, bLock: true, strLock: bOpen ? strGet(SOON) : desc });
  const length = Math.ceil(places.length / PLACES_A_SHELF);
  return Array.from({ length }, (_, i) => places.slice(i * PLACES_A_SHELF, (i + 1) * PLACES_A_SHELF));
}
