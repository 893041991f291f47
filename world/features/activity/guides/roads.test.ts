import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { withoutFamily } from '#world/features/family/league/testing';
import { road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';

const [WELFARE, COMPASS] = ['WndAct_LoopWelfare', 'WndActCompassOnline'];

road('a guide page leads to its place, and gives way to the next when its week is over', { level: 33, serverAge: 6 }, async (player) => {
  await openActivity(player, 656);
  await player.sees(WELFARE, /Voyage Week/);
  await player.picture('of the voyages');
  await player.tap(WELFARE, 'btnGo');
  await player.sees('WndVoyageList');
  expect(player.windows).not.toContain(WELFARE);

  await player.relogin();
  await openActivity(player, 656);
  await player.pass({ days: 1 });
  await player.until(() => !player.windows.includes(WELFARE));
  const listed = (player.items('WndActMainNormal', 'TypeList') as { info: { sk_actID: number } }[]).map(({ info }) => info.sk_actID);
  expect([listed.includes(656), listed.includes(655)]).toEqual([false, true]);
});

road(
  'in the voyage week the heroes find twice as many Sea Charts, and the question before a Quick Fight counts them',
  // At this level there is room for 2980.
  { level: 30, serverAge: 6, items: { [Item.information]: 2780 } },
  async (player) => {
    await player.tap('WndBarrageTalkBattle', 'btnQuickFight');
    await player.tap('WndRapidFight', 'btnOk');
    expect(await player.confirm()).toMatch(/\b40 would be lost/);
    expect(player.gains()).toMatchObject({ [Item.information]: 200 });
  },
);

for (const [actId, page] of [
  [639, COMPASS],
  [684, 'WndActMagicLoginOnline'],
  [SpareAct.doubleEarnings, 'WndAct_DoubleEarnings'],
] as const)
  road(`${page} leads to the quick fight`, { level: 10 }, async (player) => {
    await openActivity(player, actId);
    await player.sees(page, 'left_time', /6d/);
    await player.tap(page, 'btnGo');
    await player.sees('WndRapidFight');
    expect(player.windows).not.toContain(page);
  });

for (const [actId, page, hub] of [
  [SpareAct.springAuction, 'WndActAuction', 'WndActMainSpring'],
  [2582, 'WndActCelebration_Auction', 'WndActMainNormal'],
] as const)
  road(`${page} closes with its hub, also for a player without a family`, { level: 30, prepare: withoutFamily }, async (player) => {
    await openActivity(player, actId);
    await player.tap(page, 'btnGo');
    await player.until(() => !player.windows.includes(page) && !player.windows.includes(hub));
  });
