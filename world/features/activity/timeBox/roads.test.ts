import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';

const WINDOW = 'WndAct_TimeBox';

road('the time box leads to the recharge, and then pays four hours once', { level: 30 }, async (player) => {
  await player.tap('WndBattleInfo', 'btnTimeBox');
  await player.tap(WINDOW, 'btnGo');
  await player.sees('WndRmbMain');
  grantPackage(player.session, 1);
  await player.relogin();
  player.gains();

  await player.tap('WndBattleInfo', 'btnTimeBox');
  await player.tap(WINDOW, 'btnGo');
  await player.sees('WndOfflineIncome');
  expect([player.gains(), player.windows.includes(WINDOW)]).toMatchObject([{ [Item.gold]: 240 * 60 }, false]);
  await player.relogin();
  expect(player.shows('WndBattleInfo', 'g_timeBox')).toBe(false);
});

road(
  'near the highest level the time box promises that level, and no further one',
  { level: 99, items: { [Item.teamExperience]: 61_500 } },
  async (player) => {
    await player.tap('WndBattleInfo', 'btnTimeBox');
    expect([player.text(WINDOW, 'lev'), player.text(WINDOW, 'percent')]).toEqual(['100', '100%']);
  },
);

road(
  'the time box warns before information is lost',
  { level: 30, items: { [Item.information]: 2800 }, commands: ['pay 1'] },
  async (player) => {
    await player.tap('WndBattleInfo', 'btnTimeBox');
    await player.tap(WINDOW, 'btnGo');
    expect([await player.decline(), player.gains()]).toEqual([expect.stringMatching(/at most 2980 Sea Charts, so 60 would be lost/), {}]);
  },
);
