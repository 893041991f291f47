import type { s_diy_package_item } from '#game/data/tables/s_diy_package';
import type { s_level_package_item } from '#game/data/tables/s_level_package';
import type { s_reuse_item_item } from '#game/data/tables/s_reuse_item';
import { REUSE_UNLOCK_TYPE } from '#game/data/tables/s_reuse_item';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { FeatureContent, Goods } from '#world/content/kit';
import { idsOf, Page, table } from '#world/content/kit';
import { paidPackages } from '../pay/packages';

const ids = idsOf('shop', 14);

export const GIFT_BAG_PACKAGE = ids.row(1);
export const DIY_GIFT = ids.gift(100);

const [FREE_HALF, PAID_HALF] = [ids.gift(101), ids.gift(102)];
/** The numbers that `s_diy_package` uses for its conditions. */
export const DiyCondition = { vip: 1, trialTower: 2, growthVip: 3, mainMap: 4 } as const;

const levelPackages: readonly { level: number; vip?: number; diamonds?: number; goods: Goods }[] = [
  {
    level: 10,
    goods: [
      [Item.recruitmentScroll, 3],
      [Item.gold, 20000],
    ],
  },
  {
    level: 20,
    diamonds: 100,
    goods: [
      [Item.recruitmentScroll, 5],
      [Item.breakthroughStone, 100],
      [Item.travellersBag, 1],
    ],
  },
  {
    level: 30,
    vip: 2,
    goods: [
      [Item.chestOfChoice, 1],
      [Item.aDayOfGold, 1],
    ],
  },
  {
    level: 50,
    vip: 4,
    diamonds: 980,
    goods: [
      [Item.heroChest, 1],
      [Item.recruitmentScroll, 10],
      [Item.breakthroughStone, 500],
    ],
  },
];

const diyGroups = [
  { sk_item_type: Item.recruitmentScroll, sk_item_num: 5 },
  { sk_item_type: Item.breakthroughStone, sk_item_num: 200 },
  { sk_item_type: Item.aDayOfGold, sk_item_num: 1 },
  { sk_item_type: Item.chestOfChoice, sk_item_num: 1, sk_condition_type1: DiyCondition.growthVip, sk_condition_val1: 2 },
  { sk_item_type: Item.emberEgg, sk_item_num: 1, sk_condition_type1: DiyCondition.vip, sk_condition_val1: 6 },
];

export const content: FeatureContent = {
  tables: [
    table<s_level_package_item>(
      's_level_package',
      ['sk_level'],
      levelPackages.map(({ level, vip = 0, diamonds = 0 }) => ({
        sk_level: level,
        sk_vip_lev: vip,
        sk_item_type: diamonds && Item.diamonds,
        sk_item_num: diamonds,
        sk_gift: ids.gift(level),
      })),
    ),
    table<s_diy_package_item>(
      's_diy_package',
      ['sk_diy_package', 'sk_group'],
      diyGroups.map((group, i) => ({ sk_diy_package: Item.wish, sk_group: i + 1, ...group })),
    ),
    table<s_reuse_item_item>(
      's_reuse_item',
      ['sk_item_type', 'sk_value'],
      [FREE_HALF, PAID_HALF].map((sk_package, i) => ({
        sk_unlock_type: REUSE_UNLOCK_TYPE.RECHARGE,
        sk_item_type: Item.travellersBag,
        sk_value: i + 1,
        sk_param: GIFT_BAG_PACKAGE,
        sk_package,
      })),
    ),
    paidPackages({ [GIFT_BAG_PACKAGE]: { name: "Traveller's Bag", price: 18, diamonds: 180 } }),
  ],
  items: {
    [Item.travellersBag]: {
      name: "Traveller's Bag",
      quality: 5,
      page: Page.things,
      icon: 'backpack',
      desc: 'It fills itself each day, for a week.',
      to: Func.bag,
    },
    [Item.wish]: { name: 'Wish', quality: 5, page: Page.none, icon: 'magic-lamp', desc: 'It becomes what you have chosen.' },
  },
  packages: {
    ...Object.fromEntries(levelPackages.map(({ level, goods }) => [ids.gift(level), goods])),
    [DIY_GIFT]: [
      [Item.wish, 1],
      [Item.gold, 10000],
    ],
    [FREE_HALF]: [
      [Item.gold, 5000],
      [Item.breakthroughStone, 10],
    ],
    [PAID_HALF]: [
      [Item.recruitmentScroll, 2],
      [Item.twoHoursOfGold, 1],
    ],
  },
  functions: {
    [Func.levelPackages]: { name: 'Level Packs', desc: 'A pack for each great step.', icon: 'upgrade', level: 10, hidden: true },
  },
};
