/** The rules of hero skins, for their window and their red dots, and the check of purchases for things that can only be used once. */

import { errorTip_strGet } from '#core/base/tips';
import type { ItemBase } from '#game/data/ItemBase';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_saint_skin, type s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import { s_wicked_equip_recipe } from '#game/data/tables/s_wicked_equip_recipe';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { ZxGodAreaMgr } from '../saints/ZxGodAreaMgr';

/** The skin id for a hero without a skin. */
export const OWN_LOOK = 0;
export const OWN_LOOK_QUALITY = 5;
export const OWN_LOOK_NAME = 420000572;
const SKIN_OWNED = 420000574;
const NO_USE = 420000579;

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

/** The saint whom a relic activates. */
const saintOfRelic = (relic: number): s_saint_skin_item | undefined =>
  s_saint_skin.Ins.Alllist().find(({ sk_active_item_type }) => sk_active_item_type === relic);

/** Whether this is a box, and everything in it passes. */
function holdsOnly(box: number, passes: (itemType: number) => boolean): boolean {
  const contents = s_gift.Ins.Query(s_item_type.Ins.Query(box)?.sk_package_id ?? 0);
  return contents.length > 0 && contents.every(({ itemType }) => passes(itemType));
}

/** Whether one of these is enough: a skin, a saint's relic, a recipe, or a box that holds nothing else. */
const isOneEnough = (itemType: number): boolean =>
  !!(s_card_skin.Ins.Query(itemType) || saintOfRelic(itemType) || s_wicked_equip_recipe.Ins.Query(itemType)) ||
  holdsOnly(itemType, isOneEnough);

/** Whether another one of these would be of no use to the player, because he holds one or has used it. */
export const needsNoMore = (itemType: number): boolean =>
  isOneEnough(itemType) &&
  (CheckItemNum(itemType, 1) ||
    ZxCardMgr.Ins.CheckSkinActive(itemType) ||
    !!ZxGodAreaMgr.Ins.GetSaintInfo(saintOfRelic(itemType)?.sk_id ?? 0) ||
    holdsOnly(itemType, needsNoMore));

/** Call this before a purchase. The server refuses to sell what would be of no use. The player is told why. */
export function checkNeeded(goods: readonly Pick<ItemBase, 'itemType'>[]): boolean {
  const needless = goods.find(({ itemType }) => needsNoMore(itemType));
  if (needless) errorTip_strGet(s_card_skin.Ins.Query(needless.itemType) ? SKIN_OWNED : NO_USE);
  return !needless;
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
