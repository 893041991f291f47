import type { s_eudemon_skill_transfer_item } from '#game/data/tables/s_eudemon_skill_transfer';
import type { s_eudemon_skill_up_item } from '#game/data/tables/s_eudemon_skill_up';
import { MaterialRule } from '#game/ui/eudemon/store/traits';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { type FeatureContent, icon, lettering, table } from '#world/content/kit';
import { powerSkills } from '../store/content';
import { activeSkills, levelsUpTo, passiveSkills, skillId, TOP_LEVEL } from '../store/skills';

/**
 * The step from each level to the next: the number of eudemons that it costs, and the percentages for a success and for the loss of a
 * level. The highest level has no next one.
 */
const STEPS = [
  [1, 100, 0],
  [1, 100, 0],
  [2, 80, 10],
  [2, 70, 15],
  [2, 60, 20],
  [3, 50, 25],
  [3, 40, 30],
  [0, 0, 0],
];
/** From this level on, only eudemons of the same group can be used. */
const OWN_GROUP_FROM = 6;

const skillUps = [...powerSkills, ...Object.values(passiveSkills)].flatMap((sk_skill) =>
  STEPS.map(([sk_eudemon_num, success, fallBack], i) => ({
    sk_skill,
    sk_lev: i + 1,
    sk_eudemon_type: i + 1 < OWN_GROUP_FROM ? MaterialRule.sameSkill : MaterialRule.sameGroup,
    sk_eudemon_num,
    sk_item_type: Item.spiritDust,
    sk_item_num: 20 * (i + 1),
    sk_suc_rate: 100 * success,
    sk_failback_rate: 100 * fallBack,
  })),
);

/** The transfer of a skill of level 1 always succeeds. Each further level reduces the chance by a tenth. */
const transfers = Object.entries(activeSkills).flatMap(([type, { quality = 1 }]) =>
  levelsUpTo(TOP_LEVEL).map((level) => ({
    sk_id: skillId(type, level),
    sk_item_type: Item.spiritDust,
    sk_item_num: 10 * quality * level,
    sk_suc_rate: 10_000 - 1000 * (level - 1),
    sk_faildel_rate: 500 * (level - 1),
  })),
);

export const content: FeatureContent = {
  tables: [
    table<s_eudemon_skill_up_item>('s_eudemon_skill_up', ['sk_skill', 'sk_lev'], skillUps),
    table<s_eudemon_skill_transfer_item & { sk_id: number }>('s_eudemon_skill_transfer', ['sk_id'], transfers),
  ],
  // The first name is free.
  prices: { [BuyType.eudemonName]: [0, 50, 100] },
  pictures: () => ({
    ywtybg037_1_png: lettering('Attack', 'ember', 26),
    ywtybg037_2_png: lettering('Support', 'frost', 26),
    ywwd498_1_png: icon('sun-radiations', 'night'),
    ywwd498_2_png: icon('sun-radiations'),
  }),
};
