import { expect } from 'vitest';
import type { Image } from '#platform/ui/Image';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { resetGoals } from '#world/game/goals';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';
import { progressIn } from '../progress/progress';
import { trialFloor } from './content';
import { climbTo } from './rules';

const TOWER = 'WndTrialTower';

const openTower = (player: Gamer) => enterMode(player, 'btnTrialBattle', Func.trialTower);
const floor = (n: number) => [TOWER, 'DataList', (mapId: number) => mapId === trialFloor(n)] as const;

/** For `prepare`: the player has passed only this many floors. */
const passedOnly =
  (floors: number) =>
  (actor: Actor): void => {
    progressIn(actor, MapType.trialTower).highest = 0;
    resetGoals(actor, AchieveType.trialTowerRewards);
    climbTo(actor, MapType.trialTower, floors);
  };

road('a won floor slides the tower on, and its step is claimed', { veteran: true, prepare: passedOnly(4) }, async (player) => {
  await player.tap('WndBattle', 'btnTrialBattle');
  await player.picture('the trials');
  await player.tap('WndAdventure', 'list', { sk_getway: Func.trialTower }, 'img_adv');
  await player.tap(...floor(5), 'btnChallenge');
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.breakthroughStone]: 20, [Item.gold]: 5000 });
  await player.sees(...floor(6), 'btnChallenge');
  expect(player.items(TOWER, 'DataList')).toEqual([11, 10, 9, 8, 7, 6, 5, 4].map(trialFloor));
  await player.picture('after a victory');

  await player.tap(TOWER, 'g_Spe');
  await player.tap('WndClearanceReward', 'list', 0, 'btnGet');
  expect(player.gains()).toEqual({ [Item.diamonds]: 100, [Item.recruitmentScroll]: 1 });

  await player.relogin();
  await openTower(player);
  await player.sees(...floor(6), 'btnChallenge');
  expect(player.text(TOWER, 'awardPro')).toBe('5/10');
});

road('a floor that was won as the link broke is passed', { veteran: true }, async (player) => {
  await openTower(player);
  await player.tap(...floor(13), 'btnChallenge');
  await player.tap('WndForm', 'btnSave');
  await player.sees('WndBattleLineUp');
  player.cutLink();
  await player.reconnect();
  await player.sees(...floor(14), 'btnChallenge');
});

road('the highest floor is swept for free, then for diamonds, up to the limit of the day', { veteran: true }, async (player) => {
  const sweep = async () => {
    await player.tap(...floor(12), 'btnSweep');
    // He reads the next price.
    await player.wait(250);
    return player.gains();
  };
  await openTower(player);
  const spoils = { [Item.diamonds]: 20, [Item.breakthroughStone]: 34, [Item.gold]: 12_000 };
  expect(player.texts(...floor(12), 'g_item')).toEqual(['20', '34', '12K']);
  expect(player.shows(...floor(12), 'flagSweep')).toBe(true);
  expect([await sweep(), await sweep()]).toEqual([spoils, spoils]);
  expect(player.shows(...floor(12), 'flagSweep')).toBe(false);
  expect(player.texts(...floor(12), 'g_sweep')).toEqual(['To buy: 3/3', '50 Sweep']);
  for (const price of [50, 100, 150]) expect(await sweep()).toEqual({ ...spoils, [Item.diamonds]: 20 - price });
  await player.relogin();
  await openTower(player);
  expect([await sweep(), player.tips().at(-1)]).toEqual([{}, 'No more sweeps today.']);

  await player.pass({ days: 1 });
  await player.sees(...floor(12), /Sweeps: 2\/2/);
});

road("steps are claimed in their order; a resident's record is replayed", { veteran: true }, async (player) => {
  await openTower(player);
  await player.tap(TOWER, 'g_Spe');
  await player.tap('WndClearanceReward', 'list', /floor 10/, 'btnGet');
  expect([player.tips().at(-1), player.gains()]).toEqual(['Claim the earlier reward first.', {}]);
  await player.close('WndClearanceReward');
  await player.tap(...floor(13), 'btnReport');
  await player.tap('WndMinCombatPower', 'imgReplay');
  await player.until(() => player.windows.includes('WndBattleLineUp'));
  await player.watchBattle();
  await player.tap('WndVideoRes', 'btnReplay');
  await player.watchBattle();
  expect(player.text('WndVideoRes', 'BattleName')).toMatch(/Trial/);
});

road('who signs up has a standing the next day, and its reward at the end of the round', { veteran: true }, async (player) => {
  await openTower(player);
  await player.tap(TOWER, 'btnTopSignup');
  expect([player.text(TOWER, 'btnTopSignup'), player.control(TOWER, 'btnTopSignup').enabled]).toEqual(['Signed up', false]);
  // There is no ranking yet.
  expect(player.control(TOWER, 'btnTopReward').enabled).toBe(false);
  await player.tap(TOWER, 'btnReward');
  await player.tap('WndClimbTowerReward', 'DataList', { sk_rank: 2 }, 'rank_icon');
  expect(player.shows('WndTowerRank', 'gMy')).toBe(false);

  await player.relogin();
  await player.pass({ days: 1 });
  await openTower(player);
  expect([player.text(TOWER, 'rank_name'), player.text(TOWER, 'top_val')]).toEqual(['Silver', expect.stringMatching(/^Ahead of \d+%$/)]);
  await player.picture('with a standing');
  const before = player.text(TOWER, 'top_val');
  await player.tap(...floor(13), 'btnChallenge');
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  await player.until(() => player.text(TOWER, 'top_val') !== before);
  await player.tap(TOWER, 'btnTopReward');
  await player.sees('WndTowerRank', 'list', 0, 'player_name');
  expect(player.rows('WndTowerRank', 'list')).toHaveLength(5);
  await player.tap('WndTowerRank', 'btnReward');
  await player.sees('WndClimbTowerReward', 'DataList', { sk_rank: 2 }, 'cur');
  await player.tap('WndClimbTowerReward', 'DataList', { sk_rank: 3 }, 'rank_icon');
  expect(player.shows('WndTowerRank', 'gMy')).toBe(false);

  await player.close('WndTowerRank');
  await player.tap('WndBattle', 'btnFight');
  await player.pass('Sun 22:30');
  player.gains();
  await takeMail(player, /Destiny Tower/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 100, [Item.breakthroughStone]: 40 });
  await openTower(player);
  // At midnight he can only sign up for the next one.
  expect(player.text(TOWER, 'top_time')).toMatch(/^Round ends in 01:2/);
  await player.picture('after the rewards');
  await player.pass('Mon 18:00');
  expect([player.text(TOWER, 'btnTopSignup'), player.control(TOWER, 'btnTopSignup').enabled]).toEqual(['Sign up', true]);
  await player.pass('20:00');
  await player.until(() => !player.control(TOWER, 'btnTopSignup').enabled);
});

road('who has not climbed yet is promised no reward', { level: 20, serverAge: 8 }, async (player) => {
  await openTower(player);
  await player.sees(TOWER, /No reward yet/);
  await player.tap(TOWER, 'btnTopReward');
  await player.sees('WndTowerRank', 'list', -1, /Ahead of 0%/);
  expect(player.control<Image>('WndTowerRank', 'list', -1, 'img_bg').source).toBe('ywbg307_4_png');
});

road(
  'a young server ranks everybody, round by round',
  { level: 20, serverAge: 8, commands: [`passed ${trialFloor(30)}`] },
  async (player) => {
    await openTower(player);
    await player.sees(TOWER, /First place/);
    await player.picture('at the top');
    await player.tap(TOWER, 'btnTopReward');
    await player.tap('WndTowerRank', 'btnRound1');
    expect(player.tips()).toEqual(['That round is over.']);
    await player.picture('rounds of one server');
    await player.tap('WndTowerRank', 'btnRound3');
    expect(player.items('WndTowerRank', 'list')[0]).toMatchObject({ sk_rank_type: 7, sk_high_pos: 10_000 });
  },
);

const belowTenth = { veteran: true, serverAge: 2, prepare: passedOnly(9) };

road('the lottery for new servers waits until the fight on the next floor is over', belowTenth, async (player) => {
  await openTower(player);
  await player.tap(...floor(10), 'btnChallenge');
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  // The tower moves on before the server has answered.
  player.world.gameLine.delay = 1000;
  await player.tap('WndBattleRes', 'btnNext');
  for (const _ of ['waiting', 'fighting']) {
    await player.wait(1500);
    expect(player.windows).not.toContain('Wnd_Crazy_Ten');
  }
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  await player.sees('Wnd_Crazy_Ten');
});
