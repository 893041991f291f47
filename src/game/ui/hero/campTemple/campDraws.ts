import { s_lottery } from '#game/data/tables/s_lottery';
import { CheckItemNum } from '#game/ui/common/main/spending';

/** Kinds of camp draws, in the order of the ring. */
export const CAMP_DRAWS: readonly number[] = [3, 4, 5, 6, 7, 9];

/** Whether the player holds what one draw takes. */
export function canPayCampDraw(kind: number): boolean {
  const row = s_lottery.Ins.Query(kind);
  return !!row && CheckItemNum(row.sk_cost_itemtype, row.sk_cost_itemnum);
}
