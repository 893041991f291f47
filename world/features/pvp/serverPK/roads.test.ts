import { expect } from 'vitest';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { openHero } from '#world/features/hero/main/testing';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { purseOf } from './cup';

const [MAIN, HALL, MATCH, DUEL, BETS, PLAN] = ['Main', 'End', 'Batter', 'Duel', 'Bets', 'Plan'].map((name) => `WndServerPK${name}`);
/** The placing and the share of the prizes of a player who loses after 0, 1, 2 or 3 victories. */
const PLACINGS = [
  ['Top 16', 2],
  ['Top 8', 3],
  ['Top 4', 5],
  ['Runner-up', 7],
] as const;

async function openCup(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnServerPK');
  await player.sees(MAIN, 'btnTab0');
  await player.wait(500);
}

async function passTo(player: Gamer, time: Parameters<Gamer['pass']>[0]): Promise<void> {
  await player.pass(time);
  await player.wait(1500);
}

const points = (player: Gamer) => Number(player.text(MATCH, 'guess_point'));

road('a Saturday of the server PK: formation, guess, replay, bracket and prize', { veteran: true, time: 'Sat 18:00' }, async (player) => {
  await openCup(player);
  expect(player.text(HALL, 'left_time')).toMatch(/First round in 00:59/);
  expect([player.shows(MAIN, 'btnTab2'), player.shows(HALL, 'btnForm')]).toEqual([false, false]);
  expect(player.texts(HALL)).toContain(player.record.name);

  await passTo(player, 'Sat 19:01');
  await player.tap(HALL, 'btnForm');
  await player.tap('WndForm', 'btnAutoSet');
  await player.tap('WndForm', 'btnSave');
  expect(player.record.formations[FormType.serverPk].posObj.filter(Boolean)).toHaveLength(5);
  player.tips();
  await passTo(player, 'Sat 19:10');
  expect([player.shows('WndForm'), player.tips()]).toEqual([false, ['Guessing has begun: the line-up can no longer be changed.']]);

  await player.picture('the invitation');
  await player.tap(DUEL, /Go and guess/);
  await player.sees(MATCH, 'L_btnGuessFlag');
  expect(player.shows(MAIN, 'flag2')).toBe(true);
  await player.tap(MATCH, 'L_btnGuess');
  await player.tap(BETS, 'btnR10');
  await player.tap(BETS, 'btnL1');
  expect([player.text(BETS, 'cost_point'), player.text(BETS, 'get_point')]).toEqual(['209', '313']);
  await player.tap(BETS, 'btnYes');
  await player.tap(MATCH, 'R_btnGuess');
  expect([points(player), player.tips()]).toEqual([791, ['You have already guessed in this round.']]);
  await player.until(() => !player.shows(MATCH, 'L_btnGuessFlag') && !player.shows(MAIN, 'flag2'));
  await player.picture('a guess is placed');

  await passTo(player, 'Sat 19:30');
  await player.watchBattle();
  await player.close('WndVideoRes');
  await player.sees(DUEL, 'L_win');
  const result = player.text(DUEL, 'betResult');
  expect(['Guessed right! You win 313 points.', 'The guess failed']).toContain(result);
  await player.picture('the result');
  await player.tap(DUEL, 'btnYes');
  await player.tap(MAIN, 'btnTab2');
  await player.tap(MATCH, 'L_btnGuess');
  expect([points(player), player.tips()]).toEqual([result.includes('right') ? 791 + 313 : 791, ['Guessing has not begun yet.']]);
  await player.tap(MATCH, 'btnGuessRecord');
  await player.sees('WndServerPKGuessRecord', 'DataList', 0, 'btnReplay');
  await player.close('WndServerPKGuessRecord');

  await passTo(player, 'Sat 21:10');
  await player.tap(MAIN, 'btnTab3');
  await player.tap(PLAN, 'btnTab3');
  await player.sees(PLAN, 'winner', 'sName');
  await player.picture('the final');
  const isChampion = player.shows(PLAN, 'winner', 'myself');
  await player.tap(PLAN, 'winner', 'role');
  await player.sees('WndPKDef', 'card0');
  expect(player.text(PLAN, 'winner', 'sName')).toContain(player.text('WndPKDef', 'Name'));
  await player.close('WndPKDef');
  for (const tab of [2, 0]) {
    await player.tap(PLAN, `btnTab${tab}`);
    await player.sees(PLAN, 'tbl1', 'btnReplay');
    await player.wait(500);
    await player.picture(`tab ${tab} of the bracket`);
  }

  await player.tap(MAIN, 'btnTab1');
  await player.sees(MATCH, 'R_head');
  expect(player.text(MATCH, 'tip_fail').includes('beaten')).toBe(!isChampion);
  await player.picture('the own match');
  await player.tap(MATCH, 'btnReocrd');
  await player.sees('WndPK_Master_Record', 'DataList', 0);
  const fought = player.items('WndPK_Master_Record', 'DataList').length;
  await player.close('WndPK_Master_Record');
  await player.tap(MAIN, 'btnTab0');
  const [placing, share] = isChampion ? ['Champion', 10] : PLACINGS[fought - 1];
  await player.sees(HALL, 'my_pos');
  expect([player.text(HALL, 'my_pos'), player.text(HALL, 'my_history_pos')]).toEqual([placing, placing]);
  await player.tap(MAIN, 'btnReward');
  await player.sees('WndServerPKRank', 'list0', 1);
  await player.picture('the prizes');
  await player.tap('WndServerPKRank', 'btnType2');
  await player.picture('the lots');
  expect(player.text('WndServerPKRank', 'list0', 0)).toContain(`Lots: ${share}`);

  await player.relogin();
  player.gains();
  await takeMail(player, /your prize/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 100 * share, [Item.championsCoin]: 50 * share });
});

road('who lines up in the hall and leaves before the guesses gets his prize', { veteran: true, time: 'Sat 18:59' }, async (player) => {
  await openCup(player);
  await passTo(player, 'Sat 19:01');
  await player.tap(HALL, 'btnForm');
  await player.tap('WndForm', 'btnAutoSet');
  await player.tap('WndForm', 'btnSave');
  await player.relogin('Sat 22:00');
  player.gains();
  await takeMail(player, /your prize/);
  const prizes = [2, 3, 5, 7, 10].map((share) => ({ [Item.diamonds]: 100 * share, [Item.championsCoin]: 50 * share }));
  expect(prizes).toContainEqual(player.gains());
});

road("the invitation to guess leads to the cup, also from a hero's page", { veteran: true, time: 'Sat 19:05' }, async (player) => {
  await openHero(player, 101000);
  await player.pass('Sat 19:10');
  await player.tap(DUEL, /Go and guess/);
  await player.tap(MATCH, 'L_btnGuess');
  await player.sees(BETS);
  expect(player.windows).not.toContain('WndHeroMain');
});

road('the new week counts down, and is fought, without a relogin', { veteran: true, time: 'Sat 22:00' }, async (player) => {
  await openCup(player);
  await player.sees(PLAN, 'winner', 'sName');
  await passTo(player, 'Sat 23:00');
  expect([player.shows(PLAN), player.text(HALL, 'left_time')]).toEqual([false, expect.stringMatching(/Next draw in 144:59/)]);
  await player.close(MAIN);
  await passTo(player, 'Mon 00:30');
  await player.tap('WndMapEntrance', 'btnServerPK');
  await player.sees(HALL, 'left_time');
  expect(player.text(HALL, 'left_time')).toMatch(/Next draw in 119:29/);
  await passTo(player, 'Sat 19:15');
  await player.tap(MAIN, 'btnTab2');
  await player.sees(MATCH, 'R_head');
  expect(points(player)).toBe(1000);
  await player.tap(MAIN, 'btnTab1');
  await player.tap(MATCH, 'btnReocrd');
  await player.sees('WndPK_Master_Record', /No records/);
  await passTo(player, 'Sat 19:30');
  await player.sees('WndPK_Master_Record', 'DataList', 0);
});

road('the server takes one guess a round, within the limits, and tells the others', { level: 40, time: 'Sat 19:05' }, async (player) => {
  const [bob, eve] = ['bob', 'eve'].map((name) => player.meet(name, { level: 40 }));
  const [[{ players }]] = bob.say(wire.CreateServerPkQueryMatchInfoReq).heard(wire.parseServerPkMatchInfoList);
  const pointsAfter = (betsNum: number, idBetUser = players[0].idUser, round = 4) =>
    bob.say(wire.CreateUserServerPKGuessReq, { round, idBetUser, betsNum }).heard(wire.parsePKGuessInfo).at(-1)?.u32PossessNum;
  expect(pointsAfter(10)).toBe(1000);
  await player.pass('Sat 19:11');
  expect([pointsAfter(501), pointsAfter(10, 7), pointsAfter(10, undefined, 3), pointsAfter(500), pointsAfter(10)]).toEqual([
    1000, 1000, 1000, 500, 500,
  ]);
  expect(eve.heard(wire.parsePKGuessNumInfo)).toHaveLength(1);
});

const withFewPoints = (actor: Actor) => {
  purseOf(actor).points = 120;
};

road(
  'a stake above the points is lowered to them, and a match that has begun takes none',
  { veteran: true, time: 'Sat 19:11', prepare: withFewPoints },
  async (player) => {
    await openCup(player);
    await player.tap(MAIN, 'btnTab2');
    await player.tap(MATCH, 'L_btnGuess');
    await player.tap(BETS, 'btnYes');
    expect([player.text(BETS, 'cost_point'), player.tips()]).toEqual(['120', ['You have only 120 points.']]);
    await passTo(player, 'Sat 19:50');
    await player.tap(BETS, 'btnYes');
    expect([points(player), player.tips()]).toEqual([120, ['Guessing is closed for this match.']]);
    await player.tap(MATCH, 'L_btnGuess');
    await player.tap(BETS, 'btnYes');
    await player.tap(BETS, 'btnYes');
    expect(points(player)).toBe(0);
  },
);
