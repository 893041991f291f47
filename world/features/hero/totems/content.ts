/*
 * Turns one list of ranks into the totem's skills, table rows, items and pictures, camp by camp. A
 * rank's number is its place in RANKS plus one. The skill type, the costs and the values are
 * computed from that place, so moving an entry changes all of them. The skills made here also feed
 * the gift table and the icons, and the totem rules read them together with the rows.
 */
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { emblem, type FeatureContent, hitBurst, Page, plainScenery, rest, Sketch, shine, table } from '#world/content/kit';
import { CAMPS } from '../common/camps';
import { type Gifts, giftId, giftPictures, giftTable, upTo } from '../common/gifts';

/**
 * The last rank needs level 30, so a lower value here would leave it out of reach.
 */
const TOP_LEVEL = 30;
/**
 * This and ANY_HERO end up in sk_need_card_type1, the kind of hero that a rank accepts as payment.
 */
const SAME_CAMP = 1;
const ANY_HERO = 2;
/** The heroes for whom the skill of a rank is. */
export const SkillFor = { all: 0, heroes: 1, godKings: 3 };

/**
 * The ranks, from 1 on, with the level and the heroes that they take. Heroes and god kings get eight skills each, which fill the places
 * around the totem.
 */
const RANKS = [
  { level: 2, takes: [ANY_HERO, 2, 3], whom: SkillFor.heroes, name: 'War Paint', sign: 'tribal-mask', raises: 'nAtk' },
  { level: 4, takes: [ANY_HERO, 2, 5], whom: SkillFor.all, name: 'Ancestral Blood', sign: 'heart-drop', raises: 'nHp' },
  { level: 7, takes: [SAME_CAMP, 2, 5], whom: SkillFor.godKings, name: 'Divine Right', sign: 'crown', raises: 'nAtk' },
  { level: 10, takes: [SAME_CAMP, 1, 7], whom: SkillFor.all, name: 'Stone Guard', sign: 'tribal-shield', raises: 'nDef' },
  { level: 12, takes: [SAME_CAMP, 1, 7], whom: SkillFor.heroes, name: 'Heart of the Wolf', sign: 'wolf-head', raises: 'nHp' },
  { level: 15, takes: [SAME_CAMP, 1, 7], whom: SkillFor.all, name: "Eagle's Talons", sign: 'bird-claw', raises: 'nAtk' },
  { level: 18, takes: [SAME_CAMP, 1, 7], whom: SkillFor.godKings, name: 'Mantle of Dawn', sign: 'sunrise', raises: 'nDef' },
  { level: 21, takes: [SAME_CAMP, 2, 7], whom: SkillFor.all, name: 'Deep Roots', sign: 'tree-roots', raises: 'nHp' },
  { level: 24, takes: [SAME_CAMP, 2, 7], whom: SkillFor.heroes, name: 'Hide of the Bear', sign: 'bear-head', raises: 'nDef' },
  { level: 27, takes: [SAME_CAMP, 2, 7], whom: SkillFor.godKings, name: 'Breath of Stars', sign: 'star-swirl', raises: 'nHp' },
  { level: 30, takes: [SAME_CAMP, 2, 7], whom: SkillFor.all, name: 'Voice of the Ancestors', sign: 'wolf-howl', raises: 'nAtk' },
] as const;
/** In percent. With more than this, the last ranks would count for more than stars. */
const HIGHEST_STEP = 6;

/**
 * Rank 11 of camp 2 gives 600,211. Two digits are kept for the rank, so camps do not overlap with
 * up to 99 ranks.
 */
const skillType = (camp: number, rank: number) => 600_000 + 100 * camp + rank;
/**
 * The order is health, attack, defence, as shareOfTotem reads it by index. An attack of 20 gives
 * 200, 20 and 10; an even attack keeps the last value whole.
 */
const values = (attack: number) => ({ sk_attr_val1: 10 * attack, sk_attr_val2: attack, sk_attr_val3: attack / 2 });

/**
 * The step grows by one per rank until the cap: 3, 4 and 5 for the first three ranks, then 6 for
 * the rest.
 */
export const skills: Gifts = Object.fromEntries(
  CAMPS.flatMap(({ camp, mood }) =>
    RANKS.map(({ name, sign, raises }, i) => [skillType(camp, i + 1), { name, sign, mood, raises, step: Math.min(3 + i, HIGHEST_STEP) }]),
  ),
);

/**
 * A level needs the ranks whose own level lies strictly below it. Level 2 needs none, level 3
 * needs rank 1, and level 12 needs rank 4, since rank 5 itself asks for level 12. Level and rank
 * thus take turns.
 */
const levels = upTo(TOP_LEVEL).map((sk_id) => ({
  sk_id,
  sk_need_rank: RANKS.filter(({ level }) => level < sk_id).length,
  sk_cost_item: Item.totemDust,
  sk_cost_num: 10 * sk_id,
  ...values(20 * sk_id),
}));

/**
 * For rank 1, i is 0, so the second cost is item 0 with amount 0. Rank 2 takes 10 of the first
 * item and one of 176 + camp. A row carries the full values of its rank, not the increase over the
 * one before.
 */
const ranks = CAMPS.flatMap(({ camp }) =>
  RANKS.map(({ level, takes: [type, num, star], whom }, i) => ({
    sk_camp_type: camp,
    sk_rank_lev: i + 1,
    sk_need_lev: level,
    sk_skill: giftId(skillType(camp, i + 1), 1),
    sk_skill_effect_type: whom,
    sk_need_card_type1: type,
    sk_need_card_num1: num,
    sk_need_card_star1: star,
    sk_cost_item1: 170 + camp,
    sk_cost_num1: 5 * (i + 1),
    sk_cost_item2: i && 176 + camp,
    sk_cost_num2: i,
    ...values(60 * (i + 1)),
  })),
);

const thing = { page: Page.things, from: [Func.talentShop], to: Func.heroList };
/**
 * The ids must match the costs in the rank rows. They stay distinct only for camps from 1 to 6,
 * because 170 + 7 would be the 176 + 1 of the first camp.
 */
const campItems = CAMPS.flatMap(({ camp, name, mood }) => [
  [
    170 + camp,
    { name: `${name} Feather`, quality: 4, icon: `icon_${mood}_feather_png`, desc: `Raises the rank of the ${name} totem.`, ...thing },
  ],
  [
    176 + camp,
    { name: `${name} Idol`, quality: 5, icon: `icon_${mood}_totem_head_png`, desc: `For the higher ranks of the ${name} totem.`, ...thing },
  ],
]);

/** The lines between four skills and the totem. The totem is on the right, or on the left if the branch is mirrored. */
function branch(colour: string, isMirrored: boolean): Sketch {
  // Mirroring maps 52 to 248 and 280 to 20, so one path serves both sides.
  const x = (at: number) => (isMirrored ? 300 - at : at);
  return new Sketch(300, 240).path(`M${x(52)} 42H${x(160)}L${x(280)} 110L${x(160)} 172H${x(52)}`, { stroke: colour, line: 4 });
}

export const content: FeatureContent = {
  tables: [table('s_totem_lev', ['sk_id'], levels), table('s_totem_rank', ['sk_camp_type', 'sk_rank_lev'], ranks), giftTable(skills, 1)],
  items: {
    [Item.totemDust]: { name: 'Totem Dust', quality: 3, icon: 'dust-cloud', desc: 'Raises the level of any totem.', ...thing },
    ...Object.fromEntries(campItems),
  },
  functions: {
    [Func.totems]: { name: 'Totems', desc: 'Each camp has a spirit that watches over it.', icon: 'totem', level: 26, hidden: true },
  },
  templates: {
    /** One of a totem's three values, before and after the next step. */
    TotemValue: ({ n, name, icon }) => `
      <s:Group width="460" height="33">
        <s:Image source="${icon}" verticalCenter="0" width="28" height="28"/><t:Text tone="quiet" size="22" text="${name}" left="36" verticalCenter="0"/>
        <t:Text id="oldAttr${n}" size="23" right="194" verticalCenter="0"/>
        <s:Image id="arrow${n}" source="ui_arrow_png" left="294" verticalCenter="0" width="30" height="24"/>
        <t:Text id="newAttr${n}" tone="good" size="23" left="350" verticalCenter="0"/>
      </s:Group>`,
    /** One of the eight skills around a totem. */
    TotemSkill: (given) => `
      <s:Group id="gSkill${given.n}" width="104" height="116" touchChildren="false"${rest(given, 'n')}>
        <s:Image source="ui_round_png" left="10" width="84" height="84"/>
        <s:Image id="skill${given.n}" left="22" top="12" width="60" height="60"/>
        <s:Group id="gLock${given.n}" right="6" top="52"><s:Image source="ui_lock_png" width="28" height="32"/></s:Group>
        <t:Text id="skillDesc${given.n}" tone="light" size="20" horizontalCenter="0" top="88"/>
        <t:Anchor id="rect${given.n}" left="52" top="42"/>
      </s:Group>`,
  },
  pictures: () => ({
    ...giftPictures(skills),
    ...Object.fromEntries(
      CAMPS.flatMap(({ camp, mood }) => [
        [`yw124_${camp}_jpg`, plainScenery(mood, 648, 540)],
        [`ywbg633_1_${camp}_png`, emblem(mood, 'totem')],
        [`ywbg633_2_${camp}_png`, emblem(mood, 'totem-mask')],
      ]),
    ),
    totem_tree_hero_0_png: branch('#cfe4ff', false),
    totem_tree_hero_1_png: branch('#cfe4ff', true),
    totem_tree_god_0_png: branch('#ffe08a', false),
    totem_tree_god_1_png: branch('#ffe08a', true),
  }),
  // The camp number ends the effect's name after a fixed zero: camp 3 plays ui_tute03.
  effects: () => ({
    ...Object.fromEntries(CAMPS.map(({ camp, colour }) => [`ui_tute0${camp}`, { show: shine(colour) }])),
    ui_tt02: { show: hitBurst('#ffffff') },
    ui_tt03: { show: hitBurst('#ffd24a') },
  }),
  references: { 's_totem_rank.sk_skill': 'skill' },
};
