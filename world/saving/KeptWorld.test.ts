import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import md5 from 'blueimp-md5';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HOUR_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { CreateGetOfflinePrize } from '#wire/Msgh5new';
import { Accounts } from '../account/Accounts';
import { documents } from '../content/tables/documents';
import { GameServer } from '../game/GameServer';
import { incomeOf } from '../game/income';
import type { Player } from '../game/Player';
import { Tables } from '../game/Tables';
import { RawClient } from '../game/testing/RawClient';
import { World } from '../game/World';
import { KeptWorld } from './KeptWorld';
import type { Memory } from './Memory';

const tables = new Tables(documents());
let root: string;
let folder: string;
let said: string[];
let usedAt: number;

beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2030, 0, 1, 2) });
  root = mkdtempSync(join(tmpdir(), 'world-'));
  folder = join(root, 'kept');
  said = [];
  usedAt = Date.now();
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(root, { recursive: true });
});

const saved = (name = 'world.json') => readFileSync(join(folder, name), 'utf8');
const accountsPlayer = (players: Player[]) => players.filter(({ uid }) => uid)[0];

function start(path = folder, giveUp?: (why: string) => never) {
  const kept = new KeptWorld(
    path,
    tables,
    (line) => said.push(line),
    () => Date.now() - usedAt,
    giveUp,
  );
  const world = new World(Date.now, kept.memory.games);
  const game = new GameServer({ id: 1, world, tables, check: () => true, veteran: (uid) => (uid === 7 ? 'veteran' : undefined) });
  return { kept, game, accounts: new Accounts('salt', kept.memory.accounts) };
}

test('killed at any moment, it goes on with what it had seconds before, and pays the income of the pause', () => {
  const before = start().game;
  new RawClient(before).enter(1001, 'ada');
  const ada = accountsPlayer(before.players);
  Object.assign(ada.attributes, { [Attr.gold]: 777, [Attr.offlineStart]: before.now });
  vi.advanceTimersByTime(2000);
  const left = join(root, 'left');
  cpSync(folder, left, { recursive: true });
  writeFileSync(join(left, 'world.json.new'), '{"format":1,"acc');

  vi.setSystemTime(Date.now() + 30 * 60_000);
  const { game } = start(left);
  const again = accountsPlayer(game.players);
  expect(again).toEqual(ada);
  new RawClient(game).logIn(1001).say(CreateGetOfflinePrize);
  const [income] = incomeOf(game.actor(again), 30, [Attr.gold]);
  expect(income.amount).toBeGreaterThan(0);
  expect([again.attributes[Attr.gold], said]).toEqual([777 + income.amount, []]);
});

test('a world with a long-time player and all residents is saved on stopping, and nothing of it is lost', () => {
  const { kept, game } = start();
  new RawClient(game).logIn(7);
  expect(game.everybody.length).toBeGreaterThan(0);
  kept.close();
  expect([start().kept.memory, said]).toEqual([kept.memory, []]);
});

test('when the tables have changed, heroes have their new values from the next login on', () => {
  const { game } = start();
  new RawClient(game).logIn(7);
  const [hero] = Object.values(accountsPlayer(game.players).heroes);
  const { nAtk } = hero;
  hero.nAtk = 1;
  new RawClient(game).logIn(7);
  expect(hero.nAtk).toBe(nAtk);
});

test('neither token nor password is saved, and the password still opens its account', () => {
  const { kept, accounts } = start();
  const pw = md5('secret1');
  for (const name of ['ada', 'bob']) accounts.signUp(name, pw);
  const { uid, token } = accounts.enter('ada');
  kept.close();
  for (const secret of [pw, token]) expect(saved()).not.toContain(secret);
  expect(accounts.named('ada')?.password?.hash).not.toBe(accounts.named('bob')?.password?.hash);

  const again = start().accounts;
  expect([again.check(uid, token), again.check(uid, ''), again.login('ada', md5('wrong'), true)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect(again.login('ada', pw, true)?.uid).toBe(uid);
});

const changed = (change: (memory: Memory) => unknown) => (text: string) => {
  const memory = JSON.parse(text);
  change(memory);
  return JSON.stringify(memory);
};
const playerOf = ({ games }: Memory) => Object.values(games.realms[1].players)[0];

test.each([
  ['is cut off', (text: string) => text.slice(0, 200), 'JSON'],
  ['is of another format', changed((memory) => Object.assign(memory, { format: 0 })), 'format is 0'],
  ['has a damaged player', changed((memory) => Object.assign(playerOf(memory), { items: null })), '"items" of a player'],
  ['has a hero that is gone', changed((memory) => (playerOf(memory).heroes[1] = { idCard: 1, idCardType: 5 })), 'hero 5'],
])('a saved world that %s is set aside with one line, each time under another name', (_what, damage, reason) => {
  const first = start();
  first.accounts.enter('ada');
  new RawClient(first.game).enter(1001);
  first.kept.close();
  const damaged = damage(saved());
  for (const aside of ['set-aside-1.json', 'set-aside-2.json']) {
    writeFileSync(join(folder, 'world.json'), damaged);
    const { kept, game } = start();
    kept.close();
    expect([kept.memory.accounts, game.players, saved(aside)]).toEqual([[], [], damaged]);
    expect(said.splice(0)).toEqual([expect.stringMatching(`${reason}.*${aside}`)]);
  }
});

test('a saved world that does not fit broken tables stays where it is', () => {
  const first = start();
  new RawClient(first.game).enter(1001);
  first.kept.close();
  const text = changed((memory) => (playerOf(memory).heroes[1] = { idCard: 1, idCardType: 5 }))(saved());
  writeFileSync(join(folder, 'world.json'), text);
  const giveUp = (why: string) => {
    throw new Error(why);
  };
  expect(() => start(folder, giveUp)).toThrow('hero 5');
  expect([readdirSync(folder), saved()]).toEqual([['world.json'], text]);
});

const claimOfOther = () => `${process.ppid} ${Date.now() - 10_000}`;

test.each(['a saved world', '{"damaged'])('a second world only reads the folder of a running one, with %s', (content) => {
  const first = start();
  first.accounts.enter('ada');
  first.kept.close();
  if (content.startsWith('{')) writeFileSync(join(folder, 'world.json'), content);
  writeFileSync(join(folder, 'in-use'), claimOfOther());
  const before = saved();
  const { kept, accounts } = start();
  expect(kept.memory.accounts.length).toBe(content.startsWith('{') ? 0 : 1);
  accounts.enter('bob');
  kept.close();
  expect([readdirSync(folder).sort(), saved(), said[0]]).toEqual([
    ['in-use', 'world.json'],
    before,
    expect.stringContaining('will not be saved'),
  ]);
});

test.each([
  ['another world has taken its folder', () => writeFileSync(join(folder, 'in-use'), claimOfOther())],
  ['its claim has been deleted', () => rmSync(join(folder, 'in-use'))],
])('a world that wakes up when %s writes nothing more, and says so once', (_what, lose) => {
  const { kept, accounts } = start();
  vi.advanceTimersByTime(2000);
  vi.setSystemTime(Date.now() + 600_000);
  lose();
  writeFileSync(join(folder, 'world.json'), 'what the other one has saved');
  const left = readdirSync(folder);
  accounts.enter('ada');
  vi.advanceTimersByTime(60_000);
  kept.close();
  expect([readdirSync(folder), saved(), said]).toEqual([
    left,
    'what the other one has saved',
    [expect.stringContaining('no longer saved')],
  ]);
});

test('after a crash, a process that has got the old id does not keep the world from going on', () => {
  const { accounts } = start();
  accounts.enter('ada');
  vi.advanceTimersByTime(70_000);
  const ofOther = saved('in-use').replace(String(process.pid), String(process.ppid));
  writeFileSync(join(folder, 'in-use'), ofOther);
  start();
  expect(said.splice(0)).toEqual([expect.stringContaining('will not be saved')]);
  vi.setSystemTime(Date.now() + 60_000);
  expect([start().kept.memory.accounts.length, said]).toEqual([1, []]);
});

test('a folder that cannot be written keeps nobody from playing, nor from what is saved there', () => {
  const first = start();
  first.accounts.enter('ada');
  first.kept.close();
  mkdirSync(join(folder, 'in-use'));
  writeFileSync(join(root, 'file'), 'a file in place of a folder');
  for (const [path, known] of [
    [folder, 1],
    [join(root, 'file'), 0],
  ] as const) {
    const { kept, accounts } = start(path);
    expect([kept.memory.accounts.length, accounts.enter('ada').name]).toEqual([known, 'ada']);
    kept.close();
    expect(said.splice(0)).toEqual([expect.stringContaining('cannot be written')]);
  }
});

test('as long as only time passes, nothing is written; then the whole world is, with the present time', () => {
  const { accounts, game } = start();
  game.world.catchUp();
  vi.advanceTimersByTime(2000);
  rmSync(join(folder, 'world.json'));
  vi.advanceTimersByTime(10_000);
  game.world.catchUp();
  vi.advanceTimersByTime(2000);
  expect(readdirSync(folder)).not.toContain('world.json');
  accounts.enter('ada');
  vi.advanceTimersByTime(2000);
  expect(JSON.parse(saved()).games.realms[1].settledAt).toBe(game.realm.settledAt);
});

test('when nobody has used it for five minutes, it is saved every five minutes', () => {
  const { accounts } = start();
  vi.advanceTimersByTime(300_000);
  accounts.enter('ada');
  vi.advanceTimersByTime(297_000);
  expect(saved()).not.toContain('ada');
  vi.advanceTimersByTime(2000);
  expect(saved()).toContain('ada');
});

/** A month, a week and a day begin. */
const MONDAY_APRIL_1 = Date.UTC(2030, 3, 1) - 8 * HOUR_MS;

// A player whose link is lost just before midnight still counts as in then.
test.each([
  [597, 301],
  [297, 40],
])('dying %i s after the last player left, who did so %i s before midnight, changes nothing', (diesAfterS, leftBeforeS) => {
  vi.setSystemTime(MONDAY_APRIL_1 - leftBeforeS * 1000);
  const { kept, game } = start();
  const clients = [new RawClient(game).logIn(7), new RawClient(game).enter(1001, 'ada')];
  for (const client of clients) client.hangUp();
  usedAt = Date.now();
  const timer = setInterval(() => game.world.catchUp(), 1000);
  vi.advanceTimersByTime(diesAfterS * 1000);
  clearInterval(timer);
  const left = join(root, 'left');
  cpSync(folder, left, { recursive: true });
  const again = start(left);
  again.game.world.catchUp();
  expect(again.kept.memory).toEqual(kept.memory);
});

test('a save that fails is told once, keeps the last one, and is tried again', () => {
  const { accounts } = start();
  vi.advanceTimersByTime(2000);
  const last = saved();
  mkdirSync(join(folder, 'world.json.new'));
  accounts.enter('ada');
  vi.advanceTimersByTime(6000);
  expect([saved(), said.length]).toEqual([last, 1]);
  rmSync(join(folder, 'world.json.new'), { recursive: true });
  vi.advanceTimersByTime(2000);
  expect(saved()).toContain('ada');
});
