import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { s_rune_skillshow } from '#game/data/tables/s_rune_skillshow';
import { s_skill } from '#game/data/tables/s_skill';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { IsAncientRune } from '#game/ui/common/main/runes';
import type { RuneInfo } from '../runes/RuneInfo';
import { skillsOf } from '../runes/runeSkills';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';

/** The runes that can be used up in a wash. The cheapest come first; among equal ones, those with recommended skills for the hero. */
export function washMaterials(excludedIds: readonly number[], idCard: number): RuneInfo[] {
  const lowest = s_config.Ins.QueryVal('RUND_WASH_QUALITY');
  const profession = s_card.Ins.Query(ZxCardMgr.Ins.GetCInfo(idCard)?.idCardType ?? 0)?.sk_profession;
  const recommended = profession ? s_rune_skillshow.Ins.QueryInfo(true, profession).map(({ sk_skill }) => sk_skill) : [];
  return ZXRuneMgr.Ins.GetFreeRuneList()
    .filter((rune) => rune.qua >= lowest && !IsAncientRune(rune) && !excludedIds.includes(rune.idRune))
    .sort((a, b) => a.starLev - b.starLev || a.qua - b.qua || (byRecommendation(a, b, recommended) ?? bySkills(a, b)));
}

/** Compares the first skills by their recommendation for the hero. Undefined if one rune has none, or neither skill is recommended. */
function byRecommendation(a: RuneInfo, b: RuneInfo, recommended: readonly number[]): number | undefined {
  const [first, second] = [a, b].map(({ skillId1 }) => s_rune_skill_group.Ins.Query(skillId1));
  if (!first || !second) return undefined;
  const places = [first, second].map(({ sk_skill }) => recommended.indexOf(sk_skill));
  if (places.every((place) => place < 0)) return undefined;
  const [ofA, ofB] = places.map((place) => (place < 0 ? recommended.length : place));
  return ofA - ofB;
}

function bySkills(a: RuneInfo, b: RuneInfo): number {
  const byRating = (rating: number) => b.GetEvaluateNum(rating) - a.GetEvaluateNum(rating);
  return byRating(2) || byRating(1) || b.skillId1 - a.skillId1 || a.idRune - b.idRune;
}

/** Whether the name of one of the rune's skills contains a text. Upper and lower case are the same. */
export function hasSkillNamed(rune: RuneInfo, text: string): boolean {
  return skillsOf(rune).some(({ group }) => s_skill.Ins.QueryItem(group.sk_skill)?.sk_name.toLowerCase().includes(text.toLowerCase()));
}
