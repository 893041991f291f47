import type { NeedCost } from '#game/data/bases/NeedCost';
import { s_totem_lev, type s_totem_lev_item } from '#game/data/tables/s_totem_lev';
import { s_totem_rank, type s_totem_rank_item } from '#game/data/tables/s_totem_rank';
import { MainCommon } from '#game/ui/common/MainCommon';
import { HERO_SLOTS, heroesFor, isSpare } from '../choose/heroCosts';
import { holdsItemsOf, isAsked } from '../clergy/clergyRules';
import { ZxTotemMgr } from './ZxTotemMgr';

export const TOTEM_CAMPS: readonly number[] = [1, 2, 3, 4, 5, 6];
export const SKILLS_A_PAGE = 8;

/** The two items that the totem of a camp costs. */
export const totemItemsOf = (camp: number): number[] => [170 + camp, 176 + camp];

/** How far a totem has been raised, and what comes next. */
export interface TotemState {
  readonly level: number;
  readonly rank: number;
  readonly nextRank?: s_totem_rank_item;
  /** The next rank, if the totem's level is high enough for it. The window offers it before a level. */
  readonly rankUp?: s_totem_rank_item;
  /** The next level, if the totem's rank is high enough for it. */
  readonly levelUp?: s_totem_lev_item;
}

export function totemStateOf(camp: number): TotemState {
  const { nTotemLev: level = 0, nRankLev: rank = 0 } = ZxTotemMgr.Ins.GetUserTotemInfo(camp) ?? {};
  const nextRank = s_totem_rank.Ins.QueryByRank(camp, rank + 1);
  const nextLevel = s_totem_lev.Ins.Query(level + 1);
  const rankUp = nextRank && level >= nextRank.sk_need_lev ? nextRank : undefined;
  const levelUp = nextLevel && rank >= nextLevel.sk_need_rank ? nextLevel : undefined;
  return { level, rank, nextRank, rankUp, levelUp };
}

/** Health, attack and defence that the totem adds. */
export function totemValues(camp: number, level: number, rank: number): number[] {
  const [ofLevel, ofRank] = [s_totem_lev.Ins.Query(level)?.arrAttr, s_totem_rank.Ins.QueryByRank(camp, rank)?.arrAttr];
  return [0, 1, 2].map((i) => (ofLevel?.[i] ?? 0) + (ofRank?.[i] ?? 0));
}

export const canPayTotemLevel = (row: s_totem_lev_item | undefined, tip = false): boolean =>
  !!row && MainCommon.CheckItemNum(row.sk_cost_item, row.sk_cost_num, tip);

export const hasSpareHeroes = (cost: NeedCost, camp: number): boolean => heroesFor(cost, camp).filter(isSpare).length >= cost.num;

/** Whether the camp's button has a red dot. A totem that was never raised gives none. */
export function hasCampDot(camp: number): boolean {
  const { level, rankUp, levelUp } = totemStateOf(camp);
  if (!level) return false;
  if (!rankUp) return canPayTotemLevel(levelUp);
  const heroCosts = HERO_SLOTS.map((slot) => rankUp.GetNeedCost(slot)).filter(isAsked);
  return holdsItemsOf(rankUp) && heroCosts.every((cost) => hasSpareHeroes(cost, camp));
}

/** The page and slot that show a rank's skill. A skill that heroes and gods share is shown on the heroes' pages. */
export function pageOfRank(camp: number, row: s_totem_rank_item | undefined): { isGod: boolean; page: number; slot: number } | undefined {
  for (const isGod of [false, true]) {
    const at = row ? s_totem_rank.Ins.QuerySkill(camp, isGod).indexOf(row) : -1;
    if (at >= 0) return { isGod, page: Math.floor(at / SKILLS_A_PAGE) + 1, slot: at % SKILLS_A_PAGE };
  }
  return undefined;
}
