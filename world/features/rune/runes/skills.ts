/** The skills of runes. All are passive, and each raises one attribute of the wearer. */

import type { s_rune_skill_group_item } from '#game/data/tables/s_rune_skill_group';
import type { s_rune_skillshow_item } from '#game/data/tables/s_rune_skillshow';
import { medal, table } from '#world/content/kit';
import { effects } from '#world/content/tables/effects';

type Skill = readonly [name: string, sign: string, effect: number, perLevel: number, rating: number, professions: number];

/** The heroes for whom a skill is recommended: a profession from 1 to 4, or one of these two. */
const [FIGHTERS, EVERYBODY] = [5, 6];
const WEARERS = ['', 'warriors', 'mages', 'healers', 'guardians', 'warriors and mages', 'every hero'];

/** `perLevel` is in hundredths of a percent. */
const skills: readonly Skill[] = [
  ['Keen Eye', 'eye-target', 4, 200, 0, FIGHTERS],
  ['Light Step', 'wingfoot', 5, 200, 0, EVERYBODY],
  ['Thick Hide', 'armor-vest', 7, 200, 0, 4],
  ['Clear Mind', 'meditation', 16, 200, 0, EVERYBODY],
  ['Kind Hands', 'healing', 22, 300, 0, 3],
  ['Parry', 'sword-clash', 23, 200, 0, 1],
  ['Sharp Edge', 'bloody-sword', 17, 300, 1, 1],
  ['Spellfire', 'fire-spell-cast', 19, 300, 1, 2],
  ['Stone Skin', 'stone-wall', 14, 200, 1, EVERYBODY],
  ['Deadly Aim', 'bullseye', 6, 300, 2, FIGHTERS],
  ['Second Wind', 'heart-wings', 25, 400, 2, EVERYBODY],
  ['Wrath', 'enrage', 13, 400, 3, EVERYBODY],
];

const LEVELS = [1, 2, 3, 4];
const PASSIVE = 3;
const FIRST_TYPE = 300001;
/** The frame for the first level of a skill whose rating is 0. */
const PLAIN_FRAME = 3;

/** The pools from which the skills of a new rune are drawn. */
export const Pool = { plain: 1, any: 2, rated: 3, best: 4 } as const;
const RATINGS_IN: Readonly<Record<number, readonly number[]>> = {
  [Pool.plain]: [0],
  [Pool.any]: [0, 1, 2],
  [Pool.rated]: [1, 2],
  [Pool.best]: [3],
};

/** The id in `s_rune_skill_group` of the `n`th skill, counted from 1, in a pool. */
export const skillIn = (pool: number, n: number): number => 100 * pool + n;

const described = skills.map(([name, sign, effect, perLevel, rating, professions], i) => {
  const type = FIRST_TYPE + i;
  return {
    n: i + 1,
    type,
    firstId: type * 1000 + 1,
    name,
    sign,
    effect,
    perLevel,
    rating,
    professions,
    advice: `For ${WEARERS[professions]}`,
  };
});

const skillRows = described.flatMap(({ type, name, effect, perLevel }) =>
  LEVELS.map((level) => {
    const [raised, , , sk_common_desc] = effects[effect];
    const texts = { sk_desc: `${raised} +${(perLevel * level) / 100}%.`, sk_common_desc };
    return { sk_id: type * 1000 + level, sk_type: PASSIVE, sk_name: name, sk_png: String(type), ...texts };
  }),
);

const effectRows = described.flatMap(({ type, effect, perLevel }) =>
  LEVELS.map((level) => ({ sk_id: type * 1000 + level, sk_attr_type1: effect, sk_attr_val1: perLevel * level })),
);

const groupRows = Object.values(Pool).flatMap((pool) =>
  described
    .filter(({ rating }) => RATINGS_IN[pool].includes(rating))
    .map(({ n, firstId, rating, advice }) => ({
      sk_id: skillIn(pool, n),
      sk_group: pool,
      sk_skill: firstId,
      sk_evaluate: rating,
      sk_quality: PLAIN_FRAME + rating,
      sk_recommend: advice,
    })),
);

const shownRows = described.map(({ n, firstId, rating, professions, advice }) => ({
  sk_id: n,
  sk_Recommend_type: professions,
  sk_type: rating,
  sk_skill: firstId,
  sk_recommend: advice,
  sk_show_quality: PLAIN_FRAME + rating,
}));

export const runeSkillTables = [
  table('s_skill', ['sk_id'], skillRows),
  table('s_rune_skill_effect', ['sk_id'], effectRows),
  table<s_rune_skill_group_item>('s_rune_skill_group', ['sk_id'], groupRows),
  table<s_rune_skillshow_item>('s_rune_skillshow', ['sk_id'], shownRows),
];

export const runeSkillPictures = () => Object.fromEntries(described.map(({ type, sign }) => [`skillimg_${type}_png`, medal('void', sign)]));
