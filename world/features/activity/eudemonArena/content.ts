import type { s_diy_gift_group_item } from '#game/data/tables/s_diy_gift_group';
import type { s_eudemon_fight_order_item } from '#game/data/tables/s_eudemon_fight_order';
import { EUDEMON_FIGHT_ORDER_TASK_TYPE, FIGHT_ORDER } from '#game/ui/activity/eudemonArena/arenaActs';
import { ActRanking } from '#game/ui/activity/rankings/ActRanking';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, table } from '#world/content/kit';
import type { DiyGift } from '../giftChoice/choices';
import { prizeContent } from '../rankings/prizes';
import { ARENA_BATCH, EMBERWING, ids, SPECIAL_GIFT } from './activities';

const { eEFOTT_FIVE_ATTR, eEFOTT_ACTIVE_LEV, eEFOTT_POWER_LEV, eEFOTT_PASSIVE_LEV } = EUDEMON_FIGHT_ORDER_TASK_TYPE;

/** The kinds of task with their goals. */
const GOALS = [
  [eEFOTT_POWER_LEV, 2],
  [eEFOTT_POWER_LEV, 4],
  [eEFOTT_PASSIVE_LEV, 2],
  [eEFOTT_PASSIVE_LEV, 4],
  [eEFOTT_ACTIVE_LEV, 2],
  [eEFOTT_ACTIVE_LEV, 4],
  [eEFOTT_FIVE_ATTR, 2],
  [eEFOTT_FIVE_ATTR, 4],
];

const tasks = GOALS.map(([sk_type, sk_param], n) => ({
  sk_id: n + 1,
  sk_type,
  sk_param,
  sk_normal_gift: ids.gift(100 + n),
  sk_pay_gift: ids.gift(200 + n),
}));

/** The paid reward of the first task lets the player choose an egg. */
const CHOICE = { sk_act_id: FIGHT_ORDER, sk_key: tasks[0].sk_pay_gift, sk_gift: tasks[0].sk_pay_gift, sk_group: ids.row(1) };
const eggs = [Item.emberEgg, Item.frostEgg, Item.groveEgg].map((sk_item_type, n) => ({
  sk_group: CHOICE.sk_group,
  sk_item_group: n + 1,
  sk_item_type,
  sk_item_num: 3,
}));

const prizes = prizeContent(ids.gift(300), [
  { rankType: ActRanking.eudemonArena, needs: 0, batch: ARENA_BATCH, special: Item.groveEgg },
  { rankType: ActRanking.eudemonArena, needs: 0, batch: ARENA_BATCH + 1, special: Item.stormEgg },
]);

const taskPackages = tasks.flatMap(({ sk_param: goal, sk_normal_gift, sk_pay_gift }): [number, Goods][] => {
  const diamonds = [Item.diamonds, 100 * goal] as const;
  return [
    [sk_normal_gift, [[Item.smithsHammer, goal]]],
    [sk_pay_gift, sk_pay_gift === CHOICE.sk_key ? [diamonds] : [diamonds, [Item.emberEgg, goal]]],
  ];
});

export const content: FeatureContent = {
  prices: { [BuyType.eudemonArenaOffer]: [90, 150, 210, 300] },
  tables: [
    table<s_eudemon_fight_order_item>('s_eudemon_fight_order', ['sk_id'], tasks),
    table<DiyGift>('s_diy_gift', ['sk_act_id', 'sk_key'], [CHOICE]),
    table<s_diy_gift_group_item>('s_diy_gift_group', ['sk_group', 'sk_item_group'], eggs),
    ...prizes.tables,
  ],
  packages: {
    ...prizes.packages,
    ...Object.fromEntries(taskPackages),
    [SPECIAL_GIFT]: [
      [EMBERWING, 1],
      [Item.smithsHammer, 2],
    ],
  },
};
