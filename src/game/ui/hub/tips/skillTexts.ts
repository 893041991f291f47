/** What the tip of a skill says. */

import { strFormat, strGet } from '#core/base/strings';
import { translated } from '#core/base/translated';
import { s_card } from '#game/data/tables/s_card';
import type { s_skill_item } from '#game/data/tables/s_skill';
import { s_skill_convert } from '#game/data/tables/s_skill_convert';
import type { TextRun } from '#platform/text/TextRun';
import { levelsOf } from './heroSkills';

const UNLOCKS_AT_LEVEL = 10000164;
const ALWAYS_ACTIVE = 510000702;
const EVERY_ROUNDS = 510000700;
const FROM_ROUND = 510000701;
const SKILL_LEVEL = 320000227;
const FROM_LEVEL = 510000810;
const CAST_BY = 510000811;
const COMBO_OF_THREE = 510000804;
const COMBO_OF_TWO = 510000803;

export const REACHED = 0xfff195;
export const AHEAD = 0xbebebe;
const UNLOCK = 0x4efd00;
const PREVIEW = 0x99978f;
const LEVEL_TEXTS = 7;

/** Spaces behind a level, so that what follows stands in line after one, two and three digits. */
const padded = (level: number) => ' '.repeat(level < 10 ? 2 : level < 100 ? 1 : 0);

/** What a level of a skill adds. The levels of runes' skills have no texts. */
export const levelTexts = (row: s_skill_item): string[] =>
  Array.from({ length: LEVEL_TEXTS }, (_, i) => row.GetDesc(`sk_lev_desc${i + 1}`)).filter((text) => text);

/** A line for one level of a skill: the hero's level that it needs, and what it adds. */
export function levelLine(row: s_skill_item, cardLev: number): TextRun[] {
  const textColor = cardLev >= row.sk_unlock_lv ? REACHED : AHEAD;
  return [
    { text: `${strFormat(UNLOCKS_AT_LEVEL, row.sk_unlock_lv)}${padded(row.sk_unlock_lv)} `, style: { textColor: UNLOCK } },
    { text: `lv.${row.sk_lev} `, style: { textColor } },
    { text: translated('{0}。', levelTexts(row).join(translated('，'))), style: { textColor } },
  ];
}

/** When a skill can be cast. Only the kinds 2, 3 and 4 have such a text. */
export function cooldownText({ sk_type: kind, sk_cd: pause, sk_pre_cd: wait }: s_skill_item): string {
  if (kind === 3 || kind === 4) return strGet(ALWAYS_ACTIVE);
  if (kind !== 2) return '';
  return pause ? strFormat(EVERY_ROUNDS, pause + 1, wait + 1) : strFormat(FROM_ROUND, wait + 1);
}

/** The next level that the hero will reach, and the last one. */
export function levelsAhead(skillId: number, cardType: number, cardLev: number): TextRun[] {
  const levels = levelsOf(skillId);
  const ahead = levels.slice(1).filter(({ sk_unlock_lv }) => sk_unlock_lv > cardLev);
  const shown = ahead.filter((row, i) => !i || row === levels.at(-1));
  return shown.map((row, i) => ({
    text: (i ? '\n' : '') + strFormat(SKILL_LEVEL, row.sk_lev) + row.sk_real_desc + unlockText(row, cardType),
    style: { textColor: PREVIEW },
  }));
}

/** The level of a combination skill depends on its main hero, so the text names him. */
function unlockText({ sk_id, sk_unlock_lv }: s_skill_item, cardType: number): string {
  const main = s_skill_convert.Ins.QueryBySkill(sk_id)?.sk_comb_card1;
  if (!main || main === cardType) return strFormat(FROM_LEVEL, sk_unlock_lv);
  return strFormat(CAST_BY, s_card.Ins.Query(main)?.sk_name ?? '', sk_unlock_lv);
}

/** Names the heroes who cast a combination skill together. */
export function combinationText(names: readonly string[], hasThird: boolean, skill: string): string {
  const [first, second, third] = names;
  if (hasThird && names.length === 3) return strFormat(COMBO_OF_THREE, first, second, third, first, skill);
  return !hasThird && names.length === 2 ? strFormat(COMBO_OF_TWO, first, second, first, skill) : '';
}

/** The numbers of the bits that are set, from 1 on, as far as there are places for them. */
export function bitsOf(set: number, places: number): number[] {
  return Array.from({ length: 31 }, (_, bit) => bit + 1)
    .filter((n) => set & (1 << (n - 1)))
    .slice(0, places);
}
