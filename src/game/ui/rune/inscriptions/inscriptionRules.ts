import type { s_cs_auction_item } from '#game/data/tables/s_cs_auction';
import { BagInscription } from '#game/flag/sort';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';

/** The page of the bag. */
export const INSCRIPTION_PAGE = 12;

/** The best first. */
export const bagInscriptions = (): ZXItemInfo[] =>
  ZXComAttrMgr.Ins.GetItemInfoList(INSCRIPTION_PAGE)
    .filter(({ Amount }) => Amount > 0)
    .sort(BagInscription);

/** Whether another slot holds an inscription that excludes this one. `groupOf` gives 0 for those that exclude none. */
export function isExcluded(inlaid: readonly number[], slot: number, itemType: number, groupOf: (itemType: number) => number): boolean {
  const group = groupOf(itemType);
  return !!group && inlaid.some((other, n) => n !== slot && groupOf(other) === group);
}

/** The least that can be bid next; at the buy-out price the auction ends. */
export function nextBid(row: s_cs_auction_item, { CurPrice, SellPrice }: { CurPrice: number; SellPrice: number }): number {
  return Math.min((CurPrice || SellPrice) + row.sk_buy_add_price, row.sk_buy_max_price);
}

/** The starting price that stands for what the seller has stepped to. */
export const startingPrice = (row: s_cs_auction_item, wanted: number): number =>
  Math.min(Math.max(Math.ceil(wanted), row.sk_sell_min_price), row.sk_sell_max_price);
