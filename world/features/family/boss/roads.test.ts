import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { Create_BattleReq } from '#wire/MsgVD';
import { leaveResult } from '#world/features/guild/boss/testing';
import { progressIn } from '#world/features/pve/progress/progress';
import { takeMail } from '#world/features/social/mail/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { membership, membersOf } from '../league/league';
import { tellLeague, tellMember } from '../league/telling';
import { fightAndReturn, openInFamily } from '../league/testing';
import { huntOfWeek, tellBoss } from './rules';

const BOSS = 'WndLeagueBoss';
const FOR_A_FIGHT = { [Item.merit]: 30, [Item.gold]: 5000 };

road('nothing is said about the state of a boss before the server has told it', { veteran: true }, async (player) => {
  const shown = () => ['g_skills', 'g_open'].map((part) => player.shows(BOSS, part));
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnFamily');
  await player.sees('WndFamilyMain2', 'btnBoss');
  player.world.gameLine.delay = 1500;
  await player.tap('WndFamilyMain2', 'btnBoss');
  await player.sees(BOSS, /Cinder Lord/);
  expect(shown()).toEqual([false, false]);
  await player.until(() => player.shows(BOSS, 'g_skills'));
  expect(shown()).toEqual([true, false]);
});

road('the boss is fought, also with a bought try, until Sunday ends the week', { veteran: true, time: 'Sun 18:00' }, async (player) => {
  await openInFamily(player, 'btnBoss');
  await player.sees(BOSS, /Cinder Lord/);
  await player.tap(BOSS, 'btnChgRight');
  expect([player.shows(BOSS, 'open_boss'), player.control(BOSS, 'btnChallenge').enabled]).toEqual([true, false]);
  await player.picture('barred');
  await player.tap(BOSS, 'btnChgLeft');
  for (const left of ['Tries: 1', 'Tries: 0']) {
    await fightAndReturn(player, BOSS, 'btnChallenge');
    expect([player.gains(), player.text(BOSS, 'left_time')]).toEqual([FOR_A_FIGHT, left]);
  }
  await player.until(() => player.text(BOSS, 'top_name0') === player.record.name);

  await player.tap(BOSS, 'btnChallenge');
  await player.tap('WndTipBuyHatred', 'btnBuy');
  expect(player.gains()).toEqual({ [Item.diamonds]: -50 });
  huntOfWeek(player.server).bosses[0].hp = 1;
  tellBoss(player.session);
  await fightAndReturn(player, BOSS, 'btnChallenge');
  await player.sees(BOSS, /Grave Warden/);
  player.gains();

  await player.pass('Sun 21:00');
  await player.sees(BOSS, /New bosses in/);
  await player.tap(BOSS, 'btnChallenge');
  expect(player.tips().at(-1)).toBe("This week's fights are over.");
  await player.relogin();
  await takeMail(player, /Cinder Lord has fallen/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.familyCrest]: 60, [Item.recruitmentScroll]: 1 });
  await takeMail(player, /Family boss 1/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 100, [Item.familyCrest]: 200 });
});

async function breakLink(player: Gamer): Promise<void> {
  player.cutLink();
  await player.wait(1000);
  await player.reconnect();
  await player.wait(3000);
}

road('the boss that is shown stays over midnight and a lost link', { veteran: true, time: 'Tue 23:58' }, async (player) => {
  await openInFamily(player, 'btnBoss');
  await player.sees(BOSS, 'g_skills');
  for (let i = 0; i < 2; i++) await player.tap(BOSS, 'btnChgRight');
  const name = player.text(BOSS, 'nick_name');
  expect(name).toContain('Boss 3');
  await player.pass('Wed 00:00');
  await player.wait(3000);
  expect(player.text(BOSS, 'nick_name')).toBe(name);
  await breakLink(player);
  expect(player.text(BOSS, 'nick_name')).toBe(name);
});

road('whoever lines up for a boss is told when others kill him', { veteran: true }, async (player) => {
  const rival = player.meet('rival', { veteran: true });
  const tries = () => progressIn(player.session, MapType.leagueBoss).tries;
  const killBoss = () => {
    const { bosses } = huntOfWeek(player.server);
    bosses[bosses.length - 1].hp = 1;
    rival.say(Create_BattleReq, { mapId: mapIdOf(MapType.leagueBoss, bosses.length), field: 1 });
  };
  await openInFamily(player, 'btnBoss');
  await player.tap(BOSS, 'btnChallenge');
  await player.sees('WndForm');
  killBoss();
  // The window asks the server again then, which must not turn it to the next boss.
  await breakLink(player);
  await player.tap('WndForm', 'btnSave');
  await player.until(() => player.popups[0] === BOSS);
  expect([player.tips(), tries(), player.shows(BOSS, 'img_kill')]).toEqual([['This boss has fallen.'], 2, true]);

  // The next boss falls, too, and the family has too few points for another one.
  await player.tap(BOSS, 'btnChgRight');
  await player.tap(BOSS, 'btnChallenge');
  await player.sees('WndForm');
  for (const member of membersOf(player.server)) membership.of(member.player).points.week = 0;
  tellMember(player.session);
  tellLeague(player.server);
  killBoss();
  await player.tap('WndForm', 'btnSave');
  expect(await player.decline()).toMatch(/has fallen.*Fight\?/);
  expect([player.popups[0], tries(), player.gains()]).toEqual([BOSS, 2, {}]);
  await player.tap(BOSS, 'btnChallenge');
  await player.confirm();
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await leaveResult(player);
  expect([tries(), player.gains()]).toEqual([1, { [Item.merit]: 30, [Item.gold]: 10_000 }]);
});
