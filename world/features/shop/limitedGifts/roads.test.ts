import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { pieceOf } from '#world/content/ids';
import { pay } from '#world/features/shop/pay/testing';
import { setAttribute } from '#world/game/goods';
import { opener, road } from '#world/game/testing/road';

road('one limited offer is bought from the HUD, and another runs out', { level: 24, commands: ['limitedgift 2'] }, async (player) => {
  setAttribute(player.session, Attr.teamLevel, 25);
  await player.wait(1000);
  await player.closeAll();
  await player.tap('WndBattleInfo', 'btnLimit_order3');
  await player.tap('WndCardStarGift', 'btnBuy');
  await pay(player);
  expect(player.gains()).toEqual({
    [Item.diamonds]: 300,
    [pieceOf(102100)]: 30,
    [Item.breakthroughStone]: 200,
    [Item.sixHoursOfLearning]: 2,
  });

  await player.relogin();
  await player.tap('WndBattleInfo', 'btnLimit_order2');
  await player.sees('WndEudemonsGift', /01h 59m/);
  expect(player.shows('WndBattleInfo', 'g_limit_order3')).toBe(false);
  await player.settle('WndEudemonsGift');
  await player.pass({ hours: 2 });
  await player.until(() => !player.windows.includes('WndEudemonsGift') && !player.shows('WndBattleInfo', 'g_limit_order2'));
});

road('the offer of a eudemon shows its skills, and brings it', { level: 35, commands: ['limitedgift 2'] }, async (player) => {
  await player.closeAll();
  await player.tap('WndBattleInfo', 'btnLimit_order2');
  await player.sees('WndEudemonsGift', 'showSkill1', /[1-9]/);
  await player.tap('WndEudemonsGift', 'btnBuy');
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 980, 880001: 1, [Item.smithsHammer]: 10, [Item.greaterSeal]: 3 });
});

opener('WndCardSkinGift', (player) => player.tap('WndBattleInfo', 'btnLimit_order1'));
