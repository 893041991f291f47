import type { s_card_superskillshow_item } from '#game/data/tables/s_card_superskillshow';
import type { s_skill_convert_item } from '#game/data/tables/s_skill_convert';
import type { s_skill_convert_rate_item } from '#game/data/tables/s_skill_convert_rate';
import type { s_skill_convert_show_item } from '#game/data/tables/s_skill_convert_show';
import { skillRules } from '../../battle/skillRules';
import { HIGHEST_LEVEL, laterSkills } from '../tables/skills';
import { table } from '../tables/table';
import { skillEffects as effects } from './effects';
import { godWeapons, starGlows, weaponGlows } from './glow';
import { actionInfo } from './objects';
import { skillPictures as pictures } from './pictures';
import { type Course, writeShows } from './Show';
import { scenePictures } from './scenes';
import { SHOUT } from './shout';
import { sameShow, skillShows } from './skills';
import { systemShows } from './system';
import { voiced } from './voices';

export { glowingEffects } from './effects';
export { crownPictures } from './pictures';
export { skillSkins } from './skins';

/** The effects of skills, and the lasting lights of heroes and god weapons. */
export const skillEffects = { ...effects, ...starGlows, ...weaponGlows };
/** The pictures of banners, marks and grounds that skills show. */
export const skillPictures = { ...pictures, ...scenePictures };

/** By the type of a combined skill: the show of each partner, and the share of the damage that each hero deals, the leader first. */
const partsOf: Readonly<Record<number, { partners: number[]; shares: number[] }>> = {
  1041: { partners: [1042], shares: [0.6, 0.4] },
  1043: { partners: [1044, 1044], shares: [0.4, 0.3, 0.3] },
};
const together = skillRules.flatMap(({ type, together: cards }) => (cards ? [{ type, cards, ...partsOf[type] }] : []));

const combinations = {
  ...table<s_skill_convert_item>(
    's_skill_convert',
    ['sk_skill'],
    together.flatMap(({ type, cards: [sk_comb_card1, sk_comb_card2, sk_comb_card3 = 0] }) =>
      Array.from({ length: HIGHEST_LEVEL }, (_, i) => ({ sk_skill: type * 1000 + i + 1, sk_comb_card1, sk_comb_card2, sk_comb_card3 })),
    ),
  ),
  ...table<s_skill_convert_show_item>(
    's_skill_convert_show',
    ['sk_comb_skill'],
    together.map(({ type, cards: [leader, ...others], partners }) => ({
      sk_comb_skill: type,
      sk_comb_card1: leader,
      sk_comb_card_group: others,
      sk_comb_skilltype_group: partners,
    })),
  ),
  ...table<s_skill_convert_rate_item & { sk_skill: number }>(
    's_skill_convert_rate',
    ['sk_skill'],
    together.map(({ type, shares }) => ({ sk_skill: type, sk_comb_skill_rate: shares })),
  ),
};

/** The words that a fighter calls out. They spring up above his health bar, stay for a moment and fade; `shout` chooses their ground. */
const callOuts = table<s_card_superskillshow_item & { sk_id: number }>(
  's_card_superskillshow',
  ['sk_id'],
  [
    {
      sk_id: 1,
      sk_bg: SHOUT,
      sk_begin_scale: 0.5,
      sk_begin_alpha: 0,
      sk_mid_scale: 1.4,
      sk_mid_alpha: 1,
      sk_mid_time: 120,
      sk_mid_pause: 520,
      sk_end_scale: 1.6,
      sk_end_alpha: 0,
      sk_end_time: 180,
      sk_offsety: 0,
      sk_back_effect: '',
      sk_front_effect: '',
    },
  ],
);

/** The course of every show, without sounds. */
export const skillCourses: Readonly<Record<number, Course>> = { ...systemShows, ...skillShows };

/**
 * Everything that the client reads about skills, by the keys of the archive: the show of each skill, the course and the steps of each show,
 * the effects of buffs, and the sizes of fighters and missiles. To add a skill, write its show in `skills.ts`,
 * or beside those of its kind that `skills.ts` joins.
 */
export function skillDocuments(courses = skillCourses): Record<string, unknown> {
  const { shows, events } = writeShows(Object.fromEntries(Object.entries(courses).map(([id, course]) => [id, voiced(course)])));
  const laterShows = Object.fromEntries(Object.entries(laterSkills).map(([id, { type }]) => [id, sameShow[type] ?? type]));
  return {
    skillInfo_json: { ...Object.fromEntries(Object.keys(shows).map((id) => [id, Number(id)])), ...sameShow, ...laterShows },
    skillShow_json: shows,
    skillEvent_json: events,
    buffShow_json: { 100001: ['sk_poison', 0.8, 0], 100013: ['sk_heal', 0.8, 0], 100021: ['sk_impact_green', 0.7, 0.5] },
    actionInfo_json: actionInfo,
    roleInfo_json: { godWeapons },
    ...combinations,
    ...callOuts,
  };
}
