/**
 * Checks all singletons. A reported one must clear the member in its `ReloginClearData`, or list it in `static readonly keptAtRelogin` with
 * the reason.
 */

import { expect, test } from 'vitest';
import { livingSingletons, singleton } from '#core/host/singleton';
import { keptBy } from '#core/host/testing/keptBy';
import { MsgTimeSyn } from '#game/msg/MsgTimeSyn';
import { DisplayObject } from '#platform/display/DisplayObject';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { testHost } from '#platform/host/testing/TestHost';
import { random, seedRandom } from '#platform/random';
import * as MsgNewbie from '#wire/MsgNewbie';
import { allMessages } from '#wire/protocol';
import { sampleFrame } from '#wire/testing/sample';
import { resetGame } from '../../tests/setup';
import { INTERRUPTED } from './Link';
import { RawClient } from './testing/RawClient';
import { TestWorld } from './testing/TestWorld';

/** Members of the framework that contain no data of the player: the next update of flags, and whether a window had a skin. */
const BOOKKEEPING = /^\w+\.(Flag|__updateFlag|__updateFlag_all|boundTo|mCompMgr|mCurState|mSkinsIsLoaded)\b/;

/** Messages that end the session or are not about the player. */
const NOT_SENT = /^(MsgReconnect|MsgTalk|MsgUserInfo|Msgdbthread|MsgTimeSyn|Msgh5new.OnSvrClose)/;

/** A seed for each message, so that its content does not depend on other messages. */
const seedOf = (name: string): number => [...name].reduce((seed, letter) => (seed * 31 + letter.charCodeAt(0)) >>> 0, 0);

type Singleton = new () => object;

/** The plain values of all singletons by their paths, such as "ZxCardMgr.cards.7.u8Lev". Display objects are left out. */
function stateOfGame(): Map<string, string> {
  const singletons = livingSingletons();
  const state = new Map<string, string>();
  const seen = new Set<unknown>(singletons);
  const visit = (path: string, value: unknown): void => {
    if (typeof value === 'function' || value === undefined) return;
    if (typeof value !== 'object' || !value) return void state.set(path, String(value));
    if (seen.has(value) || value instanceof DisplayObject || value instanceof EventDispatcher) return;
    seen.add(value);
    visitAll(path, value);
  };
  const visitAll = (path: string, owner: object) => {
    if (owner instanceof Set) state.set(path, [...owner].join());
    else for (const [key, value] of owner instanceof Map ? owner : Object.entries(owner)) visit(`${path}.${key}`, value);
  };
  for (const one of singletons) if (!(one instanceof DisplayObject)) visitAll(one.constructor.name, one);
  return state;
}

/** Starts the game as Bob, after `before` and a short loss of the link. */
async function playAsBob(before: (world: TestWorld) => Promise<void>): Promise<void> {
  resetGame();
  seedRandom(5);
  const world = await TestWorld.start();
  for (const name of ['ada', 'bob']) {
    const { uid, token } = world.launcher.accounts.enter(name);
    new RawClient(world.game).logIn(uid, { token }).say(MsgNewbie.create, { name, lookFace: 101000 });
  }
  await before(world);
  seedRandom(5);
  await world.enter('bob');
  MsgTimeSyn.CreateGetTime().send();
  await world.pass();
  world.line.drop(1000, INTERRUPTED);
  await world.pass();
  expect([world.shows, world.line.connected]).toEqual(['game', true]);
}

test('nothing of a player is left when another one logs in', async () => {
  let took = 0;
  await playAsBob(async (world) => {
    await world.enter('ada');
    for (const { name, layout } of allMessages) {
      if (layout.side !== 'server' || NOT_SENT.test(name)) continue;
      seedRandom(seedOf(name));
      world.line.inject(sampleFrame(layout, random));
    }
    await world.pass(1000);
    await world.logOut();
    took = testHost.time;
  });
  const afterAda = stateOfGame();
  const classes = livingSingletons().map((one) => one.constructor as Singleton);

  await playAsBob((world) => world.pass(took - testHost.time));
  // Some singletons were only created in Ada's game.
  for (const cls of classes) singleton(cls);
  const alone = stateOfGame();

  const kept = livingSingletons().flatMap(keptBy);
  const isKept = (path: string) => BOOKKEEPING.test(path) || kept.some((member) => `${path}.`.startsWith(`${member}.`));
  const paths = [...new Set([...alone.keys(), ...afterAda.keys()])];
  const left = paths.filter((path) => alone.get(path) !== afterAda.get(path) && !isKept(path));
  // One value for each member is enough.
  const members = new Map(left.map((path) => [path.split('.', 2).join('.'), path]));
  expect([...members.values()].map((path) => `${path}: ${afterAda.get(path)} in place of ${alone.get(path)}`)).toEqual([]);
});
