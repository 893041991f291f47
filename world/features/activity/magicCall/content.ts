import type { s_magic_lottery_item } from '#game/data/tables/s_magic_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { chancesFrom, lotteryRows, type Odds, prizesOf } from '../draws/odds';

const ids = idsOf('activity', 63);
const BY_VIP = 1;

const SPECIAL: Odds = [[Item.royalSummons, 2, 5]];
const SLOTS: Odds = [
  [Item.groveEgg, 1, 2],
  [Item.greaterSeal, 2, 4],
  [Item.chestOfTheRoad, 1, 6],
  [Item.talentEssence, 5, 10],
  [Item.recruitmentScroll, 2, 10],
  [Item.heroSoul, 50, 13],
  [Item.breakthroughStone, 50, 15],
  [Item.heroExperience, 8000, 15],
  [Item.gold, 40000, 20],
];

const WISHES = [
  { prize: [Item.heroChest, 1], draws: 20, vip: 0 },
  { prize: [Item.grandTalentBox, 1], draws: 30, vip: 0 },
  { prize: [Item.chestOfChoice, 2], draws: 40, vip: 5 },
] as const;

export const content: FeatureContent = {
  tables: [
    ...lotteryRows(18, Item.callingStone, chancesFrom([...SPECIAL, ...SLOTS])),
    table<s_magic_lottery_item>(
      's_magic_lottery',
      ['sk_id'],
      WISHES.map(({ draws, vip }, i) => ({
        sk_id: i + 1,
        sk_package_id: ids.gift(i + 1),
        sk_need_num: draws,
        sk_unlock_type: vip && BY_VIP,
        sk_unlock_val: vip,
      })),
    ),
  ],
  packages: {
    [ZX_GLOBAL.MAGIC_ACT_CFG.lottery_gift_id]: prizesOf(SLOTS),
    [ZX_GLOBAL.MAGIC_ACT_CFG.lottery_gift_item]: prizesOf(SPECIAL),
    ...Object.fromEntries(WISHES.map(({ prize }, i) => [ids.gift(i + 1), [prize]])),
  },
};
