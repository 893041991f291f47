import { expect } from 'vitest';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import { opener, road } from '#world/game/testing/road';
import { isMember, league } from '../league/league';
import { tellLeague, tellMember } from '../league/telling';
import { HOME, onRung, openFamily, openInFamily } from '../league/testing';

const MEMBERS = 'WndFamilyMember2';

road('a newcomer joins by coming in, sees how the family stands, and scrolls through its members', { level: 30 }, async (player) => {
  expect(isMember(player.session)).toBe(false);
  await openFamily(player);
  const read = (...names: string[]) => names.map((name) => player.text(HOME, name));
  expect(read('FamilyName', 'leagueLev0', 'leagueLev1', 'lbl_prg')).toEqual(['House of Dawn', '4', 'Your title: Kin', '0/50']);
  expect(read('kingName')).toEqual([player.server.actorOf(league.of(player.server).rungs[0])?.player.name]);
  expect([player.text(HOME, 'lbl_time'), player.shows(HOME, 'btnRename')]).toEqual([expect.stringMatching(/^49d 0?5/), false]);
  await player.tap(HOME, 'Announce');
  expect(player.tips()).toEqual(['Only the king may change the announcement.']);

  await player.tap(HOME, 'FamilyMember');
  await player.settle(MEMBERS);
  for (const shown of [10, 20, 30]) {
    expect(player.items(MEMBERS, 'list')).toHaveLength(shown);
    while (player.items(MEMBERS, 'list').length === shown) await player.drag([MEMBERS, 'scroller'], { dy: -380 });
  }
  expect(player.items(MEMBERS, 'list').map((member) => (member as { pos: number }).pos)).toEqual([...Array(35).keys()]);

  await player.relogin();
  expect(isMember(player.session)).toBe(true);
});

road('the level window counts down, and the level rises at midnight', { level: 30, serverAge: 6, time: 'Mon 23:50' }, async (player) => {
  await openInFamily(player, 'btnLev');
  const read = () => ['curLev', 'nowCardLev', 'nextCardLev'].map((name) => player.text('WndLeagueLev', name));
  await player.sees('WndLeagueLev', /^00:09:\d\d$/);
  expect(read()).toEqual(['1', '100', '120']);
  await player.pass({ minutes: 11 });
  await player.sees('WndLeagueLev', /^13d /);
  expect(read()).toEqual(['2', '120', '150']);
});

road("the week's points begin anew on Monday", { level: 30, time: 'Sun 23:50' }, async (player) => {
  await openFamily(player);
  await player.command('familypoints 60');
  await player.sees(HOME, 'activity', /^60$/);
  await player.pass({ minutes: 11 });
  await player.sees(HOME, 'activity', /^0$/);
});

road(
  'the king announces and renames, and nobody else can',
  { level: 30, items: { [Item.diamonds]: 600 }, prepare: onRung(1) },
  async (player) => {
    await openInFamily(player, 'Announce');
    await player.tap('WndFamilyAnnounce', 'BtnOK');
    expect(player.tips()).toEqual(['Write something for your family.']);
    await player.type('Feast at noon', 'WndFamilyAnnounce', 'Announce');
    await player.tap('WndFamilyAnnounce', 'BtnOK');
    await player.sees(HOME, /Feast at noon/);

    await player.tap(HOME, 'btnRename');
    await player.type('Ravens', 'WndRename', 'UserName');
    await player.tap('WndRename', 'BtnOK');
    await player.confirm();
    await player.sees(HOME, /^Ravens$/);
    expect(player.gains()).toEqual({ [Item.diamonds]: -500 });

    const bob = player.meet('bob', { level: 30 }).say(wire.CreateLeagueJoinReq, {});
    expect(bob.say(wire.CreateLeagueChangeAnnounceReq, { announce: 'Mine' }).heard(wire.OnLeagueChangeAnnounceRet)).toEqual([{ ok: 0 }]);
    expect(league.of(player.server).announcement).toBe('Feast at noon');

    await player.tap(HOME, 'Announce');
    await player.type('Fast at noon', 'WndFamilyAnnounce', 'Announce');
    league.of(player.server).rungs.reverse();
    tellMember(player.session);
    tellLeague(player.server);
    await player.wait(1000);
    await player.tap('WndFamilyAnnounce', 'BtnOK');
    expect(player.tips()).toEqual(['Only the king may change the announcement.']);
  },
);

road('the carousel turns to what is tapped, and says what is not open', { veteran: true }, async (player) => {
  await openInFamily(player, 'btnBattleField');
  await player.settle('WndFamilyBattleField');
  await player.tap('WndFamilyBattleField', /World Battle/);
  await player.tap('WndFamilyBattleField', 'btnEnter');
  expect(player.tips()).toEqual(['This battle is yet to come.']);
});

for (const [entry, battle] of [
  [/League Sanctum/, 'WndLeagueBattle'],
  [/League Boss/, 'WndLeagueBoss'],
] as const)
  road(`the carousel leads to ${battle}`, { veteran: true }, async (player) => {
    await openInFamily(player, 'btnBattleField');
    await player.settle('WndFamilyBattleField');
    await player.tap('WndFamilyBattleField', entry);
    await player.tap('WndFamilyBattleField', 'btnEnter');
    await player.sees(battle, 'btnChallenge');
  });

opener('WndFamilyRecruitSetUp');
