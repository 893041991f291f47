import type { s_createrole_pay_item } from '#game/data/tables/s_createrole_pay';
import { AchieveType } from '#wire/AchieveType';
import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { UNLISTED_GOALS } from '../packs/wares';
import { days } from './activities';

const ids = idsOf('activity', 52);
const LOGIN_GIFT = ids.gift(20);

export const content: FeatureContent = {
  tables: [
    table<s_createrole_pay_item & { sk_act_id: number }>(
      's_createrole_pay',
      ['sk_act_id'],
      days.map(({ id, day, goal }) => ({ sk_act_id: id, sk_param_1: goal, sk_package: ids.gift(day) })),
    ),
  ],
  packages: { ...Object.fromEntries(days.map(({ day, goods }) => [ids.gift(day), goods])), [LOGIN_GIFT]: [[Item.gold, 10_000]] },
  goals: { [ids.row(1)]: { group: UNLISTED_GOALS, counter: AchieveType.newRoleLogin, goal: 1, text: 'Come by today', gift: LOGIN_GIFT } },
  references: { 's_createrole_pay.sk_package': 'gift' },
};
