import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { countDeed } from '#world/game/deeds';
import { road } from '#world/game/testing/road';
import { tapEntrance } from '../frame/testing';

const WISH = 'WndCreateDaysPay';

road('the days of the wish are done by recharges and claimed in their order', { level: 12 }, async (player) => {
  const open = () => tapEntrance(player, 'sk_get_way', Func.creationDayRecharge);
  await open();
  await player.tap(WISH, 'btnLogin');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 20 });
  countDeed(player.session, 'recharged', 10);
  await player.sees(WISH, 'DataList', 0, /10\/60/);
  await player.tap(WISH, 'DataList', 0, 'btnFunc');
  await player.sees('WndRmbMain');

  countDeed(player.session, 'recharged', 50);
  await player.relogin();
  await open();
  player.tips();
  await player.tap(WISH, 'DataList', 1, 'btnFunc');
  expect([player.tips(), player.popups]).toEqual([['This day has not begun yet.'], [WISH]]);
  await player.pass({ days: 1 });
  countDeed(player.session, 'recharged', 60);
  await player.tap(WISH, 'DataList', 1, 'btnFunc');
  expect([player.tips(), player.gains()]).toEqual([['Claim the gift of day 1 first.'], {}]);
  await player.tap(WISH, 'DataList', 0, 'btnFunc');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 2, [Item.breakthroughStone]: 50, [Item.gold]: 50_000 });
  expect([0, -1].map((row) => player.text(WISH, 'DataList', row, 'btnFunc'))).toEqual(['Claim', 'Claimed']);

  await player.pass({ days: 9 });
  await player.until(() => !player.windows.includes(WISH));
});
