import { IsMistIllusionTicket } from '#game/data/itemKinds';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';

/** One kind of thing from the mist illusion, and how many the player has. */
export interface Loot {
  readonly itemType: number;
  readonly itemNum: number;
  readonly quality: number;
  /** The item that is paid for one piece, and how much of it. */
  readonly currency: number;
  readonly price: number;
}

/** The player's loot that can be sold, the lowest quality first. */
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
