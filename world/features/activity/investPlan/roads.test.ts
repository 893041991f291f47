import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { countDeed } from '#world/game/deeds';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapEntrance } from '../frame/testing';
import { claimAt } from '../ladder/testing';
import { comeBackAfter } from '../loginDays/testing';

const PLAN = 'WndAct_BestInvest';

const open = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.investPlan);

road('who has recharged enough invests, and is paid day by day', { level: 22, items: { [Item.diamonds]: 500 } }, async (player) => {
  countDeed(player.session, 'recharged', 60);
  await open(player);
  await player.tap(PLAN, 'btnBuy');
  await player.tap(PLAN, 'DataList', 0, 'btnGet');
  expect([player.tips(), player.text(PLAN, 'prg')]).toEqual([['Recharge 24 CNY more to invest.', 'Invest first.'], 'Recharged: 60/300']);

  countDeed(player.session, 'recharged', 240);
  await player.sees(PLAN, /Invest within/);
  await player.tap(PLAN, 'btnBuy');
  expect([await player.confirm(), player.gains()]).toEqual([expect.stringContaining('Invest 500 diamonds?'), { [Item.diamonds]: -500 }]);
  expect(await claimAt(player, PLAN, 'DataList', 0, 'btnGet')).toEqual({ [Item.boundDiamonds]: 250, [Item.recruitmentScroll]: 1 });

  await comeBackAfter(player, 1);
  await open(player);
  expect(await claimAt(player, PLAN, 'DataList', 0, 'btnGet')).toEqual({ [Item.boundDiamonds]: 300, [Item.breakthroughStone]: 100 });
});

road('without an investment the plan closes after its first day', { level: 22 }, async (player) => {
  await open(player);
  await player.sees(PLAN, /Recharge within/);
  await player.pass({ hours: 6 });
  await player.until(() => !player.windows.includes(PLAN));
});
