import { readRecord } from '#wire/codec';
import { frameOf, readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf, ValueOf } from '#wire/layout';
import * as MsgLogin from '#wire/MsgLogin';
import * as MsgNewbie from '#wire/MsgNewbie';
import type { MessageLayout } from '#wire/message';
import { findMessage } from '#wire/protocol';
import type { GameServer } from '../GameServer';

interface Heard {
  readonly layout: MessageLayout;
  readonly name: string;
  readonly record: unknown;
}

/**
 * A client without a game. It sends a server whatever a test wants, even what the real client never would.
 *
 * ```ts
 * const ada = new RawClient(server).enter(1001);
 * ada.say(wire.CreateBattleAwardReq, { idAward: 7 });
 * expect(ada.heard(wire.OnAwardRetEnd)).toEqual([{ suc: 0, flag: 0 }]);
 * ```
 */
export class RawClient {
  isOpen = true;
  /** The running number of the last message that has arrived. */
  received = 0;
  private readonly link;
  private answers: Heard[] = [];

  constructor(server: GameServer) {
    this.link = server.connect({
      send: (frame) => {
        this.received = readHeader(new InBuffer(frame)).count || this.received;
        this.answers.push(read(frame));
      },
      close: () => {
        this.isOpen = false;
      },
    });
  }

  say<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): this {
    return this.sayFrame(frameOf(message, record).buffer);
  }

  sayFrame(frame: Uint8Array): this {
    this.link.receive(frame);
    return this;
  }

  /** Logs in with the account's number, which also serves as the token. */
  logIn(uid: number, login: GivenOf<(typeof MsgLogin.create)['body']> = {}): this {
    return this.say(MsgLogin.create, { codeVer: 107, resVer: 1036, uid, token: String(uid), serverId: 1, ...login });
  }

  /** Logs in an account and makes a role. */
  enter(uid: number, name = `player ${uid}`): this {
    return this.logIn(uid).makeRole(name);
  }

  makeRole(name: string): this {
    return this.say(MsgNewbie.create, { name, lookFace: 101000 });
  }

  hangUp(): void {
    this.link.closed();
  }

  /** The records of all messages of one kind that have arrived since the last call for this kind. */
  heard<B extends Field>(message: MessageLayout<B>): ValueOf<B>[] {
    const wanted = this.answers.filter(({ layout }) => layout === message);
    this.answers = this.answers.filter(({ layout }) => layout !== message);
    return wanted.map(({ record }) => record as ValueOf<B>);
  }

  /** The names of all messages that have arrived since they were last read. */
  get names(): string[] {
    return this.answers.splice(0).map(({ name }) => name);
  }
}

function read(frame: Uint8Array): Heard {
  const buf = new InBuffer(frame);
  const message = findMessage('server', readHeader(buf).type, buf.getAction());
  if (!message) throw new Error('the server sent what is no message');
  if (message.layout.action !== undefined) buf.popUint8();
  return { ...message, record: readRecord(buf, message.layout) };
}
