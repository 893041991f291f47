import { ItemBase } from '#game/data/ItemBase';
import { CalcuItemBaseTotal } from '#game/ui/common/main/rewards';

/** One entry for each item type, in ascending order of the types. */
export function totalOf(items: readonly ItemBase[]): ItemBase[] {
  const totals: Record<number, number> = {};
  CalcuItemBaseTotal(totals, items);
  return Object.entries(totals).map(([itemType, amount]) => new ItemBase(Number(itemType), amount));
}
