import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { setAttribute } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { welcomesOffers } from '../packs/testing';

const [NOTICE, TABS, PAGE] = ['WndSurprisedGift', 'WndActSurprisedGiftMain', 'WndActSurprisedGift'];

const rich = { level: 10, items: { [Item.diamonds]: 2000 }, prepare: welcomesOffers };

road('level-ups bring surprise offers, which are bought for diamonds', rich, async (player) => {
  setAttribute(player.session, Attr.teamLevel, 30);
  await player.sees(NOTICE);
  while (player.popups[0] !== NOTICE) await player.close();
  await player.tap(NOTICE, 'btnBuy');
  await player.sees(PAGE, 'mail_title', /Knight/);
  await player.tap(TABS, 'TypeList', 0);
  expect(player.text(PAGE, 'lbl_time')).toMatch(/^23h/);
  player.gains();
  await player.tap(PAGE, 'btnBuy');
  expect(await player.confirm()).toMatch(/Spend 180 diamonds on Squire's Surprise/);
  await player.closeRewards();
  expect(player.gains()).toEqual({
    [Item.diamonds]: -180,
    [Item.gold]: 100_000,
    [Item.breakthroughStone]: 100,
    [Item.heroExperience]: 50_000,
    [Item.recruitmentScroll]: 2,
  });

  // "Do not show again" was ticked, so no dialog opens. The third tap finds nothing left.
  await player.tap(PAGE, 'btnBuy');
  await player.closeRewards();
  await player.tap(PAGE, 'btnBuy');
  expect([player.gains()[Item.diamonds], player.text(PAGE, 'leftBuyNum')]).toEqual([-180, 'Purchases left: 0']);

  // It stays where it is, also when all is drawn anew at midnight, until the player turns to the other offer.
  await player.pass('Tue 00:01');
  await player.wait(2000);
  expect([player.text(PAGE, 'mail_title'), player.text(PAGE, 'leftBuyNum')]).toEqual(["Squire's Surprise", 'Purchases left: 0']);
  await player.picture('sold out');
  await player.tap(TABS, 'TypeList', 1);
  expect([player.rows(TABS, 'TypeList').length, player.text(PAGE, 'mail_title')]).toEqual([1, "Knight's Surprise"]);

  await player.relogin();
  await player.close('WndAct_DailyRuLeiChong');
  await player.tap('WndBattleInfo', 'btnsurprisedgift');
  expect([player.rows(TABS, 'TypeList').length, player.text(PAGE, 'mail_title')]).toEqual([1, "Knight's Surprise"]);
  await player.pass('Tue 18:05');
  await player.sees(PAGE, 'btnBuy', /Over/);
  await player.decline();
  player.tips();
  await player.tap(PAGE, 'btnBuy');
  expect([player.tips(), player.popups[0]]).toEqual([['Over'], 'WndActBack']);
  await player.picture('over');
  await player.tap('WndActBack', 'btnActBack');
  await player.until(() => !player.windows.includes(PAGE));
});

road('the notice of a surprise offer leads to it, also from behind a shop', { ...rich, level: 20 }, async (player) => {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnShop');
  await player.sees('WndShopNew');
  setAttribute(player.session, Attr.teamLevel, 30);
  await player.sees(NOTICE);
  while (player.popups[0] !== NOTICE) await player.close();
  await player.tap(NOTICE, 'btnBuy');
  await player.tap(PAGE, 'btnBuy');
  await player.decline();
  expect(player.windows).not.toContain('WndShopNew');
});

road('when all surprise offers are sold out, their button says so', { ...rich, level: 14 }, async (player) => {
  setAttribute(player.session, Attr.teamLevel, 15);
  await player.tap(NOTICE, 'btnBuy');
  await player.tap(PAGE, 'btnBuy');
  await player.confirm();
  await player.closeRewards();
  await player.tap(PAGE, 'btnBuy');
  await player.closeRewards();
  await player.tap('WndActBack', 'btnActBack');
  player.tips();
  await player.tap('WndBattleInfo', 'btnsurprisedgift');
  expect([player.tips(), player.popups]).toEqual([['This is sold out.'], []]);
});

road('the notice of a surprise offer closes at its end', { ...rich, level: 1 }, async (player) => {
  setAttribute(player.session, Attr.teamLevel, 15);
  await player.sees(NOTICE, 'leftTime', /23h/);
  await player.pass({ days: 1 });
  await player.until(() => !player.windows.includes(NOTICE));
});
