/** The rules of a hero's levels, for the level panel and the red dots. */

import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_crystal_lev } from '#game/data/tables/s_crystal_lev';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import type { CardInfo } from '#game/model/CardInfo';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';

/** The very first level-up raises a hero by 9. Later ones raise him by 5 if the player could pay for twice as many, else by 1. */
const FIRST_STEP = 9;
const LARGE_STEP = 5;

/** A number of levels, and what they cost together. */
export interface LevelStep {
  add_lev: number;
  need_exp: number;
  need_money: number;
  need_stone: number;
}

export const NO_STEP: Readonly<LevelStep> = { add_lev: 0, need_exp: 0, need_money: 0, need_stone: 0 };

/** What an owned hero's level panel offers. */
export type LevelOffer = 'crystal' | 'leagueCap' | 'inSlot' | 'starUp' | 'highest' | 'levelUp';

/** Whether the hero has reached the level from which only the crystal raises him. */
export function isUpToCrystal({ u8Lev }: CardInfo): boolean {
  const { MinLev: lowest } = s_crystal_lev.Ins;
  return ZxCrystalSlotMgr.Ins.IsActivate || (lowest > 0 && u8Lev >= lowest);
}

export function offerFor(hero: CardInfo): LevelOffer {
  const { u8Lev: level, u32Star: star, idCardType: type } = hero;
  if (isUpToCrystal(hero)) return 'crystal';
  if (level >= s_league_lev.Ins.QueryCardMaxLev() && level < s_card_lev.Ins.QueryMaxLev(s_card_star.Ins.QueryMaxStar(type)))
    return 'leagueCap';
  if (ZxCrystalSlotMgr.Ins.IsIntSlot(hero.idCard)) return 'inSlot';
  if (level < s_card_lev.Ins.QueryMaxLev(star)) return 'levelUp';
  return FuncOpen(Func.fusionTemple) && s_card_star.Ins.QueryNext(type, star) ? 'starUp' : 'highest';
}

/** The first item that the player has too little of. */
export function lackingFor({ need_money, need_stone, need_exp }: LevelStep): number | undefined {
  const needs = [
    [Item.gold, need_money],
    [Item.breakthroughStone, need_stone],
    [Item.heroExperience, need_exp],
  ];
  return needs.find(([itemType, amount]) => !CheckItemNum(itemType, amount))?.[0];
}

/** As many levels as the player can pay for, up to `count`. The first one is included even if he cannot pay for it. */
export function LevUpMaterialCal(hero: CardInfo, count: number, stopAtRank: boolean, ignoreTeamLevel = false): LevelStep {
  const levels = s_card_lev.Ins;
  const highest = Math.min(s_league_lev.Ins.QueryCardMaxLev(), levels.QueryMaxLev(hero.u32Star));
  const mayLeap = ignoreTeamLevel || ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) >= ZX_GLOBAL.CARD_LEAPING_LEV_UP_LIMIT_LEV;
  let step = NO_STEP;
  for (let from = hero.u8Lev; from < highest && step.add_lev < count; from++) {
    const row = levels.Query(from);
    if (!row) break;
    const standsAlone = stopAtRank && levels.QueryRank(from) !== levels.QueryRank(from + 1);
    const longer = {
      add_lev: step.add_lev + 1,
      need_exp: step.need_exp + row.need_exp,
      need_money: step.need_money + row.need_money,
      need_stone: step.need_stone + row.need_stone,
    };
    if (step.add_lev && (standsAlone || lackingFor(longer))) break;
    step = longer;
    if (standsAlone || !mayLeap) break;
  }
  return step;
}

/** The step that the level button offers. */
export function offeredStep(hero: CardInfo): LevelStep {
  if (!UserDataMgr.Ins.GetData(UserData.heroLevelledUpDirectly)) return LevUpMaterialCal(hero, FIRST_STEP, false, true);
  const isRich = LevUpMaterialCal(hero, 2 * LARGE_STEP, false).add_lev === 2 * LARGE_STEP;
  return LevUpMaterialCal(hero, isRich ? LARGE_STEP : 1, true);
}

/** The four skills of a type of hero at a level. */
export const skillsAt = (cardType: number, level: number): number[] | undefined =>
  s_card_skill.Ins.Query(cardType, s_card_lev.Ins.QueryRank(level))?.arrSkill;

/** The first skill that is new or higher after so many levels. `old` is 0 for a new one. */
export function skillChange({ idCardType, u8Lev }: CardInfo, levels: number): [old: number, raised: number] | undefined {
  const before = skillsAt(idCardType, u8Lev) ?? [];
  const after = skillsAt(idCardType, u8Lev + levels) ?? [];
  const slot = after.findIndex((skill, i) => skill && skill !== before[i]);
  return slot < 0 ? undefined : [before[slot] ?? 0, after[slot]];
}
