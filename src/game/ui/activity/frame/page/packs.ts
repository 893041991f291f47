/** Packs that are sold for money. */

import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { CalcuEmoney } from '#game/ui/common/main/rewards';
import { sk_relRmb } from '#game/ui/common/money';

export interface Pack {
  /** The package's row in `s_rmbpackage_lev`. */
  readonly packageId: number;
  /** The items beside the package's diamonds. By default those of the package's own gift. */
  readonly items?: readonly ItemBase[];
  /** How often it can be bought; without a limit, as often as one likes. */
  readonly limit?: number;
  readonly bought?: number;
}

export const buysLeftOf = ({ limit, bought = 0 }: Pack): number => (limit ? Math.max(0, limit - bought) : Number.POSITIVE_INFINITY);

/** The package's goods, with its diamonds first. */
export function itemsOfPack({ packageId, items }: Pack): ItemBase[] {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return CalcuEmoney(items ?? s_gift.Ins.Query(row?.sk_package ?? 0), row?.sk_emoney ?? 0);
}

/** The price of a package with its unit; empty for a package without a row. */
export function priceOfPack(packageId: number): string {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return row ? sk_relRmb(row) : '';
}
