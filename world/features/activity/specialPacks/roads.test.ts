import { expect } from 'vitest';
import { SpareAct } from '#wire/SpareAct';
import { road } from '#world/game/testing/road';
import { openActivity, tapTab } from '../frame/testing';
import { payForGoods } from '../packs/testing';
import { CHOICE_CHEST, DIAMONDS, HERO_CHEST, SCROLL, STONE } from '../packs/wares';

const HUB = 'WndActMainNormal';

road('the special packs are bought for money', { level: 10 }, async (player) => {
  await openActivity(player, SpareAct.soulTreeRecharge);
  for (const [tab, page, goods] of [
    [SpareAct.soulTreeRecharge, 'WndAct_SoulTreeRecharge', { [STONE]: 300 }],
    [SpareAct.arcaneRecharge, 'WndAct_ArcaneRecharge', { [CHOICE_CHEST]: 3 }],
    [SpareAct.magicRecharge, 'WndAct_MagicRecharge', { [HERO_CHEST]: 3 }],
  ] as const) {
    await tapTab(player, HUB, tab);
    await player.tap(page, 'btnBuy');
    await payForGoods(player);
    expect(player.gains()).toMatchObject({ [DIAMONDS]: 300, [SCROLL]: 5, ...goods });
  }
});

for (const [tab, page, goods, prices] of [
  [SpareAct.soulTreeBuy, 'WndAct_SoulTreeBuy', { [STONE]: 100 }, [60, 100, 140]],
  [SpareAct.talentBoxGift, 'WndAct_TalentBoxGift', { [CHOICE_CHEST]: 1 }, [120, 200, 280]],
  [SpareAct.magicLotteryGift, 'WndAct_MagicLotteryGift', { [HERO_CHEST]: 1 }, [180, 300, 420]],
  [2730, 'WndAct_WishRecharge', { [SCROLL]: 2 }, [120, 200, 280]],
] as const)
  road(`${page} sells for diamonds at a rising price`, { level: 10, items: { [DIAMONDS]: prices[0] + prices[1] } }, async (player) => {
    await openActivity(player, tab);
    for (const price of prices.slice(0, 2)) {
      await player.tap(page, 'btnbuy');
      await player.closeRewards();
      expect(player.gains()).toEqual({ [DIAMONDS]: -price, ...goods });
    }
    await player.relogin();
    await openActivity(player, tab);
    expect([player.text(page, 'btnbuy'), player.text(page, 'discount_num')]).toEqual([String(prices[2]), '7']);
    await player.tap(page, 'btnbuy');
    expect(player.gains()).toEqual({});
  });
