import { writeRecord } from './codec';
import type { InBuffer } from './InBuffer';
import type { Field, GivenOf } from './layout';
import type { MessageLayout } from './message';
import { OutBuffer } from './OutBuffer';

/** The position of the message's running number, which is filled in when the message is sent. */
export const COUNT_OFFSET = 2;
/** The highest running number. The next one is 1, because 0 stands for no number. */
export const MOST_COUNT = 0xffff;

/** Returns a message as it is sent. The buffer grows until the record fits, because the server would misread a message that was cut. */
export function frameOf<B extends Field>(
  message: MessageLayout<B>,
  record?: GivenOf<B>,
  known?: Readonly<Record<string, unknown>>,
): OutBuffer {
  for (let capacity = 1024; ; capacity *= 4) {
    const out = new OutBuffer(capacity);
    out.pushUint16(message.type);
    out.pushUint16(0);
    if (message.action !== undefined) out.pushUint8(message.action);
    if (writeRecord(out, message, record, known)) return out;
  }
}

/** A copy of a frame with this running number. */
export function numbered(frame: Uint8Array, count: number): Uint8Array {
  const copy = frame.slice();
  new DataView(copy.buffer).setUint16(COUNT_OFFSET, count, true);
  return copy;
}

/** Reads the header of a frame; the body comes next. */
export function readHeader(buf: InBuffer): { type: number; count: number } {
  return { type: buf.popUint16(), count: buf.popUint16() };
}
