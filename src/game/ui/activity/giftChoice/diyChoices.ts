/** What can be chosen in the gifts of activities, and what is chosen. */
import { ItemBase } from '#game/data/ItemBase';
import { s_diy_gift_group, type s_diy_gift_group_item } from '#game/data/tables/s_diy_gift_group';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';

/** The kinds of conditions that a choice can have. */
export enum Asks {
  growthVip = 1,
  trialFloor = 2,
}

/** The ids of a mode's maps count from a multiple of this. */
const MAPS_A_MODE = 100_000;

export const growthVipLevel = (): number => ZXComAttrMgr.Ins.Query(Attr.growthVipLevel, 0);

const trialFloor = (): number => (ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower) % MAPS_A_MODE) + 1;

export function isLocked({ sk_cond_type, sk_cond_val }: s_diy_gift_group_item): boolean {
  if (sk_cond_type === Asks.growthVip) return growthVipLevel() < sk_cond_val;
  return sk_cond_type === Asks.trialFloor && trialFloor() < sk_cond_val;
}

/** Undefined for a choice without a row, and for 0, which is no choice. */
export function itemOfChoice(group: number, choice: number): ItemBase | undefined {
  const row = choice ? s_diy_gift_group.Ins.QueryByGroup(group, choice) : undefined;
  return row && new ItemBase(row.sk_item_type, row.sk_item_num);
}
