/*
 * Checks the fight functions through a small server and a raw client that sends real requests.
 * Each test passes `enter` a mode made for it, which is loaded beside a few real features, then
 * compares what the client hears with the state of the player. The tests cover awards that are
 * claimed, left or forgotten, wounds carried from battle to battle, and fights and replays between
 * two servers.
 */
import { expect, it } from 'vitest';
import { ReportType } from '#game/battle/report/ReportType';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { CreateQueryBattleReport } from '#wire/MsgPWAE';
import { BattleReportEnd, BattleReportUnit, Create_BattleReq, CreateBattleAwardReq } from '#wire/MsgVD';
import { strengthened, totalHp } from '#world/battle/health';
import type { Health } from '#world/battle/rules';
import { documents } from '../content/tables/documents';
import type { Feature } from './Feature';
import { fightMap, fightOffstage, fightPlayer, type Outcome } from './fight';
import { give } from './goods';
import { mapGuards, usualGuardsOf } from './guards';
import { lineUpOf } from './lineUps';
import { mailbox } from './mail';
import { answerAward, answerBattle } from './mapModes';
import { residentsOf } from './residents';
import { Tables } from './Tables';
import { RawClient } from './testing/RawClient';
import { openServer, rulesOf } from './testing/smallWorld';
import { World } from './World';

/**
 * Loaded once and shared by all tests and servers here, so no test may change the tables.
 */
const tables = new Tables(documents());
const [map] = tables.rows('s_sgmap').filter(({ sk_activity_type }) => sk_activity_type === MapType.mainLine);
/**
 * Real features that the tests lean on, such as the replay requests in the last one.
 */
const REAL = ['hero/list', 'formation/editor', 'pve/awards', 'reports/replays', 'social/residents'];

/**
 * Opens a server with the given mode and logs in one player. She is the only one playing, so
 * `playing[0]` is her session. Pass a `world` when a second server has to share it.
 */
function enter(mode: Feature, world?: World) {
  const server = openServer({ tables, world, rules: rulesOf({ mode }, ...REAL) });
  const ada = new RawClient(server).enter(1001);
  return { server, ada, session: server.playing[0] };
}

it('gives the prize of a victory once, and not to who has left the battle', () => {
  const prize = [{ itemType: Item.gold, amount: 70 }];
  const { ada, session } = enter({ answers: [answerBattle(MapType.mainLine, (actor, asked) => fightMap(actor, asked, { prize }))] });
  // The first battle is left with 1 and brings nothing. The second is seen out with 0 and brings
  // 70.
  for (const endType of [1, 0]) {
    const [{ idAward }] = ada.say(Create_BattleReq, { mapId: map.sk_id }).heard(BattleReportUnit);
    // The second request names the same award again. If an award could be claimed twice, or a left
    // one claimed afterwards, the gold would exceed 70.
    ada.say(CreateBattleAwardReq, { idAward, endType }).say(CreateBattleAwardReq, { idAward });
  }
  expect(session.player.attributes[Attr.gold]).toBe(70);
});

it('mails the prize of a victory that the client has forgotten, but not of a battle that the player has left', () => {
  const prize = [{ itemType: Item.gold, amount: 70 }];
  const { server, ada, session } = enter({
    answers: [answerBattle(MapType.mainLine, (actor, asked) => fightMap(actor, asked, { prize }))],
  });
  const fight = () => ada.say(Create_BattleReq, { mapId: map.sk_id }).heard(BattleReportUnit)[0];
  // This battle is closed by its own request, so no award of it remains that a login could mail.
  ada.say(CreateBattleAwardReq, { idAward: fight().idAward, endType: 3 });
  fight();
  // The second login shows that the forgotten award is mailed once and then gone.
  for (let login = 0; login < 2; login++) new RawClient(server).logIn(1001);
  const mails = mailbox.of(session.player).mails.map(({ goods }) => goods);
  // One mail for two battles, and no gold on the player, because the goods wait in the mail.
  expect([mails, session.player.attributes[Attr.gold] ?? 0]).toEqual([[prize], 0]);
});

// The goods come from the mode's own award handler here, not from a `prize`. While it throws, a
// login must neither send a mail nor lose the award; the first login after that sends exactly one.
it('keeps a forgotten award whose goods cannot be given, and mails them once when they can', () => {
  let isBroken = true;
  const { server, ada, session } = enter({
    answers: [
      answerBattle(MapType.mainLine, (actor, asked) => fightMap(actor, asked)),
      answerAward(MapType.mainLine, (actor) => {
        // Given before the error on purpose: the gold of a failed attempt must not turn up in a
        // mail.
        give(actor, [{ itemType: Item.gold, amount: 70 }]);
        if (isBroken) throw new Error('no more goods');
        return [];
      }),
    ],
  });
  const mailsAfterLogin = () => {
    new RawClient(server).logIn(1001);
    return mailbox.of(session.player).mails.map(({ goods }) => goods);
  };
  ada.say(Create_BattleReq, { mapId: map.sk_id });
  expect(mailsAfterLogin()).toEqual([]);
  isBroken = false;
  // Each login lists the whole mailbox, so the second list would hold two mails if the award were
  // sent again.
  expect([mailsAfterLogin(), mailsAfterLogin()]).toEqual([
    [[{ itemType: Item.gold, amount: 70 }]],
    [[{ itemType: Item.gold, amount: 70 }]],
  ]);
});

it('wears a boss down over several battles, and refuses the one after his fall', () => {
  // Ten times the health makes the boss outlast a battle of two rounds, and a hundredth of the
  // attack keeps the player's heroes standing.
  const boss = strengthened(usualGuardsOf(tables, map), { hp: 10, attack: 0.01 });
  const outcomes: Outcome[] = [];
  let right: Health = {};
  const { ada } = enter({
    adds: [mapGuards.add(MapType.mainLine, () => boss)],
    answers: [
      answerBattle(MapType.mainLine, (session) => {
        const outcome = fightMap(session, map, { health: { right }, rounds: 2 });
        // Health passes through JSON between battles, so the test also shows that it survives
        // being saved as plain data.
        right = JSON.parse(JSON.stringify(outcome.health.right));
        outcomes.push(outcome);
      }),
    ],
  });
  // Each pass is one battle, and the loop ends with the first refusal. By then the boss has no
  // fighters left, so `fightMap` throws and the refused battle adds no outcome.
  while (ada.say(Create_BattleReq, { mapId: map.sk_id }).heard(BattleReportEnd)[0].suc);
  expect(outcomes.length).toBeGreaterThan(1);
  // The first victory is also the last outcome: every battle before it was lost, and none was
  // fought after it.
  expect(outcomes.findIndex(({ won }) => won)).toBe(outcomes.length - 1);
  expect(totalHp(boss, right).hp).toBe(0);
});

// Two servers share one world. The first half fights a player who lives on the other server, the
// second replays at home a battle fought abroad without viewers.
it('fights a resident of another server on three fields, and replays a battle of two others', () => {
  const world = new World(() => 0);
  const { ada, session } = enter({}, world);
  const abroad = openServer({ id: 2, tables, world, rules: rulesOf({}, ...REAL) });
  // The last two residents, in list order: `second` is the one before the last, and `first` the
  // last.
  const [second, first] = residentsOf(abroad).slice(-2);
  const form = [FormType.contest1, FormType.contest2, FormType.contest3];
  const { won, order } = fightPlayer(session, first.player.id, ReportType.contest3v3, { form });
  expect(won).toBe(false);
  // No `against` was given, so the opponent defends with the same three formation types, field by
  // field in the same order.
  expect(order.fights.map(({ right }) => right.power)).toEqual(form.map((kind) => first.player.formations[kind].nBattlePower));
  expect(ada.heard(BattleReportUnit)).toHaveLength(3);

  const pairing = { left: lineUpOf(first), right: lineUpOf(second) };
  // Offstage battles keep their report by default, which is where the id for the query comes from.
  const { idReport, fights } = fightOffstage(abroad, { idTarget: second.player.id, topType: ReportType.arena }, [pairing]);
  const [{ blocks }] = ada.say(CreateQueryBattleReport, { idReport }).heard(BattleReportUnit);
  // The replay must show the same kinds of events, in the same order, as the battle abroad.
  expect(blocks.at(-1)).toMatchObject({ events: fights[0].story.events.map(({ type }) => ({ type })) });
  // The event of a eudemon that enters.
  expect(fights[0].story.events).toContainEqual(expect.objectContaining({ type: 21 }));
});
