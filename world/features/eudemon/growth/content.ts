import type { s_eudemon_awake_item } from '#game/data/tables/s_eudemon_awake';
import type { s_eudemon_heart_item } from '#game/data/tables/s_eudemon_heart';
import { Func } from '#wire/Func';
import { type FeatureContent, hitBurst, idsOf, Page, shine, table } from '#world/content/kit';
import { kinds, TOP_QUALITY } from '../store/kinds';
import { levelsUpTo } from '../store/skills';
import { templates } from './templates';

const ids = idsOf('eudemon', 0);
export const AWAKENING_STONE = ids.item(1);
export const HEART_CRYSTAL = ids.item(2);

const HEART_STARS = 5;

const groups = kinds.filter(({ sk_quality }) => sk_quality === TOP_QUALITY).map(({ sk_group }) => sk_group);

const awakenings = groups.map((sk_group) => ({ sk_group, sk_cost_item: AWAKENING_STONE, sk_cost_num: 20, sk_attr_quality_up: 1500 }));

const hearts = groups.flatMap((sk_eudemon_group) =>
  levelsUpTo(HEART_STARS).map((sk_star) => ({
    sk_eudemon_group,
    sk_star,
    sk_cost_item: HEART_CRYSTAL,
    sk_cost_num: 10 * sk_star,
    sk_attr_quality_up: 250 * sk_star,
  })),
);

const thing = { page: Page.things, from: [Func.eudemonShop], to: Func.eudemons };

export const content: FeatureContent = {
  tables: [
    table<s_eudemon_awake_item & { sk_group: number }>('s_eudemon_awake', ['sk_group'], awakenings),
    table<s_eudemon_heart_item>('s_eudemon_heart', ['sk_eudemon_group', 'sk_star'], hearts),
  ],
  settings: { EUDEMON_SWALLOW_ATTR_UP_LIMIT: 3000 },
  items: {
    [AWAKENING_STONE]: {
      name: 'Awakening Stone',
      quality: 6,
      icon: 'floating-crystal',
      desc: 'Twenty of them wake the true form of a eudemon.',
      ...thing,
    },
    [HEART_CRYSTAL]: { name: 'Heart Crystal', quality: 5, icon: 'glass-heart', desc: 'Raises the heart of an awakened eudemon.', ...thing },
  },
  effects: () => ({ hsjx: { d_show: shine('#ffe08a') }, hsts: { d_show: shine('#c08aff') }, ui_tt01: { show: hitBurst('#ff8ab0') } }),
  templates,
};
