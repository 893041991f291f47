import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';
import { payForGoods } from '../packs/testing';

const [PAGE, POPUP] = ['WndActCustomGift', 'WndActCustomGiftChoose'];

road('a custom gift is composed, stored and bought as often as the VIP level allows', { level: 10 }, async (player) => {
  await openActivity(player, 10222);
  await player.tap(PAGE, 'btnGet');
  await player.tap(POPUP, 'DataList', { itemType: Item.heroChest });
  await player.tap(POPUP, 'g_item1');
  await player.tap(POPUP, 'DataList', { itemType: Item.breakthroughStone });
  await player.picture('filled');
  await player.tap(POPUP, 'btn1');
  expect(player.text(PAGE, 'btnGet')).toBe('Save choices');
  await player.tap(PAGE, 'btnGet');
  expect([player.tips(), player.text(PAGE, 'btnGet')]).toEqual([['Your choices are saved.'], '68.000 CNY']);

  // The choices need not be saved again if they are the same, or if the dialog was cancelled.
  await player.relogin();
  await openActivity(player, 10222);
  await player.tap(PAGE, 'g_item0');
  await player.tap(POPUP, 'btn1');
  await player.tap(PAGE, 'g_item0');
  await player.tap(POPUP, 'DataList', { itemType: Item.recruitmentScroll });
  await player.tap(POPUP, 'btn0');
  await player.tap(PAGE, 'btnGet');
  await payForGoods(player);
  expect(player.gains()).toMatchObject({ [Item.diamonds]: 680, [Item.heroChest]: 2, [Item.breakthroughStone]: 600, [Item.gold]: 300_000 });
  await player.tap(PAGE, 'btnGet');
  expect([player.text(PAGE, 'btnGet'), player.tips()]).toEqual(['Sold out', [expect.stringMatching(/all that your VIP level allows/)]]);

  // His next payment lifts his VIP level, which lets him buy one more.
  await player.command('pay 5');
  expect(player.texts(PAGE)).toEqual(expect.arrayContaining(['Purchases left: 1', '68.000 CNY']));
});

road(
  'more purchases than the limit leave none, and nothing is sold after the end',
  { level: 10, time: 'Sat 23:50', serverAge: 75 },
  async (player) => {
    await player.command('actprogress 10222 3');
    await openActivity(player, 10222);
    expect(player.texts(PAGE)).toEqual(expect.arrayContaining(['Purchases left: 0', 'Sold out']));
    await player.pass({ hours: 1 });
    player.tips();
    await player.tap(PAGE, 'btnGet');
    expect([player.tips(), player.text(PAGE, 'left_time')]).toEqual([['Over'], 'Over']);
  },
);
