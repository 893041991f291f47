import { expect } from 'vitest';
import { RewardOrderFlag } from '#game/flag/activity/RewardOrderFlag';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { parseUserFightOrderInfo, parseUserFightOrderTaskList } from '#wire/MsgT7VQ2';
import { SpareAct } from '#wire/SpareAct';
import { FIRST_MAP } from '#world/content/tables/maps';
import { countDeed } from '#world/game/deeds';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterMode } from '../../pve/adventure/testing';
import { climbTo } from '../../pve/trialTower/rules';
import { openActivity, tapEntrance } from '../frame/testing';
import { claimAt, payPass, totalsIn } from '../ladder/testing';
import { comeBackAfter } from '../loginDays/testing';

const [ORDER, BUY] = ['WndRewardOrder', 'WndRewardOrderBuy'];
const IN_ORDER = 'Claim the earlier rewards first.';

const open = (player: Gamer) => player.tap('WndBattleInfo', 'btnFightOrder');
const claim = (player: Gamer, row: number) => claimAt(player, ORDER, 'list', row, 'btnGet');
const labels = (player: Gamer, ...steps: number[]) => steps.map((row) => player.text(ORDER, 'list', row, 'btnGet'));

road('the pass of the main line is claimed in order, bought, and claimed again', { level: 20, map: FIRST_MAP + 2 }, async (player) => {
  await player.command(`map ${FIRST_MAP + 4}`);
  await open(player);
  await player.wait(2000);
  player.tips();
  await player.tap(ORDER, 'list', 1, 'btnGet');
  expect([player.tips(), player.gains(), player.text(ORDER, 'curMap')]).toEqual([[IN_ORDER], {}, 'Stages cleared: 5']);
  expect([await claim(player, 0), await claim(player, 1)]).toEqual([{ [Item.gold]: 20_000 }, { [Item.breakthroughStone]: 20 }]);
  expect(labels(player, 0, 1, 2)).toEqual(['Unlock', 'Unlock', 'Go']);

  await player.tap(ORDER, 'list', 0, 'btnGet');
  await player.sees(BUY, 'g_bottom');
  expect(totalsIn(player)).toEqual([
    {
      [Item.diamonds]: 300,
      [Item.boundDiamonds]: 1350,
      [Item.breakthroughStone]: 100,
      [Item.recruitmentScroll]: 10,
      [Item.friendshipMedal]: 20,
      [Item.twoHoursOfGold]: 3,
      [Item.heroChest]: 1,
    },
    { [Item.diamonds]: 300, [Item.boundDiamonds]: 250, [Item.breakthroughStone]: 100, [Item.recruitmentScroll]: 3 },
  ]);
  expect(await payPass(player)).toEqual({ [Item.diamonds]: 300 });
  expect(await claim(player, 0)).toEqual({ [Item.boundDiamonds]: 100, [Item.recruitmentScroll]: 3 });
  await player.picture('bought');

  await player.relogin();
  const untilOrderDot = (isLit: boolean) => player.until(() => player.hasDot('WndBattleInfo', 'btnFightOrder') === isLit);
  await untilOrderDot(true);
  await open(player);
  await player.sees(ORDER, 'list');
  expect([labels(player, 0, 1, 2), player.shows(ORDER, 'btnBuy')]).toEqual([['Claimed', 'Claim more', 'Go'], false]);
  expect(await claim(player, 1)).toEqual({ [Item.boundDiamonds]: 150, [Item.breakthroughStone]: 100 });
  await player.tap(ORDER, 'btnClose');
  await untilOrderDot(false);
});

road('a stage that is not bought in time gives way to the next one', { level: 30, map: FIRST_MAP + 14 }, async (player) => {
  await open(player);
  for (const row of [0, 1, 2, 3, 4, 5]) await claim(player, row);
  await player.sees(ORDER, /Ends in 71:59/);
  await comeBackAfter(player, 3);
  await open(player);
  await player.sees(ORDER, 'list', 0, /No\. 18/);
  expect(player.shows(ORDER, 'g_time')).toBe(false);
});

road('the tower opens its own pass', { level: 20, prepare: (actor) => climbTo(actor, MapType.trialTower, 3) }, async (player) => {
  await enterMode(player, 'btnTrialBattle', Func.trialTower);
  await player.tap('WndTrialTower', 'g_FightOrder');
  expect(await claim(player, 0)).toEqual({ [Item.gold]: 20_000 });
  expect([player.text(ORDER, 'curMap'), player.shows(ORDER, 'g_order')]).toEqual(['Stages cleared: 3', false]);
  expect(player.shows(ORDER, 'btnClose')).toBe(false);
  await player.picture('alone');
  await player.tap(ORDER, 'btnReturn');
  expect(player.windows).not.toContain(ORDER);
});

road('the login pass moves on with each day, in the window and on its own page', { level: 20 }, async (player) => {
  await comeBackAfter(player, 1);
  await open(player);
  await player.tap(ORDER, 'order3');
  player.tips();
  await player.tap(ORDER, 'list', 1, 'btnGet');
  expect([player.tips(), player.text(ORDER, 'curMap')]).toEqual([[IN_ORDER], 'Days logged in: 2']);
  expect(await claim(player, 0)).toEqual({ [Item.gold]: 20_000 });
  await player.picture('login pass');
  await player.tap(ORDER, 'btnClose');

  await openActivity(player, SpareAct.loginOrder);
  await player.tap('WndCycleFight', 'btnGuildAdvance');
  expect(await payPass(player)).toEqual({ [Item.diamonds]: 300 });
  await claimAt(player, 'WndCycleFight', 'list', 0, 'btnGet');
  expect(await claimAt(player, 'WndCycleFight', 'list', 1, 'btnGet')).toEqual({ [Item.boundDiamonds]: 150, [Item.breakthroughStone]: 120 });
});

road('late in its fortnight, the login pass promises only steps that are in reach', { level: 20, serverAge: 81 }, async (player) => {
  await open(player);
  await player.tap(ORDER, 'order3');
  expect(labels(player, 0, 1, 2, 3)).toEqual(['Claim', 'Not yet', 'Not yet', 'Over']);
  await player.tap(ORDER, 'btnBuy');
  await player.settle(BUY);
  expect(totalsIn(player)[0]).toEqual({
    [Item.diamonds]: 300,
    [Item.boundDiamonds]: 450,
    [Item.breakthroughStone]: 100,
    [Item.recruitmentScroll]: 3,
    [Item.friendshipMedal]: 20,
  });
});

const openGuildPass = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.guildFightOrder);

async function activateElite(player: Gamer): Promise<void> {
  await player.tap(BUY, 'btnGet');
  await player.until(() => !player.windows.includes(BUY));
  expect(player.gains()).toEqual({ [Item.diamonds]: -300 });
}

road(
  'on a Monday both tracks of the guild pass are bought, the elite track first',
  { level: 20, items: { [Item.diamonds]: 300 } },
  async (player) => {
    await openGuildPass(player);
    await player.settle(ORDER);
    expect(player.text(ORDER, 'time')).toMatch(/05:59:/);
    await player.picture('guild pass');
    await player.tap(ORDER, 'btnGuildAdvance');
    expect(await player.confirm()).toMatch(/Activate the elite track first/);
    await player.settle(BUY);
    await player.picture('nothing reached');
    await activateElite(player);
    expect(player.text(ORDER, 'time')).toMatch(/149:59:/);
    await player.tap(ORDER, 'btnGuildAdvance');
    expect(await payPass(player)).toEqual({ [Item.diamonds]: 300 });

    countDeed(player.session, 'guildBuild');
    await player.until(() => RewardOrderFlag.Ins.FlagGuild);
    expect(await claim(player, 0)).toEqual({
      [Item.guildHonour]: 100,
      [Item.gold]: 20_000,
      [Item.boundDiamonds]: 100,
      [Item.recruitmentScroll]: 3,
    });
    await player.until(() => !RewardOrderFlag.Ins.FlagGuild);

    await comeBackAfter(player, 7);
    await openGuildPass(player);
    await player.sees(ORDER, 'btnGuildElite');
    expect(player.text(ORDER, 'guild_active_point')).toBe('Activity points: 0');
  },
);

road('on Tuesday the guild pass pays but sells nothing', { level: 20, items: { [Item.diamonds]: 300 } }, async (player) => {
  await openGuildPass(player);
  await player.tap(ORDER, 'btnGuildElite');
  await activateElite(player);
  await comeBackAfter(player, 1);
  countDeed(player.session, 'guildBuild');
  await openGuildPass(player);
  expect(await claim(player, 0)).toEqual({ [Item.guildHonour]: 100, [Item.gold]: 20_000 });
  player.tips();
  await player.tap(ORDER, 'list', 0, 'btnGet');
  expect([player.tips(), player.text(ORDER, 'btnGuildAdvance')]).toEqual([['The Guild Pass is sold on Mondays only.'], 'Sale is over']);
});

road('an order that runs out stays selected only while it has free rewards', { level: 20, map: FIRST_MAP + 4 }, async (player) => {
  await open(player);
  await player.sees(ORDER, 'list');
  player.session.send(parseUserFightOrderInfo, { nOrderType: 1, nStage: 1, nIsBuy: 0, nFreeEndTime: 1, nNextOpenTime: 0 });
  await player.wait(3000);
  expect(player.text(ORDER, 'curMap')).toBe('Stages cleared: 5');

  const last = FIRST_MAP + 14;
  player.session.send(parseUserFightOrderTaskList, [{ nOrderType: 1, nTaskType: 1, getVal1: last, getVal2: 0, nTaskTotalVal: last }]);
  await player.sees(ORDER, /Stages cleared: 0/);
  expect(player.items(ORDER, 'list')[0]).toMatchObject({ curTask: { sk_order_type: 2 } });
});
