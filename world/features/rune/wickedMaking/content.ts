/*
 * Builds the data of the void forge: recipes, their possible results and gifts, and the items,
 * packages and pictures that go with them. The rows are mapped from one list of recipes, and their
 * ids are computed from the recipe id, so rows of different tables refer to each other by
 * arithmetic. The forge rules read these rows during play, and they depend on the order of the
 * results in a group and of the gifts of a recipe.
 */
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { hueOf, night } from '#world/content/art/palette';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, type Goods, hitBurst, idsOf, lettering, Page, rest, Sketch, shine, table } from '#world/content/kit';
import { groupedTable } from '#world/content/tables/table';
import { wordRows } from '../wicked/content';
import { DARK, GOLD, kinds, LEVELS, pieceName, piecePicture, pieceType, RED, VOID_ORE, VOID_THREAD } from '../wicked/things';
import { BINDING_FLAME, FREE_FLAME, giftStep, recipeCase, recipeType } from './things';

const ids = idsOf('rune', 11);
const CALLINGS = ['warriors', 'mages', 'healers', 'guardians'];
/**
 * For each gift of a recipe: the progress that it needs, and the chance of the better quality once it is claimed, in hundredths of a
 * percent.
 */
const STEPS = [
  [4, 2000],
  [12, 3000],
  [30, 4500],
];

const recipes = kinds.map((kind) => ({
  ...kind,
  id: recipeType(kind.level, kind.profession, kind.pos),
  name: pieceName(kind.level, kind.profession, kind.pos),
}));
/**
 * A group id is the recipe id with one more digit: 7120031 gets 71200311 for normal makes and
 * 71200312 for senior ones.
 */
const [normalGroup, seniorGroup] = [1, 2].map((n) => (recipe: number) => 10 * recipe + n);

/**
 * The costs grow with the level: 200 needs 20 ore, 4 thread and 5000 gold, and 250 needs 25, 5 and
 * 6250. A level that is no multiple of 50 would give a fraction of a thread.
 */
const recipeRows = recipes.map(({ id, name, level, profession, pos }) => ({
  sk_id: id,
  sk_name: name,
  sk_icon: piecePicture(profession, pos),
  sk_time: 60,
  sk_normal_gift: normalGroup(id),
  sk_senior_gift: seniorGroup(id),
  sk_senior_num: 2,
  sk_cost_item1: VOID_ORE,
  sk_cost_num1: level / 10,
  sk_cost_item2: VOID_THREAD,
  sk_cost_num2: level / 50,
  sk_cost_item3: Item.gold,
  sk_cost_num3: 25 * level,
}));

/**
 * In each group the ordinary quality must come before the better one, because drawResult tells
 * them apart by position alone. GOLD is the better result of a normal make and the ordinary one of
 * a senior make.
 */
const groupRows = recipes.flatMap(({ id, level, profession, pos }) =>
  [
    [normalGroup(id), RED],
    [normalGroup(id), GOLD],
    [seniorGroup(id), GOLD],
    [seniorGroup(id), DARK],
  ].map(([sk_group, quality]) => ({
    sk_group,
    sk_item_type: pieceType(level, profession, pos, quality),
  })),
);

/**
 * The progress must rise from step to step: claimGift takes the first gift above the claimed
 * progress as the next one, and drawResult takes the last gift within it for the chance. Step 1 of
 * recipe 7120031 has the id 71200311, which equals its normal group but lives in another table.
 * The packages depend on the step only, so all recipes share them.
 */
const giftRows = recipes.flatMap(({ id }) =>
  STEPS.map(([sk_val, rate], i) => ({
    sk_id: giftStep(id, i + 1),
    sk_recipe_id: id,
    sk_val,
    sk_package: ids.gift(i + 1),
    sk_bgidx: i + 1,
    sk_normal_quality: GOLD,
    sk_normal_rate: rate,
    sk_senior_quality: DARK,
    sk_senior_rate: rate,
  })),
);

/**
 * The item has the same id as the recipe row, which lets make look up both with one number. It
 * checks that the item is held and takes only the costs.
 */
const recipeItems = recipes.map(({ id, name, level, profession }): [number, ItemContent] => [
  id,
  {
    name: `Recipe: ${name}`,
    quality: 5,
    page: Page.things,
    icon: 'icon_void_scroll_unfurled_png',
    desc: `Level ${level}, for ${CALLINGS[profession - 1]}. It is not used up.`,
    to: Func.wickedEquipMaking,
  },
]);

/**
 * The package number is the level itself, 200 or 250, which keeps it apart from the gift packages
 * 1 to 3.
 */
const caseItems = LEVELS.map((level): [number, ItemContent] => [
  recipeCase(level),
  {
    name: `Recipes Lv.${level}`,
    quality: 6,
    page: Page.boxes,
    icon: 'spell-book',
    desc: `Every recipe for wicked equipment of level ${level}.`,
    gift: ids.gift(level),
  },
]);

const flame = (name: string, sign: string, result: string): ItemContent => ({
  name,
  quality: 6,
  page: Page.things,
  icon: sign,
  desc: `For a senior make whose piece ${result}.`,
  to: Func.wickedEquipMaking,
  from: [Func.voidShop],
});

/** The background for the piece of a recipe. It gets more precious with each gift. */
function recipeGround(step: number): Sketch {
  // The step is an index into four hues, so it must lie between 0 and 3.
  const [light, base, dark] = hueOf([3, 4, 5, 7][step]);
  const s = new Sketch(130, 130);
  return s
    .box(3, 3, 124, 124, 20, { fill: s.down(dark, night.deep), stroke: base, line: 5 })
    .circle(65, 65, 46, { fill: light, opacity: 0.25 });
}

export const content: FeatureContent = {
  tables: [
    table('s_wicked_equip_recipe', ['sk_id'], recipeRows),
    groupedTable('s_wicked_equip_recipe_group', ['sk_group'], groupRows),
    table('s_wicked_equip_recipe_gift', ['sk_id'], giftRows),
    groupedTable(
      's_wicked_equip_word',
      ['sk_equip'],
      recipes.flatMap(({ id }) => wordRows(id, DARK)),
    ),
  ],
  settings: { WICKED_EQUIP_MAKE_BINDING_ITEM_TYPE: BINDING_FLAME, WICKED_EQUIP_MAKE_SENIOR_ITEM_TYPE: FREE_FLAME },
  functions: {
    [Func.wickedEquipMaking]: { name: 'Void Forge', desc: 'Make wicked equipment for your god kings.', icon: 'anvil', level: 50 },
    [Func.voidShop]: { name: 'Void Shop', desc: 'What the void forge needs, for void shards.', icon: 'crystal-shine', level: 50 },
  },
  items: {
    ...Object.fromEntries([...recipeItems, ...caseItems]),
    [BINDING_FLAME]: flame('Binding Flame', 'fire-ring', 'is bound'),
    [FREE_FLAME]: flame('Free Flame', 'flame', 'can be traded'),
  },
  packages: {
    ...Object.fromEntries(
      STEPS.map((_, i) => [
        ids.gift(i + 1),
        [
          [BINDING_FLAME, 2 * (i + 1)],
          [VOID_ORE, 20 * (i + 1)],
        ] as Goods,
      ]),
    ),
    ...Object.fromEntries(
      LEVELS.map((level) => [ids.gift(level), recipes.filter((recipe) => recipe.level === level).map(({ id }) => [id, 1] as const)]),
    ),
  },
  references: { 's_wicked_equip_recipe.sk_normal_gift': '', 's_wicked_equip_recipe.sk_senior_gift': '' },
  // There are four grounds for three gifts, since step 0 stands for a recipe before its first
  // gift.
  pictures: () => ({
    ...Object.fromEntries([0, 1, 2, 3].map((step) => [`ywbg972_${step}_png`, recipeGround(step)])),
    ywwd598_1_png: lettering('Senior, bound', 'frost', 24),
    ywwd598_2_png: lettering('Senior, unbound', 'gold', 24),
  }),
  effects: () => ({ djlq: { show: shine('#ffd23c') }, pfsj: { show: hitBurst('#c79bff') } }),
  templates: {
    /** The parts for `showRecipe`. */
    RecipeCosts: ({ tone = 'light', ...values }) => `
      <t:Row gap="18"${rest(values)}><t:Times to="5"><s:Group id="g_item{n}"><t:Cost id="item_num{n}" iconId="item_img{n}" tone="${tone}"/></s:Group></t:Times></t:Row>`,
  },
};
