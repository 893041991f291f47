import { IsMistIllusionTicket } from '#game/data/itemKinds';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';

/** All that the player holds of one thing from the mist. */
export interface Loot {
  readonly itemType: number;
  readonly itemNum: number;
  readonly quality: number;
  /** What one of them brings. */
  readonly currency: number;
  readonly price: number;
}

/** What somebody buys, the cheapest quality first. */
export function heldLoot(): Loot[] {
  const types = new Set(ZXComAttrMgr.Ins.GetIInfoList(({ TypeID }) => IsMistIllusionTicket(TypeID)).map(({ TypeID }) => TypeID));
  const loot = [...types].flatMap((itemType) => {
    const [sale, itemNum] = [s_item_sell.Ins.Query(itemType), amountHeld(itemType)];
    if (!sale || itemNum <= 0) return [];
    return { itemType, itemNum, quality: s_item_type.Ins.QueryQua(itemType), currency: sale.sk_item_type, price: sale.sk_item_num };
  });
  return loot.sort((a, b) => a.quality - b.quality || a.itemType - b.itemType);
}

export const countOf = (loot: readonly Loot[]): number => loot.reduce((sum, { itemNum }) => sum + itemNum, 0);

export const worthOf = (loot: readonly Loot[]): number =>
  loot.reduce((sum, { itemNum, currency, price }) => sum + (currency ? itemNum * price : 0), 0);
