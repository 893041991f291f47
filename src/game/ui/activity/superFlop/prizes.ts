/*
 * Turns award ids and prize groups into items, and reads the price of a flip from the
 * configuration.
 */
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_super_flop_award } from '#game/data/tables/s_super_flop_award';
import { s_super_flop_lottery } from '#game/data/tables/s_super_flop_lottery';

export function awardOf(awardId: number): ItemBase | undefined {
  const row = s_super_flop_award.Ins.Query(awardId);
  // A row whose item type or amount is 0 counts as no award, just like a missing row.
  return row?.sk_item_type && row.sk_item_num ? new ItemBase(row.sk_item_type, row.sk_item_num) : undefined;
}

export const grandPrizeOf = (group: number): ItemBase | undefined => awardOf(s_super_flop_lottery.Ins.Query(group)?.sk_award_id ?? 0);

export const flipCost = (): number => s_config.Ins.QueryVal('SUPER_FLOP_COST_ITEM_NUM');
