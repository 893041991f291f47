/*
 * Plays one player against a `GameServer` with the full tables and checks how counters, claims and
 * the road's chest change. Each test gets a new server, but all share `tables`. Deeds enter
 * directly through `countDeed` or as client messages, and the results are read from what `ada`
 * heard or from the player's attributes. Time stands still until a test raises `now`, which the
 * server's clock reads.
 */
import { beforeEach, expect, it } from 'vitest';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgAchieve2';
import { CreateGetOfflinePrize } from '#wire/Msgh5new';
import { createBarrage } from '#wire/MsgTalk';
import { Counter } from '#world/content/tables/goals';
import { documents } from '../content/tables/documents';
import { countDeed } from './deeds';
import { GameServer } from './GameServer';
import { Tables } from './Tables';
import { RawClient } from './testing/RawClient';

const tables = new Tables(documents());
/**
 * The order of the rows decides which task is first, so the tests rely on ascending goals here.
 */
const [FIRST_TASK, SECOND_TASK] = tables.rows('s_achieve').filter(({ sk_achieveType }) => sk_achieveType === Counter.battlesWon);

let now: number;
let server: GameServer;
let ada: RawClient;

beforeEach(() => {
  now = Date.UTC(2026, 0, 5);
  server = new GameServer({ id: 1, check: () => true, clock: () => now, tables, isOperator: () => true });
  ada = new RawClient(server).enter(1001);
});

/** The last message to the player about a counter. */
const toldOf = (counter: number) => ada.heard(wire.parseAcieveUserVal).findLast(({ achieveType }) => achieveType === counter);
const winBattles = (times: number) => countDeed(server.playing[0], 'battleWon', times);

it('grants what a goal brings once, in the order of the goals, and adds to the points of its list', () => {
  winBattles(3);
  const claim = (achieveId: number) => ada.say(wire.CreateGet, { achieveId }).heard(wire.OnGetRet).at(-1)?.achieveId;
  // A later goal is refused with -1 while an earlier one is open. `claimed` is a single number, so
  // granting the second goal first would mark the first as claimed, too.
  expect(claim(SECOND_TASK.sk_id)).toBe(-1);
  expect(claim(FIRST_TASK.sk_id)).toBe(FIRST_TASK.sk_id);
  expect(claim(SECOND_TASK.sk_id)).toBe(SECOND_TASK.sk_id);
  expect(toldOf(Counter.dailyPoints)).toMatchObject({ curVal: 40, getVal: 0 });
  expect(claim(SECOND_TASK.sk_id)).toBe(-1);
});

it('claims everything on a counter at once, and answers also when there is nothing', () => {
  winBattles(3);
  ada.say(wire.CreateGetAll, { achieveType: Counter.battlesWon });
  expect(toldOf(Counter.battlesWon)).toMatchObject({ curVal: 3, getVal: 3 });
  expect(ada.names).toContain('MsgAchieve2.OnGetAllRet');
  // With no goal left, `claimGoals` returns before it tells any progress, so only the answer goes
  // out.
  ada.say(wire.CreateGetAll, { achieveType: Counter.battlesWon });
  expect(ada.names).toEqual(['MsgAchieve2.OnGetAllRet']);
});

it('counts maps as the player passes them, and the tasks of the day anew on another day', () => {
  winBattles(2);
  ada.say(createBarrage, { unTxtAttribute: 2007, szTalk: '/map 100012' });
  // 100 times chapter 2, plus 2 for the second map in it.
  expect(toldOf(Counter.mapInChapter)).toMatchObject({ curVal: 202 });
  expect(server.playing[0].player.attributes[Attr.highestMap]).toBe(100012);
  now += 86_400_000;
  const [values] = new RawClient(server).logIn(1001).heard(wire.parseAcieveUserValList);
  const told = Object.fromEntries(values.map(({ achieveType, curVal }) => [achieveType, curVal]));
  // `progressOf` reads passed maps from `highestMap`, so they outlast the new day, unlike the
  // battles.
  expect(told).toMatchObject({ [Counter.battlesWon]: 0, [Counter.daysPlayed]: 1, [Counter.mapsPassed]: 100012 });
});

it('empties the chest of the road, which holds five minutes at first, with more for a VIP', () => {
  const gold = () => server.playing[0].player.attributes[Attr.gold];
  const perMinute = tables.rows('s_offline')[0].sk_money;
  const before = gold();
  ada.say(CreateGetOfflinePrize, { shared: 0 }).say(CreateGetOfflinePrize, { shared: 0 });
  expect(gold()).toBe(before + 5 * perMinute);
  now += 90_000;
  server.playing[0].player.attributes[Attr.vipLevel] = 2;
  ada.say(CreateGetOfflinePrize, { shared: 0 }).say(CreateGetOfflinePrize, { shared: 0 });
  // The first chest pays 5 minutes. The next 90 seconds pay one full minute, times 1.1 for the
  // VIP. A repeated request at the same time adds neither gold nor a count, so four requests count
  // as 2.
  expect([gold() - before, toldOf(Counter.chestsEmptied)?.curVal]).toEqual([5 * perMinute + Math.floor(1.1 * perMinute), 2]);
});
