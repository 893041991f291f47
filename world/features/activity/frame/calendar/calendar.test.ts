import { beforeEach, expect, it } from 'vitest';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCard2';
import { CreateActivityReceiveGift, OnActivityReceiveGiftRet } from '#wire/Msgh5new';
import { CreateQueryOrder, OnQueryOrderRet } from '#wire/MsgRMBThread';
import { table } from '#world/content/tables/table';
import { countDeed } from '#world/game/deeds';
import type { GameServer } from '#world/game/GameServer';
import { amountOf } from '#world/game/goods';
import { mailbox } from '#world/game/mail';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';
import { takePayment } from '../../../shop/pay/orders';
import { paidPackages } from '../../../shop/pay/packages';
import { type Activity, everyDays, Hub, lineIdOf, serverDays, weekdays, whenSetOff } from '../records';
import { actHooks, addScore, runOf, setOff, standingsOf } from '../server';
import { packsOf } from './Activity';
import { calendarOf } from './feature';
import { allActivities } from './found';
import { levelOf } from './state';

const MONDAY_NOON = Date.parse('2026-01-05T12:00:00+08:00');
const [TASKS, LOGINS, OFFER, WEEKEND, ONLINE, FIRST, SECOND, DAILY, CHASE, THANKS, DAILY_THANKS, CHEST] = [
  1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12,
];
const PACK = 77;
const gold = (amount: number) => [[Item.gold, amount] as const];

const activities: Activity[] = [
  // It opens when both tasks are claimed.
  { id: CHEST, title: 'Chest', schedule: everyDays(4, 2), showDays: 1, lines: [{ goal: 2, goods: gold(5000) }] },
  {
    id: TASKS,
    title: 'Tasks',
    schedule: everyDays(4, 2),
    showDays: 1,
    progress: { deed: 'arenaWin' },
    inOrder: true,
    lines: [{ goods: gold(10) }, { goal: 2, goods: gold(20) }],
  },
  {
    id: LOGINS,
    title: '',
    schedule: serverDays(1, 9),
    progress: 'loginDays',
    loginBits: true,
    lines: [{ goal: 2, paidBy: 'itself', goods: gold(5) }],
  },
  { id: OFFER, title: '', schedule: whenSetOff(30), lines: [{ goods: gold(7), pack: { id: PACK, price: 6, limit: 2, daily: true } }] },
  { id: WEEKEND, title: '', schedule: weekdays(6, 7) },
  { id: ONLINE, title: '', schedule: serverDays(1, 9), progress: 'onlineSeconds', daily: true },
  {
    id: DAILY,
    title: 'Daily Duel',
    schedule: serverDays(1, 9),
    daily: true,
    progress: { deed: 'arenaWin' },
    lines: [{ goods: gold(3) }, { goal: 0, goods: gold(100) }],
  },
  {
    id: CHASE,
    title: 'Chase',
    schedule: whenSetOff(30),
    progress: { deed: 'shopPurchase' },
    lines: [{ goods: gold(400) }, { goods: gold(500) }],
  },
  {
    id: THANKS,
    title: 'Thanks',
    schedule: weekdays(2, 4),
    progress: { deed: 'recharged' },
    lines: [{ goal: 60, goods: gold(1000) }],
  },
  {
    id: DAILY_THANKS,
    title: 'Daily Thanks',
    schedule: weekdays(2, 3),
    showDays: 2,
    daily: true,
    progress: { deed: 'recharged' },
    lines: [{ goal: 60, goods: gold(2000) }],
  },
  ...[FIRST, SECOND].map((id) => ({ id, title: '', schedule: serverDays(1, 9), family: FIRST, lines: [{}] })),
];

let server: GameServer;
let ada: RawClient;
let ranked: number[][];

beforeEach(() => {
  ranked = [];
  const ranks = {
    adds: [
      actHooks.add(TASKS, { ends: (_, id) => void ranked.push(standingsOf(server, id).map(({ score }) => score)) }),
      actHooks.add(CHEST, { progress: (actor) => runOf(actor, TASKS)?.state.claimed.length ?? 0 }),
    ],
  };
  const rules = rulesOf({ 'activity/frame': calendarOf(activities), 'activity/ranks': ranks }, 'shop/pay');
  server = openServer({ clock: () => MONDAY_NOON, rules, tables: new Tables(paidPackages({ [PACK]: { name: 'Pack', price: 6 } })) });
  ada = new RawClient(server).enter(1001);
});

const actor = () => server.actor(server.players[0]);
const goldOf = () => amountOf(actor().player, Item.gold);
const open = () =>
  ada
    .heard(wire.parseVersion)
    .at(-1)
    ?.map(({ ActID }) => ActID);
const claim = (actId: number, index: number) =>
  ada
    .say(CreateActivityReceiveGift, { lineId: lineIdOf(actId, index) })
    .heard(OnActivityReceiveGiftRet)
    .at(-1)?.ok;
const stateOf = (ActID: number) => ada.say(wire.CreateActQuery, { ActID }).heard(wire.parseActInfoUpdate).at(-1);
const headerOf = (ActID: number) => ada.say(wire.CreateActContentQuery, { ActID }).heard(wire.parseActInfoCreate).at(-1);

it('pays a line once, in its turn, when its goal is reached', () => {
  const before = goldOf();
  expect(claim(TASKS, 0)).toBe(0);
  countDeed(actor(), 'arenaWin', 2);
  expect([1, 0, 0, 1, 2].map((index) => claim(TASKS, index))).toEqual([0, 1, 0, 1, 0]);
  expect([goldOf() - before, stateOf(TASKS)?.i64Flag.toNumber()]).toEqual([30, 0b11]);
});

it('ends an edition once, answers only claims in its show phase, and begins the next one empty', () => {
  const first = headerOf(TASKS);
  expect(first).toMatchObject({ startTime: 2601050000, endTime: 2601062400, endShowTime: 2601072400 });
  countDeed(actor(), 'arenaWin');
  addScore(actor(), TASKS, 9);
  server.world.pass(2 * DAY_S);
  countDeed(actor(), 'arenaWin');
  expect([ranked, claim(TASKS, 0), claim(TASKS, 1)]).toEqual([[[9]], 1, 0]);
  server.world.pass(DAY_S);
  expect(open()).not.toContain(TASKS);
  server.world.pass(2 * DAY_S);
  expect(open()).toEqual(expect.arrayContaining([TASKS, WEEKEND]));
  expect([stateOf(TASKS)?.curPrg, stateOf(TASKS)?.i64Flag.toNumber(), ranked.length]).toEqual([0, 0, 1]);
  expect(headerOf(TASKS)?.u32CheckFlag).not.toBe(first?.u32CheckFlag);
});

it('counts the days and the seconds on which the player is there, and no others', () => {
  const before = goldOf();
  server.world.pass(HOUR_S);
  expect(stateOf(ONLINE)?.curPrg).toBe(HOUR_S);
  ada.hangUp();
  server.world.pass(2 * DAY_S);
  ada = new RawClient(server).logIn(1001);
  expect([stateOf(LOGINS)?.curPrg, stateOf(LOGINS)?.i64FlagExtra1, stateOf(ONLINE)?.curPrg, goldOf() - before]).toEqual([2, 0b101, 0, 5]);
});

/** For each mail the days since Monday noon, what it is for, and the gold. */
const mails = () =>
  mailbox.of(actor().player).mails.map(({ time, text, goods }) => {
    const day = (time + 1 - server.openedAt) / DAY_S;
    return [Number(day.toFixed(2)), text.slice(text.indexOf(':') + 2), goods.map(({ amount }) => amount).join()];
  });

it('mails what was reached and not claimed once, in the last second in which it could be claimed', () => {
  countDeed(actor(), 'arenaWin', 2);
  claim(TASKS, 0);
  setOff(actor(), CHASE);
  countDeed(actor(), 'shopPurchase');
  claim(CHASE, 0);
  server.world.pass(DAY_S);
  countDeed(actor(), 'arenaWin');
  // An offer that comes again closes the one before it.
  setOff(actor(), CHASE);
  countDeed(actor(), 'shopPurchase');
  ada.hangUp();
  server.world.pass(40 * DAY_S);
  expect(mails()).toEqual([
    [0.5, 'Daily Duel.', '3'],
    [1, 'Chase.', '500'],
    [1.5, 'Daily Duel.', '3'],
    [2.25, 'Chase.', '900'],
    [2.5, 'Tasks, Chest.', '5020'],
  ]);
});

it('mails what is reached in the last second of all, and nothing of it twice', () => {
  setOff(actor(), CHASE);
  server.world.pass(12 * HOUR_S - 1);
  countDeed(actor(), 'arenaWin');
  expect(mails()).toEqual([]);
  server.world.pass(1);
  expect(mails()).toEqual([[0.5, 'Daily Duel.', '3']]);
  server.world.pass(18 * HOUR_S - 1);
  countDeed(actor(), 'shopPurchase');
  expect([claim(CHASE, 0), mails().length]).toEqual([1, 1]);
  server.world.pass(DAY_S);
  expect(mails().slice(1)).toEqual([[1.25, 'Chase.', '500']]);
});

it('mails what a payment has reached while the player was away, and nothing else of editions that he has not seen', () => {
  const pay = () => countDeed(actor(), 'recharged', 60);
  ada.hangUp();
  server.world.pass(DAY_S);
  countDeed(actor(), 'arenaWin', 2);
  pay();
  server.world.pass(DAY_S);
  pay();
  server.world.pass(7 * DAY_S);
  countDeed(actor(), 'arenaWin', 2);
  server.world.pass(7 * DAY_S);
  expect(mails()).toEqual([
    [1.5, 'Daily Duel, Daily Thanks.', '2003'],
    [2.5, 'Tasks, Chest.', '5030'],
    [3.5, 'Thanks.', '1000'],
    [4.5, 'Daily Thanks.', '2000'],
  ]);
});

it('sells the pack of an offer within its daily limit, and brings after its end what was ordered before', () => {
  const order = () => ada.say(CreateQueryOrder, { packageId: PACK }).heard(OnQueryOrderRet).at(-1);
  const goldFor = (made: ReturnType<typeof order>) => {
    const before = goldOf();
    takePayment([server], { order: `${server.id}-${made?.orderText}`, goods: PACK, rmb: 0 });
    return goldOf() - before;
  };
  expect(order()?.packageId).toBe(0);
  setOff(actor(), OFFER);
  expect(open()).toContain(OFFER);
  expect([goldFor(order()), goldFor(order()), order()?.packageId]).toEqual([7, 7, 0]);
  expect([stateOf(OFFER)?.i64Flag.toNumber(), claim(OFFER, 0)]).toEqual([1, 0]);
  server.world.pass(DAY_S);
  const late = order();
  expect(goldFor(order())).toBe(7);
  server.world.pass(6 * HOUR_S);
  expect([open()?.includes(OFFER), order()?.packageId, goldFor(late), goldFor(late)]).toEqual([false, 0, 7, 0]);
});

it('tells of a page when the place opens to which it leads, and of an unlisted task with the page that shows it', () => {
  const tables = new Tables(table('s_getway_detail', ['sk_id'], [{ sk_id: Func.mine, sk_open_param1: 20 }]));
  const levelIn = (group: number, level?: number) =>
    levelOf(tables, { id: 1, title: '', level, tab: { group, look: '', getway: Func.mine } });
  expect([levelIn(Hub.events), levelIn(Hub.events, 7), levelIn(Hub.unlisted)]).toEqual([20, 7, 0]);
});

it('sends a family under one header', () => {
  ada.say(wire.CreateActContentQuery, { ActID: SECOND });
  expect(ada.heard(wire.parseActInfoCreate).map(({ ActID }) => ActID)).toEqual([FIRST]);
  expect(
    ada
      .heard(wire.parseActItem)
      .flat()
      .map(({ id }) => id),
  ).toEqual([6001, 7001]);
});

it("the features' records fit the messages, and no package belongs to two of them", () => {
  const isTooLong = (text = '', bytes: number) => new TextEncoder().encode(text).length >= bytes;
  const unfit = allActivities.filter(
    ({ title, desc, lines = [] }) =>
      isTooLong(title, 64) ||
      isTooLong(desc, 128) ||
      lines.length > 64 ||
      lines.some((line) => isTooLong(line.title, 48) || (line.goods?.length ?? 0) > 4),
  );
  const packs = allActivities.flatMap(packsOf).map(({ id }) => id);
  expect([unfit.map(({ id }) => id), packs.filter((id, i) => packs.indexOf(id) !== i)]).toEqual([[], []]);
});
