import { talentToItemQuality } from '#game/data/bases/TalentCost';
import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import type { s_card_talent_fetter_item } from '#game/data/tables/s_card_talent_fetter';
import type { s_card_talent_lev_item } from '#game/data/tables/s_card_talent_lev';
import type { s_special_talent_item } from '#game/data/tables/s_special_talent';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, hitBurst, Page, plainScenery, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { giftPictures, giftTable, upTo } from '../common/gifts';
import {
  BLUE,
  COLOURFUL,
  GOLD,
  groups,
  ORANGE,
  POSITIONS,
  RED,
  skillOf,
  skills,
  specialTalent,
  TOP_LEVEL,
  TOP_STAR,
  talentType,
  VIOLET,
  WITHOUT_MASTER_SKILL,
} from './kinds';

const ANY_OF_QUALITY = 2;
const SAME_TALENT = 3;
const PREFIXES = ['', 'Lesser ', 'Greater ', '', 'True ', 'Divine ', 'Eternal '];
const SETS = ['Path of the Blade', 'Path of the Shield'];
const VOW_POINTS = [0, 30, 100, 300];
const TOMES = {
  [Item.talentCodex]: 'Codex',
  [Item.talentTome]: 'Tome',
  [Item.talentBook]: 'Book',
  [Item.talentScroll]: 'Scroll',
  [Item.talentNote]: 'Note',
};

const groupIds = Object.keys(groups).map(Number);
const nameOf = (group: number, quality: number) => PREFIXES[quality] + groups[group].name;
const starsOf = (quality: number) => upTo(quality < RED ? 0 : TOP_STAR, 0);
const inQualities = (...qualities: number[]) => groupIds.flatMap((group) => qualities.map((quality) => ({ group, quality })));
const [plain, raised] = [inQualities(BLUE, VIOLET, ORANGE), inQualities(RED, GOLD, COLOURFUL)];

const talents = plain.map(({ group, quality }) => ({
  sk_id: talentType(group, quality),
  sk_name: nameOf(group, quality),
  sk_type: Math.floor(group / 10),
  sk_quality: quality,
  sk_talent_group: group,
  sk_team_lev: 0,
  sk_master_skill: quality === ORANGE && !WITHOUT_MASTER_SKILL.includes(group) ? skillOf(group, RED) : 0,
  sk_vow_val: VOW_POINTS[quality],
  sk_wish_item: talentType(group, quality),
  sk_comment: `Part of the ${SETS[(group % 10) - 1]}.`,
}));

/** From red on, each quality costs one more of the same talent, and two others of any type. */
const qualities = [...plain, ...raised].map(({ group, quality }) => {
  const isRaised = Number(quality >= RED);
  return {
    sk_type_id: talentType(group, Math.min(quality, ORANGE)),
    sk_quality: quality,
    sk_name: nameOf(group, quality),
    sk_skill_id: skillOf(group, quality),
    sk_limit_lev: quality > RED ? TOP_LEVEL : 0,
    sk_limit_star: quality > RED ? TOP_STAR : 0,
    sk_cost_type1: isRaised * SAME_TALENT,
    sk_cost_quality1: isRaised * ORANGE,
    sk_cost_num1: isRaised,
    sk_cost_type2: isRaised * ANY_OF_QUALITY,
    sk_cost_quality2: isRaised * ORANGE,
    sk_cost_num2: isRaised * 2,
    sk_item_type1: isRaised * Item.gold,
    sk_item_num1: isRaised * 50_000 * (quality - ORANGE) || 0,
  };
});

const stars = [RED, GOLD, COLOURFUL].flatMap((sk_quality) =>
  upTo(TOP_STAR).map((sk_star) => ({
    sk_quality,
    sk_star,
    sk_lev: TOP_LEVEL,
    sk_cost_type1: ANY_OF_QUALITY,
    sk_cost_quality1: ORANGE,
    sk_cost_num1: Math.ceil(sk_star / 2),
    sk_item_type1: Item.gold,
    sk_item_num1: 20_000 * sk_star,
  })),
);

/** Talents gain levels from red on. Levels begin again with each star, but the values continue from the end of the star before. */
const levels = upTo(COLOURFUL)
  .flatMap((sk_quality) => starsOf(sk_quality).map((sk_star) => ({ sk_quality, sk_star })))
  .flatMap((stage, before) => {
    const top = stage.sk_quality < RED ? 0 : TOP_LEVEL;
    return upTo(top, 0).map((sk_lev) => {
      const attack = 20 + 50 * before + 4 * sk_lev;
      const sk_need_exp = sk_lev < top ? 100 * (before + 1) + 100 * sk_lev : 0;
      return { ...stage, sk_lev, sk_need_exp, sk_hp: 10 * attack, sk_atk: attack, sk_def: attack / 2, sk_base_attr_add_rate: 0 };
    });
  });

const sets = SETS.map((sk_fetter_name, i) => ({
  sk_id: i + 1,
  sk_fetter_name,
  ...Object.fromEntries(POSITIONS.map((pos) => [`sk_talent_type${pos}`, talentType(10 * pos + i + 1)])),
}));

const tiers = sets.flatMap(({ sk_id }) =>
  [RED, GOLD, COLOURFUL]
    .flatMap((sk_min_quality) => [0, 3].map((sk_min_star) => ({ sk_min_quality, sk_min_star })))
    .map((tier) => {
      const [value, rate] = sk_id === 1 ? [[2, 200], 6] : [[1, 2000], 14];
      return { sk_type: sk_id, ...tier, sk_attr_type1: value[0], sk_attr_val1: value[1], sk_attr_type2: rate, sk_attr_val2: 100 };
    }),
);

const talentItem = ({ group, quality }: { group: number; quality: number }): ItemContent => ({
  name: nameOf(group, quality),
  quality: talentToItemQuality(quality),
  page: Page.talents,
  icon: groups[group].sign,
  desc: `A talent for a hero's slot ${Math.floor(group / 10)}.`,
  // The better talents are made of orange ones.
  from: [quality > ORANGE ? Func.talentTab : Func.talentShop],
  to: Func.heroList,
});

const tomeItems = Object.entries(TOMES).map(([id, name], i): [string, ItemContent] => [
  id,
  {
    name: `Talent ${name}`,
    quality: 6 - i,
    page: Page.things,
    icon: i < 3 ? 'book-aura' : 'scroll-unfurled',
    desc: 'Experience for a talent of red quality or better.',
    from: [Func.talentShop],
    to: Func.heroList,
  },
]);

const slot = (pos: number, level: number) => ({ name: `Talent Slot ${pos}`, desc: 'Room for one more talent.', icon: 'skills', level });

export const content: FeatureContent = {
  tables: [
    table<s_card_talent_item>('s_card_talent', ['sk_id'], talents),
    table('s_card_talent_quality', ['sk_type_id', 'sk_quality'], qualities),
    table('s_card_talent_star', ['sk_quality', 'sk_star'], stars),
    table<s_card_talent_lev_item>('s_card_talent_lev', ['sk_quality', 'sk_star', 'sk_lev'], levels),
    table<s_special_talent_item>(
      's_special_talent',
      ['sk_id'],
      raised.map(({ group, quality }) => ({
        sk_id: specialTalent(group, quality),
        sk_talent_type: talentType(group),
        sk_init_quality: talentToItemQuality(quality),
      })),
    ),
    table('s_talent_fetter', ['sk_id'], sets),
    table('s_talent_fetter_attr', ['sk_type', 'sk_min_quality', 'sk_min_star'], tiers),
    table<s_card_talent_fetter_item>(
      's_card_talent_fetter',
      ['sk_card_type', 'sk_fetter'],
      Object.keys(heroes).flatMap((type) => sets.map(({ sk_id }) => ({ sk_card_type: Number(type), sk_fetter: sk_id }))),
    ),
    giftTable(skills, COLOURFUL, PREFIXES),
  ],
  settings: { TALENT_UP_LEV_COST_EMONEY: 5 },
  items: Object.fromEntries([
    ...plain.map((one) => [talentType(one.group, one.quality), talentItem(one)]),
    ...raised.map((one) => [specialTalent(one.group, one.quality), talentItem(one)]),
    ...tomeItems,
  ]),
  functions: {
    [Func.talentSlot1]: slot(1, 25),
    [Func.talentSlot2]: slot(2, 34),
    [Func.talentSlot3]: slot(3, 40),
    [Func.talentSlot4]: slot(4, 50),
  },
  templates: {
    /** A talent that a set needs. `icon` and `name` are the numbers of its two parts. */
    NeededTalent: (numbers) => `
      <s:Group width="142" height="150">
        <s:Component id="needTalnet${numbers.icon}" skinName="TalentSkin" left="16"/>
        <t:Text id="talent_name${numbers.name}" tone="light" size="20" left="0" right="0" top="120" textAlign="center" maxLines="1"/>
      </s:Group>`,

    /** A value of a talent: `id` with "cur" before it is the name of the current value, with "next" that of the next one. */
    TalentValue: (line) => `
      <s:Group width="460" height="38">
        <s:Image source="${line.icon}" verticalCenter="0" width="30" height="30"/><t:Text tone="quiet" size="23" text="${line.name}" left="40" verticalCenter="0"/>
        <t:Text id="cur${line.id}" size="24" right="184" verticalCenter="0"/>
        <s:Group id="g_r${line.n}" left="306" verticalCenter="0"><s:Image source="ui_arrow_png" width="32" height="26"/></s:Group>
        <s:Group id="g_Next${line.n}" left="366" verticalCenter="0"><t:Text id="next${line.id}" tone="good" size="24"/></s:Group>
      </s:Group>`,
  },
  pictures: () => ({
    ...giftPictures(skills),
    ...Object.fromEntries(
      (['ember', 'void', 'frost', 'forest'] as const).map((mood, i) => [`ywbg531_${i + 1}_png`, plainScenery(mood, 580, 240)]),
    ),
  }),
  effects: () => ({ fmjd: { d_show: hitBurst('#9be8ff') } }),
  references: { 's_card_talent_quality.sk_skill_id': 'skill', 's_card_talent.sk_master_skill': 'skill' },
};
