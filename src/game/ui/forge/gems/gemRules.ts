import { IsGodGem } from '#game/data/itemKinds';
import { s_gem_star, type s_gem_star_item } from '#game/data/tables/s_gem_star';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';

const GEM_PAGE = 9;

export const GEM_POSITIONS = [1, 2, 3, 4, 5, 6];

/** The gems in the bag, in ascending order of their item types. 0 stands for any position, or any type. */
export function bagGems(position = 0, gemType = 0): ZXItemInfo[] {
  return ZXComAttrMgr.Ins.GetItemInfoList(GEM_PAGE).filter(
    ({ TypeID, Owner, Amount }) =>
      !Owner &&
      Amount > 0 &&
      IsGodGem(TypeID) &&
      (!position || s_gem_star.GetPos(TypeID) === position) &&
      (!gemType || s_gem_star.GetTypeID(TypeID) === gemType),
  );
}

/**
 * What the next star of a gem takes, and how much of it the player has. A gem that `isSet` counts as one of the gems needed. Undefined at
 * the last star.
 */
export function gemStep(
  gem: number,
  isSet = false,
): { readonly next: s_gem_star_item; readonly held: number; readonly isMet: boolean } | undefined {
  const next = s_gem_star.Ins.Query(gem) && s_gem_star.Ins.Query(gem + 1);
  if (!next) return undefined;
  const held = amountHeld(next.sk_cost_item_type) + Number(isSet && next.sk_cost_item_type === gem);
  return { next, held, isMet: held >= next.sk_cost_item_num };
}
