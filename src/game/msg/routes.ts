import { Observer } from '#core/host/Observer';
import { readRecord } from '#wire/codec';
import type { Evt } from '#wire/Evt';
import { InBuffer } from '#wire/InBuffer';
import type { Field, List, ValueOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import { hasVerdict, isRefusal } from '#wire/verdict';
import type { DataOf, PlainEvent } from './EventData';
import { takeAnswer } from './refusals';

/** How the client handles one message of the server. */
export interface Route {
  readonly action: number | undefined;
  readonly run: (buf: InBuffer) => void;
}

/** Reads the message and passes on its record. `refuses` recognises a refusal that has a form of its own, such as a result code. */
export function on<B extends Field>(
  message: MessageLayout<B>,
  take: (record: ValueOf<B>) => unknown,
  refuses?: (record: ValueOf<B>) => boolean,
): Route {
  const run = (buf: InBuffer) => {
    const record = readRecord(buf, message);
    takeAnswer(record, take, refuses?.(record));
  };
  return { action: message.action, run };
}

/** Lets a method of the model read the message. If an `event` is given, it is raised afterwards. */
export function pass(message: MessageLayout, read: (buf: InBuffer) => unknown, event?: PlainEvent): Route {
  const take = (buf: InBuffer) => {
    read(buf);
    if (event !== undefined) Observer.dispatchEvent(event);
  };
  const refuses = hasVerdict(message) ? (buf: InBuffer) => isRefusal(readAhead(buf, message)) : () => false;
  return { action: message.action, run: (buf) => takeAnswer(buf, take, refuses(buf)) };
}

/** Reads a message that is still unread afterwards. */
function readAhead(buf: InBuffer, message: MessageLayout): unknown {
  return readRecord(new InBuffer(buf.popBuffer(buf.left) ?? new Uint8Array()), message);
}

/** Like `pass`, for a list whose items the method reads one at a time. */
export function passEach<I extends Field>(message: MessageLayout<List<I>>, readOne: (buf: InBuffer) => unknown, event?: PlainEvent): Route {
  const { count } = message.body;
  return pass(message, (buf) => eachItem(Number(buf[count.pop]()), buf, readOne), event);
}

/**
 * Reads the items of a list one at a time. Stops at the end of the frame, even if `count` is higher, and after an item that reads nothing.
 */
export function eachItem(count: number, buf: InBuffer, readOne: (buf: InBuffer) => unknown): void {
  for (let i = 0, before = Number.POSITIVE_INFINITY; i < count && buf.left > 0 && buf.left < before; i++) {
    before = buf.left;
    readOne(buf);
  }
}

/** Raises an event for the message. `data` returns the event's data. `refuses` is the one of `on`. */
export function tell<B extends Field>(message: MessageLayout<B>, event: PlainEvent): Route;
export function tell<B extends Field, const Id extends Evt>(
  message: MessageLayout<B>,
  event: Id,
  data: (record: ValueOf<B>) => DataOf<Id>,
  refuses?: (record: ValueOf<B>) => boolean,
): Route;
export function tell<B extends Field>(
  message: MessageLayout<B>,
  event: PlainEvent,
  data?: (record: ValueOf<B>) => undefined,
  refuses?: (record: ValueOf<B>) => boolean,
): Route {
  return on(message, (record) => Observer.dispatchEvent(event, data?.(record)), refuses);
}

/** Whether a request was successful, for answers with the field `ok`. */
export const ok = (answer: { ok: number }): boolean => answer.ok !== 0;

/** The routes of one message type. Reads the action byte and runs its route. Unknown actions are ignored. */
export function routes(...list: readonly Route[]): (buf: InBuffer) => void {
  const byAction = new Map(list.map((route) => [route.action, route]));
  return (buf) => byAction.get(buf.popUint8())?.run(buf);
}
