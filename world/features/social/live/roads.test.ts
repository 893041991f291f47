import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { openActivity } from '#world/features/activity/frame/testing';
import { road } from '#world/game/testing/road';

const LIVE = 'WndXcxVideoShow';

road('he goes live, and claims for the first time, the minutes and the day', { host: 'wechat', veteran: true }, async (player) => {
  const { host } = player.channel;
  await player.relogin();
  await openActivity(player, 2570);
  host.canGoLive = false;
  await player.tap(LIVE, 'btnGo');
  expect([player.tips(), player.control(LIVE, 'btnGet').enabled]).toEqual([['The game cannot be broadcast from this device.'], false]);
  host.canGoLive = true;
  await player.tap(LIVE, 'btnGo');
  await player.settle('WndXcxVideo');
  await player.close('WndXcxVideo');

  host.setLive(true);
  await player.tap(LIVE, 'btnGet');
  await player.closeRewards();
  expect([player.gains(), player.tips()]).toEqual([
    { [Item.boundDiamonds]: 100, [Item.recruitmentScroll]: 1, [Item.gold]: 50_000 },
    ['You are live!'],
  ]);
  await player.pass({ minutes: 11 });
  host.setLive(false);
  await player.wait(500);
  await player.pass({ minutes: 30 });
  await player.tap(LIVE, 'btnTab1');
  await player.picture('minutes on air');
  expect([player.text(LIVE, 'total'), player.shows(LIVE, 'flag0'), player.shows(LIVE, 'flag1')]).toEqual(['11 min on air', false, true]);
  await player.tap(LIVE, 'DataList', 0, 'btnGet');
  await player.closeRewards();
  expect([player.gains(), player.control(LIVE, 'DataList', 0, 'btnGet').enabled]).toEqual([
    { [Item.boundDiamonds]: 20, [Item.heroExperience]: 5000 },
    false,
  ]);
  expect(player.shows(LIVE, 'flag1')).toBe(false);
  await player.tap(LIVE, 'btnTab2');
  await player.tap(LIVE, 'DataList', 0, 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 1, [Item.breakthroughStone]: 10 });
});

road(
  'a broadcast that runs already is reported at the entry',
  { host: 'wechat', level: 28, onHost: (host) => host.setLive(true) },
  async (player) => {
    await openActivity(player, 2570);
    await player.sees(LIVE, 'flag0');
  },
);
