/** The rules of hero skins, for their window and their red dots. */

import { s_card_skin } from '#game/data/tables/s_card_skin';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';

/** The skin id for a hero without a skin. */
export const OWN_LOOK = 0;
export const OWN_LOOK_QUALITY = 5;
export const OWN_LOOK_NAME = 420000572;

export interface SkinCost {
  readonly itemType: number;
  readonly amount: number;
}

/** The item that activates a skin; with `replacement`, its substitute. */
export function skinCost(skinId: number, replacement: boolean): SkinCost | undefined {
  const row = s_card_skin.Ins.Query(skinId);
  const itemType = replacement ? row?.sk_active_replace_item_type : row?.sk_active_item_type;
  const amount = replacement ? row?.sk_active_replace_item_num : row?.sk_active_item_num;
  return itemType && amount ? { itemType, amount } : undefined;
}

/** Whether the player lacks the skin and holds one of these costs. */
export function canActivate(skinId: number, costs: readonly (SkinCost | undefined)[]): boolean {
  return !ZxCardMgr.Ins.CheckSkinActive(skinId) && costs.some((cost) => cost && CheckItemNum(cost.itemType, cost.amount));
}

/** The hero's own look, then his skins, the best first. */
export function skinsOf(cardType: number): number[] {
  const rows = s_card_skin.Ins.QueryCard(cardType).flatMap((id) => s_card_skin.Ins.Query(id) ?? []);
  return [OWN_LOOK, ...rows.sort((a, b) => b.sk_quality - a.sk_quality || a.sk_id - b.sk_id).map(({ sk_id }) => sk_id)];
}
