import { beforeEach, expect, it } from 'vitest';
import { DAY_MS, DAY_S, HOUR_MS, HOUR_S } from '#platform/time/durations';
import { createBarrage } from '#wire/MsgTalk';
import { SetTimeDifValve } from '#wire/MsgTimeSyn';
import { documents } from '../content/tables/documents';
import { dateOf, weekdayOf } from './calendar';
import { deedsOf } from './deeds';
import { diceOf } from './dice';
import type { Feature } from './Feature';
import { playerPart } from './parts';
import { Alarm, daily, every, onceForAll, weekly } from './schedule';
import { Tables } from './Tables';
import { RawClient } from './testing/RawClient';
import { openServer, rulesOf } from './testing/smallWorld';
import { World } from './World';

const SATURDAY_NOON = Date.parse('2026-01-03T12:00+08:00');
const egg = new Alarm<string>('test/egg');

let now: number;
let world: World;
let happened: string[];

beforeEach(() => {
  now = SATURDAY_NOON;
  world = new World(() => now);
  happened = [];
});

const note = (what: string, time: number) => happened.push(`${what} ${dateOf(time).day}. ${dateOf(time).hour}h`);
const diary: Feature = {
  newDay: ({ player, now }) => note(`day of ${player.name}`, now),
  newWeek: ({ player, now }) => note(`week of ${player.name}`, now),
  schedule: [onceForAll(weekly(7, 20, 0, ({ now }) => note('final', now)))],
  adds: [egg.on(({ now }, name) => note(name, now))],
};
const start = (id = 1, feature = diary) => openServer({ id, world, rules: rulesOf({ 'a/diary': feature }) });
const restart = () => (world = new World(() => now, JSON.parse(JSON.stringify(world.state))));
const command = (client: RawClient, line: string) => client.say(createBarrage, { unTxtAttribute: 2007, szTalk: `/${line}` });

it('what was missed happens once and in order, on all servers, also for who is away and after a restart', () => {
  const [first, second] = [start(1), start(2)];
  new RawClient(first).enter(1, 'Ada').hangUp();
  egg.set(second, 1, second.now + HOUR_S, 'replaced');
  egg.set(second, 1, second.now + DAY_S, 'egg');
  restart();
  now += 2 * DAY_MS;
  start(1);
  start(2);
  world.catchUp();
  world.catchUp();
  expect(happened).toEqual(['day of Ada 4. 0h', 'egg 4. 12h', 'final 4. 20h', 'day of Ada 5. 0h', 'week of Ada 5. 0h']);
});

it('after a year, only the first server and those with players live through each day, and there are pauses', () => {
  const nine = daily(9, 0, (server) => happened.push(`server ${server.id}`));
  const [, played] = [3, 1, 2].map((id) => start(id, { schedule: [nine] }));
  new RawClient(played).enter(1);
  now += 365 * DAY_MS;
  let pauses = 0;
  while (!world.catchUp(() => false)) pauses++;
  expect(pauses).toBeGreaterThan(365);
  expect([3, 1, 2].map((id) => happened.filter((line) => line === `server ${id}`).length)).toEqual([365, 365, 35]);
});

it('days go on after the clock of the machine was far ahead, with the right hour and weekday', () => {
  new RawClient(start()).enter(1, 'Ada');
  now += 500 * DAY_MS;
  world.catchUp();
  now = SATURDAY_NOON;
  restart();
  start();
  world.catchUp();
  happened = [];
  now += DAY_MS;
  world.catchUp();
  expect(happened.map((line) => line.replace(/\d+\./, ''))).toEqual(['day of Ada  0h']);
  expect([world.now > SATURDAY_NOON / 1000 + 500 * DAY_S, weekdayOf(world.now), dateOf(world.now).hour]).toEqual([true, 7, 12]);
});

it('a clock that is years behind at the start, and then put right, takes the world a week ahead at most', () => {
  new RawClient(start()).enter(1, 'Ada');
  now -= 2000 * DAY_MS;
  restart();
  start();
  world.catchUp();
  now = SATURDAY_NOON + HOUR_MS;
  world.catchUp();
  expect(world.now - now / 1000).toBeLessThanOrEqual(7 * DAY_S);
});

it("no day comes twice or is left out while the machine's clock is set back, even if it is ahead again at each start", () => {
  new RawClient(start()).enter(1, 'Ada');
  now += 11 * HOUR_MS;
  for (let day = 0; day < 5; day++) {
    now += 2 * HOUR_MS;
    restart();
    start();
    world.catchUp();
    now -= 2 * HOUR_MS;
    world.catchUp();
    for (let hour = 0; hour < 24; hour++) {
      now += HOUR_MS;
      world.catchUp();
    }
  }
  const days = happened.filter((line) => line.startsWith('day of Ada'));
  expect(days).toEqual([4, 5, 6, 7, 8, 9].map((day) => `day of Ada ${day}. 0h`));
  expect(world.now).toBe(now / 1000 + 2 * HOUR_S);
  // The clock is put right.
  now += 2 * HOUR_MS;
  world.catchUp();
  expect(world.now).toBe(now / 1000);
});

it('an operator moves the clock, and who is in on any server lives through each day', () => {
  const [first, second] = [start(1), start(2)];
  const operator = new RawClient(first).enter(1);
  const bob = new RawClient(second).logIn(2, { serverId: 2 }).makeRole('Bob');
  bob.heard(SetTimeDifValve);
  command(command(operator, 'until 1 8 30'), 'wait 0 1');
  const told = bob.heard(SetTimeDifValve).map(({ seconds }) => dateOf(seconds));
  expect(told.map(({ day, hour, minute }) => [day, hour, minute])).toEqual([
    [4, 0, 0],
    [5, 0, 0],
    [5, 8, 30],
    [5, 9, 30],
  ]);
  expect(deedsOf(second.playing[0], 'dayPlayed')).toEqual({ total: 3, today: 1 });
});

it('what recurs by the minute is not made up for', () => {
  start(1, { schedule: [every(60, ({ now }) => note('chat', now))] });
  world.pass(3 * DAY_S);
  expect(happened).toEqual(['chat 6. 12h']);
});

it('a saved player begins a feature that he lacks once, gets the new fields of a part, and keeps his luck', () => {
  const purse = playerPart('test/purse', () => ({ coins: 0, gems: 3 }));
  const server = start();
  new RawClient(server).enter(1);
  server.players[0].parts['test/purse'] = { coins: 7 };
  const saved = JSON.stringify(world.state);
  const luck = diceOf(server.playing[0], 'draws').throw();
  world = new World(() => now, JSON.parse(saved));
  const generous: Feature = { newPlayer: ({ player }) => purse.of(player).coins++ };
  start(1, generous);
  restart();
  const [ada] = start(1, generous).everybody;
  diceOf(ada, 'another purpose');
  expect([purse.of(ada.player), diceOf(ada, 'draws').throw()]).toEqual([{ coins: 8, gems: 3 }, luck]);
  expect(diceOf(ada, 'draws').throw()).not.toBe(luck);
});

it('all features live through a week without a fault, and keep only plain data', () => {
  const log: string[] = [];
  const veteran = (uid: number) => (uid === 1 ? 'Old' : undefined);
  const server = openServer({ world, tables: new Tables(documents()), veteran, log: (line) => log.push(line) });
  new RawClient(server).logIn(1);
  new RawClient(server).enter(2);
  world.pass(8 * DAY_S);
  expect(log).toEqual([]);
  expect(JSON.parse(JSON.stringify(world.state))).toEqual(world.state);
  const ids = server.players.flatMap(({ heroes, items, equipment }) => [heroes, items, equipment].flatMap(Object.keys));
  expect(new Set(ids).size).toBe(ids.length);
});
