import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { claimAt } from '#world/features/activity/ladder/testing';
import { road } from '#world/game/testing/road';
import { enterMode } from './testing';

road('a closed mode tells why, and an open one has its dot and its mark', { level: 12, commands: ['passed 2700005'] }, async (player) => {
  await player.until(() => player.shows('WndBattle', 'FlagTrialBattle'));
  await enterMode(player, 'btnTrialBattle', Func.elementTowers);
  const card = (func: number) => ['WndAdventure', 'list', { sk_getway: func }] as const;
  expect([player.text(...card(Func.elementTowers), 'lab_open'), player.windows.includes('WndElementTowerEntrance')]).toEqual([
    expect.stringContaining('15'),
    false,
  ]);
  expect([player.shows(...card(Func.trialTower), 'flagAdventure'), player.shows(...card(Func.trialTower), 'flagNew')]).toEqual([
    true,
    true,
  ]);
  await player.picture('with a closed mode');

  await player.tap(...card(Func.trialTower), 'img_adv');
  await player.tap('WndTrialTower', 'g_Spe');
  await player.tap('WndClearanceReward', 'list', 0, 'btnGet');
  await player.close('WndClearanceReward');
  // The tower's pass has rewards for floors 2 and 5, which also keep the dot on.
  await player.tap('WndTrialTower', 'g_FightOrder');
  for (const step of [0, 1]) await claimAt(player, 'WndRewardOrder', 'list', step, 'btnGet');
  await player.tap('WndRewardOrder', 'btnReturn');
  await player.close('WndTrialTower');
  await player.until(() => !player.shows(...card(Func.trialTower), 'flagAdventure') && !player.shows(...card(Func.trialTower), 'flagNew'));
});

road("a mode's card leads back into its running battle", { veteran: true }, async (player) => {
  await enterMode(player, 'btnTrialBattle', Func.trialTower);
  await player.tap('WndTrialTower', 'DataList', /Floor 13/, 'btnChallenge');
  await player.tap('WndForm', 'btnSave');
  await player.until(() => player.windows.includes('WndBattleLineUp'));
  await enterMode(player, 'btnTrialBattle', Func.trialTower);
  await player.until(() => player.windows.includes('WndBattleLineUp'));
  expect(player.windows).not.toContain('WndTrialTower');
});
