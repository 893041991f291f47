import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { table } from '#world/content/kit';
import type { Documents } from '#world/content/tables/table';

/** Prices in tables and orders are in hundredths of the money unit. */
export const CENTS = 100;
/** The value of one unit of money in diamonds and in VIP experience. */
export const DIAMONDS_A_UNIT = 10;

/** A package that is sold for money. */
export interface PaidPackage {
  name: string;
  /** The price in units of money. */
  price: number;
  diamonds?: number;
  /** The id in `s_gift` of a package that the buyer also gets. */
  gift?: number;
  /** Further columns of the row. */
  columns?: Partial<s_rmbpackage_lev_item>;
}

/**
 * Rows of `s_rmbpackage_lev` for packages that no list shows. An order names only its package, so every offer needs its own.
 *
 * ```ts
 * tables: [paidPackages({ [ids.row(1)]: { name: 'Month Card', price: 30, diamonds: 300 } })],
 * ```
 */
export function paidPackages(packages: Readonly<Record<number, PaidPackage>>): Documents {
  const rows = Object.entries(packages).map(([id, { name, price, diamonds = 0, gift = 0, columns }]) => ({
    sk_lev_id: Number(id),
    sk_sdk: 0,
    sk_rmb: price * CENTS,
    sk_usd: Math.ceil(price / 6),
    sk_emoney: diamonds,
    sk_package: gift,
    sk_name: name,
    sk_emoney_desc: name,
    sk_hide: 1,
    ...columns,
  }));
  return table<s_rmbpackage_lev_item>('s_rmbpackage_lev', ['sk_lev_id', 'sk_sdk'], rows);
}
