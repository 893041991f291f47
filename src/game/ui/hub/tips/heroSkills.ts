/** Which skills a hero has. */

import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import { SKILL_LEV_EXTENDING_BASIC_NUM, s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';

export interface HeroSkill {
  readonly skill: number;
  /** The same skill as he first learns it. */
  readonly first: number;
  /** Whether the hero's rank is high enough for it. */
  readonly isLearned: boolean;
}

/** The skill in one of a hero's places, which are in the order of learning. If he has not learned it yet, this is its first level. */
export function heroSkill(cardType: number, cardLev: number, place: number): HeroSkill | undefined {
  const first = s_card_skill.Ins.QueryAllSkill(cardType)[place];
  if (!first) return undefined;
  const rank = s_card_lev.Ins.QueryRank(cardLev);
  const grown = rank > first.rank && s_card_skill.Ins.Query(cardType, rank)?.arrSkill[first.pos];
  return { skill: grown || first.skill, first: first.skill, isLearned: rank >= first.rank };
}

/** A skill that several heroes cast together. */
export interface Combination {
  readonly skill: number;
  readonly lev: number;
  /** The level of the hero who leads the combination. */
  readonly mainLev: number;
  readonly mainPos: number;
  readonly isInCrystal: boolean;
  /** Whether all heroes of the combination are in the line-up. */
  readonly isComplete: boolean;
}

/** The combination that a hero takes part in. Its level depends on the main hero: the shown one, or the one in the line-up. */
export function combinationOf(shown: CardInfo): Combination | undefined {
  const row = s_skill_convert_show.Ins.QueryByCard(shown.idCardType);
  if (!row) return undefined;
  const form = ZxFormMgr.Ins;
  const main = shown.idCardType === row.sk_comb_card1 ? shown : form.GetCardInfo(row.sk_comb_card1);
  const mainLev = main?.CrystalLev ?? 1;
  const ofRank = s_card_skill.Ins.Query(row.sk_comb_card1, s_card_lev.Ins.QueryRank(mainLev));
  const lev = s_skill.getSkillLevel(ofRank?.sk_skill1 ?? 1);
  return {
    skill: row.sk_comb_skill * SKILL_LEV_EXTENDING_BASIC_NUM + lev,
    lev,
    mainLev,
    mainPos: main ? form.GetFormPos(main.idCard) : 0,
    isInCrystal: !!main && !!ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByIdCard(main.idCard),
    isComplete: form.CheckCardTypeListInForm(row.all_card),
  };
}

/** All levels of a skill, from the first one on. */
export function levelsOf(skillId: number): s_skill_item[] {
  const levels: s_skill_item[] = [];
  const first = s_skill.getSkillFirstId(s_skill.getSkillType(skillId));
  for (let row = s_skill.Ins.QueryItem(first); row; row = s_skill.Ins.QueryItem(first + levels.length)) levels.push(row);
  return levels;
}
