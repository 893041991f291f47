import { qualityConstants } from '#game/data/constants/quality';
import { MAIN_HERO_TYPE } from '#game/data/itemKinds';
import type { s_card_item } from '#game/data/tables/s_card';
import type { s_card_frame_item } from '#game/data/tables/s_card_frame';
import type { s_card_lev_item } from '#game/data/tables/s_card_lev';
import type { s_card_rank_item } from '#game/data/tables/s_card_rank';
import type { s_card_skill_item } from '#game/data/tables/s_card_skill';
import type { s_card_star_item } from '#game/data/tables/s_card_star';
import type { s_godking_skill_item } from '#game/data/tables/s_godking_skill';
import { Item } from '#wire/Item';
import { typeLearnedAt } from '../../battle/skillRules';
import type { FeatureContent } from '../FeatureContent';
import { idsOf } from '../ids';
import { lightsOf, STAR_SCALE } from '../skills/glow';
import { voiceOf } from '../sounds/voices';
import { Camp, eudemons, fighters, godKingSkills, type Hero, heroes, Profession, placeholders } from './heroes';
import { type Documents, table } from './table';

type Fighters = readonly (readonly [cardType: number, fighter: Hero])[];

/** The hit points, attack, defence and speed of each profession at level 1. */
const strengths: Record<Profession, readonly [hp: number, atk: number, def: number, spe: number]> = {
  [Profession.warrior]: [1100, 130, 50, 60],
  [Profession.mage]: [850, 150, 35, 55],
  [Profession.healer]: [950, 105, 45, 65],
  [Profession.guardian]: [1500, 95, 75, 45],
};

const HIGHEST_STAR = 17;
/** Heroes who begin with three stars, and the spirit without a camp, are mainly material. They end with a star that others take. */
const HIGHEST_STAR_OF_COMMONS = 7;
/** The god-king temple takes spirits with this star. */
const HIGHEST_STAR_OF_SPIRITS = 13;
const HIGHEST_LEVEL = 250;
export const LEVELS_A_RANK = 20;
const RANKS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

function attributes(profession: Profession, part: number) {
  const [hp, atk, def, spe] = strengths[profession].map((value) => Math.round(value * part));
  const growth = (value: number) => Math.round(value / 10);
  return {
    sk_hp: hp,
    sk_atk: atk,
    sk_def: def,
    sk_spe: spe,
    sk_hp_growth: growth(hp),
    sk_atk_growth: growth(atk),
    sk_def_growth: growth(def),
    sk_spe_growth: 0,
  };
}

/** The strength at a star, as a multiple of `strengths`: 1.2 at five stars, 1.5 at seven, 2.4 at thirteen. */
const strengthAt = (star: number) => 0.7 + star / 10 + Math.max(0, star - 5) / 20;

/** Heroes of one profession and star differ by a few percent. */
const talentOf = (cardType: number) => (cardType in heroes && cardType !== MAIN_HERO_TYPE ? 1 + (cardType % 7) / 100 : 1);

/** The card types of all heroes by camp, the rarest of each camp first. */
const listed = Object.entries(heroes)
  .sort(([, a], [, b]) => a.camp - b.camp || b.star - a.star)
  .map(([id]) => Number(id));

/** The package that the player gets for decomposing a hero, by the hero's first star. God kings cannot be decomposed. */
export const RECYCLE_PACKAGES: Readonly<Record<number, number>> = Object.fromEntries(
  [3, 5, 7].map((star) => [star, idsOf('hero', 20).gift(star)]),
);

const cards = (everybody: Fighters) =>
  everybody.map(([sk_id, { name, camp, subCamp = 0, profession, star, intro }]) => ({
    sk_id,
    sk_name: name,
    sk_star: star,
    sk_camp: camp,
    sk_sub_camp: subCamp,
    sk_profession: profession,
    // 0 keeps monsters and placeholders out of the handbook.
    sk_sort: listed.indexOf(sk_id) + 1,
    sk_sound: sk_id in heroes ? voiceOf(profession, star) : '',
    sk_intro: intro,
    sk_recycle_package: sk_id in heroes || sk_id in placeholders ? (RECYCLE_PACKAGES[star] ?? 0) : 0,
    sk_handbook_id: sk_id,
    ...attributes(profession, strengthAt(star) * talentOf(sk_id)),
  }));

/** Numbers that stand in place of a card type: any hero of the same camp, and any hero at all. */
const [SAME_CAMP, ANYBODY] = [1, 2];
type Material = readonly [type: number, num: number, star: number];

/** The heroes that a star costs. The fusion temple takes the steps to 4 and to 6 stars in bulk. */
function materialsFor(star: number, cardType: number, { star: first, camp }: Hero): Material[] {
  if (star === first) return [];
  if (camp === Camp.god || cardType in placeholders) return [[ANYBODY, 2, star > 7 ? 7 : 3]];
  if (star <= 5) return [[SAME_CAMP, star - 2, 3]];
  if (star === 6) return [[cardType, 2, 5]];
  return [
    [cardType, 1, first],
    [SAME_CAMP, 1, star <= 10 ? 5 : star <= 14 ? 7 : 10],
    [ANYBODY, star <= 13 ? 1 : 2, 5],
  ];
}

function highestStarOf(cardType: number, { star, camp }: Hero): number {
  if (cardType in heroes) return star < 5 ? HIGHEST_STAR_OF_COMMONS : HIGHEST_STAR;
  if (cardType in placeholders) return camp === Camp.wild ? HIGHEST_STAR_OF_COMMONS : HIGHEST_STAR_OF_SPIRITS;
  return star;
}

const starsOf = (cardType: number, one: Hero): number[] =>
  Array.from({ length: highestStarOf(cardType, one) - one.star + 1 }, (_, i) => one.star + i);

/** The lights around a hero's figure in windows. */
function lights(star: number) {
  const { behind, before } = lightsOf(qualityConstants.GetCardQua(star));
  return { sk_role_eft: before, sk_role_backeft: behind, sk_role_eft_sacle: STAR_SCALE };
}

const stars = (everybody: Fighters) =>
  everybody.flatMap(([sk_card_type, one]) =>
    starsOf(sk_card_type, one).map((sk_star) => ({
      sk_card_type,
      sk_star,
      sk_card_model: sk_card_type,
      ...lights(sk_star),
      ...Object.fromEntries(
        materialsFor(sk_star, sk_card_type, one).flatMap(([type, num, star], i) => [
          [`sk_need_card_type${i + 1}`, type],
          [`sk_need_card_num${i + 1}`, num],
          [`sk_need_card_star${i + 1}`, star],
        ]),
      ),
      ...(sk_star > one.star && { sk_cost_item: Item.breakthroughStone, sk_cost_num: 20 * (sk_star - 3) }),
      ...(sk_star > Math.max(6, one.star) && { sk_cost_item2: Item.gold, sk_cost_num2: 10_000 * (sk_star - 6) }),
      ...attributes(one.profession, strengthAt(sk_star) - strengthAt(one.star)),
    })),
  );

const ranks = (everybody: Fighters) =>
  everybody.flatMap(([sk_card_type, { profession }]) =>
    RANKS.map((sk_rank) => ({ sk_card_type, sk_rank, ...attributes(profession, 0.12 * (sk_rank - 1)) })),
  );

/** The rank at which a hero learns the skill in this place, from 0 on. */
const rankFor = (place: number) => Math.max(1, place);

/** The skills that somebody learns at his second or third rank, with this rank. */
export const learnedLater = Object.values(fighters).flatMap(({ skills }) =>
  skills.map((type, place) => ({ type, rank: rankFor(place) })).filter(({ rank }) => rank > 1),
);

/**
 * The skills at each rank. A hero begins with an ordinary skill and a special one. Each rank adds a skill, and a level to those that he
 * has.
 */
const skills = (everybody: Fighters) =>
  everybody.flatMap(([sk_card_type, { skills: types }]) =>
    RANKS.map((sk_rank) => {
      const known = types.slice(0, sk_rank + 1).map((type, i) => typeLearnedAt(type, rankFor(i)) * 1000 + sk_rank + 1 - rankFor(i));
      const [sk_skill1 = 0, sk_skill2 = 0, sk_skill3 = 0, sk_skill4 = 0] = known;
      return { sk_card_type, sk_rank, sk_skill1, sk_skill2, sk_skill3, sk_skill4 };
    }),
  );

const rankAt = (level: number) => Math.min(RANKS.length, Math.ceil(level / LEVELS_A_RANK));

/** The levels of heroes. Three stars allow level 40, five stars 80, seven stars 120, and thirteen stars the highest. */
const levels = Array.from({ length: HIGHEST_LEVEL }, (_, i) => {
  const sk_id = i + 1;
  const isBreakthrough = rankAt(sk_id + 1) !== rankAt(sk_id);
  return {
    sk_id,
    sk_rank: rankAt(sk_id),
    sk_need_star: sk_id <= 2 * LEVELS_A_RANK ? 0 : Math.min(13, Math.ceil(sk_id / LEVELS_A_RANK) + 1),
    sk_cost_item1: Item.heroExperience,
    sk_cost_num1: 40 * sk_id + 4 * sk_id ** 2,
    sk_cost_item2: isBreakthrough ? Item.breakthroughStone : Item.gold,
    sk_cost_num2: isBreakthrough ? 10 * sk_id : 60 * sk_id + 6 * sk_id ** 2,
  };
});

/** The name of the quality for each star. Higher stars have the last name with a number. */
export const QUALITIES = ['N', 'N', 'N+', 'R', 'R+', 'SR', 'SR+', 'SSR', 'SSR+', 'UR', 'UR+', 'LR', 'LR+', 'HUR'];
const frames = Array.from({ length: HIGHEST_STAR + 2 }, (_, sk_star) => {
  const beyond = Math.max(0, sk_star - QUALITIES.length + 1);
  const name = QUALITIES[sk_star - beyond];
  const step = Math.min(5, Math.max(1, Math.ceil(sk_star / 2)));
  return {
    sk_star,
    sk_quality: beyond ? `${name}+${beyond}` : name,
    sk_qua_img: `quality_${sk_star - beyond}_png`,
    sk_hur_star_num: beyond,
    sk_head_corner: beyond ? 'head_corner_png' : '',
    sk_bust: `bust_frame_${step}_png`,
    sk_base: `bust_base_${step}_png`,
  };
});

const kingly = Object.entries(godKingSkills).map(([camp, type]) => ({ sk_camp: Number(camp), sk_num: 1, sk_skill1: type * 1000 + 1 }));

/** The rows of the icon list that make the banners of skills show the same heads as lists. */
const skillHeads = (fighters: object) => Object.fromEntries(Object.keys(fighters).map((id) => [`skillhead_${id}`, `card_${id}_png`]));

/** The rows of these fighters in all tables of cards. */
export function fighterTables(fighters: Readonly<Record<number, Hero>>): Documents {
  const everybody = Object.entries(fighters).map(([id, one]) => [Number(id), one] as const);
  return {
    ...table<s_card_item>('s_card', ['sk_id'], cards(everybody)),
    ...table<s_card_star_item>('s_card_star', ['sk_card_type', 'sk_star'], stars(everybody)),
    ...table<s_card_rank_item & { sk_card_type: number; sk_rank: number }>('s_card_rank', ['sk_card_type', 'sk_rank'], ranks(everybody)),
    ...table<s_card_skill_item & { sk_card_type: number }>('s_card_skill', ['sk_card_type', 'sk_rank'], skills(everybody)),
    icon_json: skillHeads(fighters),
  };
}

export const heroContent: FeatureContent = {
  fighters,
  looks: Object.fromEntries(Object.entries(eudemons).map(([id, { look }]) => [id, look])),
  documents: { icon_json: skillHeads(eudemons) },
  tables: [
    table<s_godking_skill_item>('s_godking_skill', ['sk_camp', 'sk_num'], kingly),
    table<s_card_lev_item>('s_card_lev', ['sk_id'], levels),
    table<s_card_frame_item & { sk_star: number }>('s_card_frame', ['sk_star'], frames),
  ],
  counts: { 's_card_frame.sk_star': 'hero star', 's_card_rank.sk_rank': 'hero rank', 's_card_skill.sk_rank': 'hero rank' },
};
