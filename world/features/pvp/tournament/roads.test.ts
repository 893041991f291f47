import { expect } from 'vitest';
import { IN_SERVER } from '#game/ui/pvp/tournament/editions';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { figuresOf } from './tournament';

const [MAIN, GUESS, BETS, RECORD, PLAN] = [
  'WndPKMasterMain',
  'WndPKMasterGuess',
  'WndPKMasterBets',
  'WndPKMasterRecord',
  'WndPKMasterPlan',
];

const EDITIONS = [
  {
    name: 'of the server',
    func: Func.masterServer,
    hall: 'WndPKMasterEnding',
    title: 'Masters Cup',
    form: FormType.masterServer,
    times: 1,
  },
  {
    name: 'of all servers',
    func: Func.masterCrossServer,
    hall: 'WndPKMasterEndingMS',
    title: 'Grand Masters',
    form: FormType.masterCrossServer,
    times: 2,
  },
];

async function openTournament(player: Gamer, func: number = Func.masterServer): Promise<void> {
  await player.tap('WndBattle', 'btnTrialBattle');
  await player.tap('WndAdventure', 'list', { sk_getway: func }, 'img_adv');
  await player.sees(MAIN, 'btnTab0');
  await player.wait(1200);
}

const points = (player: Gamer) => Number(player.text(GUESS, 'guess_point'));

/** Stakes 10 points on a side, and more with the buttons in `steps`. */
async function bet(player: Gamer, button: string, steps: readonly string[]): Promise<void> {
  await player.tap(GUESS, button);
  for (const step of steps) await player.tap(BETS, step);
  await player.tap(BETS, 'btnYes');
  await player.until(() => !player.shows(BETS));
}

for (const { name, func, hall, title, form, times } of EDITIONS)
  road(`a week of the tournament ${name}: formation, bets, payout, bracket and prize`, { veteran: true }, async (player) => {
    await openTournament(player, func);
    expect(player.text(hall, 'cur_round')).toBe('Round 1');
    expect(player.text(hall, 'left_time')).toMatch(/Begins in 00:59/);
    await player.tap(MAIN, 'btnTab3');
    await player.sees(PLAN, 'h0_pos');
    expect([player.text(PLAN, 'h0_pos'), player.text(PLAN, 'h1'), player.text(PLAN, 'h1234')]).toEqual(['1', '8', '2']);

    await player.tap(MAIN, 'btnTab1');
    await player.sees('WndPKMasterReady', 'R_head');
    expect(player.text('WndPKMasterReady', 'L_name')).toBe(player.record.name);
    await player.tap('WndPKMasterReady', 'btnForm');
    await player.tap('WndForm', 'btnAutoSet');
    await player.tap('WndForm', 'btnSave');
    expect(player.record.formations[form].posObj.filter(Boolean)).toHaveLength(5);
    await player.close('WndForm');
    player.tips();

    expect(player.shows(MAIN, 'flag2')).toBe(true);
    await player.tap(MAIN, 'btnTab2');
    await player.sees(GUESS, 'R_head');
    await bet(player, 'btnGuessL', ['btnR10', 'btnL1']);
    await player.wait(1200);
    expect([points(player), player.shows(MAIN, 'flag2')]).toEqual([210, false]);
    expect(player.tips()).toEqual(['You can stake 100 at most.', 'Guess placed']);

    await player.pass('Mon 19:10');
    await player.tap(GUESS, 'btnGuessR');
    expect(player.tips()).toEqual(['Guessing is closed for this match.']);
    await player.pass('Mon 19:31');
    await player.sees(GUESS, 'btnReplay');
    const isRight = player.shows(GUESS, 'L_win');
    expect(points(player)).toBe(isRight ? 210 + 162 : 210);

    // In the next round the other side is backed, so that the record shows more than one kind of row.
    await player.pass('Mon 19:45');
    await player.wait(500);
    await bet(player, 'btnGuessR', []);
    await player.tap(GUESS, 'btnGuessRecord');
    await player.sees(RECORD, 'list', 1);
    expect(player.rows(RECORD, 'list')).toEqual([
      expect.stringMatching(/Round 2.*Undecided.*Staked.*10/),
      expect.stringMatching(isRight ? /Round 1.*Guessed right.*Won.*162/ : /Round 1.*failed.*Lost.*90/),
    ]);
    await player.picture('guesses');
    await player.close(RECORD);

    await player.pass('Fri 20:35');
    await player.tap(MAIN, 'btnTab3');
    await player.sees(PLAN, 'img_head');
    expect([player.text(PLAN, 'h0_pos'), player.shows(PLAN, 'w1234') !== player.shows(PLAN, 'w5678')]).toEqual(['', true]);
    await player.picture('after the final');
    const hasLeftWon = player.shows(PLAN, 'w1234');
    await player.tap(PLAN, 'btnReplay');
    await player.watchBattle();
    expect(player.text('WndVideoRes', 'BattleName')).toBe(title);
    const isShownAsVictory = player.shows('WndVideoRes', 'g_suc');
    await player.close('WndVideoRes');

    await player.sees(hall, 'my_history_pos');
    await player.wait(500);
    const place = Number(player.text(hall, 'my_history_pos'));
    expect(player.text(hall, 'my_pos')).toBe(String(place));
    // A finalist sees his own result, and everybody else that of the left side.
    expect(isShownAsVictory).toBe(place > 2 ? hasLeftWon : place === 1);
    await player.tap(MAIN, 'btnTab1');
    await player.tap('WndPKMasterReady', 'btnBattleReocrd');
    await player.tap(RECORD, 'list', 0, 'btnReport');
    await player.sees('WndWarReportInfo');
    await player.close('WndWarReportInfo');
    await player.close(RECORD);

    player.gains();
    await takeMail(player, /your prize/);
    const diamonds = times * (place > 16 ? 100 : place > 8 ? 200 : [1000, 700, 500, 500, 300, 300, 300, 300][place - 1]);
    expect(player.gains()).toEqual({ [Item.diamonds]: diamonds, [Item.recruitmentScroll]: diamonds / 100, [Item.arenaLaurel]: diamonds });
  });

const withFewPoints = (actor: Actor) => {
  figuresOf(actor, IN_SERVER).points = 5;
};

road(
  'a stake that is chosen too late, or without the points for it, is refused with the reason',
  { veteran: true, prepare: withFewPoints },
  async (player) => {
    await openTournament(player);
    expect(player.shows(MAIN, 'flag2')).toBe(false);
    await player.tap(MAIN, 'btnTab2');
    await player.tap(GUESS, 'btnGuessL');
    await player.tap(BETS, 'btnYes');
    expect(player.tips()).toEqual(['You have only 5 points.']);
    await player.pass('Mon 19:10');
    await player.tap(BETS, 'btnYes');
    expect([player.tips(), points(player)]).toEqual([['Guessing is closed for this match.'], 5]);
  },
);

road('two winners can be liked a day, each once', { veteran: true }, async (player) => {
  const hall = 'WndPKMasterEnding';
  await openTournament(player);
  expect(player.shows(MAIN, 'flag0')).toBe(true);
  await player.tap(hall, 'pos_like1');
  expect([player.text(hall, 'pos_like1'), player.control(hall, 'pos_like1').enabled]).toEqual(['1', false]);
  await player.tap(hall, 'pos_like2');
  await player.tap(hall, 'pos_like3');
  await player.wait(1200);
  expect([player.tips(), player.text(hall, 'pos_like3'), player.shows(MAIN, 'flag0')]).toEqual([
    ['You have liked enough for today.'],
    '0',
    false,
  ]);
  await player.tap(MAIN, 'btnToptenz');
  await player.sees('WndToptenzHurt', 'list', 5);
  expect(['score', 'point'].map((part) => player.text('WndToptenzHurt', 'my_tbl', part))).toEqual(['', '0']);
  await player.picture('the own points above the likes');
});

road('a quick phrase costs its fee and flies across, unless the cheers are switched off', { veteran: true }, async (player) => {
  const [hall, overlay] = ['WndPKMasterEnding', 'WndPKMasterBarrage'];
  await openTournament(player);
  await player.tap(hall, 'btnBarrrage');
  await player.tap('WndBarrageSend', 'btnShowF');
  await player.tap('WndBarrageSend', 'fasterBarrageList', 0);
  await player.tap('WndBarrageSend', 'btnSend');
  await player.wait(4500);
  expect([player.gains(), player.texts(overlay)]).toEqual([{ [Item.gold]: -1000 }, ['What a fight!']]);
  await player.picture('with a cheer');

  await player.tap(hall, 'check_barrage');
  await player.tap(MAIN, 'btnTab1');
  expect([player.shows(overlay, /What a fight/), player.shows(MAIN, 'g_barrage')]).toEqual([false, true]);
  await player.tap(MAIN, 'check_barrage');
  expect(player.shows(overlay, /What a fight/)).toBe(true);
});

road('who stays in over Monday finds a new tournament and new points', { veteran: true, time: 'Sun 23:00' }, async (player) => {
  await openTournament(player);
  expect(player.text('WndPKMasterEnding', 'cur_round')).toBe('Over for this week');
  await player.close(MAIN);
  await player.pass('Mon 08:00');
  await player.tap('WndAdventure', 'list', { sk_getway: Func.masterServer }, 'img_adv');
  await player.tap(MAIN, 'btnTab2');
  await player.sees(GUESS, 'L_head');
  expect([player.text(GUESS, 'cur_round'), points(player)]).toEqual(['Round 1', 300]);
});

road('the server takes one bet a round, within the limits, and tells the others', { level: 30 }, async (player) => {
  const topType = Ranking.masterServer;
  const [bob, eve] = ['bob', 'eve'].map((name) => player.meet(name, { level: 30 }).say(wire.CreatePKMasterQueryBattleList, { topType }));
  await openTournament(player);
  await player.pass('Mon 19:41');
  const idGuess = bob.heard(wire.parseGUESS_LIST).at(-1)?.at(-1)?.idGuess;
  const tries = [
    [1, 9],
    [1, 101],
    [3, 10],
    [2, 100],
    [1, 10],
  ];
  const answers = tries.map(
    ([side, stake]) => bob.say(wire.CreatePKMasterGuess, { idGuess, topType, side, stake }).heard(wire.parseUSER_GUESS_RET).at(-1)?.suc,
  );
  expect(answers).toEqual([0, 0, 0, 1, 0]);
  expect(eve.heard(wire.parseGUESS_INFO)).toHaveLength(1);
});
