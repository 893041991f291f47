import type { TBDataInit } from '../TBDataMgr';

/**
 * Fills a table for a test, as the archive would. Without `keys`, rows with the same first value become one row.
 *
 * ```ts
 * fillTable(s_card_star.Ins, [{ sk_card_type: 100110, sk_star: 5 }], 'sk_card_type', 'sk_star');
 * ```
 */
export function fillTable(table: TBDataInit, rows: readonly Record<string, unknown>[], ...keys: string[]): void {
  const fields = [...new Set(rows.flatMap((row) => Object.keys(row)))];
  table.Init('t_json', {
    t: rows.map((row) => fields.map((field) => row[field] ?? 0)),
    t_field: fields,
    t_keyIndex: keys.length ? keys.map((key) => fields.indexOf(key)) : undefined,
  });
}
