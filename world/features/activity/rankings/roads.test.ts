import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { countDeed } from '#world/game/deeds';
import { eudemonsOf } from '#world/game/eudemons';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterBuilding } from '../../hero/recruit/testing';
import { enterMode } from '../../pve/adventure/testing';
import { pay } from '../../shop/pay/testing';
import { takeMail } from '../../social/mail/testing';
import { openActivity, tapTab } from '../frame/testing';
import { RANKED_GROUP } from './activities';
import { rankEudemons } from './eudemonRanks';

const [PAGE, HUB] = ['WndAct_LoopRank', 'WndActMainNormal'];
const ownLine = (player: Gamer, page = PAGE) => ['score', 'reward_desc'].map((part) => player.text(page, 'my_tbl', part));

road(
  'a loop ranking counts what is done, and pays its place once at the end',
  { level: 20, items: { [Item.royalSummons]: 10 }, attributes: { [Attr.vipLevel]: 3 } },
  async (player) => {
    await openActivity(player, 658);
    await player.sees(PAGE, 'list', 2, 'player_name');
    expect([ownLine(player), player.text(PAGE, 'fstTimes')]).toEqual([['0', 'No reward yet'], '120']);

    await player.tap('WndBattle', 'btnFight');
    await enterBuilding(player, 'btnLottery');
    await player.tap('WndLotteryPreview2', 'component3');
    await player.tap('WndLotteryPreview2', 'btnRmb10');
    expect(await player.confirm()).toMatch(/wish/i);
    await player.relogin();
    await openActivity(player, 658);
    // Thirteen rivals have more than ten draws.
    await player.sees(PAGE, /Reward of place 14/);
    expect([ownLine(player), player.text(PAGE, 'extra_desc')]).toEqual([['10', 'Reward of place 14'], 'Score so far: 10']);
    await player.tap(PAGE, 'btnReward');
    await player.sees('WndAct_LoopReward', /Your place: 14/);
    expect(player.rows('WndAct_LoopReward', 'list').length).toBe(5);

    await player.command('actprogress 659 10');
    // It closes an hour before the activity ends.
    await player.pass('Sun 23:10');
    await player.command('actprogress 658 100');
    await player.relogin();
    await player.decline();
    await openActivity(player, 658);
    await player.sees(PAGE, /Score so far: 10/);
    expect(ownLine(player)).toEqual(['10', 'Reward of place 14']);

    player.gains();
    await player.relogin({ days: 1 });
    await player.decline();
    await takeMail(player, /Top Recruiters/);
    expect(player.gains()).toEqual({ [Item.diamonds]: 50, [Item.recruitmentScroll]: 1, [Item.gold]: 10_000 });
    // He has never looked at this one.
    await takeMail(player, /Arena Victors/);
    expect(player.gains()).toEqual({ [Item.diamonds]: 150, [Item.recruitmentScroll]: 3, [Item.gold]: 30_000 });
  },
);

road('Gold Touches count up to the last second of a round and of a day', { level: 30, time: '11:59' }, async (player) => {
  const touchAt = async (time: '12:00' | '18:00' | '23:59' | '00:00') => {
    countDeed(player.session, 'goldTouch');
    await player.pass(time);
  };
  const prize = { [Item.diamonds]: 50, [Item.gold]: 10_000 };
  for (const time of ['12:00', '18:00'] as const) {
    await touchAt(time);
    player.gains();
    await takeMail(player, /Gold Rush round/);
    expect(player.gains()).toEqual({ ...prize, [Item.breakthroughStone]: 1 });
  }
  await player.pass('23:59');
  await touchAt('00:00');
  player.gains();
  await takeMail(player, /Gold Rush round/);
  await takeMail(player, /Gold Rush of the day/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 100, [Item.gold]: 20_000, [Item.breakthroughStone]: 1, [Item.twoHoursOfGold]: 1 });
});

road('the other rankings show their places and rewards', { veteran: true }, async (player) => {
  await player.tap('WndBattleInfo', 'btn_addEMoney');
  await player.tap('WndAddrmb', 'list_rmb', 3, 'g_main');
  await player.confirm();
  await pay(player);
  await player.relogin();
  await openActivity(player, LocalAct.goldTouch);
  await player.tap('WndAct_AddMoney', 'btnBuy');
  await player.relogin();
  await openActivity(player, 10454);
  const scores: string[] = [];
  for (const tab of [1, 2, 3, 0]) {
    await player.tap(PAGE, `btnTab${tab}`);
    scores.push(player.text(PAGE, 'my_tbl', 'score'));
    if (tab === 2) expect(player.text(PAGE, 'extra_desc')).toBe('This ranking is closed.');
  }
  expect(scores).toEqual(['1', '0', '0', '1']);
  expect(player.text(PAGE, 'extra_desc')).toMatch(/^No. 1 closes in 05h 59m/);
  await player.picture('by days and rounds');

  await tapTab(player, HUB, 694);
  await player.sees(PAGE, /You have recharged 128 CNY/);
  expect(player.text(PAGE, 'my_tbl', 'score')).toMatch(/128/);
  await player.picture('recharge');

  for (const [actId, page, rewards] of [
    [4430, 'WndAct_BattlePowerRank', 'WndAct_BattlePowerRankReward'],
    [2587, 'WndAct_MagicCallRank', 'WndAct_MagicCallRewardOrderMgr'],
    [676, 'WndActEudemonRank', 'WndActEudemonRankReward'],
  ] as const) {
    await tapTab(player, HUB, actId);
    await player.sees(page, 'gFst');
    await player.settle(page);
    await player.tap(page, 'btnReward');
    await player.sees(rewards, 'list', 4);
    if (actId === 4430) expect(player.text(rewards, 'list', 0, 'rank_need')).toBe('50000');
    await player.close(rewards);
  }
});

road('the trial tower shows its five best climbers', { veteran: true }, async (player) => {
  const KINGS = 'WndAct_GodKingToptenz';
  await enterMode(player, 'btnTrialBattle', Func.trialTower);
  await player.tap('WndTrialTower', 'btnGodKingRank');
  await player.sees(KINGS, 'g_model4');
  const name = player.text(KINGS, 'pName0');
  await player.tap(KINGS, 'g_model0');
  await player.sees('WndPlayerInfo', new RegExp(name));
  await player.close('WndPlayerInfo');
  await player.tap(KINGS, 'btnReward');
  await player.close('WndPKReward');
  await player.tap(KINGS, 'btnGodKingTemple');
  await player.sees('WndGodKingTempleUnlock');
});

road("the leader's eudemon can be asked for again after it was gone", { level: 20 }, async (player) => {
  await openActivity(player, 676);
  await player.sees('WndActEudemonRank', 'btnInfo');
  const [{ actor }] = rankEudemons(player.server, RANKED_GROUP, () => undefined);
  const owned = eudemonsOf.of(actor.player);
  const before = { ...owned };
  for (const id of Object.keys(owned)) delete owned[Number(id)];
  await player.tap('WndActEudemonRank', 'btnInfo');
  expect(player.windows).not.toContain('WndTipEudemonInfo');
  Object.assign(owned, before);
  await player.tap('WndActEudemonRank', 'btnInfo');
  await player.sees('WndTipEudemonInfo');
});
