import type { s_rune_item } from '#game/data/tables/s_rune';
import type { s_rune_quality_cost_item } from '#game/data/tables/s_rune_quality_cost';
import { RUNE_MAX_QUA, RUNE_MULTICOLOUR } from '#game/ui/rune/runes/RuneInfo';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, Page, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { runePictures } from './pictures';
import { Pool, runeSkillPictures, runeSkillTables } from './skills';
import { runeTemplates } from './templates';
import { RED_ESSENCE, RED_RUNE, runeOfQuality } from './things';

const HEALTH = 1;
const ATTACK = 2;
const DEFENCE = 3;
const SPEED = 10;
/** The bag's page for runes. */
const RUNES = 5 as Page;

const upTo = (last: number, first = 1): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** The runes from quality 1 on: the name, the highest number of stars, and the pools that the skills are drawn from. */
const kinds: readonly (readonly [name: string, lastStar: number, pools: readonly number[]])[] = [
  ['Grey Rune', 0, []],
  ['Green Rune', 0, []],
  ['Blue Rune', 0, [Pool.plain]],
  ['Violet Rune', 0, [Pool.any]],
  ['Orange Rune', 0, [Pool.any, Pool.plain]],
  ['Red Rune', 5, [Pool.any, Pool.plain]],
  ['Golden Rune', 10, [Pool.best, Pool.rated, Pool.any]],
  ['Colourful Rune', 15, [Pool.best, Pool.rated, Pool.any]],
  ['Ancient Rune', 20, [Pool.best, Pool.rated, Pool.any]],
];

const runes = [
  ...kinds.map(([name, , pools], i) => ({ type: runeOfQuality(i + 1), quality: i + 1, name, pools, picture: `rune_${i + 1}_png` })),
  { type: RED_ESSENCE, quality: 6, name: 'Red Rune Essence', pools: [Pool.rated, Pool.any], picture: 'rune_essence_png' },
];

// ---- attributes

/** The attributes of a rune of quality 1 without stars. */
const BASE_VALUES = { [HEALTH]: 120, [ATTACK]: 14, [DEFENCE]: 9, [SPEED]: 2 };
const attributeId = (quality: number, effect: number) => 100 * quality + effect;

const attributeRows = kinds.flatMap(([, lastStar], i) =>
  Object.entries(BASE_VALUES).flatMap(([effect, base]) => {
    const sk_group = attributeId(i + 1, Number(effect));
    const valueAt = (star: number) => Math.round(base * 1.45 ** i * (1 + star / 10));
    return upTo(lastStar, 0).map((sk_lev) => ({
      sk_id: 100 * sk_group + sk_lev,
      sk_group,
      sk_lev,
      sk_attr_type: Number(effect),
      sk_attr_val: valueAt(sk_lev),
    }));
  }),
);

/** The third attribute of a merged rune is defence or speed, at random. */
const attributeGroups = upTo(kinds.length).flatMap((quality) =>
  [HEALTH, ATTACK, DEFENCE, ...(quality <= RUNE_MAX_QUA ? [SPEED] : [])].map((effect) => ({
    sk_id: attributeId(quality, effect),
    sk_group: attributeId(quality, Math.min(effect, DEFENCE)),
  })),
);

const drawRows = runes.map(({ type, quality, pools: [sk_skill_group1 = 0, sk_skill_group2 = 0, sk_skill_group3 = 0] }) => ({
  sk_id: type,
  sk_item_type: type,
  sk_attr_group1: attributeId(quality, HEALTH),
  sk_attr_group2: attributeId(quality, ATTACK),
  sk_attr_group3: attributeId(quality, DEFENCE),
  sk_skill_group1,
  sk_skill_group2,
  sk_skill_group3,
}));

const campAttributes = [
  [HEALTH, 900, 2],
  [DEFENCE, 70, 2],
  [ATTACK, 110, 3],
  [SPEED, 15, 3],
  [4, 300, 4],
  [6, 300, 4],
  [14, 250, 5],
  [13, 300, 6],
].map(([sk_attr_type, sk_attr_val, sk_quality], i) => ({ sk_id: i + 1, sk_attr_type, sk_attr_val, sk_quality }));

const campPreviews = upTo(kinds.length, RUNE_MULTICOLOUR).flatMap((quality) =>
  campAttributes.map((row) => ({
    ...row,
    sk_id: 100 * quality + row.sk_id,
    sk_quality: quality,
    sk_iconid: `ywbg542_${row.sk_quality}_png`,
  })),
);

const masterLevels = [0, 5, 10].map((sk_lev, i) => ({
  sk_group: 1,
  sk_lev,
  sk_masterlev: i + 1,
  sk_attr_type1: HEALTH,
  sk_attr_val1: 1000 * (i + 1),
  sk_attr_type2: ATTACK,
  sk_attr_val2: 120 * (i + 1),
  sk_attr_type3: [DEFENCE, SPEED, 13][i],
  sk_attr_val3: [80, 20, 300][i],
}));

// ---- prices

/** A star costs the same for every quality. Otherwise a reset after a raise could give back more than was paid. */
const starRows = kinds.flatMap(([, lastStar], i) =>
  upTo(lastStar).map((sk_lev) => ({
    sk_id: 100 * (i + 1) + sk_lev,
    sk_quality: i + 1,
    sk_lev,
    sk_cost_type1: Item.runeDust,
    sk_cost_num1: 50 * sk_lev,
    sk_cost_type2: sk_lev % 2 ? 0 : 4,
    sk_cost_num2: sk_lev % 2 ? 0 : 2,
  })),
);

const inheritPrice = { sk_inherit_cost_type: Item.washingSand, sk_inherit_cost_num: 100 };
const campPrices = {
  sk_refresh_camp_cost_type: Item.runeCampSeal,
  sk_refresh_camp_cost_num: 1,
  sk_refresh_camp_attr_cost_type: Item.recastStone,
  sk_refresh_camp_attr_cost_num: 5,
  sk_refresh_camp_attr_cost_type2: Item.fineRecastStone,
  sk_refresh_camp_attr_cost_num2: 2,
};

const qualityRows = kinds.map(([, lastStar], i) => ({
  sk_id: i + 1,
  sk_skill_max: lastStar,
  sk_wash_open_lev: i + 1 > RUNE_MAX_QUA ? 1 : 0,
  sk_wash_suc_rate: lastStar ? 10000 : 7500,
  sk_wash_cost_type: Item.washingSand,
  sk_wash_cost_num: 5 * (i + 1),
  sk_reset_cost_type: Item.diamonds,
  sk_reset_cost_num: 50,
  ...(i + 1 > RUNE_MAX_QUA && inheritPrice),
  ...(i + 1 >= RUNE_MULTICOLOUR && campPrices),
}));

const raiseRows = [
  { sk_id: 8, sk_rune_type: RED_ESSENCE, sk_rune_num: 2, sk_item_type: Item.prism, sk_item_num: 20 },
  { sk_id: 9, sk_item_type: Item.ancientEmber, sk_item_num: 30, sk_item_type2: Item.ancientTablet, sk_item_num2: 1 },
];

// ---- items

const material = (name: string, quality: number, sign: string, desc: string, shop: number = Func.talentShop): ItemContent => ({
  name,
  quality,
  page: Page.things,
  icon: sign,
  desc,
  from: [shop],
  to: Func.heroList,
});

/** The runes that shops sell, with the shops. All other runes are made from these. */
const soldIn: Readonly<Record<number, readonly number[]>> = {
  [runeOfQuality(1)]: [Func.talentShop],
  [runeOfQuality(2)]: [Func.talentShop],
  [runeOfQuality(4)]: [Func.talentShop],
  [RED_RUNE]: [Func.ingotShops],
};

/** Runes are merged in the forge up to the golden one, which is then raised where a hero wears it. */
function madeIn(quality: number): number[] {
  if (quality === 1) return [];
  return [quality < RUNE_MULTICOLOUR ? Func.runeTab : Func.heroList];
}

const runeItems = runes.map(({ type, quality, name, picture }): [number, ItemContent] => [
  type,
  {
    name,
    quality,
    page: RUNES,
    icon: picture,
    desc: 'A hero wears up to two runes.',
    from: [...madeIn(quality), ...(soldIn[type] ?? [])],
    sells: quality >= RUNE_MULTICOLOUR ? [[Item.gold, 50000 * quality]] : undefined,
  },
]);

export const content: FeatureContent = {
  tables: [
    table<s_rune_item>(
      's_rune',
      ['sk_id'],
      runes.map(({ type, quality }) => ({ sk_id: type, sk_quality: quality })),
    ),
    table('s_rune_attr', ['sk_id'], attributeRows),
    table('s_rune_attr_group', ['sk_id'], attributeGroups),
    table('s_rune_rand', ['sk_id'], drawRows),
    table('s_rune_camp_attr', ['sk_id'], campAttributes),
    table('s_rune_camp_attr_preview', ['sk_id'], campPreviews),
    table(
      's_rune_gay',
      ['sk_id'],
      Object.keys(heroes).map((type) => ({ sk_id: Number(type), sk_group: 1 })),
    ),
    table('s_rune_gay_attr', ['sk_group', 'sk_lev'], masterLevels),
    table('s_rune_absorb', ['sk_id'], starRows),
    table('s_rune_quality', ['sk_id'], qualityRows),
    table<s_rune_quality_cost_item & { sk_id: number }>('s_rune_quality_cost', ['sk_id'], raiseRows),
    ...runeSkillTables,
  ],
  settings: {
    RUND_WASH_QUALITY: 4,
    RUNE_GAY_MIN_QUALITY: RUNE_MULTICOLOUR,
    RUNE_RESET_BACK: 8000,
    RUNE_SKILL4_OPEN_LEV: 6,
    RUNE_SKILL5_OPEN_LEV: 10,
    RUNE_SOUL_EQUIP_MAX_NUM: 2,
    RUNE_SOUL_UNLOCK_SLOT_LEV1: 0,
    RUNE_SOUL_UNLOCK_SLOT_LEV2: 10,
  },
  items: {
    ...Object.fromEntries(runeItems),
    [Item.runeDust]: material('Rune Dust', 3, 'powder', 'Gives a rune its next star.'),
    [Item.washingSand]: material('Washing Sand', 4, 'sands-of-time', 'Carries a skill from one rune to another.'),
    [Item.prism]: material('Prism', 6, 'prism', 'Twenty of them and two Red Rune Essences make a golden rune colourful.', Func.ingotShops),
    [Item.recastStone]: material('Recast Stone', 4, 'stone-block', 'Rolls new camp attributes for a rune.'),
    [Item.fineRecastStone]: material('Fine Recast Stone', 6, 'crystal-growth', 'Rolls only the better camp attributes.', Func.ingotShops),
    [Item.runeCampSeal]: material('Rune Seal', 5, 'wax-seal', 'Gives a rune another camp.', Func.ingotShops),
    [Item.ancientEmber]: material(
      'Ancient Ember',
      6,
      'burning-embers',
      'Thirty of them and an Ancient Tablet awaken a colourful rune.',
      Func.ingotShops,
    ),
    [Item.ancientTablet]: material(
      'Ancient Tablet',
      7,
      'stone-tablet',
      'Awakens a colourful rune, with thirty Ancient Embers.',
      Func.ingotShops,
    ),
  },
  pictures: () => ({ ...runePictures(), ...runeSkillPictures() }),
  templates: runeTemplates,
};
