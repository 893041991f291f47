import type { s_cs_auction_item } from '#game/data/tables/s_cs_auction';
import { BagInscription } from '#game/flag/sort';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';

/** The number of the bag's page with inscriptions. */
export const INSCRIPTION_PAGE = 12;

/** The best first. */
export const bagInscriptions = (): ZXItemInfo[] =>
  ZXComAttrMgr.Ins.GetItemInfoList(INSCRIPTION_PAGE)
    .filter(({ Amount }) => Amount > 0)
    .sort(BagInscription);

/** Whether another slot has an inscription of the same group, which excludes this one. `groupOf` returns 0 if there is no group. */
export function isExcluded(inlaid: readonly number[], slot: number, itemType: number, groupOf: (itemType: number) => number): boolean {
  const group = groupOf(itemType);
  return !!group && inlaid.some((other, n) => n !== slot && groupOf(other) === group);
}

/** The lowest bid that can be made now. It never exceeds the buy-out price, which ends the auction. */
export function nextBid(row: s_cs_auction_item, { CurPrice, SellPrice }: { CurPrice: number; SellPrice: number }): number {
  return Math.min((CurPrice || SellPrice) + row.sk_buy_add_price, row.sk_buy_max_price);
}

/** The price chosen by the seller, rounded up and brought into the allowed range. */
export const startingPrice = (row: s_cs_auction_item, wanted: number): number =>
  Math.min(Math.max(Math.ceil(wanted), row.sk_sell_min_price), row.sk_sell_max_price);
