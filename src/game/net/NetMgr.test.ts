import { describe, expect, test, vi } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import type { InBuffer } from '#wire/InBuffer';
import { OutBuffer } from '#wire/OutBuffer';
import { MsgMgr } from '../msg/MsgMgr';
import { readPlatform } from './gamePF';
import { NetMgr } from './NetMgr';
import { SOCKET_FAILED } from './WsCallback';

/** Records the callbacks of a link, in order. */
class Owner {
  readonly heard: string[] = [];
  connect(address = 'localhost:1', secure = false): boolean {
    return NetMgr.ConnectToServer(secure, address, this.open, this.reopen, this.close, this.error, this);
  }
  open(): void {
    this.heard.push('open');
  }
  reopen(): void {
    this.heard.push('reopen');
  }
  close(code: number, reason: string): void {
    this.heard.push(`close ${code} ${reason}`);
  }
  error(text: string): void {
    this.heard.push(`error ${text}`);
  }
}

const sockets = () => testHost.openSockets;
const message = () => {
  const out = new OutBuffer(8);
  out.pushUint32(0x04030201);
  return out;
};
const onNative = () => {
  InitGameCfg({ platform: 3 });
  readPlatform();
};

test('goes from link to link without a word of the old one', () => {
  const owner = new Owner();
  expect(owner.connect()).toBe(true);
  const [first] = sockets();
  first.accept();
  expect(owner.connect('localhost:2', true)).toBe(true);
  first.drop();
  expect([first.connected, sockets().length]).toEqual([false, 1]);
  testHost.advance(20);
  expect(sockets().map((socket) => socket.url)).toEqual(['ws://localhost:1', 'wss://localhost:2']);
  sockets()[1].accept();
  expect(owner.heard).toEqual(['open', 'open']);
});

test('two connects in one moment open one socket', () => {
  const owner = new Owner();
  owner.connect();
  owner.connect('localhost:2');
  owner.connect('localhost:3');
  testHost.advance(100);
  expect(sockets().map((socket) => socket.url)).toEqual(['ws://localhost:1', 'ws://localhost:3']);
});

test('reconnects to the same address and tells the one who waits for it', () => {
  const owner = new Owner();
  expect(NetMgr.ReconnectToServer(true)).toBe(false);
  owner.connect();
  sockets()[0].accept();
  sockets()[0].drop(1006, 'lost');
  expect(NetMgr.ReconnectToServer(true)).toBe(true);
  testHost.advance(20);
  sockets()[1].accept();
  expect(owner.heard).toEqual(['open', 'close 1006 lost', 'reopen']);
});

test('nothing is kept for later while the link is down', () => {
  expect(NetMgr.SendMsgToServer(message())).toBe(false);
  new Owner().connect();
  expect([NetMgr.SendMsgToServer(message()), NetMgr.IsConnectToServer()]).toEqual([false, false]);
  sockets()[0].accept();
  expect([NetMgr.SendMsgToServer(message()), NetMgr.IsConnectToServer()]).toEqual([true, true]);
  NetMgr.SetEncrypt(7);
  NetMgr.SendMsgToServer(message());
  expect(sockets()[0].sent).toEqual([message().buffer, message().buffer]);
  NetMgr.Disconnect(true);
  testHost.advance(100);
  expect([NetMgr.SendMsgToServer(message()), sockets().length]).toEqual([false, 1]);
});

describe('addresses', () => {
  test.each([
    ['web', '', false],
    ['web', 'a.b:12', false],
    ['web', 'a.b:123', true],
    ['web', 'localhost', true],
    ['native', 'localhost', false],
    ['native', 'local:host:1', false],
    ['native', 'localhost:1', true],
  ])('%s takes "%s": %s', (platform, address, ok) => {
    if (platform === 'native') onNative();
    expect(new Owner().connect(address)).toBe(ok);
    expect(sockets().length).toBe(ok ? 1 : 0);
  });
});

test('an address that the page does not open is refused like any other', () => {
  setLogSink(() => {});
  vi.spyOn(testHost.sockets, 'open').mockImplementation(() => {
    throw new Error('insecure');
  });
  expect([new Owner().connect(), NetMgr.IsConnectToServer()]).toEqual([false, false]);
});

test('a native socket tells neither code nor reason', () => {
  onNative();
  const owner = new Owner();
  owner.connect();
  sockets()[0].fail('refused');
  sockets()[0].drop(1006, 'lost');
  expect(owner.heard).toEqual([`close 0 ${SOCKET_FAILED}`]);
});

test.each(['web', 'native'])('a frame that fails does not cost the next one (%s)', (platform) => {
  if (platform === 'native') onNative();
  const lines: string[] = [];
  setLogSink((_, text) => lines.push(text));
  const lengths: number[] = [];
  MsgMgr.PreProcessMsg = (buf, length) => {
    lengths.push(length);
    if (buf.popUint8() === 1) throw new Error('odd');
  };
  new Owner().connect();
  sockets()[0].accept();
  for (const frame of [[1, 2], [2], 'text']) sockets()[0].receive(typeof frame === 'string' ? frame : Uint8Array.from(frame));
  expect([lengths, lines.length]).toEqual([[2, 1, 4], 1]);
});

test('a frame outlives the memory that the socket read it into', () => {
  let frame: InBuffer | undefined;
  MsgMgr.PreProcessMsg = (buf) => {
    frame = buf;
  };
  new Owner().connect();
  sockets()[0].accept();
  const memory = Uint8Array.from([5]);
  sockets()[0].receive(memory);
  memory[0] = 9;
  expect(frame?.popUint8()).toBe(5);
});
