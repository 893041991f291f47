import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { road } from '#world/game/testing/road';
import { openActivity, tapTab } from '../frame/testing';
import { payForGoods } from '../packs/testing';

const HUB = 'WndActMainNormal';

road('the special packs are bought for money', { level: 26 }, async (player) => {
  await openActivity(player, SpareAct.soulTreeRecharge);
  for (const [tab, page, goods] of [
    [SpareAct.soulTreeRecharge, 'WndAct_SoulTreeRecharge', { [Item.runePick]: 15 }],
    [SpareAct.arcaneRecharge, 'WndAct_ArcaneRecharge', { [Item.talentKey]: 15 }],
    [SpareAct.magicRecharge, 'WndAct_MagicRecharge', { [Item.callingStone]: 15 }],
  ] as const) {
    await tapTab(player, HUB, tab);
    await player.tap(page, 'btnBuy');
    await payForGoods(player);
    expect(player.gains()).toMatchObject({ [Item.diamonds]: 300, [Item.recruitmentScroll]: 5, ...goods });
  }
});

for (const [tab, page, goods, prices] of [
  [SpareAct.soulTreeBuy, 'WndAct_SoulTreeBuy', { [Item.runePick]: 5 }, [60, 100, 140]],
  [SpareAct.talentBoxGift, 'WndAct_TalentBoxGift', { [Item.talentKey]: 5 }, [60, 100, 140]],
  [SpareAct.magicLotteryGift, 'WndAct_MagicLotteryGift', { [Item.callingStone]: 5 }, [120, 200, 280]],
  [2730, 'WndAct_WishRecharge', { [Item.wishingStar]: 5 }, [120, 200, 280]],
] as const)
  road(`${page} sells for diamonds at a rising price`, { level: 26, items: { [Item.diamonds]: prices[0] + prices[1] } }, async (player) => {
    await openActivity(player, tab);
    for (const price of prices.slice(0, 2)) {
      await player.tap(page, 'btnbuy');
      await player.closeRewards();
      expect(player.gains()).toEqual({ [Item.diamonds]: -price, ...goods });
    }
    await player.relogin();
    await openActivity(player, tab);
    expect([player.text(page, 'btnbuy'), player.text(page, 'discount_num')]).toEqual([String(prices[2]), '7']);
    await player.tap(page, 'btnbuy');
    expect(player.gains()).toEqual({});
  });
