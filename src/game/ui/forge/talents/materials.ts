/** Which other talents the next quality or star of a talent takes. The upgrade tab and the red dots both ask here. */

import type { CostInfo, TalentCost } from '#game/data/bases/TalentCost';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_card_talent_star, TALENT_COST_TYPE } from '#game/data/tables/s_card_talent_star';
import type { ItemParam } from '#game/ui/common/ItemParam';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { plainParam, talentParam } from '#game/ui/rune/talents/talentViews';

export const MATERIAL_SLOTS: readonly number[] = [1, 2];

/** Items that picture "any talent of a quality": 7503 is any orange one, 7523 one for position 2. */
const ANY_TALENT = 7500;

/** What one material slot takes: `num` fresh talents of the quality `lev`, perhaps of one position or one type. */
export interface MaterialDemand {
  readonly lev: number;
  readonly num: number;
  readonly pos?: number;
  readonly tType?: number;
}

/** The table's row with the cost of the next star or quality. */
export function stepRowOf({ nType, u8Quality, u8Star }: UserTalentInfo, isStar: boolean): TalentCost | undefined {
  return isStar ? s_card_talent_star.Ins.QueryItem(u8Quality, u8Star + 1) : s_card_talent_quality.Ins.QueryItem(nType, u8Quality + 1);
}

/** Whether the talent has the level and the star that the next step asks for. */
export function isReadyFor({ nType, u8Quality, u8Star, lev }: UserTalentInfo, isStar: boolean): boolean {
  if (isStar) return lev >= (s_card_talent_star.Ins.QueryItem(u8Quality, u8Star + 1)?.sk_lev ?? Number.POSITIVE_INFINITY);
  const row = s_card_talent_quality.Ins.QueryItem(nType, u8Quality + 1);
  return lev === row?.sk_limit_lev && u8Star === row.sk_limit_star;
}

/** What a slot takes. Undefined if the step does not use it. */
export function demandOf(talentType: number, step: CostInfo, slot: number): MaterialDemand | undefined {
  const kind = step.GetCostType(slot);
  const demand = { lev: step.GetCostQua(slot), num: step.GetCostNum(slot) };
  if (!kind) return undefined;
  if (kind === TALENT_COST_TYPE.eTCT_TALENT_TYPE) return { ...demand, pos: step.GetTalentType(slot) };
  if (kind === TALENT_COST_TYPE.eTCT_TALENT_QUALITY) return demand;
  return { ...demand, tType: kind === TALENT_COST_TYPE.eTCT_SELF_TALENT_TYPEID ? talentType : kind };
}

export function candidatesFor({ lev, pos = 0, tType }: MaterialDemand, excluded: readonly number[]): UserTalentInfo[] {
  return tType ? ZxTalentMgr.Ins.GetByTypeLev(tType, lev, excluded) : ZxTalentMgr.Ins.GetByPosLev(pos, lev, excluded);
}

export function demandParam({ lev, pos = 0, tType }: MaterialDemand): ItemParam {
  return tType ? talentParam({ nType: tType, u8Quality: lev }) : plainParam(ANY_TALENT + 10 * pos + lev);
}

/**
 * How many talents the step takes, and how many of them the player has, both with the raised one. The second slot leaves out one candidate
 * of the first, even if that takes several.
 */
export function materialProgress(talent: UserTalentInfo, step: CostInfo): [held: number, needed: number] {
  const used = [talent.idTalent];
  let [held, needed] = [1, 1];
  for (const demand of MATERIAL_SLOTS.flatMap((slot) => demandOf(talent.nType, step, slot) ?? [])) {
    const found = candidatesFor(demand, used);
    needed += demand.num;
    held += Math.min(demand.num, found.length);
    if (found.length) used.push(found[0].idTalent);
  }
  return [held, needed];
}
