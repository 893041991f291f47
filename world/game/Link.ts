import { readRecord } from '#wire/codec';
import { frameOf, readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import * as ping from '#wire/Msgdbthread';
import * as MsgLogin from '#wire/MsgLogin';
import * as MsgReconnect from '#wire/MsgReconnect';
import * as MsgTalk from '#wire/MsgTalk';
import type { MessageLayout } from '#wire/message';
import { findMessage } from '#wire/protocol';
import { Refusal } from './Feature';
import type { GameServer } from './GameServer';
import type { Peer } from './Peer';
import type { Session } from './Session';

/** Larger frames are refused. No real request comes near this size. */
const MOST_BYTES = 65_536;
/** The text attribute of lines with the reason for a refused login. */
const REFUSAL_LINE = 2101;

/** The close reason after which a client reconnects without telling the player. */
export const INTERRUPTED = 'interrupted';

/** A connection to a game server. Until a login or the resumption of a session, it answers no other messages. */
export class Link {
  session?: Session;
  /** Whether the connection is open, as far as the server knows. */
  isOpen = true;

  constructor(
    private readonly server: GameServer,
    private readonly peer: Peer,
  ) {}

  receive(frame: Uint8Array): void {
    const buf = new InBuffer(frame);
    const { type, count } = readHeader(buf);
    const message = findMessage('client', type, buf.getAction());
    if (!this.isOpen) return;
    if (!message || frame.length > MOST_BYTES) {
      this.server.log(`no request: ${type}-${buf.getAction()}, ${frame.length} bytes`);
      return;
    }
    if (message.layout.action !== undefined) buf.popUint8();
    try {
      this.server.world.catchUp();
      this.take(message.layout, message.name, buf, count);
    } catch (error) {
      this.server.log(`${message.name}: ${error instanceof Refusal ? `refused, ${error.message}` : (error as Error).stack}`);
    }
  }

  private take(message: MessageLayout, name: string, buf: InBuffer, count: number): void {
    if (message === MsgLogin.create) this.server.logIn(this, readRecord(buf, MsgLogin.create));
    else if (message === MsgReconnect.CreateReconnectReq) this.server.resume(this, readRecord(buf, MsgReconnect.CreateReconnectReq), count);
    else if (!this.session) throw new Refusal('nobody has logged in');
    else if (message === ping.CreatePing) this.send(ping.RecPing, readRecord(buf, ping.CreatePing));
    else this.session.take(message, name, buf);
  }

  send<B extends Field>(message: MessageLayout<B>, record?: GivenOf<B>): void {
    this.sendFrame(frameOf(message, record).buffer);
  }

  sendFrame(frame: Uint8Array): void {
    if (this.isOpen) this.peer.send(frame);
  }

  /** Sends the reason for a refused login, as a word that the client knows. The client then closes the link. */
  refuse(word: string): void {
    this.send(MsgTalk.OnTalk, { unTxtAttribute: REFUSAL_LINE, szTalk: word });
  }

  close(code = 1000, reason = ''): void {
    if (!this.isOpen) return;
    this.closed();
    this.peer.close(code, reason);
  }

  /** Called when the connection has ended, on either side. */
  closed(): void {
    this.isOpen = false;
    this.session?.lose(this);
  }
}
