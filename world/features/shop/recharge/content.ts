import type { s_bargainpackage_item } from '#game/data/tables/s_bargainpackage';
import type { s_days_recharge_item } from '#game/data/tables/s_days_recharge';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { banner, emblem, type FeatureContent, type Goods, idsOf, shine, table } from '#world/content/kit';
import { DIAMONDS_A_UNIT, type PaidPackage, paidPackages } from '../pay/packages';
import { DAILY_BUNDLE, DAILY_BUNDLE_PRICE, ESSENCE_BUNDLE, packageIdOf, periodPacks, soldPacks } from './packs';
import { templates } from './templates';

const ids = idsOf('shop', 0);

/** The packages that the lists show. Their ids count from 1. */
const LISTED = [
  { name: 'Handful of Diamonds', price: 6, sign: 'cut-diamond' },
  { name: 'Pouch of Diamonds', price: 30, sign: 'gems' },
  { name: 'Sack of Diamonds', price: 68, sign: 'swap-bag' },
  { name: 'Casket of Diamonds', price: 128, sign: 'locked-chest' },
  { name: 'Chest of Diamonds', price: 328, sign: 'open-treasure-chest' },
  { name: 'Hoard of Diamonds', price: 648, sign: 'crowned-explosion' },
];
/**
 * The first purchase of these packages brings four times their diamonds in addition. For the others, each of the first three purchases
 * brings their diamonds twice.
 */
const FOUR_FOLD = [1, 3, 5, 6];

/** The type of the red package that a recharge brings to the guild: 1 is small, 2 is large, 0 is none. */
const redPackageFor = (price: number) => (price >= 328 ? 2 : price >= 30 ? 1 : 0);

function listed({ name, price }: (typeof LISTED)[number], id: number): PaidPackage {
  const diamonds = price * DIAMONDS_A_UNIT;
  const bonus = FOUR_FOLD.includes(id)
    ? { sk_first_reward: 1, sk_first_extra_emoney: 4 * diamonds, sk_extra_emoney_times: 1 }
    : { sk_first_extra_emoney: diamonds, sk_extra_emoney_times: 3 };
  return { name, price, diamonds, columns: { sk_hide: 0, sk_guild_redpackage_type: redPackageFor(price), ...bonus } };
}

/** The gift for each day with a recharge, in order. After the last day they start again. */
const DAY_GIFTS: readonly Goods[] = [
  [
    [Item.diamonds, 60],
    [Item.gold, 20000],
  ],
  [
    [Item.recruitmentScroll, 2],
    [Item.gold, 30000],
  ],
  [
    [Item.recruitmentScroll, 3],
    [Item.breakthroughStone, 50],
  ],
  [
    [Item.diamonds, 120],
    [Item.breakthroughStone, 80],
  ],
  [
    [Item.chestOfChoice, 1],
    [Item.recruitmentScroll, 5],
    [Item.gold, 80000],
  ],
  [
    [Item.diamonds, 200],
    [Item.breakthroughStone, 150],
  ],
  [
    [Item.heroChest, 1],
    [Item.recruitmentScroll, 10],
    [Item.diamonds, 300],
  ],
];
export const RECHARGE_DAYS = DAY_GIFTS.length;
/** A day counts if at least this much was recharged, in units of money. */
export const LEAST_OF_A_DAY = 6;
export const giftOfDay = (day: number): number => ids.gift(day);
const SMALL_GIFT = ids.gift(20);
/** The group of goals that no list shows. */
const UNLISTED = 30;

const giftTab = (name: string) => ({ name, desc: 'Packs at a good price.', icon: 'present' });

export const content: FeatureContent = {
  functions: {
    [Func.rechargeCentre]: { name: 'Treasury', desc: 'Diamonds, packs and privileges.', icon: 'cut-diamond' },
    [Func.rechargeGifts]: { ...giftTab('Gift Packs'), level: 15 },
    [Func.giftPackagesTab0]: giftTab('Daily Packs'),
    [Func.giftPackagesTab1]: giftTab('Weekly Packs'),
    [Func.giftPackagesTab2]: giftTab('Monthly Packs'),
    [Func.giftPackagesTab3]: { ...giftTab('Special Packs'), level: 26, hidden: true },
    [Func.rechargeDays]: {
      name: 'Recharge Days',
      desc: `A reward for every day with a recharge of ${LEAST_OF_A_DAY} CNY.`,
      icon: 'calendar',
      level: 16,
      hidden: true,
    },
  },
  settings: { ONE_CLICK_BUY_GRADE_ID: DAILY_BUNDLE },
  packages: { ...Object.fromEntries(DAY_GIFTS.map((goods, i) => [giftOfDay(i + 1), goods])), [SMALL_GIFT]: [[Item.gold, 3000]] },
  goals: { [ids.row(1)]: { group: UNLISTED, counter: AchieveType.essenceDayReward, goal: 1, text: 'Come by today', gift: SMALL_GIFT } },
  tables: [
    paidPackages({
      ...Object.fromEntries(LISTED.map((entry, i) => [i + 1, listed(entry, i + 1)])),
      ...Object.fromEntries(soldPacks.map((pack) => [packageIdOf(pack), { ...pack, diamonds: pack.price * DIAMONDS_A_UNIT }])),
      [DAILY_BUNDLE]: { name: 'All Daily Packs', price: DAILY_BUNDLE_PRICE },
      [ESSENCE_BUNDLE]: { name: 'All Essence Packs', price: 8 },
    }),
    table<s_bargainpackage_item>(
      's_bargainpackage',
      ['sk_act_id'],
      periodPacks.flatMap(({ packs }, i) => packs.map(({ activity }) => ({ sk_act_id: activity, sk_tab: i + 2 }))),
    ),
    table<s_days_recharge_item>(
      's_days_recharge',
      ['sk_stage', 'sk_days'],
      DAY_GIFTS.map((_, i) => ({ sk_stage: 0, sk_days: i + 1, sk_gift: giftOfDay(i + 1) })),
    ),
  ],
  pictures: () => ({
    ...Object.fromEntries(LISTED.map(({ sign }, i) => [`ywmain001_21_${i + 1}_png`, emblem(i < 3 ? 'frost' : 'gold', sign)])),
    yw008_9_jpg: banner('noon', 'present'),
    yw008_10_jpg: banner('forest', 'swap-bag'),
    yw008_11_jpg: banner('night', 'open-treasure-chest'),
    yw008_16_jpg: banner('rose', 'crowned-explosion'),
  }),
  effects: () => ({ ui_cztj01: { show: shine('#7ac8ff') } }),
  templates,
};
