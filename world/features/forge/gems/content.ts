/*
 * Builds the gems, their suits and the skills of those suits from three kinds and a few numbers.
 * Each kind gets a gem for each of 6 positions and 10 stars, 180 in all. `gemSuits` holds the ids
 * that tie a suit to its skill, and both tables are made from it, so they cannot drift apart.
 * Pictures and effects are named by the same types and counts.
 */
import type { s_gem_suit_item } from '#game/data/tables/s_gem_suit';
import { Func } from '#wire/Func';
import { gold, night } from '#world/content/art/palette';
import { type FeatureContent, idsOf, medal, Page, Sketch, shine, table } from '#world/content/kit';
import { describeRate, PASSIVE_SKILL, weaponSkills } from '../godWeapon/content';

const ids = idsOf('forge', 4);
export const GEM_POUCH = ids.item(1);

const POSITIONS = [1, 2, 3, 4, 5, 6];
const STARS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

/** Each kind raises an attribute, and its suit a rate. */
const kinds = [
  { type: 600, name: 'Fury of Rubies', mood: 'ember', effect: 2, perStar: 15, rate: 13 },
  { type: 601, name: 'Ward of Sapphires', mood: 'noon', effect: 3, perStar: 10, rate: 14 },
  { type: 602, name: 'Life of Emeralds', mood: 'forest', effect: 1, perStar: 110, rate: 25 },
] as const;

const gemRows = kinds.flatMap(({ type, effect, perStar }) =>
  POSITIONS.flatMap((position) =>
    STARS.map((star) => {
      // Type 600, position 2 and star 3 give 600203. The star fills the last two digits, so star
      // 10 ends in 10 and does not run into the position.
      const sk_id = 1000 * type + 100 * position + star;
      // A gem costs three of the same kind and position one star lower, whose id is smaller by
      // one. Star 3 thus takes nine gems of star 1, which have no price themselves.
      const price = star > 1 ? { sk_cost_item_type: sk_id - 1, sk_cost_item_num: 3 } : { sk_cost_item_type: 0, sk_cost_item_num: 0 };
      return { sk_id, ...price, sk_attr_type1: effect, sk_attr_val1: perStar * star, sk_attr_type2: 10, sk_attr_val2: star };
    }),
  ),
);

/** The number of gems, their lowest star, and the bonus in hundredths of a percent. */
const TIERS = [
  [2, 0, 200],
  [4, 3, 300],
  [6, 6, 500],
];

/**
 * The second tier of the second kind gets id 10 * 601 + 1 = 6011 and skill 347012002. The skill
 * depends on the place in `kinds`, so a new kind belongs at the end if the existing ids are to
 * stay. An amount of 200 is 2%.
 */
export const gemSuits = kinds.flatMap(({ type, name, rate }, k) =>
  TIERS.map(([count, star, amount], tier) => ({
    id: 10 * type + tier,
    skill: (347011 + k) * 1000 + tier + 1,
    type,
    name,
    count,
    star,
    rate,
    amount,
  })),
);

function socket(): Sketch {
  const s = new Sketch(100, 100);
  s.circle(50, 50, 45, { fill: s.down(night.deep, night.base), stroke: gold.dark, line: 5 });
  return s.path('M50,35 V65 M35,50 H65', { stroke: night.mist, line: 7 });
}

/** Six beads around a badge. `lit` is the number of those that shine. */
function beads(lit: number): Sketch {
  // Each bead is drawn at the top and turned around the centre by 60 degrees a place, so bead 3
  // stands at 120 degrees.
  const s = new Sketch(84, 84);
  for (const n of POSITIONS)
    s.circle(42, 7, 5, { fill: n <= lit ? gold.light : night.base, stroke: night.deep, line: 2, at: `rotate(${60 * (n - 1)} 42 42)` });
  return s;
}

/**
 * Starts with 0, because a badge without any lit bead needs its picture and its animation too.
 */
const COUNTS = [0, ...POSITIONS];

/**
 * The pouch refers to its package through `ids.gift(1)`. The package offers the gems whose id ends
 * in 02, which are those of star 2: one for each kind and position, 18 in all.
 */
export const content: FeatureContent = {
  items: {
    [GEM_POUCH]: {
      name: 'Gem Pouch',
      quality: 4,
      page: Page.boxes,
      icon: 'gem-chain',
      desc: 'Choose a rough gem for any slot.',
      choices: ids.gift(1),
      from: [Func.ingotShops],
    },
  },
  packages: { [ids.gift(1)]: gemRows.filter(({ sk_id }) => sk_id % 100 === 2).map(({ sk_id }) => [sk_id, 1]) },
  tables: [
    table('s_gem_star', ['sk_id'], gemRows),
    table<s_gem_suit_item>(
      's_gem_suit',
      ['sk_id'],
      gemSuits.map(({ id, skill, type, name, count, star }) => ({
        sk_id: id,
        sk_type: type,
        sk_name: name,
        sk_gem_icon: `gem_suit_${type}_png`,
        sk_need_num: count,
        sk_need_star: star,
        sk_effect_skill: skill,
      })),
    ),
    table(
      's_skill',
      ['sk_id'],
      gemSuits.map(({ skill, name, rate, amount }) => ({
        sk_id: skill,
        sk_type: PASSIVE_SKILL,
        sk_name: name,
        sk_png: String(weaponSkills[0].id),
        sk_desc: describeRate(rate, amount),
      })),
    ),
  ],
  // The names of the medals must equal `sk_gem_icon` in the suit table.
  pictures: () => ({
    ...Object.fromEntries(kinds.map(({ type, mood }) => [`gem_suit_${type}_png`, medal(mood, 'cut-diamond', 96, true)])),
    ...Object.fromEntries(COUNTS.map((lit) => [`ywbg736_${lit}_png`, beads(lit)])),
    gem_socket_png: socket(),
  }),
  // From four lit beads on, the shine has the same colour as `fwzb`; `ani0` to `ani3` have the
  // other one.
  effects: () => ({
    fwzb: { d_show: shine('#ffe08a') },
    fwsl: Object.fromEntries(COUNTS.map((lit) => [`ani${lit}`, shine(lit > 3 ? '#ffe08a' : '#7f93d8')])),
  }),
  templates: {
    /** The three tiers of a suit, with the numbers from `from` to `to`. */
    GemSuit: ({ from, to }) => `
      <t:TipBlock title="Set"><t:Times from="${from}" to="${to}">
        <s:Group width="500" height="34"><t:Text id="suit_num{n}" tone="light" size="21" verticalCenter="0"/><t:Text id="suit_attr{n}" tone="light" size="21" right="0" verticalCenter="0"/></s:Group>
      </t:Times></t:TipBlock>`,
  },
};
