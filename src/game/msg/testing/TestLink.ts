import { type TestSocket, testHost } from '#platform/host/testing/TestHost';
import { readRecord } from '#wire/codec';
import { frameOf, readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import { findMessage } from '#wire/protocol';
import { NetMgr } from '../../net/NetMgr';
import { MsgMgr } from '../MsgMgr';
import { PreProcessMsg } from '../PreProcessMsg';

/** Lets the client receive a message of the server, without a link. */
export function receive<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>, known?: Record<string, unknown>): void {
  PreProcessMsg(new InBuffer(frameOf(message, record, known).buffer));
}

/** Reads a frame of the client: the name of the message and its record. */
export function requestIn(frame: Uint8Array): [name: string, record: unknown] {
  const buf = new InBuffer(frame);
  const { type } = readHeader(buf);
  const message = findMessage('client', type, buf.getAction());
  if (!message) throw new Error(`the client sent what is no message: ${type}-${buf.getAction()}`);
  if (message.layout.action !== undefined) buf.popUint8();
  return [message.name, readRecord(buf, message.layout)];
}

/**
 * The game server's end of a link, for tests.
 *
 * ```ts
 * const link = TestLink.open();
 * MsgCard2.CreateCardUpRank(7).send();
 * expect(link.taken()).toEqual([['MsgCard2.CreateCardUpRank', { idCard: 7 }]]);
 * ```
 */
export class TestLink {
  constructor(readonly socket: TestSocket) {}

  static open(): TestLink {
    MsgMgr.PreProcessMsg = PreProcessMsg;
    NetMgr.ConnectToServer(false, 'localhost:1');
    const link = TestLink.last();
    link.socket.accept();
    return link;
  }

  /** The server's end of the link that the client has opened last. */
  static last(): TestLink {
    const socket = testHost.openSockets.at(-1);
    if (!socket) throw new Error('no socket was opened');
    return new TestLink(socket);
  }

  send<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): void {
    this.socket.receive(frameOf(message, record).buffer);
  }

  /** What the client has sent since the last call. */
  taken(): ReturnType<typeof requestIn>[] {
    return this.socket.sent.splice(0).map((frame) => requestIn(frame as Uint8Array));
  }
}
