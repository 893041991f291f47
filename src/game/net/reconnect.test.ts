import { beforeEach, describe, expect, test, vi } from 'vitest';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { gGameCfg, InitGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { Guide2Manager } from '#game/guide/Guide2Manager';
import { WndReconnectConfirm } from '#game/ui/hub/link/WndReconnectConfirm';
import { KFBattleMgr } from '#game/ui/pvp/crossArena/KFBattleMgr';
import { s_serverIp } from '#loader/account/s_serverIp';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { E_QufuEvt } from '#loader/login/E_QufuEvt';
import { WndLogin } from '#loader/login/WndLogin';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import * as Msgdbthread from '#wire/Msgdbthread';
import * as Msgh5new from '#wire/Msgh5new';
import * as MsgReconnect from '#wire/MsgReconnect';
import { processLoginSuc } from '#wire/MsgUserInfo';
import { InitNet } from '../msg/InitNet';
import { MsgCard2 } from '../msg/MsgCard2';
import { RequestGuard } from '../msg/RequestGuard';
import { hearing } from '../msg/testing/hearing';
import { TestLink } from '../msg/testing/TestLink';
import { TestPlayer } from '../msg/testing/TestPlayer';
import { ConnectSvrMgr } from './ConnectSvrMgr';
import { GetShowGs, GetShowGs2 } from './GetShowGs';
import { ReconnetMgr } from './ReconnetMgr';
import { Refusal } from './Refusal';

const ACCEPTED = 1987666;
let player: TestPlayer;
/** What the loading window was told about the connection. */
let connect: unknown[];

beforeEach(() => {
  RhythmMgr.Ins.Init();
  player = new TestPlayer();
  connect = [];
  vi.spyOn(WndLogin.Ins, 'OnEvt').mockImplementation((event, ...rest) => {
    if (event === E_QufuEvt.connect) connect.push(rest);
  });
  vi.spyOn(WndReconnectConfirm.Ins, 'Open').mockImplementation((info) => player.ask(info));
  vi.spyOn(WndReconnectConfirm.Ins, 'SimpleClose').mockImplementation(() => player.ask(undefined));
  InitNet();
  ZXAccMgr.Ins.SetSelSvr(Object.assign(new s_serverIp(), { sk_id: 7, sk_ws_ip: 'localhost:7', sk_pkgroup: 3 }));
});

/** Logs in successfully. */
function logIn(): TestLink {
  ConnectSvrMgr.Ins.ConnectSvr();
  const link = TestLink.last();
  link.socket.accept();
  link.send(MsgReconnect.OnSession, { session: 'S1' });
  link.send(MsgReconnect.OnLoginRet, { idAccount: 12, outcome: ACCEPTED });
  link.taken();
  return link;
}

describe('connecting', () => {
  test('logs in on the open socket and tells the loading window of the good end', () => {
    ConnectSvrMgr.Ins.ConnectSvr();
    const link = TestLink.last();
    expect(link.socket.url).toBe('ws://localhost:7');
    link.socket.accept();
    expect(link.taken()).toMatchObject([['MsgLogin.create', { serverId: 7 }]]);
    link.send(MsgReconnect.OnLoginRet, { idAccount: 12, outcome: ACCEPTED });
    expect(connect).toEqual([]);
    link.send(processLoginSuc);
    expect(connect).toEqual([[true]]);
  });

  test('goes nowhere without a server', () => {
    ZXAccMgr.Ins.SetSelSvr(undefined);
    expect([ConnectSvrMgr.Ins.ConnectSvr(), testHost.openSockets]).toEqual([false, []]);
  });

  test.each([
    ['the secure address', true, { host: 'a', host_ssl: 'b' }, 'https://b'],
    ['the plain address', false, { host: 'a', host_ssl: 'b' }, 'http://a'],
    ['the only address', true, { host: 'a' }, 'http://a'],
    ['the only address that is a host', true, { host: 'a.example:81', host_ssl: 'b@evil.example/?' }, 'http://a.example:81'],
  ])('learns %s of cross-server battles', (_, useHttps, answer, address) => {
    InitGameCfg({ sdkType: 2, useHttps, deploy: { ...gGameCfg.deploy, dataHost: 'http://data.example' } });
    const set = vi.spyOn(KFBattleMgr.Ins, 'setIpurl');
    ConnectSvrMgr.Ins.ConnectSvr();
    expect(testHost.requests[0].url).toContain('pkgroup2=3');
    const server = ZXAccMgr.Ins.GetSelSvr();
    ZXAccMgr.Ins.SetSelSvr(new s_serverIp());
    ConnectSvrMgr.Ins.ConnectSvr();
    // The first server's answer comes after the player has gone to the second one.
    testHost.requests[0].answer(JSON.stringify(answer));
    expect(set).not.toHaveBeenCalled();
    ZXAccMgr.Ins.SetSelSvr(server);
    ConnectSvrMgr.Ins.ConnectSvr();
    testHost.requests.at(-1)?.answer(JSON.stringify(answer));
    expect(set.mock.calls).toEqual([[address]]);
  });
});

describe('a refused login', () => {
  test.each<[Refusal, string | undefined, Partial<Record<'tips' | 'asked' | 'window', unknown>>]>([
    [Refusal.busy, undefined, { window: [false, 3] }],
    [Refusal.oldResources, undefined, { asked: '#81' }],
    [Refusal.other, 'come back tomorrow', { tips: ['come back tomorrow'] }],
    [Refusal.other, undefined, { tips: ['UNExpect error: 9'] }],
  ])('for reason %i closes the link', (reason, text, told) => {
    const { socket } = logIn();
    connect = [];
    ConnectSvrMgr.Ins.OnConnectSvrFaild(reason, text);
    expect(socket.connected).toBe(false);
    expect({ tips: player.tips, asked: player.asked, window: connect[1] }).toEqual({
      tips: [],
      asked: undefined,
      window: undefined,
      ...told,
    });
  });

  test('because its token has ended leads to a new login', () => {
    logIn().send(MsgReconnect.OnLoginRet, { idAccount: 12, outcome: MsgReconnect.LoginOutcome.refused });
    player.pressYes();
    expect(player.logins).toBe(1);
  });

  test('because the account is played elsewhere leads to the login and nowhere else', () => {
    const { socket } = logIn();
    MsgCard2.CreateOnlineSign().send();
    ConnectSvrMgr.Ins.OnConnectSvrFaild(Refusal.loggedInElsewhere);
    expect([socket.connected, player.asked]).toEqual([true, '#13']);
    testHost.advance(20_000);
    socket.drop();
    testHost.advance(2000);
    expect(player.asked).toBe('#13');
    player.pressYes();
    expect(player.logins).toBe(1);
  });
});

describe('a socket that closes', () => {
  test.each([
    ['by itself', ({ socket }: TestLink) => socket.drop(1006)],
    ['because the client gives up', () => ConnectSvrMgr.Ins.Disconnect()],
  ])('while the game is loaded leads back to the login (%s)', (_, close) => {
    const link = logIn();
    vi.spyOn(WndLogin.Ins, 'IsInLoading').mockReturnValue(true);
    connect = [];
    close(link);
    expect([player.asked, connect]).toEqual(['#104', [[false]]]);
    player.pressYes();
    expect(player.logins).toBe(1);
  });

  test('at the login window is told of, and nothing else', () => {
    const { socket } = logIn();
    vi.spyOn(UIMgr.Ins, 'IsWndVisible').mockImplementation((id) => id === WND_BASEID.WND_LOGIN);
    socket.drop(1006);
    testHost.advance(30_000);
    expect([player.tips, player.asked, testHost.openSockets.length]).toEqual([['#22 1006'], undefined, 1]);
  });

  test('because the server interrupts it is opened again at once', () => {
    logIn().socket.drop(1000, 'interrupted');
    testHost.advance(20);
    expect(testHost.openSockets.length).toBe(2);
  });
});

describe('the watch over the link', () => {
  test('sends one ping after each request, and none after its own messages', () => {
    const link = logIn();
    MsgCard2.CreateOnlineSign().send();
    MsgCard2.CreateLuckyCat().send();
    expect(link.taken()).toMatchObject([
      ['MsgCard2.CreateOnlineSign', {}],
      ['Msgdbthread.CreatePing', { seq: 1 }],
      ['MsgCard2.CreateLuckyCat', {}],
      ['Msgdbthread.CreatePing', { seq: 2 }],
    ]);
  });

  test('asks after eight seconds without an echo, and takes it back when the echo comes after all', () => {
    const link = logIn();
    MsgCard2.CreateOnlineSign().send();
    testHost.advance(7900);
    expect(player.asked).toBeUndefined();
    testHost.advance(700);
    expect(player.asked).toBe('#18');
    link.send(Msgdbthread.RecPing, { seq: 1 });
    expect(player.asked).toBeUndefined();
    testHost.advance(20_000);
    expect(player.asked).toBeUndefined();
  });

  test('reconnects when the player says so, and the session goes on', () => {
    logIn();
    const reconnecting = hearing(Evt.reconnecting);
    const caughtUp = hearing(Evt.missedMessagesArrived);
    MsgCard2.CreateOnlineSign().send();
    testHost.advance(8600);
    player.pressYes();
    testHost.advance(20);
    const link = TestLink.last();
    link.socket.accept();
    expect(link.taken()).toEqual([['MsgReconnect.CreateReconnectReq', { idAccount: 12, version: 106, session: 'S1' }]]);
    link.send(MsgReconnect.OnReconnectRet, { outcome: 0 });
    expect(link.taken()).toEqual([['Msgdbthread.CreatePing', { seq: 1 }]]);
    expect([reconnecting.length, caughtUp.length, player.logins]).toEqual([1, 0, 0]);
    for (let n = 0; n < 2; n++) link.send(Msgdbthread.RecPing, { seq: 1 });
    expect(caughtUp).toHaveLength(1);
  });

  test('asks again when the way back is lost in silence, and forgets it when the answer comes after all', () => {
    logIn().socket.drop(1000, 'interrupted');
    testHost.advance(20);
    TestLink.last().socket.accept();
    testHost.advance(7900);
    expect(player.asked).toBeUndefined();
    testHost.advance(200);
    expect(player.asked).toBe('#18');
    TestLink.last().send(MsgReconnect.OnReconnectRet, { outcome: 0 });
    TestLink.last().send(Msgdbthread.RecPing, { seq: 1 });
    testHost.advance(20_000);
    expect(player.asked).toBeUndefined();
  });

  test('a session that the server has forgotten leads to the login', () => {
    logIn().socket.drop(1000, 'interrupted');
    testHost.advance(20);
    TestLink.last().socket.accept();
    TestLink.last().send(MsgReconnect.OnReconnectRet, { outcome: 2 });
    expect(player.logins).toBe(1);
  });

  test('asks again and again while no reconnect works, and gives up in the end', () => {
    const skipped = vi.spyOn(Guide2Manager.Ins, 'SkipGuide');
    logIn();
    MsgCard2.CreateOnlineSign().send();
    testHost.advance(8600);
    const asked = [player.asked];
    while (asked.length < 7) {
      player.pressYes();
      testHost.advance(20);
      // A failure that is reported twice leads to one question only.
      TestLink.last().socket.fail('refused');
      TestLink.last().socket.drop();
      expect(player.asked).toBeUndefined();
      testHost.advance(1100);
      asked.push(player.asked);
    }
    expect(asked).toEqual(['#18', '#17', '#18', '#17', '#18', '#17', '#16']);
    // The last dialog would lie below a guide.
    expect(skipped).toHaveBeenCalledTimes(1);
    player.pressYes();
    expect(player.logins).toBe(1);
  });

  test('counts its questions anew after each reconnect that works', () => {
    logIn();
    for (let outage = 0; outage < 8; outage++) {
      MsgCard2.CreateOnlineSign().send();
      testHost.advance(8600);
      expect(player.asked).toBe('#18');
      player.pressYes();
      testHost.advance(20);
      TestLink.last().socket.accept();
      TestLink.last().send(MsgReconnect.OnReconnectRet, { outcome: 0 });
    }
  });

  test('counts its questions anew when a late answer has come', () => {
    const link = logIn();
    for (let seq = 1; seq <= 8; seq++) {
      MsgCard2.CreateOnlineSign().send();
      testHost.advance(8600);
      expect(player.asked).toBe('#18');
      link.send(Msgdbthread.RecPing, { seq });
      expect(player.asked).toBeUndefined();
    }
  });

  test('a purchase that may still be on its way is not sent again', () => {
    const link = logIn();
    const buying = new RequestGuard(Evt.drawResultArrived);
    const buy = () => buying.send(MsgCard2.CreateOnlineSign());
    buy();
    testHost.advance(8600);
    expect([player.asked, buy()]).toEqual(['#18', false]);
    link.send(Msgdbthread.RecPing, { seq: 1 });
    expect([player.asked, buy()]).toEqual([undefined, true]);

    testHost.advance(8600);
    player.pressYes();
    testHost.advance(20);
    TestLink.last().socket.accept();
    TestLink.last().send(MsgReconnect.OnReconnectRet, { outcome: 0 });
    expect(buy()).toBe(false);
    TestLink.last().send(Msgdbthread.RecPing, { seq: 1 });
    expect(buy()).toBe(true);
  });

  test('a socket that fails in the game says nothing yet: the pings do', () => {
    logIn().socket.drop();
    testHost.advance(5000);
    expect(player.asked).toBeUndefined();
    MsgCard2.CreateOnlineSign().send();
    testHost.advance(8600);
    expect(player.asked).toBe('#18');
  });

  test('a session that the server closes during a reconnect keeps its prompt beyond the time limit', () => {
    logIn();
    ReconnetMgr.Ins.OnPreReconnect();
    Observer.dispatchEvent(Evt.serverClosedSession);
    testHost.advance(20_000);
    expect([player.asked, player.logins]).toEqual(['#16', 0]);
  });

  test('a session that the server closes leads to the login', () => {
    const link = logIn();
    link.send(Msgh5new.OnSvrClose);
    expect(player.asked).toBe('#16');
    player.pressYes();
    expect(player.logins).toBe(1);
  });
});

test('how servers are called', () => {
  expect([GetShowGs2(12003), GetShowGs2(5000), GetShowGs(5)]).toEqual(['#420000561 3', '#420000561 1', '#30000164 5']);
  expect(ReconnetMgr.Ins.IsConnectOK).toBe(false);
});
