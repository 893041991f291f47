import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { leaveResult } from '../../guild/boss/testing';
import { takeMail } from '../../social/mail/testing';
import { fightThrough } from '../bosses/testing';
import { openActivity, tapTab, untilDot } from '../frame/testing';

const [BOSS, TASKS] = ['WndActOpenBossChallenge', 'WndAct_HolidayOpenServerBoss'];

road('a fight against the open-server boss reaches tiers and tasks', { veteran: true, serverAge: 3, seesOffers: true }, async (player) => {
  await openActivity(player, 4410);
  await player.tap(TASKS, 'list', 0, 'btnGo');
  await player.sees(BOSS, /No fight yet/);
  player.gains();
  await player.tap(BOSS, 'btnFight');
  await fightThrough(player);
  await player.sees(BOSS, 'once_harm', /Your best/);
  const tier = Number(player.text(BOSS, 'lev').replace(/\D/g, ''));
  const tiers = (tier * (tier + 1)) / 2;
  expect([tier > 1, player.gains()]).toEqual([true, { [Item.gold]: 2000 * tiers, [Item.breakthroughStone]: 5 * tiers }]);
  expect(player.tips()).toContain(`Breakthrough Stone x${5 * tiers}`);

  for (const [button, window] of [
    ['g_skill1', 'WndTipSkill'],
    ['btnStory', 'WndOpenBossAward'],
    ['btnDtl', 'WndToptenzHurt'],
  ]) {
    await player.tap(BOSS, button);
    await player.settle(window);
    await player.close(window);
  }
  await player.sees(BOSS, 'btnRecharge');

  await tapTab(player, 'WndActMainNormal', 4410);
  await player.tap(TASKS, 'list', /in one fight/, 'btnGo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 30, [Item.recruitmentScroll]: 1 });
  while (player.shows(TASKS, 'list', 0, 'flagGet')) {
    await player.tap(TASKS, 'list', 0, 'btnGo');
    await player.closeRewards();
  }
  await untilDot(player, 4410, false);

  await tapTab(player, 'WndActMainNormal', 4432);
  await player.tap(BOSS, 'btnRecharge');
  await player.sees('WndActTimeLimitBoss');
});

road(
  'a fight that is seen out after the last day still brings its tiers and a place',
  { veteran: true, serverAge: 13, time: 'Mon 23:58' },
  async (player) => {
    await openActivity(player, 4410);
    await player.tap(TASKS, 'list', 0, 'btnGo');
    await player.tap(BOSS, 'btnFight');
    await player.tap('WndForm', 'btnSave');
    player.gains();
    await player.pass('Tue 00:00');
    await player.skipBattle();
    await leaveResult(player);
    expect(player.gains()).toEqual({ [Item.gold]: 56_000, [Item.breakthroughStone]: 140 });
    await takeMail(player, /Night Wyrm/);
    expect(player.gains()).toEqual({ [Item.diamonds]: 150, [Item.recruitmentScroll]: 3, [Item.gold]: 30_000 });
  },
);
