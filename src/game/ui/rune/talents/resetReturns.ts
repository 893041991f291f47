/** What the player gets back when he resets a talent. */

import type { ItemBase } from '#game/data/ItemBase';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import { s_card_talent_star, TALENT_COST_TYPE } from '#game/data/tables/s_card_talent_star';
import { s_special_talent } from '#game/data/tables/s_special_talent';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Returns } from '#game/ui/hero/recovery/Returns';
import { TALENT_QUALITY_TYPE, type UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { TALENT_TOMES, talentBoxOf } from './talentItems';

/**
 * An amount of one kind of tome. `splitExp` leaves out tomes of which none are given.
 */
export interface StepTalentEXP {
  readonly itemType: number;
  readonly itemNum: number;
}

/** Converts experience into tomes, the most valuable first. A rest that is worth less than the smallest tome is lost. */
export function splitExp(total: number, worthOf: (tome: number) => number = ZX_GLOBAL.GetTalentExp): StepTalentEXP[] {
  let left = total;
  return TALENT_TOMES.flatMap((itemType) => {
    // Has to be counted before `left` is reduced to the rest. With tomes worth 1000, 500, 100, 50
    // and 10, a total of 1675 gives 1, 1, 1, 1 and 2 of them, and 5 is lost.
    const itemNum = Math.floor(left / worthOf(itemType));
    left %= worthOf(itemType);
    return itemNum > 0 ? [{ itemType, itemNum }] : [];
  });
}

/**
 * Red quality only, not those above it, and at least one level or star.
 */
export const canReset = ({ u8Quality, u16Lev, u8Star }: UserTalentInfo): boolean =>
  u8Quality === TALENT_QUALITY_TYPE.eTQT_RED && u16Lev + u8Star > 0;

/**
 * Does not ask `canReset`; that is up to the caller. Without a table row for the level and star,
 * the list is empty.
 */
export function returnsForReset({ nType, u8Quality, u8Star, u16Lev, u64CurExp, ShowQua }: UserTalentInfo): ItemBase[] {
  if (!s_card_talent_lev.Ins.QueryByLev(u8Quality, u16Lev, u8Star)) return [];
  const returns = new Returns();
  for (const { itemType, itemNum } of splitExp(s_card_talent_lev.Ins.QueryTalent2Exp(u8Quality, u8Star, u16Lev, u64CurExp)))
    returns.add(itemType, itemNum);
  if (!s_card_talent_star.Ins.QueryItem(u8Quality, u8Star)) return returns.rowsAsAdded;

  // Adds up the rows from star 0 up to and including the present one, so star 2 counts three rows.
  // A missing row is skipped.
  for (let star = 0; star <= u8Star; star++) {
    const row = s_card_talent_star.Ins.QueryItem(u8Quality, star);
    if (!row) continue;
    returns.add(row.sk_item_type1, row.sk_item_num1);
    const [kind, quality, amount] = [row.GetCostType(1), row.GetCostQua(1), row.GetCostNum(1)];
    // For a cost above orange quality, an entry in `s_special_talent` replaces the talent's own
    // type in the returns.
    const special = quality > TALENT_QUALITY_TYPE.eTQT_ORANGE ? s_special_talent.Ins.QueryItem(nType, ShowQua) : undefined;
    if (kind === TALENT_COST_TYPE.eTCT_TALENT_QUALITY) returns.add(talentBoxOf(quality), amount);
    else if (kind === TALENT_COST_TYPE.eTCT_SELF_TALENT_TYPEID) returns.add(special?.sk_id ?? nType, amount);
  }
  return returns.rowsAsAdded;
}
