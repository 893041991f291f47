import type { s_magic_lottery_item } from '#game/data/tables/s_magic_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { Coin, Thing } from '../../shop/goods/things';
import { chancesFrom, lotteryRows, type Odds, prizesOf } from '../draws/odds';
import { Prize, Token } from '../draws/things';

const ids = idsOf('activity', 63);
const BY_VIP = 1;

const SPECIAL: Odds = [[Prize.royalSummons, 2, 5]];
const SLOTS: Odds = [
  [Thing.groveEgg, 1, 2],
  [Thing.greaterSeal, 2, 4],
  [Thing.roadChest, 1, 6],
  [Prize.talentEssence, 5, 10],
  [Thing.scroll, 2, 10],
  [Coin.heroSouls, 50, 13],
  [Thing.stone, 50, 15],
  [Thing.heroExp, 8000, 15],
  [Coin.gold, 40000, 20],
];

const WISHES = [
  { prize: [Thing.heroChest, 1], draws: 20, vip: 0 },
  { prize: [Prize.grandTalentBox, 1], draws: 30, vip: 0 },
  { prize: [Thing.chestOfChoice, 2], draws: 40, vip: 5 },
] as const;

export const content: FeatureContent = {
  tables: [
    ...lotteryRows(18, Token.magic, chancesFrom([...SPECIAL, ...SLOTS])),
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
