import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapEntrance } from '../frame/testing';

const WINDOW = 'WndInvestigation';
const open = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.activity300);
const next = (player: Gamer) => player.tap(WINDOW, 'btnNext');
const tick = (player: Gamer, option: RegExp) => player.tap(WINDOW, 'DataList', option, 'check');

road('the questionnaire is answered page by page and pays once', { level: 10 }, async (player) => {
  await open(player);
  await player.picture('the intro');
  await next(player);
  await next(player);
  expect(player.tips()).toEqual(['Please answer the question first.']);
  await tick(player, /Several/);
  await tick(player, /Once a day/);
  expect(player.control(WINDOW, 'DataList', 0, 'check')).toMatchObject({ selected: false });
  await next(player);
  await tick(player, /The arena/);
  await tick(player, /Other/);
  await next(player);
  expect(player.tips()).toEqual(['Please write what you mean by "Other".']);
  await player.type('The music', WINDOW, 'DataList', /Other/, 'idtext');
  await player.close(WINDOW);
  await open(player);
  await player.picture('several answers');
  await next(player);
  await player.type('More dragons', WINDOW, 'idtext');
  await player.picture('own words');
  await next(player);
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 200, [Item.recruitmentScroll]: 2, [Item.gold]: 50_000 });
});

road('the questionnaire waits for its hour, and a relogin begins it anew', { level: 10, time: 'Mon 04:20' }, async (player) => {
  await open(player);
  await next(player);
  expect([player.tips(), player.text(WINDOW, 'lbl_index')]).toEqual([['The survey opens at 6:00.'], 'Opens in 1 h 40 min']);
  await player.pass('Mon 06:00');
  await next(player);
  await tick(player, /Several/);
  await player.relogin();
  await open(player);
  await next(player);
  expect([player.text(WINDOW, 'lbl_index'), player.control(WINDOW, 'DataList', 0, 'check')]).toMatchObject(['1/3', { selected: false }]);
});
