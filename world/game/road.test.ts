/*
 * Plays a client against a server in a test world and compares what the client shows after logins
 * and lost links. The first group checks that an account gets its own role back. The second breaks
 * the link, either in a running game or at a chosen message of the login, lets time pass and
 * answers the client's questions with yes. Hooks on new lines have to be in place before the login
 * or the drop that opens such a line.
 */
import { describe, expect, test } from 'vitest';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgTimeSyn } from '#game/msg/MsgTimeSyn';
import { Attr } from '#wire/Attr';
import { frameOf } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import { CreatePing, OnNameRet } from '#wire/Msgdbthread';
import { OnSvrClose, parseFormInfo } from '#wire/Msgh5new';
import * as MsgLogin from '#wire/MsgLogin';
import * as MsgNewbie from '#wire/MsgNewbie';
import * as MsgReconnect from '#wire/MsgReconnect';
import { parseItemAddList } from '#wire/MsgRoleAttr';
import { SetTimeDifValve } from '#wire/MsgTimeSyn';
import { processLoginSuc } from '#wire/MsgUserInfo';
import type { MessageLayout } from '#wire/message';
import { allMessages } from '#wire/protocol';
import { INTERRUPTED } from './Link';
import { RawClient } from './testing/RawClient';
import { TestWorld } from './testing/TestWorld';

/**
 * Layouts are compared by identity, so one that is not in `allMessages` gives undefined as its
 * title.
 */
const nameOf = (layout: MessageLayout) => allMessages.find((message) => message.layout === layout)?.name;
const role = () => ZXComAttrMgr.Ins.Query(Attr.roleId);

describe('the road into the game', () => {
  test('makes a role for a new account and brings it back later', async () => {
    const world = await TestWorld.start();
    await world.enter('ada');
    const first = role();
    await world.logOut();
    await world.enter('bob');
    // Role ids are given in sequence, so the second account gets the one right after the first.
    expect([world.shows, role()]).toEqual(['game', first + 1]);
    await world.logOut();
    await world.enter('ada');
    const troubles = world.serverLog.filter((line) => !line.startsWith('nobody answers'));
    // Residents have no `uid`, so only ada and bob are counted. A third would mean that ada's
    // return had made another role.
    expect([world.shows, role(), world.game.players.filter(({ uid }) => uid).length, troubles]).toEqual(['game', first, 2, []]);
  });
});

describe('a link that is lost', () => {
  const elsewhere = ({ game, launcher }: TestWorld) => {
    const { uid, token } = launcher.accounts.enter('ada');
    new RawClient(game).logIn(uid, { token });
  };
  // A frame starts with its type as a 16-bit number. Undefined swallows the ping, while other
  // frames still pass, so the line stays open without an echo.
  const withoutPings = (frame: Uint8Array) => (new InBuffer(frame).popUint16() === CreatePing.type ? undefined : frame);

  // The list at the end of each row is what the client shows after the wait, followed by what it
  // shows after each yes.
  test.each<[string, (world: TestWorld) => void, string[]]>([
    ['as interrupted is opened again at once', ({ line }) => line.drop(1000, INTERRUPTED), ['game']],
    ['for another reason is asked about', ({ line }) => line.drop(), ['reconnect', 'game']],
    ['in silence is asked about', ({ line }) => line.cut(), ['reconnect', 'game']],
    [
      'because the server does not echo is asked about',
      ({ line }) => Object.assign(line, { onFrame: withoutPings }),
      ['reconnect', 'game'],
    ],
    [
      'because the server closes the session leads to the login',
      ({ line }) => line.inject(frameOf(OnSvrClose).buffer),
      ['reconnect', 'login'],
    ],
    ['because the account is played elsewhere leads to the login', elsewhere, ['question', 'login']],
  ])('%s', async (_, lose, expected) => {
    const world = await TestWorld.start();
    await world.enter('ada');
    MsgTimeSyn.CreateGetTime().send();
    await world.pass();
    lose(world);
    await world.pass();
    MsgTimeSyn.CreateGetTime().send();
    // Gives the client time to notice a line that went silent without being closed.
    await world.pass(12_000);
    const shown = [world.shows];
    // Presses yes until no question is left. After a plain `drop()`, `shown` starts as
    // `reconnect`, one yes adds `game`, and the loop ends.
    while (shown.at(-1) === 'reconnect' || shown.at(-1) === 'question') {
      await world.pressYes();
      shown.push(world.shows);
    }
    expect(shown).toEqual(expected);
  });

  test('twice in a moment, and for longer than its session, ends well', async () => {
    const world = await TestWorld.start();
    await world.enter('ada');
    MsgTimeSyn.CreateGetTime().send();
    await world.pass();
    // The second drop follows after only 50, while the way back from the first may still be under
    // way.
    for (let i = 0; i < 2; i++) {
      world.line.drop(1000, INTERRUPTED);
      await world.pass(50);
    }
    await world.pass();
    expect([world.shows, world.line.connected]).toEqual(['game', true]);
    world.line.drop();
    // This outlasts the session, so yes can't resume it and leads to the login.
    await world.pass(150_000);
    expect(world.shows).toBe('reconnect');
    await world.pressYes();
    expect(world.shows).toBe('login');
  });

  test('again in silence, on the way back, is asked about', async () => {
    const world = await TestWorld.start();
    await world.enter('ada');
    MsgTimeSyn.CreateGetTime().send();
    await world.pass();
    // Set before the drop, because the client opens a new line at once. That line goes silent too,
    // so the automatic way back fails and the client has to ask.
    world.onLine = (line) => line.cut();
    world.line.drop(1000, INTERRUPTED);
    await world.pass(10_000);
    expect(world.shows).toBe('reconnect');
    // Without this, the line opened by the yes would be cut as well.
    world.onLine = () => {};
    await world.pressYes();
    expect([world.shows, world.line.connected]).toEqual(['game', true]);
  });

  /** The messages of a login, from both sides. */
  const points = [
    MsgLogin.create,
    MsgReconnect.OnSession,
    MsgReconnect.OnLoginRet,
    MsgReconnect.OnNoRole,
    MsgNewbie.create,
    CreatePing,
    OnNameRet,
    MsgReconnect.OnBtn_AfterNameLogin,
    parseItemAddList,
    parseFormInfo,
    processLoginSuc,
    SetTimeDifValve,
  ].map((message) => [nameOf(message), message] as const);

  // Two kinds of account, two ways to lose the link and twelve messages make 48 tests.
  describe.each(['new', 'old'])('while a %s account logs in', (account) => {
    describe.each(['drop', 'cut'] as const)('(%s)', (lose) => {
      test.each(points)('at %s leads back into the game', async (_, { type, action }) => {
        const world = await TestWorld.start();
        if (account === 'old') {
          await world.enter('ada');
          await world.logOut();
        }
        // Shared by all lines of a test, so that the link is lost only once and the lines opened
        // afterwards work.
        let isLost = false;
        world.onLine = (line) => {
          line.onFrame = (frame) => {
            const buf = new InBuffer(frame);
            // The type is read before the action. A message without an action compares
            // `getAction()` with itself, so its type alone decides.
            if (isLost || buf.popUint16() !== type || (action ?? buf.getAction()) !== buf.getAction()) return frame;
            isLost = true;
            line[lose]();
            return undefined;
          };
        };
        await world.enter('ada');
        await world.pass(25_000);
        expect(world.shows).not.toBe('loading');
        // If the message has not come by yet, it must no longer break the link during the return
        // below.
        isLost = true;
        await world.comeBack('ada');
        MsgTimeSyn.CreateGetTime().send();
        await world.pass(10_000);
        expect(world.shows).toBe('game');
      });
    });
  });
});
