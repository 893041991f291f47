import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
import type { s_eudemon_attr_qua_item } from '#game/data/tables/s_eudemon_attr_qua';
import type { s_eudemon_skillshow_item } from '#game/data/tables/s_eudemon_skillshow';
import { ANY_EUDEMON, ATTRIBUTES, Scored } from '#game/ui/eudemon/store/traits';
import { type FeatureContent, icon, plainScenery, table } from '#world/content/kit';
import { kinds } from './kinds';
import { activeSkills, blessingRows, blessings, levelsUpTo, skillId, TOP_LEVEL } from './skills';
import { templates } from './templates';

/** D, C, B, A, S, SS, SSS. */
export const GRADES = 7;

export const powerSkills = [...new Set(kinds.map(({ sk_power_skill }) => sk_power_skill))];

/** Each grade is a band of 8 points for each step of quality: with quality 5, D starts at 40, C at 80, and SSS ends at 319. */
const bands = kinds.flatMap(({ sk_id, sk_quality }) =>
  ATTRIBUTES.flatMap((sk_attr_type) =>
    levelsUpTo(GRADES).map((sk_weight) => ({
      sk_id: (sk_id * 10 + sk_attr_type) * 10 + sk_weight,
      sk_eudemon_id: sk_id,
      sk_attr_type,
      sk_min_val: 8 * sk_quality * sk_weight,
      sk_max_val: 8 * sk_quality * (sk_weight + 1) - 1,
      sk_weight,
    })),
  ),
);

const skillScores = [
  ...powerSkills.map((type) => [type, 100]),
  ...Object.entries(blessings).map(([type, { step }]) => [Number(type), 80 * step]),
];
const scores = [
  ...ATTRIBUTES.map((sk_key) => ({ sk_kind: Scored.attribute, sk_key, sk_score: 2 })),
  ...skillScores.flatMap(([type, each]) =>
    levelsUpTo(TOP_LEVEL).map((level) => ({ sk_kind: Scored.skill, sk_key: skillId(type, level), sk_score: each * level })),
  ),
];

const shownSkills = Object.entries(activeSkills).map(([type, { quality }], i) => ({
  sk_id: i + 1,
  sk_eudemon_id: ANY_EUDEMON,
  sk_skill_id: Number(type),
  sk_skill_lev: TOP_LEVEL,
  sk_quality: quality,
}));

export const content: FeatureContent = {
  tables: [
    table<s_eudemon_item>('s_eudemon', ['sk_id'], kinds),
    table<s_eudemon_attr_qua_item & { sk_id: number }>('s_eudemon_attr_qua', ['sk_id'], bands),
    table('s_eudemon_score', ['sk_kind', 'sk_key'], scores),
    table<s_eudemon_skillshow_item>('s_eudemon_skillshow', ['sk_id'], shownSkills),
    table('s_skill', ['sk_id'], blessingRows),
  ],
  settings: { EUDEMON_DEFAULT_BACKPACK: 50, EUDEMON_BUY_BACKPACK_ADD_NUM: 10, EUDEMON_MAX_BUY_BACKPACK: 10, EUDEMON_BROAD_ATTR_QUALITY: 7 },
  pictures: () => ({
    ...Object.fromEntries(Object.entries(blessings).map(([type, blessing]) => [`skillimg_${type}_png`, icon(blessing.icon)])),
    eudemon_stage_forest_jpg: plainScenery('forest', 640, 400),
    eudemon_stage_void_jpg: plainScenery('void', 640, 400),
  }),
  references: { 's_eudemon_attr_qua.sk_attr_type': '' },
  templates,
};
