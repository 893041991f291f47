import type { s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import type { s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { Attr } from '#wire/Attr';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';

const ids = idsOf('activity', 13);
const [TOUCH_TICKET, STONE, HERO_EXP, SCROLL, HOURS_OF_GOLD, HERO_CHEST, CHOICE] = [15, 104, 300, 301, 500, 50001, 57001];

/** The rows under it serve every month. */
export const ANY_MONTH = 0;

/** The first week; each further one brings as much again on top. */
const WEEK: Goods = [
  [Attr.gold, 20_000],
  [Attr.boundDiamonds, 30],
  [HERO_EXP, 10_000],
  [STONE, 20],
  [TOUCH_TICKET, 1],
  [HOURS_OF_GOLD, 1],
  [SCROLL, 1],
];

const days = Array.from({ length: 31 }, (_, i) => {
  const [itemType, amount] = WEEK[i % WEEK.length];
  return { day: i + 1, gift: ids.gift(i + 1), goods: [[itemType, amount * (1 + Math.floor(i / WEEK.length))]] as Goods };
});

const award = (signs: number, itemType: number, amount: number) => ({
  signs,
  gift: ids.gift(100 + signs),
  goods: [[itemType, amount]] as Goods,
});
const awards = [
  award(3, Attr.boundDiamonds, 100),
  award(7, SCROLL, 3),
  award(14, CHOICE, 1),
  award(21, SCROLL, 10),
  award(28, HERO_CHEST, 2),
];

export const content: FeatureContent = {
  settings: { MONTH_RESIGN_RMB: 6 },
  tables: [
    table<s_month_sign_gift_item>(
      's_month_sign_gift',
      ['sk_month', 'sk_day'],
      days.map(({ day, gift }) => ({ sk_month: ANY_MONTH, sk_day: day, sk_package_id: gift })),
    ),
    table<s_month_sign_award_item>(
      's_month_sign_award',
      ['sk_month', 'sk_sign_count'],
      awards.map(({ signs, gift }) => ({ sk_month: ANY_MONTH, sk_sign_count: signs, sk_package_id: gift })),
    ),
  ],
  packages: Object.fromEntries([...days, ...awards].map(({ gift, goods }) => [gift, goods])),
};
