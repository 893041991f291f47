import { Observer } from '#core/host/Observer';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import type { Field, List, ValueOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';

/** What the client does with one message of the server. */
export interface Route {
  readonly action: number | undefined;
  readonly run: (buf: InBuffer) => void;
}

/** Reads the message and hands over its record. */
export function on<B extends Field>(message: MessageLayout<B>, take: (record: ValueOf<B>) => unknown): Route {
  return { action: message.action, run: (buf) => void take(readRecord(buf, message)) };
}

/** Lets an operation of the model read the body itself, and tells of it afterwards where the operation does not. */
export function pass(message: MessageLayout, read: (buf: InBuffer) => unknown, event?: number): Route {
  return {
    action: message.action,
    run: (buf) => {
      read(buf);
      if (event !== undefined) Observer.dispatchEvent(event);
    },
  };
}

/** Like `pass`, for a list whose items the operation reads one at a time. */
export function passEach<I extends Field>(message: MessageLayout<List<I>>, readOne: (buf: InBuffer) => unknown, event?: number): Route {
  const { count } = message.body;
  return pass(message, (buf) => eachItem(Number(buf[count.pop]()), buf, readOne), event);
}

/** Has the items of a list read one at a time. Ends with the frame, whatever the count says, and with an item that reads nothing. */
export function eachItem(count: number, buf: InBuffer, readOne: (buf: InBuffer) => unknown): void {
  for (let i = 0, before = Number.POSITIVE_INFINITY; i < count && buf.left > 0 && buf.left < before; i++) {
    before = buf.left;
    readOne(buf);
  }
}

/** Raises an event for the message; `data` makes the event's value. */
export function tell<B extends Field>(message: MessageLayout<B>, event: number, data?: (record: ValueOf<B>) => unknown): Route {
  return on(message, (record) => Observer.dispatchEvent(event, data?.(record)));
}

/** The usual answer to a request: whether it was done. */
export const ok = (answer: { ok: number }): boolean => answer.ok !== 0;

/** The answers of one message type. Reads the action byte and runs its route; other actions are left alone. */
export function routes(...list: readonly Route[]): (buf: InBuffer) => void {
  const byAction = new Map(list.map((route) => [route.action, route]));
  return (buf) => byAction.get(buf.popUint8())?.run(buf);
}
