/*
 * Plays the chat server against the real `WssMgr` on test sockets, from the first call of the gate
 * to the kick. `WssMgr` opens the gate's socket first and the connector's only after the gate's
 * answer, so the tests take the sockets in that order, each through a new `ChatServer`. The
 * requests that a socket has sent are taken out of it and may be answered in the same step, which
 * moves the client on at once. Time passes only through `testHost.advance`, which the limits for
 * answers, heartbeats and retries depend on.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { gGameCfg, InitGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { KFBattleMgr } from '#game/ui/pvp/crossArena/KFBattleMgr';
import { ZXCSChatMgr } from '#game/ui/social/chat/ZXCSChatMgr';
import { s_serverIp } from '#loader/account/s_serverIp';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { type TestSocket, testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ChatMessageType, PackageType, packJson, packMessage, packPackage, unpackMessage, unpackPackages } from '#wire/pomelo';
import { MsgWob } from '../msg/MsgWob';
import { hearing } from '../msg/testing/hearing';
import { ChatStatus, WssMgr } from './WssMgr';

/** A chat server, connected to the socket that the client has opened last. */
class ChatServer {
  /**
   * The default is looked up when the object is made, so the client must have opened its socket by
   * then. Closed sockets stay in the list, so the last one is the newest, not necessarily an open
   * one.
   */
  constructor(readonly socket: TestSocket = testHost.openSockets[testHost.openSockets.length - 1]) {}

  /** Opens the socket and agrees on the protocol. */
  greet(heartbeat = 0): this {
    this.socket.accept();
    // `dict` gives the route `msgList` the number 1, so that a later push can name it by number
    // instead of text. `heartbeat` is in seconds; with the default of 0, silence does not end the
    // connection.
    this.push(PackageType.handshake, packJson({ code: 200, sys: { heartbeat, dict: { msgList: 1 } } }));
    return this;
  }

  push(type: PackageType, body?: ArrayLike<number>): void {
    this.socket.receive(packPackage(type, body));
  }

  say(route: string, body: object): void {
    this.push(PackageType.data, packMessage({ type: ChatMessageType.push, route, body }));
  }

  /** The requests since the last call, as route and body. Each one is answered with `answer`. */
  requests(answer?: object): [route: string | undefined, body: unknown][] {
    // `splice` empties the list before an answer is sent. What the client sends because of an
    // answer is therefore kept for the next call. A frame may hold several packages.
    const packages = this.socket.sent.splice(0).flatMap((frame) => unpackPackages(frame as Uint8Array));
    const messages = packages.filter(({ type }) => type === PackageType.data).map(({ body }) => unpackMessage(body));
    return messages.map((message) => {
      const { id, route, body } = message ?? {};
      // The answer carries the id of its request, by which the client finds the callback. The
      // callback runs within this call: once the gate's answer is pushed, the connector's socket
      // is already open.
      if (answer) this.push(PackageType.data, packMessage({ type: ChatMessageType.response, id, body: answer }));
      return [route, body];
    });
  }
}

const chat = () => WssMgr.Ins;
const GATE = { code: 200, host: 'chat.example', port: 7 };

/** Enters the chat through the gate and the connector. */
function enter(): ChatServer {
  // `Connet` returns at once while the gate is being called, so this needs another status, or the
  // next line would take an old socket.
  chat().Connet();
  new ChatServer().greet().requests(GATE);
  const connector = new ChatServer().greet();
  connector.requests({ code: 200 });
  return connector;
}

beforeEach(() => {
  // Only the gate's host is replaced. The port 7401 and the secure protocol that the first test
  // expects come from the settings that are kept.
  InitGameCfg({ deploy: { ...gGameCfg.deploy, chatHost: 'gate.example' } });
  ZXAccMgr.Ins.ParseAccoutInfo({ code: 1, resp: { uid: 1001, token: 'T' } });
  ZXAccMgr.Ins.SetSelSvr(Object.assign(new s_serverIp(), { sk_id: 12 }));
});

describe('the way in', () => {
  test('leads through the gate to the connector that it names', () => {
    const entered = hearing(Evt.chatEntered);
    chat().Connet();
    // The second call must not open another socket, since the status is already `connectingGate`.
    chat().Connet();
    expect(testHost.openSockets.map((socket) => socket.url)).toEqual(['wss://gate.example:7401']);
    const gate = new ChatServer().greet();
    expect(gate.requests(GATE)).toEqual([['gate.gateHandler.queryEntry', { uid: '1001' }]]);
    expect([gate.socket.connected, testHost.openSockets[1].url]).toEqual([false, 'wss://chat.example:7']);
    const connector = new ChatServer().greet();
    // An open connector is not enough: chat routes are allowed only after it has answered the
    // entry request with 200.
    expect([chat().status, chat().CheckConnectSer()]).toEqual([ChatStatus.entering, false]);
    connector.requests({ code: 200 });
    expect([chat().status, entered.length]).toEqual([ChatStatus.entered, 1]);
  });

  test('tells the server who the player is', () => {
    // The signature joins uid, group, server and VIP level in this order: 1001, 3, 12 and 5 give
    // "10013125". The name goes out as UTF-8 bytes, so the four expected numbers stand for three
    // letters.
    vi.spyOn(KFBattleMgr.Ins, 'pkgroup2', 'get').mockReturnValue(3);
    const attr = ZXComAttrMgr.Ins;
    attr.QueryDataSet(0).set(Attr.roleId, 4711).set(Attr.roleName, 'Zoé');
    attr.QueryDataSet(1).set(Attr.vipLevel, 5);
    chat().Connet();
    new ChatServer().greet().requests(GATE);
    expect(new ChatServer().greet().requests()).toMatchObject([
      [
        'connector.entryHandler.entry',
        {
          uid: 1001,
          name: [90, 111, 195, 169],
          group: 3,
          gs: 12,
          vip: 5,
          userid: '4711',
          token: 'T',
          // The digest of "10013125"
          sign: 'd22a8c7b6df573823f1c473d54ed5d00',
        },
      ],
    ]);
  });

  test.each<[string, () => void, ChatStatus]>([
    ['a gate that cannot be reached', () => new ChatServer().socket.fail('refused'), ChatStatus.gateFailed],
    ['a gate that closes', () => new ChatServer().socket.drop(), ChatStatus.gateClosed],
    ['a gate that refuses', () => new ChatServer().greet().requests({ code: 500 }), ChatStatus.failed],
    [
      'a connector that cannot be reached',
      () => {
        new ChatServer().greet().requests(GATE);
        new ChatServer().socket.fail('refused');
      },
      ChatStatus.failed,
    ],
    [
      'a connector that refuses',
      () => {
        new ChatServer().greet().requests(GATE);
        // A refusal ends with the same status as an unreachable connector, but it also clears
        // `isWanted`, so no retry is planned.
        new ChatServer().greet().requests({ code: 500 });
      },
      ChatStatus.failed,
    ],
  ])('ends at %s, and can be tried again', (_, fail, status) => {
    chat().Connet();
    fail();
    expect(chat().status).toBe(status);
    // None of these ends may leave the status at `connectingGate`, or `Connet` would do nothing
    // here.
    enter();
    expect(chat().status).toBe(ChatStatus.entered);
  });
});

describe('chat routes', () => {
  test('do nothing without an entered connection', () => {
    chat().Connet();
    const connector = new ChatServer().greet();
    // This socket is the gate's. Its query is taken out but not answered, so the status stays at
    // `askingGate` and the chat request below is neither sent nor kept for later.
    connector.requests();
    const answered = vi.fn();
    MsgWob.request('chat.chatHandler.update', {}, answered);
    expect([connector.requests({ code: 200 }), answered.mock.calls]).toEqual([[], []]);
  });

  test('bring lines and answers to the chat', () => {
    const connector = enter();
    const line = vi.spyOn(ZXCSChatMgr.Ins, 'OnChat').mockImplementation(() => {});
    const lines = vi.spyOn(ZXCSChatMgr.Ins, 'ParseMsgList').mockImplementation(() => {});
    const newer = vi.spyOn(ZXCSChatMgr.Ins, 'SetNeedRefresh').mockImplementation(() => {});
    vi.spyOn(ZXCSChatMgr.Ins, 'GetMaxId').mockReturnValue(40);
    MsgWob.init();
    MsgWob.StartRecv();
    MsgWob.Send('hello');
    expect(connector.requests({ code: 200 })).toEqual([
      ['chat.chatHandler.startRecv', { id: 40 }],
      ['chat.chatHandler.send', { content: 'hello', channel: 100 }],
    ]);
    // The newest known id is 40, so the answer 41 means that there are new lines, and the chat is
    // told to refresh.
    MsgWob.Update();
    connector.requests({ code: 200, id: 41 });
    connector.say('onChat', { id: 41 });
    // The server has announced this route as number 1.
    connector.push(PackageType.data, [(ChatMessageType.push << 1) + 1, 0, 1, ...packJson({ msgs: [] })]);
    expect([newer.mock.calls, line.mock.calls, lines.mock.calls]).toEqual([[[{ code: 200, id: 41 }]], [[{ id: 41 }]], [[{ msgs: [] }]]]);
  });

  test('keep their ids apart for as long as the protocol can', () => {
    const connector = enter();
    const answers: unknown[] = [];
    for (let i = 0; i < 9; i++) MsgWob.request('r', { i }, (answer) => answers.push(answer));
    // The frames are read but not taken out, so that `requests` below still finds all nine and can
    // answer them.
    const ids = connector.socket.sent.map((frame) => unpackMessage(unpackPackages(frame as Uint8Array)[0].body)?.id);
    // After 127, the largest number of seven bits, the ids go on at 1 and leave out 0.
    expect(ids).toEqual([122, 123, 124, 125, 126, 127, 1, 2, 3]);
    connector.requests({ ok: 1 });
    expect(answers.length).toBe(9);
  });

  test('without an answer for five seconds begin anew at the gate', () => {
    const connector = enter();
    const lost = hearing(Evt.chatLinkLost);
    MsgWob.Update();
    testHost.advance(3000);
    // The second request does not start the five seconds anew. They count from the first one, so
    // the link is still there after 4900 ms and lost by 5100 ms.
    MsgWob.StopRecv();
    testHost.advance(1900);
    expect(lost.length).toBe(0);
    testHost.advance(200);
    // The three sockets are the first gate, the connector and the new gate.
    expect([lost.length, chat().status, testHost.openSockets.length]).toEqual([1, ChatStatus.connectingGate, 3]);
    expect(connector.requests().length).toBe(2);
  });

  test('with an answer to any of them go on', () => {
    const connector = enter();
    MsgWob.Update();
    MsgWob.StopRecv();
    connector.requests({ code: 200 });
    testHost.advance(10_000);
    expect(testHost.openSockets.length).toBe(2);
  });

  test('have their five seconds each, however lately another was answered', () => {
    const connector = enter();
    const lost = hearing(Evt.chatLinkLost);
    MsgWob.Update();
    connector.requests({ code: 200 });
    testHost.advance(4900);
    // The answer has stopped the first timer, so this request starts its own at 4900 ms. It ends
    // at 9900 ms: nothing is lost at 9800 ms, but the link is at 10,000 ms.
    MsgWob.Update();
    testHost.advance(4900);
    expect(lost.length).toBe(0);
    testHost.advance(200);
    expect([lost.length, chat().GetIsClose()]).toEqual([1, false]);
  });
});

test('a connection that could not be opened, or has broken, comes by itself as soon as the network does', () => {
  chat().Connet();
  new ChatServer().socket.fail('no network');
  // Just over the retry pause of ten seconds. From here on nobody calls `Connet`; the retry timer
  // does.
  testHost.advance(10_100);
  new ChatServer().greet().requests(GATE);
  const connector = new ChatServer().greet();
  connector.requests({ code: 200 });
  connector.socket.drop();
  testHost.advance(10_100);
  // The gate breaks after its handshake, while the status is `askingGate`. This must plan a retry
  // just like a gate that was never reached.
  new ChatServer().greet().socket.drop();
  testHost.advance(10_100);
  new ChatServer().greet().requests(GATE);
  new ChatServer().greet().requests({ code: 200 });
  expect(chat().CheckConnectSer()).toBe(true);
});

test('a silent connection that breaks while it is being replaced does not end the new one', () => {
  const { socket } = enter();
  Observer.dispatchEvent(Evt.chatLinkLost);
  // The status is `connectingGate` again, so `CloseCB` ignores the end of the old connector.
  // Otherwise it would set `closed` and plan a retry.
  socket.drop();
  new ChatServer().greet().requests(GATE);
  new ChatServer().greet().requests({ code: 200 });
  // Long enough for a wrongly planned retry to run and replace the new connection.
  testHost.advance(10_100);
  expect(chat().CheckConnectSer()).toBe(true);
});

test('a relogin while the gate is called does not end the chat for good', () => {
  chat().Connet();
  Observer.dispatchEvent(Evt.relogin);
  // Had the status stayed at `connectingGate`, `Connet` would return without opening a socket.
  enter();
  expect(chat().status).toBe(ChatStatus.entered);
});

test('a relogin ends it, and a request that was under way does not bring it back', () => {
  const connector = enter();
  MsgWob.Update();
  Observer.dispatchEvent(Evt.relogin);
  // Covers both the five seconds for the open request and the ten seconds for a retry. A third
  // socket would show that one of the timers had survived.
  testHost.advance(10_000);
  expect([connector.socket.connected, chat().GetSocket(), testHost.openSockets.length]).toEqual([false, undefined, 2]);
  // The chat connects only when somebody needs it.
  expect(chat().CheckConnectSer()).toBe(false);
});

describe('a connection', () => {
  test('beats as often as the server asks, and ends with its silence', () => {
    chat().Connet();
    new ChatServer().greet().requests(GATE);
    const connector = new ChatServer().greet(3);
    connector.requests({ code: 200 });
    // The first byte of a frame is the type of its package. Counting also empties the list.
    const beats = () => connector.socket.sent.splice(0).filter((frame) => frame[0] === PackageType.heartbeat).length;
    connector.push(PackageType.heartbeat);
    testHost.advance(3100);
    expect(beats()).toBe(1);
    connector.push(PackageType.heartbeat);
    // With an interval of 3 seconds, the connection bears a silence of twice that: it is still
    // entered after 5900 ms and closed by 6100 ms.
    testHost.advance(5900);
    expect(chat().status).toBe(ChatStatus.entered);
    testHost.advance(200);
    expect(chat().status).toBe(ChatStatus.closed);
  });

  test.each([
    ['stays silent', () => testHost.advance(10_100)],
    ['refuses the handshake', (gate: ChatServer) => gate.push(PackageType.handshake, packJson({ code: 501 }))],
  ])('to a gate that %s is closed, and the next try goes through', (_, disappoint) => {
    chat().Connet();
    const gate = new ChatServer();
    gate.socket.accept();
    disappoint(gate);
    expect([chat().status, gate.socket.connected]).toEqual([ChatStatus.gateFailed, false]);
    enter();
    // The failed gate had planned a retry, which `Connet` must cancel. If it still ran, it would
    // tear the status away from `entered` within this time.
    testHost.advance(20_000);
    expect(chat().status).toBe(ChatStatus.entered);
  });

  test('delivers nothing after a kick, not even from the same frame', () => {
    const connector = enter();
    const heard = vi.fn();
    MsgWob.on('onChat', heard);
    const line = packPackage(PackageType.data, packMessage({ type: ChatMessageType.push, route: 'onChat', body: {} }));
    // One frame holds a line, the kick and another line. Only the line before the kick may be
    // heard, so the client has to stop in the middle of the frame.
    connector.socket.receive(Uint8Array.from([...line, ...packPackage(PackageType.kick), ...line]));
    expect(heard).toHaveBeenCalledOnce();
  });

  test('ends when the server kicks the player, and outlives what cannot be read', () => {
    const connector = enter();
    connector.push(PackageType.data, [1, 2, 3]);
    connector.socket.receive('text');
    expect(chat().status).toBe(ChatStatus.entered);
    connector.push(PackageType.kick);
    // A kick counts as a closed connection, not as a failed one.
    expect(chat().status).toBe(ChatStatus.closed);
  });
});
