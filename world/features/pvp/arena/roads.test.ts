import { expect } from 'vitest';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { MINUTE_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { enterMode } from '#world/features/pve/adventure/testing';
import { takeMail } from '#world/features/social/mail/testing';
import { mailbox } from '#world/game/mail';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { fightOpponent, openArena } from './testing';

const VICTORY = { [Item.gold]: 2000, [Item.arenaLaurel]: 20 };

const figures = (player: Gamer) =>
  ['my_pos', 'my_point', 'free_fight_num'].map((part) => Number.parseInt(player.text('WndPKMain2', part), 10));

road('a win in the arena brings points, a record and the chest', { veteran: true }, async (player) => {
  await openArena(player);
  const [place, points] = figures(player);
  expect(player.shows('WndPKMain2', 'btnTarget0', 'iconDisplay')).toBe(false);
  await player.tap('WndPKMain2', 'btnTargetInfo0');
  await player.sees('WndPKDef', 'card0');
  expect(player.text('WndPKDef', 'Name')).toBe(player.text('WndPKMain2', 'target_name0'));
  await player.close('WndPKDef');

  await player.tap('WndPKMain2', 'btnRefresh');
  expect(player.control('WndPKMain2', 'btnRefresh').enabled).toBe(false);
  await player.wait(3100);
  expect(player.control('WndPKMain2', 'btnRefresh').enabled).toBe(true);

  await fightOpponent(player, 'WndPKMain2');
  expect(player.text('WndBattleRes', 'myScore0')).toBe(String(points + 15));
  await player.tap('WndBattleRes', 'btnWinBack');
  await player.sees('WndPKMain2', 'g_free_time');
  expect(player.gains()).toEqual(VICTORY);
  const after = figures(player);
  expect(after[0]).toBeLessThan(place);
  expect(after.slice(1)).toEqual([points + 15, 4]);

  await player.tap('WndPKMain2', 'g_box');
  await player.tap('WndClearanceReward', /Claim/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 30 });
  await player.close('WndClearanceReward');

  await player.tap('WndPKMain2', 'btnRecord');
  await player.tap('WndPKRecord', 'btnAtk');
  expect(player.rows('WndPKRecord', 'list')).toEqual([expect.stringMatching(/Attack won.*\+15 points/)]);
  await player.tap('WndPKRecord', 'list', 0, 'btnReport');
  await player.watchBattle();
  await player.tap('WndVideoRes', 'btnReplay');
  await player.watchBattle();
  expect([player.text('WndVideoRes', 'chg0'), player.text('WndVideoRes', 'chg1')]).toEqual(['15', '-10']);
  await player.close('WndVideoRes');
  await player.sees('WndPKMain2');

  await player.relogin();
  await openArena(player);
  expect([figures(player), player.gains(), player.shows('WndPKMain2', 'flag_box')]).toEqual([after, {}, false]);
  await player.pass({ hours: 1 });
  await player.wait(1100);
  expect([player.text('WndPKMain2', 'free_fight_num'), player.shows('WndPKMain2', 'g_free_time')]).toEqual(['5/5', false]);
});

road(
  'without a free fight a ticket goes, and without a ticket the way to one opens',
  { veteran: true, items: { [Item.arenaTicket]: 1 }, attributes: { [Attr.arenaFreeFights]: 0 } },
  async (player) => {
    await openArena(player);
    expect(player.shows('WndPKMain2', 'btnTarget0', 'iconDisplay')).toBe(true);
    await player.picture('with a ticket');
    await fightOpponent(player, 'WndPKMain2');
    await player.tap('WndBattleRes', 'btnWinBack');
    expect(player.gains()).toEqual({ ...VICTORY, [Item.arenaTicket]: -1 });
    expect(player.shows('WndPKMain2', 'flag_pk')).toBe(true);
    await player.tap('WndPKMain2', 'g_box');
    await player.tap('WndClearanceReward', /Claim/);
    await player.close('WndClearanceReward');
    await player.tap('WndPKMain2', 'btnRecord');
    await player.close('WndPKRecord');
    await player.until(() => !player.shows('WndPKMain2', 'flag_pk'));
    await player.tap('WndPKMain2', 'btnTarget2');
    await player.sees('WndTipItemGetway');
  },
);

/** The hall of modes shows a running fight again. The cross-server arena leads to the arena also during one. */
async function comeFromTheOtherArena(player: Gamer): Promise<void> {
  await enterMode(player, 'btnTrialBattle', Func.csArena);
  await player.tap('WndPKCSMain', 'btnPK');
}

/** Starts a fight and goes back to the arena while it goes on. Returns the opponent's name. */
async function leaveFight(player: Gamer): Promise<string> {
  await comeFromTheOtherArena(player);
  const opponent = player.text('WndPKMain2', 'target_name2');
  await player.tap('WndPKMain2', 'btnTarget2');
  await player.tap('WndForm', 'btnSave');
  await player.sees('WndBattleLineUp');
  await comeFromTheOtherArena(player);
  return opponent;
}

road('who comes back to the arena during his fight returns to it before he chooses another opponent', { veteran: true }, async (player) => {
  const opponent = await leaveFight(player);
  await player.tap('WndPKMain2', 'btnTarget0');
  await player.watchBattle();
  expect(player.text('WndBattleRes', 'otherName0')).toBe(opponent);
  await player.tap('WndBattleRes', 'btnWinBack');
  await player.tap('WndPKMain2', 'btnTarget0');
  await player.sees('WndForm');
});

road('between the end of his fight and its result, nobody chooses another opponent', { veteran: true }, async (player) => {
  const opponent = await leaveFight(player);
  player.world.gameLine.delay = 1000;
  await player.until(() => !runningBattleOf(Func.arena), MINUTE_MS);
  await player.tap('WndPKMain2', 'btnTarget0');
  expect([player.tips(), player.popups[0]]).toEqual([['The reward is on its way.'], 'WndPKMain2']);
  await player.sees('WndBattleRes', 'myScore0');
  expect(player.text('WndBattleRes', 'otherName0')).toBe(opponent);
});

road('defences light the records until they are closed', { veteran: true }, async (player) => {
  await openArena(player);
  await player.sees('WndPKMain2', 'flag_record');
  await player.tap('WndPKMain2', 'btnRecord');
  expect(player.rows('WndPKRecord', 'list')).toHaveLength(3);
  await player.picture('defences');
  await player.close('WndPKRecord');
  await player.relogin();
  await openArena(player);
  await player.wait(2000);
  expect(player.shows('WndPKMain2', 'flag_record')).toBe(false);
});

road('the weekly reward of the own place comes once', { veteran: true, serverAge: 6 }, async (player) => {
  await openArena(player);
  expect(player.text('WndPKMain2', 'left_time')).toMatch(/^Weekly reward in 0(2:59|3:00)/);
  await player.tap('WndPKMain2', 'btnReward');
  await player.tap('WndPKReward', 'btnTab1');
  expect(player.text('WndPKReward', 'pos')).toMatch(/^1[1-9]$/);
  await player.picture('weekly');
  await player.pass({ days: 1 });
  await player.relogin();
  expect(mailbox.of(player.record).mails.filter(({ title }) => /weekly/.test(title))).toHaveLength(1);
  await player.decline(); // The treasure chest has filled meanwhile.
  player.gains();
  await takeMail(player, /weekly/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 200, [Item.recruitmentScroll]: 4, [Item.arenaTicket]: 3 });
});

road('the defence has a dot until it is about as strong as the attack', { level: 30 }, async (player) => {
  await openArena(player);
  expect(player.shows('WndPKMain2', 'flagForm')).toBe(true);
  await player.tap('WndPKMain2', 'btnForm');
  await player.tap('WndForm', 'btnAutoSet');
  await player.tap('WndForm', 'btnSave');
  await player.until(() => !player.shows('WndPKMain2', 'flagForm'));
});
