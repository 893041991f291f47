import type { s_godking_wish_task_item } from '#game/data/tables/s_godking_wish_task';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';

const ids = idsOf('activity', 22);

export const STAGE = 1;

const days = [60, 60, 120, 120, 300].map((sk_emoney, i) => ({
  sk_id: i + 1,
  sk_stage: STAGE,
  sk_days: i + 1,
  sk_emoney,
  sk_gift: ids.gift(i + 1),
}));

const giftOf = (day: number): Goods => [
  day === days.length ? [Item.heroChest, 2] : [Item.recruitmentScroll, 2 * day],
  [Item.breakthroughStone, 50 * day],
  [Item.gold, 50_000],
];

export const content: FeatureContent = {
  tables: [table<s_godking_wish_task_item>('s_godking_wish_task', ['sk_id'], days)],
  packages: Object.fromEntries(days.map(({ sk_days, sk_gift }) => [sk_gift, giftOf(sk_days)])),
  functions: {
    [Func.creationDayRecharge]: {
      name: "God King's Wish",
      desc: 'Gifts for your first recharges.',
      icon: 'falling-star',
      level: 12,
      hidden: true,
    },
  },
  references: { 's_godking_wish_task.sk_gift': 'gift' },
};
