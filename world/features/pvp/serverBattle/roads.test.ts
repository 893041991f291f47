import { expect } from 'vitest';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { spendHeroes } from '#world/game/heroes';
import { mailbox } from '#world/game/mail';
import type { Player } from '#world/game/Player';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { SITES } from './layout';
import { tellNews } from './telling';
import { welcomesNotices } from './testing';
import { serversOfWar, teamOf, warOf } from './war';

const windowsOf = (names: string) => names.split(' ').map((name) => `WndServerBattle${name}`);
const [HOME, NOTICE, ROLL, CARDS, TEAM, WARRIOR, BETS, GUESSES] = windowsOf('Base Go RegisterList Setcard Team Player Bets GuessRecord');
const [MAP, POSITION, FIGHTS, CAMP, SKILLS, REVIVAL, RANKING, UNLOCK] = windowsOf('Map Pos Record Center Buff Resurrection Ranking Unlock');
/** A hero of level 1, who loses against any guard. */
const RECRUIT = 100118;

async function openWar(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnServerBattle');
}

async function passTo(player: Gamer, time: Parameters<Gamer['pass']>[0]): Promise<void> {
  await player.pass(time);
  await player.wait(1500);
}

async function attack(player: Gamer, slot: string, lineUp: () => Promise<unknown>): Promise<void> {
  await player.tap(MAP, slot);
  await player.tap(POSITION, 'btnAtk');
  await lineUp();
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
}

/** Registers, and takes the first position of the battle. */
async function takeHome(player: Gamer): Promise<void> {
  await openWar(player);
  await player.tap(HOME, 'btnRegister');
  await player.close(HOME);
  await passTo(player, 'Thu 20:00');
  await player.tap('WndMapEntrance', 'btnServerBattle');
  await attack(player, 'p1', () => player.tap('WndForm', 'btnAutoSet'));
}

async function leaveResult(player: Gamer): Promise<void> {
  await player.tap('WndBattleRes', player.shows('WndBattleRes', 'g_Suc') ? 'btnWinBack' : 'Back');
  await player.sees(MAP, 'btnMyCenter');
}

function withSixteenHeroes(actor: Actor): void {
  while (Object.keys(actor.player.heroes).length < 16) addHero(actor, 101003, 20);
}

const noticed = (actor: Actor) => {
  withSixteenHeroes(actor);
  welcomesNotices(actor);
};

road('the notices lead to registration, heroes and a guess', { veteran: true, prepare: noticed }, async (player) => {
  await player.tap(NOTICE, 'btnOK');
  await player.sees(HOME, 'btnRegister');
  expect([player.text(HOME, 'member_num'), player.shows(HOME, 'btnTab1')]).toEqual(['4/5', false]);
  expect(player.text(HOME, 'left_time')).toMatch(/^51:59/);
  await player.tap(HOME, 'btnRegister');
  expect([player.text(HOME, 'member_num'), player.control(HOME, 'btnRegister').enabled]).toEqual(['5/5', false]);
  await player.picture('registered');
  await player.tap(HOME, 'btnToptenz');
  await player.settle(ROLL);
  expect([player.rows(ROLL, 'list').length, player.text(ROLL, 'my_name'), player.shows(ROLL, 'g_need_desc')]).toEqual([
    4,
    player.record.name,
    false,
  ]);
  await player.close(ROLL);
  await player.close(HOME);

  await passTo(player, 'Thu 09:00');
  await player.tap(NOTICE, 'btnOK');
  await player.picture('the schedule');
  await player.tap(HOME, 'comp_schedule', 'btnGo');
  await player.tap(CARDS, 'list_card', 0);
  expect(player.tips()).toEqual([expect.stringMatching(/Begin with your strongest/)]);
  await player.tap(CARDS, 'btnAuto');
  await player.tap(CARDS, 'list_card', -1);
  expect([player.text(CARDS, 'sel_num'), player.tips()]).toEqual(['15/15', ['No more heroes can go.']]);
  await player.tap(CARDS, 'btnYes');
  await player.until(() => !player.shows(CARDS));
  await player.close(HOME);

  await passTo(player, 'Thu 12:00');
  await player.tap(NOTICE, 'btnOK');
  await player.sees(HOME, 'g_guess0', 'L_Flag');
  await player.picture('the guesses');
  await player.tap(HOME, 'g_guess0', 'R_g_team');
  await player.settle(TEAM);
  expect([player.text(TEAM, 'sName'), player.rows(TEAM, 'DataList').length]).toEqual(['S2', 4]);
  await player.close(TEAM);
  await player.tap(HOME, 'g_guess0', 'L_leader_head');
  await player.settle(WARRIOR);
  expect([player.text(WARRIOR, 'user_name'), player.items(WARRIOR, 'DataList').length]).toEqual([player.record.name, 15]);
  await player.close(WARRIOR);
  await player.tap(HOME, 'g_guess0', 'L_btnGuess');
  await player.tap(BETS, 'btnR1');
  await player.tap(BETS, 'btnL10');
  expect([player.text(BETS, 'get_point'), player.tips()]).toEqual(['72', ['You can stake 50 at most.']]);
  await player.tap(BETS, 'btnYes');
  expect([player.text(HOME, 'my_item_num'), player.tips()]).toEqual(['160', ['Your guess is placed.']]);
  expect(player.shows(HOME, 'g_guess0', 'L_Flag')).toBe(false);
  expect([player.shows(HOME, 'g_guess0', 'R_btnGuess'), player.control(HOME, 'g_guess0', 'L_btnGuess').enabled]).toEqual([false, false]);
  expect(player.gains()).toEqual({});
});

road(
  'a notice comes at each login until it is ticked, and again next week',
  { level: 20, time: 'Sat 20:05', prepare: welcomesNotices },
  async (player) => {
    await player.sees(NOTICE, /Today from 20:00 to 20:30/);
    await player.picture('the battle');
    await player.close(NOTICE);
    await player.relogin();
    await player.tap(NOTICE, 'btnCheck');
    await player.close(NOTICE);
    await player.relogin();
    await player.wait(2000);
    expect(player.shows(NOTICE)).toBe(false);

    await passTo(player, 'Mon 09:00');
    await player.tap(NOTICE, 'btnOK');
    await player.sees(HOME, 'btnRegister');
    expect(player.text(HOME, 'left_time')).toMatch(/^60:59/);
  },
);

road('a young server shows whom the war waits for', { server: 6, level: 20, prepare: welcomesNotices }, async (player) => {
  await openWar(player);
  await player.sees(UNLOCK, /Found so far: 1/);
  expect([player.shows(HOME), player.shows(NOTICE)]).toEqual([false, false]);
  await player.settle(UNLOCK);
  await player.pass({ days: 4 });
  await player.sees(HOME);
  await player.wait(1500);
  await player.tap(HOME, 'btnTab1');
  await player.sees(HOME, /Your realm sits out this week/);
  await player.picture('sitting out');
  expect(player.shows(HOME, 'btnTab2')).toBe(false);
});

const withRecruit = (actor: Actor) => addHero(actor, RECRUIT);

road(
  'a battle: positions, a skill, a revival, a replay, and the outcome',
  { veteran: true, prepare: withRecruit, items: { [Item.diamonds]: 500, [Item.serverWarFeather]: 0 } },
  async (player) => {
    const { id } = player.record;
    const strongest = () => player.tap('WndForm', 'btnAutoSet');
    await openWar(player);
    await player.tap(HOME, 'btnRegister');
    await passTo(player, 'Thu 09:00');
    await player.tap(HOME, 'btnTab1');
    await player.tap(HOME, 'comp_schedule', 'btnGo');
    await player.tap(CARDS, 'btnAuto');
    await player.tap(CARDS, 'list_sel', -1);
    await player.tap(CARDS, 'list_card', ({ card }: { card: { idCardType: number } }) => card.idCardType === RECRUIT);
    await player.tap(CARDS, 'btnYes');
    await passTo(player, 'Thu 12:00');
    await player.tap(HOME, 'btnTab2');
    await player.tap(HOME, 'g_guess0', 'L_btnGuess');
    await player.tap(BETS, 'btnYes');
    const rival = player.meet('bob', { level: 30 }).say(wire.ServerBattleUserGuessReq, { idGroup: 1, idSvr: 2, num: 50 });
    await player.tap(HOME, 'btnTab1');
    await passTo(player, 'Thu 20:00');
    await player.tap(HOME, 'comp_schedule', 'btnGo');
    player.tips();
    player.gains();

    await player.tap(MAP, 'p3');
    await player.tap(POSITION, 'btnAtk');
    expect(player.tips()).toEqual([expect.stringMatching(/No road leads here/)]);
    await player.close(POSITION);
    await attack(player, 'p1', strongest);
    expect([player.text('WndBattleRes', 'BattleName'), player.gains()]).toEqual(['Server War', { [Item.warToken]: 10 }]);
    await player.sees('WndBattleRes', /Gatekeeper/);
    await player.picture('a position is taken');
    await leaveResult(player);
    expect([player.text(MAP, 'p1'), player.text(MAP, 'L_pos_num')]).toEqual([expect.stringContaining(player.record.name), 'Positions: 1']);
    await player.tap(MAP, 'p3');
    await player.tap(POSITION, 'btnAtk');
    expect(player.tips()).toContain('Your heroes are still catching their breath.');
    await player.close(POSITION);

    await player.sees(MAP, 'flagbuff0');
    await player.tap(MAP, 'btnbuff0');
    await player.tap(SKILLS, 'list', 0, 'btnSelect');
    await player.sees(SKILLS, 'gSkill0');
    await player.tap(SKILLS, 'list', 0, 'btnSelect');
    expect(player.tips()).toEqual(['This skill needs 300 skill points.']);
    await player.close(SKILLS);
    expect(player.shows(MAP, 'flagbuff0')).toBe(false);

    await passTo(player, { minutes: 1 });
    const recruit = Object.values(player.record.heroes).find(({ idCardType }) => idCardType === RECRUIT);
    await attack(player, 'p3', () => player.tap('WndForm', 'list_card', { id: recruit?.idCard }));
    await leaveResult(player);
    await player.tap(MAP, 'btnMyCenter');
    await player.sees(CAMP, /Positions held: 1/);
    await player.settle(CAMP);
    await player.tap(CAMP, 'skill');
    await player.sees('WndTipSkill', 'lbl_desc');
    expect(player.texts('WndTipSkill')).toEqual(['Blood Moon', 'Passive', 'Always active', 'For both sides.', 'Attack +15%']);
    await player.close('WndTipSkill');
    await player.tap(CAMP, 'btnHero');
    await player.settle(REVIVAL);
    await player.tap(REVIVAL, 'list', 0, 'btn');
    expect(await player.confirm()).toMatch(/Spend 20 diamonds/);
    await player.sees(REVIVAL, 'g_none');
    expect([player.gains(), player.has(Item.serverWarFeather)]).toEqual([{ [Item.diamonds]: -20 }, 0]);
    await player.close(REVIVAL);
    await player.close(CAMP);

    await passTo(player, { minutes: 1 });
    await attack(player, 'p3', strongest);
    await leaveResult(player);
    expect([player.text(MAP, 'personal_win_num'), player.gains()]).toEqual(['2', { [Item.warToken]: 20 }]);
    await player.tap(MAP, 'p1');
    await player.tap(POSITION, 'btnRecord');
    expect(player.rows(FIGHTS, 'DataList')).toHaveLength(1);
    await player.close(FIGHTS);
    await player.close(POSITION);
    await player.tap(MAP, 'p3');
    await player.tap(POSITION, 'btnRecord');
    // He has just asked for the fights of another position.
    await player.sees(FIGHTS, 'DataList', 1);
    expect(player.rows(FIGHTS, 'DataList').map(String)).toEqual([
      expect.stringMatching(/Position taken/),
      expect.stringMatching(/Beaten back/),
    ]);
    await player.tap(FIGHTS, 'DataList', 0, 'btnReplay');
    await player.skipBattle();
    await player.close(FIGHTS);
    expect(player.shows(POSITION, 'g_atk')).toBe(false);
    await player.close(POSITION);

    await passTo(player, 'Thu 20:28');
    expect(player.text(MAP, 'R_pos_num')).not.toBe('Positions: 0');
    await player.picture('late in the battle');
    await player.tap(MAP, 'btnR');
    expect([player.text(MAP, 'L_svr_name'), player.shows(MAP, 'g_console'), player.shows(MAP, 'btnR')]).toEqual(['S4', false, false]);
    await passTo(player, 'Thu 20:31');
    expect([player.shows(MAP), player.text(HOME, 'pk_time1')]).toEqual([false, 'Over']);
    const hasWon = warOf(player.server).groups[0].idWinSvr === 1;
    expect(player.control(HOME, 'pk_10', hasWon ? 'L_result' : 'R_result')).toHaveProperty('source', 'ywwd511_2_png');

    await passTo(player, 'Sat 20:31');
    expect(player.text(HOME, 'pk_time3')).toBe('Over');
    await player.picture('the week is over');
    await player.tap(HOME, 'btnTab2');
    expect(player.text(HOME, 'my_item_num')).toBe(hasWon ? '240' : '150');
    expect(rival.heard(wire.ServerBattleGuessItemNum).at(-1)).toEqual({ mGuessItemNum: hasWon ? 150 : 240 });
    await player.tap(HOME, 'g_guess0', 'L_btnGuess');
    expect(player.tips()).toContain('Guessing is closed.');
    await player.tap(HOME, 'comp_guess', 'btnGuess');
    await player.sees(GUESSES, 'DataList', hasWon ? /Guessed right/ : /Guessed wrong/);
    await player.settle(GUESSES);
    await player.close(GUESSES);
    await player.tap(HOME, 'btnReward');
    await player.settle(RANKING);
    const place = Number(player.text(RANKING, 'myTbl', 'pos'));
    expect([player.rows(RANKING, 'DataList').length, player.text(RANKING, 'myTbl', 'sName')]).toEqual([4, 'S1']);
    await player.tap(RANKING, 'btnTab1');
    expect([player.text(RANKING, 'myTbl', 'score'), warOf(player.server).entrants[id]?.wins]).toEqual(['2', 2]);
    await player.picture('the warriors');
    await player.tap(RANKING, 'btnPage1');
    await player.picture('their rewards');
    await player.tap(RANKING, 'btnTab2');
    await player.sees(RANKING, 'myPrize', /Lots/);
    await player.picture('the auction');

    await player.close(RANKING);
    await player.close(HOME);
    player.gains();
    await takeMail(player, /your realm's place/);
    const share = [10, 7, 5, 3][place - 1];
    expect(player.gains()).toEqual({ [Item.diamonds]: 50 * share, [Item.warToken]: 40 * share });
  },
);

road(
  'the second server sees the map from its own end, and the server refuses what is out of turn',
  { veteran: true, server: 2 },
  async (player) => {
    await takeHome(player);
    expect(warOf(player.server).groups[0].posts[30]?.holder?.idUser).toBe(player.record.id);

    const late = player.meet('bob', { server: 2, level: 30 });
    expect(late.say(wire.ServerBattleRegister, {}).heard(wire.OnServerBattleRegisterRet)).toEqual([{ ok: 0 }]);
    expect(late.say(wire.ServerBattleUserGuessReq, { idGroup: 1, idSvr: 2, num: 5 }).heard(wire.OnServerBattleUserGuessRet)).toEqual([
      { ok: 0 },
    ]);
  },
);

road('who spends the heroes on guard loses their positions, and the war still ends and pays once', { veteran: true }, async (player) => {
  await takeHome(player);
  await leaveResult(player);

  const { groups } = warOf(player.server);
  const post = groups[0].posts[1];
  for (const { pos } of SITES) groups[0].posts[pos] = structuredClone(post);
  spendHeroes(player.session, post?.holder?.form.posObj.filter(Boolean) ?? []);
  await passTo(player, { minutes: 4 });
  expect(player.text(MAP, 'p1')).not.toContain(player.record.name);

  await player.pass('Sat 20:31');
  expect(groups.map(({ idWinSvr }) => idWinSvr > 0)).toEqual(Array(6).fill(true));
  expect(mailbox.of(player.record).mails.filter(({ title }) => /^Server War/.test(title))).toHaveLength(2);
});

road('nobody is ranked before the war, which the client knows once the server has answered', { veteran: true }, async (player) => {
  await openWar(player);
  player.world.gameLine.delay = 1000;
  await player.tap(HOME, 'btnReward');
  await player.sees(RANKING);
  expect(player.shows(RANKING, 'noRank')).toBe(false);
  await player.sees(RANKING, 'noRank');
  await player.picture('no realms yet');
  await player.tap(RANKING, 'btnTab1');
  expect(player.shows(RANKING, 'noRank')).toBe(false);
  await player.sees(RANKING, 'noRank');
  await player.picture('no warriors yet');
});

road('registration that is over says so', { veteran: true, time: 'Wed 22:01' }, async (player) => {
  await openWar(player);
  await player.tap(HOME, 'btnRegister');
  expect(player.tips()).toEqual(['Registration is over. It opens again on Monday.']);
});

road('who taps "Register" again before the list shows him is told that he is registered', { veteran: true }, async (player) => {
  await openWar(player);
  player.world.gameLine.delay = 100;
  for (const _ of [1, 2]) await player.tap(HOME, 'btnRegister');
  expect(player.tips()).toEqual(['Registered']);
});

// The youngest realm is ready on Tuesday. That changes nothing for those who have registered on Monday.
road('nobody registers in vain: the realm that sits out is known on Monday', { veteran: true, time: 'Fri 18:00' }, async (player) => {
  await player.pass('Mon 09:00');
  await openWar(player);
  await player.tap(HOME, 'btnRegister');
  await player.pass('Thu 09:00');
  expect([player.control(HOME, 'btnRegister').enabled, serversOfWar(player.server)]).toEqual([false, [1, 2, 4, 5]]);

  await player.pass('Mon 09:00');
  player.tips();
  await player.tap(HOME, 'btnRegister');
  expect(player.tips()).toEqual(['Your realm sits out this week. Next week it fights.']);
});

road('windows that are open too long say what has ended, or who was faster', { veteran: true }, async (player) => {
  await openWar(player);
  await player.tap(HOME, 'btnRegister');
  player.meet('bob', { veteran: true }).say(wire.ServerBattleRegister, {});
  await passTo(player, 'Thu 09:00');
  await player.tap(HOME, 'btnTab1');
  await player.tap(HOME, 'comp_schedule', 'btnGo');
  await player.tap(CARDS, 'btnAuto');
  await passTo(player, 'Thu 12:00');
  player.tips();
  await player.tap(CARDS, 'btnYes');
  expect(player.tips()).toEqual(['Heroes could be chosen until 12:00.']);
  await player.tap(HOME, 'btnTab2');
  await player.tap(HOME, 'g_guess0', 'L_btnGuess');
  await passTo(player, 'Thu 20:00');
  await player.tap(BETS, 'btnYes');
  expect(player.tips()).toEqual(['Guessing is closed.']);

  await player.tap(HOME, 'btnTab1');
  await player.tap(HOME, 'comp_schedule', 'btnGo');
  await player.tap(MAP, 'p1');
  await player.tap(POSITION, 'btnAtk');
  await player.tap('WndForm', 'btnAutoSet');
  const fightAfter = async ({ id: idUser, formations }: Player) => {
    warOf(player.server).groups[0].posts[1] = { holder: { idUser, form: formations[FormType.main] }, vigour: {}, fights: [] };
    tellNews(player.server);
    await player.wait(1000);
    await player.tap('WndForm', 'btnSave');
    return player.tips();
  };
  expect(await fightAfter(player.recordOf('bob'))).toEqual(['Your own realm holds this position now.']);
  const [enemy] = teamOf(player.server, 2);
  expect(await fightAfter(enemy.player)).toEqual(['The battle did not begin. Things may have changed: please look again.']);
});
