import type { s_lottery_item } from '#game/data/tables/s_lottery';
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { type Goods, groupedTable, table } from '#world/content/kit';
import type { Documents } from '#world/content/tables/table';

/** The prizes of a draw, the rarest first. Their chances add up to 100. */
export type Odds = readonly (readonly [itemType: number, amount: number, percent: number])[];

/** The prizes without their chances, for the package that a page shows. */
export const prizesOf = (odds: Odds): Goods => odds.map(([itemType, amount]) => [itemType, amount]);

export const chancesFrom = (odds: Odds) =>
  odds.map(([itemType, itemNum, percent]) => ({ itemType, itemNum, probability: Math.round(100 * percent) }));

/** The rows of a lottery type. One draw costs one `token`, and ten draws cost ten, unless `more` says otherwise. */
export function lotteryRows(
  sk_id: number,
  token: number,
  chances: readonly Omit<s_lottery_probability_item, 'sk_lottery'>[],
  more: Partial<s_lottery_item> = {},
): Documents[] {
  const row = { sk_id, sk_cost_itemtype: token, sk_cost_itemnum: 1, sk_multi_num: 10, sk_multi_cost_itemnum: 10, ...more };
  const rows = chances.map((chance) => ({ ...chance, sk_lottery: sk_id }));
  return [
    table<s_lottery_item>('s_lottery', ['sk_id'], [row]),
    groupedTable<s_lottery_probability_item>('s_lottery_probability', ['sk_lottery'], rows),
  ];
}
