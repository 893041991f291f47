/** What the player can do with a rune now. Red dots and windows use the same functions. */

import { s_config } from '#game/data/tables/s_config';
import { s_rune } from '#game/data/tables/s_rune';
import { s_rune_absorb, type s_rune_absorb_item } from '#game/data/tables/s_rune_absorb';
import type { s_rune_merge_item } from '#game/data/tables/s_rune_merge';
import { s_rune_quality_cost, type s_rune_quality_cost_item } from '#game/data/tables/s_rune_quality_cost';
import { ActData_Loop } from '#game/model/ActData_Loop';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Func } from '#wire/Func';
import type { RuneInfo } from './RuneInfo';
import { ZXRuneMgr } from './ZXRuneMgr';

/** The function that opens each rune slot of a hero. */
export const RUNE_SLOTS: Readonly<Record<number, number>> = { 1: Func.runeSlot1, 2: Func.runeSlot2 };

export const nextStarCost = ({ qua, starLev }: RuneInfo): s_rune_absorb_item | undefined => s_rune_absorb.Ins.QueryItem(qua, starLev + 1);

export const nextQualityCost = ({ qua }: RuneInfo): s_rune_quality_cost_item | undefined => s_rune_quality_cost.Ins.Query(qua + 1);

/** The item type that stands for runes of a quality in costs and rewards; 0 if there is none. */
export const runeTypeOf = (quality: number): number => s_rune.Ins.QueryQua(quality)?.sk_id ?? 0;

export function hasStarItems(rune: RuneInfo): boolean {
  const cost = nextStarCost(rune);
  return !!cost && CheckItemNum(cost.sk_cost_type1, cost.sk_cost_num1);
}

/** Whether the player has the items and the material runes for the next star. */
export function isNextStarAffordable(rune: RuneInfo): boolean {
  const cost = nextStarCost(rune);
  if (!cost || !hasStarItems(rune)) return false;
  return cost.sk_cost_type2 <= 0 || ZXRuneMgr.Ins.GetFreeRuneByQua(cost.sk_cost_type2).length >= cost.sk_cost_num2;
}

/** Whether the player has both items of the next quality. */
export function hasQualityItems(rune: RuneInfo): boolean {
  const cost = nextQualityCost(rune);
  return !!cost && CheckItemNum(cost.sk_item_type, cost.sk_item_num) && CheckItemNum(cost.sk_item_type2, cost.sk_item_num2);
}

/** The star at which a soul slot opens; undefined if it never does. Slots are numbered from 1. */
export const soulSlotStar = (slot: number): number | undefined => s_config.Ins.Query(`RUNE_SOUL_UNLOCK_SLOT_LEV${slot}`)?.sk_val;

export const isSoulSlotOpen = ({ starLev }: RuneInfo, slot: number): boolean => starLev >= (soulSlotStar(slot) ?? Number.POSITIVE_INFINITY);

/** The price of a merge. Activities can lower it. */
export const mergePrice = ({ sk_cost_num }: s_rune_merge_item): number => sk_cost_num * ActData_Loop.GetCompRuneCostRate();

export const smeltGiftVipLevel = (): number => s_config.Ins.QueryVal('RUNE_MERGE_SMELT_GIFT_VIP_LEV');

/** How many of these runes each quality has. */
export function countByQuality(runes: readonly RuneInfo[]): Map<number, number> {
  const counts = new Map<number, number>();
  for (const { qua } of runes) counts.set(qua, (counts.get(qua) ?? 0) + 1);
  return counts;
}
