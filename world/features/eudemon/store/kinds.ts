/** The rows of `s_eudemon`. The gallery reads them in a browser, so this module must not import anything that draws. */

import { FODDER_GROUP } from '#game/ui/eudemon/store/traits';
import { Item } from '#wire/Item';
import { eudemons } from '#world/content/tables/heroes';
import { awakeSkills, passiveSkills } from './skills';

/** Eudemons of this quality can awaken and evolve, and have a ranking. */
export const TOP_QUALITY = 13;

const HEALING_SKILL = 880003;

export const kinds = Object.entries(eudemons).map(([id, { quality, group, skill }]) => {
  const type = skill === HEALING_SKILL ? 2 : 1;
  const isTop = quality === TOP_QUALITY;
  return {
    sk_id: Number(id),
    sk_group: group,
    sk_quality: quality,
    sk_type: type,
    sk_passive_skill: group === FODDER_GROUP ? 0 : passiveSkills[type],
    sk_power_skill: skill,
    sk_awake_skill: isTop ? awakeSkills[type] : 0,
    sk_toptenz_type: isTop ? Number(id) : 0,
    sk_grow_cost_type: Item.spiritDust,
    sk_grow_cost_num: 5 * quality,
    sk_show_in_HB: 1,
    sk_skill_point: 3,
  };
});
