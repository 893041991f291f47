import { onReset } from '#platform/reset';
import { COUNT_OFFSET, frameOf } from '#wire/frame';
import type { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import { OutBuffer } from '#wire/OutBuffer';
import { NetMgr } from '../net/NetMgr';
import { MsgCountSend } from './MsgCountSend';

/**
 * Base of the message classes. Each holds the requests of one message type as static builders,
 * and in `process` what the client does with the messages of that type that arrive.
 *
 * ```ts
 * MsgCard2.CreateToptenzQuery(topType, 0, 49).send();
 * ```
 */
export class Message {
  /** Told of each request that is to be pinged after, also when the link refused it: only an unanswered ping shows that a link is lost. */
  static cbMsgSendSuc?: (message: Message) => void;

  constructor(
    readonly iMsgType = 0,
    readonly out = new OutBuffer(0),
  ) {}

  get MsgType(): number {
    return this.iMsgType;
  }

  /** The action byte, or the first byte of the body in types that have none. */
  get Action(): number {
    return this.out.getAction();
  }

  /** False when the link is down; the message is lost then. The ping itself, the login and the reconnect go without `ping`. */
  send(ping = true): boolean {
    this.out.modifyInt16(MsgCountSend.count, COUNT_OFFSET);
    const sent = NetMgr.SendMsgToServer(this.out);
    if (sent) MsgCountSend.count++;
    if (ping) Message.cbMsgSendSuc?.(this);
    return sent;
  }

  /** Reads a received message from its first body byte on. Actions that the class does not know are left alone. */
  process(_buf: InBuffer): void {}
}

onReset(() => {
  Message.cbMsgSendSuc = undefined;
});

/** A message that is ready to be sent. */
export function compose<B extends Field>(
  layout: MessageLayout<B>,
  record?: GivenOf<B>,
  known?: Readonly<Record<string, unknown>>,
): Message {
  return new Message(layout.type, frameOf(layout, record, known));
}
