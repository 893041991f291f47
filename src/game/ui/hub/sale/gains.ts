import { ItemBase } from '#game/data/ItemBase';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';

/** A stack that could be sold. */
export interface Stack {
  readonly TypeID: number;
  readonly Amount: number;
}

/** Sorts the least valuable first. */
export function SortForSell(a: Stack, b: Stack): number {
  const { Ins: items } = s_item_type;
  return items.QueryQua(a.TypeID) - items.QueryQua(b.TypeID) || a.TypeID - b.TypeID;
}

/** What these stacks bring when they are sold, by item type. */
export function gainsOf(stacks: readonly Stack[]): ItemBase[] {
  const sums = new Map<number, number>();
  for (const { TypeID, Amount } of stacks) {
    const { TypeArr = [], NumArr = [] } = s_item_sell.Ins.Query(TypeID) ?? {};
    for (const [i, type] of TypeArr.entries()) if (Amount > 0 && NumArr[i]) sums.set(type, (sums.get(type) ?? 0) + Amount * NumArr[i]);
  }
  return [...sums].sort(([a], [b]) => a - b).map(([type, amount]) => new ItemBase(type, amount));
}
