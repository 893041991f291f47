import { onReset } from '#platform/reset';
import { COUNT_OFFSET, frameOf } from '#wire/frame';
import type { InBuffer } from '#wire/InBuffer';
import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import { OutBuffer } from '#wire/OutBuffer';
import { NetMgr } from '../net/NetMgr';
import { MsgCountSend } from './MsgCountSend';

/**
 * The base of the message classes. Each class belongs to one message type. Its static methods build the requests, and `process` handles the
 * messages that arrive.
 *
 * ```ts
 * MsgCard2.CreateToptenzQuery(topType, 0, 49).send();
 * ```
 */
export class Message {
  /**
   * Called for each request that a ping has to follow, even if the link has refused it, because only an unanswered ping shows that a link
   * is lost.
   */
  static cbMsgSendSuc?: (message: Message) => void;

  /** Whether the same request costs more next time. See `dearerEachTime`. */
  risesInPrice = false;
  /** What the request costs, if that can change. See `costing`. */
  price = '';
  private onSending?: () => void;

  constructor(
    readonly iMsgType = 0,
    readonly out = new OutBuffer(0),
  ) {}

  get MsgType(): number {
    return this.iMsgType;
  }

  /** The action byte. In types without one it is the first byte of the body. */
  get Action(): number {
    return this.out.getAction();
  }

  /**
   * Registers what has to be noted about a message, such as that its answer is awaited. It runs right before the message is sent, and not
   * at all for a message that the link or a `RequestGuard` refuses.
   */
  whenSent(run: () => void): this {
    this.onSending = run;
    return this;
  }

  /** Marks a purchase that gets dearer each time, or is only free once. Who goes on tapping gets it again only after he can have read the new price. */
  dearerEachTime(): this {
    this.risesInPrice = true;
    return this;
  }

  /** Names the price of a purchase that sometimes gets dearer. Who goes on tapping gets it again at once as long as it costs the same. */
  costing(itemType: number, amount: number): this {
    this.risesInPrice = false;
    this.price = `${itemType} x${amount}`;
    return this;
  }

  /** Returns false if the link is down; then the message is lost. Pings, logins and reconnects are sent without `ping`. */
  send(ping = true): boolean {
    if (NetMgr.IsConnectToServer()) this.onSending?.();
    this.out.modifyInt16(MsgCountSend.count, COUNT_OFFSET);
    const sent = NetMgr.SendMsgToServer(this.out);
    if (sent) MsgCountSend.count++;
    if (ping) Message.cbMsgSendSuc?.(this);
    return sent;
  }

  /** Reads a received message from its first body byte on. Unknown actions are ignored. */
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
