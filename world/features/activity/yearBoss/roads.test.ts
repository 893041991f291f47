import { expect } from 'vitest';
import { ZxHeroNpcMgr } from '#game/ui/activity/npcGifts/ZxHeroNpcMgr';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { parseToptenzInfoEnd, parseToptenzInfoStart } from '#wire/MsgCard2';
import { CreateSweepMap, OnSweepMapRet } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { leaveResult } from '../../guild/boss/testing';
import { takeMail } from '../../social/mail/testing';
import { fightThrough } from '../bosses/testing';
import { openActivity, tapTab, untilDot } from '../frame/testing';

const [BOSS, AWAKENED] = ['WndActYearBossChallenge', 'WndActYearEuBossChallenge'];

/** Fights a boss and returns the number of tickets that it has cost. */
async function fightBoss(player: Gamer, page: string): Promise<number> {
  await player.tap(page, 'btnFight');
  if (page === AWAKENED) await player.tap('WndForm', 'btnAutoSet');
  await fightThrough(player);
  const gains = player.gains();
  expect(gains[Item.beastFang]).toBeGreaterThanOrEqual(10);
  return Math.abs(gains[Item.firecracker] ?? 0);
}

async function sweepBoss(player: Gamer, page: string, times: number): Promise<number> {
  await player.tap(page, 'btnSweepe');
  for (let n = 1; n < times; n++) await player.tap('WndBossSweepCost', 'btnAdd1');
  await player.tap('WndBossSweepCost', 'OpenOkBt');
  await player.settle('WndSweep');
  await player.close('WndSweep');
  return -player.gains()[Item.firecracker];
}

road('the year boss is fought for free, for tickets, and swept', { veteran: true, items: { [Item.firecracker]: 1 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: Item.firecracker });
  await player.tap('WndTipItemInfo', 'btnR');
  await untilDot(player, 2695, true, 'WndActMainSpring');
  await player.tap(BOSS, 'btnSweepe');
  await player.tap(BOSS, 'award1');
  expect(player.tips()).toEqual(['Fights left before you can sweep today: 2', 'Fights left before the beast awakens: 2']);
  expect([await fightBoss(player, BOSS), await fightBoss(player, BOSS), await fightBoss(player, BOSS)]).toEqual([0, 0, 1]);
  player.tips();
  await player.tap(BOSS, 'btnFight');
  expect(player.tips()).toEqual(['You need more of this: Firecracker.']);
  await untilDot(player, 2695, false, 'WndActMainSpring');
  await player.command(`additem ${Item.firecracker} 15`);
  expect(await sweepBoss(player, BOSS, 3)).toBe(3);

  await player.tap(BOSS, 'btnReward');
  await player.sees('WndYearBossRecord', 'DataList', 0, new RegExp(player.record.name));
  await player.close('WndYearBossRecord');
  await player.tap(BOSS, 'award0');
  await player.sees('WndActYearBossAward', 'list_award', 0, /100%/);
  await player.close('WndActYearBossAward');

  await player.tap(BOSS, 'btnSurpriseOrder1');
  await player.tap('WndAct_HeroTrial', 'btnType2');
  await player.tap('WndAct_HeroTrial', 'btnJob0');
  await player.sees('WndAct_HeroTrial', 'list_reward', 0, /300/);
  await player.picture('rewards of the leader');
  await player.close('WndAct_HeroTrial');
  await player.tap(BOSS, 'btnharm');
  await player.sees('WndAct_HeroHarm', 'Num');
  await player.close('WndAct_HeroHarm');

  await player.tap(BOSS, 'award1');
  expect([await fightBoss(player, AWAKENED), await fightBoss(player, AWAKENED), await sweepBoss(player, AWAKENED, 2)]).toEqual([3, 3, 6]);
  await player.tap(AWAKENED, 'btnharm');
  await player.sees('WndAct_HeroIndividualHarm', 'my_guild_name', new RegExp(`S1 ${player.record.name}`));
  expect(player.items('WndAct_HeroIndividualHarm', 'list').length).toBe(10);
  await player.picture('the best players');
  // Place 80 (79, counted from 0) is beyond the rows that the client has received.
  player.session.send(parseToptenzInfoStart, { amount: 0, myPos: 79, topType: Ranking.heroHarm, myVal: 500 });
  player.session.send(parseToptenzInfoEnd, {});
  await player.sees('WndAct_HeroIndividualHarm', 'my_pos', /80/);
  expect(player.text('WndAct_HeroIndividualHarm', 'my_guild_name')).toBe(`S1 ${player.record.name}`);
  await player.tap('WndAct_HeroIndividualHarm', 'btnType2');
  await player.sees('WndAct_HeroIndividualHarm', /at 24:00/);
  await player.close('WndAct_HeroIndividualHarm');
  await player.tap(AWAKENED, 'award1');

  for (const [actId, notice] of [
    [2697, 'WndAct_HeroTrialNpc'],
    [2699, 'WndAct_HeroTrialNPC1'],
  ] as const) {
    await tapTab(player, 'WndActMainSpring', actId);
    await player.sees(notice, 'left_time', /6d/);
  }
  await player.relogin({ days: 1 });
  await player.decline();
  await openActivity(player, 2695);
  expect(player.text(BOSS, 'fight_num')).toBe('2/2');

  await player.relogin({ days: 6 });
  await player.decline();
  player.gains();
  await takeMail(player, /Hero Trial/);
  expect(player.gains()[Item.beastFang]).toBeGreaterThan(0);
});

road('a sweep before the fights is refused, and takes nothing', {}, async (player) => {
  const bob = player.meet('bob', { items: { [Item.firecracker]: 5 } });
  const mapId = mapIdOf(MapType.yearBoss, 1);
  expect(bob.say(CreateSweepMap, { mapId, count: 1 }).heard(OnSweepMapRet)).toMatchObject([{ suc: 0 }]);
});

road(
  'a challenger comes each hour after a fight with the boss, and three are beaten a day',
  { veteran: true, time: 'Mon 17:00' },
  async (player) => {
    const CITY = 'WndMapEntrance';
    const place = () => `hero${ZxHeroNpcMgr.Ins.GetNpcInfo()?.u32NpcId}`;
    await openActivity(player, 2695);
    expect(ZxHeroNpcMgr.Ins.GetNpcInfo()).toBeUndefined();
    await fightBoss(player, BOSS);
    await player.relogin();
    await player.tap('WndBattle', 'btnMap');
    for (let wins = 0; wins < 3; wins++) {
      player.gains();
      await player.tap(CITY, place());
      await player.watchBattle();
      await leaveResult(player);
      expect([player.gains(), player.shows(CITY, place())]).toEqual([{ [Item.beastFang]: 15 }, false]);
      await player.pass({ hours: 1 });
    }
    player.tips();
    await player.tap(CITY, place());
    await player.picture('with a challenger');
    expect(player.tips()).toEqual(['You have fought enough here.']);
  },
);
