/** The offers on the two tabs of the VIP shop. */

import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { actRange } from '#game/ui/activity/frame/registry';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';

export const BUYS_LEFT = 22000300;
export const FIRST_VIP_PACK = 2530;
export const LAST_VIP_PACK = 2549;

/** An article for diamonds, or a pack for money. */
export interface VipOffer {
  readonly goods?: S_SHOP_ITEM;
  /** The pack is an activity. Each purchase is one of its lines. */
  readonly pack?: ActInfo;
  readonly id: number;
  /** The VIP level that the player needs. */
  readonly need: number;
  /** How often it can be bought; 0 for no limit. */
  readonly total: number;
  readonly bought: number;
}

export const isBoughtOut = ({ total, bought }: VipOffer): boolean => total > 0 && bought >= total;

export const byAvailability = (a: VipOffer, b: VipOffer): number =>
  Number(isBoughtOut(a)) - Number(isBoughtOut(b)) || a.need - b.need || a.id - b.id;

/** `shopLevel`: offers that need a higher VIP level are left out. */
export function vipGoods(shopLevel: number): VipOffer[] {
  const listed = ZXShopMgr.Ins.goodsOf(ShopType.vip).filter(({ u8Unlock }) => u8Unlock <= shopLevel);
  return listed.map((goods) => ({ goods, id: goods.goodsID, need: goods.u8Unlock, total: goods.maxBuyNum, bought: goods.hasBuyNum }));
}

/** The packs of a VIP shop level, in the order of their ids. */
export function vipPacks(shopLevel: number): VipOffer[] {
  return actRange(FIRST_VIP_PACK, LAST_VIP_PACK).flatMap((id) => {
    const pack = ActInfoMgr.Ins.IsOpen(id) ? ActInfoMgr.Ins.QueryActInfo(id) : undefined;
    const firstLine = pack?.ArrActItem[0];
    if (!pack || !firstLine || firstLine.u32Param3 > shopLevel) return [];
    return { pack, id, need: pack.u32Param3, total: pack.ArrActItem.length, bought: pack.curPrg };
  });
}
