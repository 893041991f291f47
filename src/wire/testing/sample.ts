import { frameOf } from '../frame';
import { InBuffer } from '../InBuffer';
import { Long } from '../Long';
import type { Field, Text } from '../layout';
import type { MessageLayout } from '../message';

/** Returns a fraction in [0, 1). Tests seed it. */
type Random = () => number;

const below = (limit: number, random: Random) => Math.floor(random() * limit);

/** Returns mostly small numbers, which suit flags and counts, and sometimes a large one to test the limits. */
const number = (random: Random) => (random() < 0.9 ? below(4, random) : below(2 ** 32, random));

/** A random record of this layout. */
// biome-ignore lint/suspicious/noExplicitAny: the layout is known at run time only
export function sampleRecord(field: any, random: Random): any {
  const items = (item: Field, count: number) => Array.from({ length: count }, () => sampleRecord(item, random));
  switch (field.kind) {
    case 'value':
      return field.pop === 'popLong64' ? new Long(number(random), number(random)) : number(random);
    case 'text':
    case 'counted text':
      return 'aé中\u{1f600}'.slice(0, below(6, random));
    case 'list':
    case 'until end':
      return items(field.item, below(4, random));
    case 'times':
      return items(field.item, typeof field.times === 'number' ? field.times : below(4, random));
    case 'when':
      return sampleRecord(field.then, random);
    case 'tagged': {
      const tags = Object.keys(field.cases).map(Number);
      const tag = tags[below(tags.length, random)];
      return { [field.tag]: tag, ...sampleRecord(field.cases[tag], random) };
    }
    case 'keyed':
      return new Map(field.fields.map(([key, kind]: [PropertyKey, Field]) => [key, sampleRecord(kind, random)]));
    case 'count of':
    case 'known':
    case 'fixed':
      return undefined;
    default: {
      const entries = Object.entries<Field>(field);
      // Fields with the width of a text get small numbers, because the text always fills its whole width.
      const isRoom = (name: string) => entries.some(([, kind]) => (kind as Text).kind === 'text' && (kind as Text).width === name);
      return Object.fromEntries(entries.map(([name, kind]) => [name, isRoom(name) ? below(64, random) : sampleRecord(kind, random)]));
    }
  }
}

/** A random frame of this message. */
export const sampleFrame = (message: MessageLayout, random: Random): Uint8Array =>
  frameOf(message, sampleRecord(message.body, random)).buffer.slice();

/** Changes some bytes of a frame and, in most cases, cuts off its end. */
export function damaged(frame: Uint8Array, random: Random): Uint8Array {
  const bytes = frame.slice(0, random() < 0.4 ? frame.length : 4 + below(frame.length - 3, random));
  // Mostly the bytes after the message type are changed, so that the same reader still gets the frame.
  const from = random() < 0.95 ? 2 : 0;
  for (let changes = below(5, random); changes > 0; changes--) bytes[from + below(bytes.length - from, random)] = below(256, random);
  return bytes;
}

/** Counts the reads, so that tests notice loops that continue after the end of the frame. */
export class CountedBuffer extends InBuffer {
  reads = 0;

  /** The highest number of reads for a correct reader: one for each byte, and some for a last record that reads as zeros after the end. */
  get allowed(): number {
    return this.size + 500;
  }

  protected override take(width: number): number {
    this.reads++;
    return super.take(width);
  }
}
