import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { tapEntrance } from '../frame/testing';

road('online gifts come with the time in the game, in their order, and anew each day', { level: 10 }, async (player) => {
  const WINDOW = 'WndOnLineGift';
  const gift = (n: number) => [WINDOW, 'DataList', n, 'gift'] as const;
  await player.pass({ minutes: 9, seconds: 50 });
  await player.tap('WndBattleInfo', 'g_onLine');
  await player.sees(WINDOW, 'lbl_time', /00:00:0\d/);
  await player.wait(11_000);
  await player.tap(...gift(1));
  expect([player.tips(), player.gains()]).toEqual([['Claim the earlier reward first.'], {}]);
  await player.tap(...gift(0));
  await player.picture('with one taken');
  await player.tap(WINDOW, /Tap to claim/);
  expect(player.gains()).toEqual({ [Item.gold]: 10_000, [Item.heroExperience]: 5000 });

  await player.relogin({ hours: 1 });
  await player.tap('WndBattleInfo', 'g_onLine');
  await player.tap(...gift(0));
  expect([player.tips().at(-1), player.shows(WINDOW, 'DataList', 2, 'canGet')]).toEqual(['You have claimed this gift.', false]);
  await player.pass('Tue 00:01');
  await player.until(() => !player.shows(WINDOW, 'DataList', 0, 'hasGet'));
});

road('the festival counts down to its next gift, and asks for it', { level: 10 }, async (player) => {
  const PAGE = 'WndFestivalOnLine';
  await player.pass({ minutes: 9, seconds: 50 });
  await tapEntrance(player, 'sk_get_way', Func.onlineTimeGifts);
  await player.sees(PAGE, 'DataList', 0, 'canGet');
  await player.picture('with a gift');
  await player.tap(PAGE, /Tap to claim/);
  await player.closeRewards();
  await player.tap(PAGE, 'DataList', 0, 'gift');
  expect([player.gains(), player.shows(PAGE, 'DataList', 0, 'hasGet')]).toEqual([{ [Item.gold]: 30_000 }, true]);
});
