/** Reads and writes records by their layout. Client and server both use this file, so they always agree. */
import type { InBuffer } from './InBuffer';
import { Long } from './Long';
import type {
  CountedText,
  CountOf,
  Field,
  Fixed,
  GivenOf,
  Int,
  Keyed,
  Known,
  Layout,
  List,
  Tagged,
  Text,
  Times,
  UntilEnd,
  Value,
  ValueOf,
  When,
} from './layout';
import { MessageLayout } from './message';
import type { OutBuffer } from './OutBuffer';
import { cutToUtf8Bytes, getUtf8ByteLen } from './utf8';

type Kinds = Value<unknown, never> | Text | CountedText | List | Times | CountOf | When | Known | Fixed | Tagged | UntilEnd | Keyed;

/** A record that is being read or written, so that later fields can refer to earlier ones, or the values known from outside the frame. */
type Scope = Record<string, unknown>;
type KnownValues = Readonly<Scope>;

/** The scope for the items of a list, which cannot refer to fields outside themselves. */
const NOTHING: Scope = Object.freeze({});

/**
 * Reads a record, or the body of a message.
 * Fields after the end of the frame read as 0 or empty. Lists end with the frame, even if their count is larger.
 * `known` holds the values of fields that are not sent.
 */
export function readRecord<F extends Field>(buf: InBuffer, layout: F | MessageLayout<F>, known: KnownValues = {}): ValueOf<F> {
  return new Reader(buf, known).read(layout instanceof MessageLayout ? layout.body : layout, {}) as ValueOf<F>;
}

/**
 * Writes a record, or the body of a message. Missing fields are written as 0, as empty text or as an empty list.
 * A text or list that is longer than its count can express is cut, because the other side would misread the rest.
 * Returns false if the buffer was too small.
 */
export function writeRecord<F extends Field>(
  out: OutBuffer,
  layout: F | MessageLayout<F>,
  record: GivenOf<F> | undefined,
  known: KnownValues = {},
): boolean {
  return new Writer(out, known).write(layout instanceof MessageLayout ? layout.body : layout, record, {});
}

class Reader {
  constructor(
    private readonly buf: InBuffer,
    private readonly known: KnownValues,
  ) {}

  read(field: Field, scope: Scope, name = ''): unknown {
    return isLayout(field) ? this.fields(field, {}) : this.kind(field as Kinds, scope, name);
  }

  private fields(layout: Layout, record: Scope): Scope {
    for (const name in layout) {
      const field = layout[name];
      const value = this.read(field, record, name);
      if (field.kind !== 'fixed') record[name] = value;
    }
    return record;
  }

  private kind(field: Kinds, scope: Scope, name: string): unknown {
    switch (field.kind) {
      case 'value':
        return this.buf[field.pop]();
      case 'text':
        return this.buf.popString(numberIn(scope, field.width));
      case 'counted text':
        return this.buf.popString(this.int(field.count));
      case 'count of':
        return this.int(field.count);
      case 'list':
        return this.items(field.item, this.int(field.count));
      case 'times':
        // A fixed number of items is always read completely, because callers rely on it.
        if (typeof field.times === 'number') return this.exactly(field.times, field.item);
        return this.items(field.item, numberIn(scope, field.times));
      case 'until end':
        return this.items(field.item, Number.POSITIVE_INFINITY);
      case 'when':
        return applies(field, scope) ? this.read(field.then, scope) : undefined;
      case 'known':
        return this.known[name] ?? 0;
      case 'fixed':
        return this.read(field.field, scope);
      case 'tagged':
        return this.tagged(field);
      case 'keyed':
        return new Map(field.fields.map(([key, kind]) => [key, this.read(kind, scope) as number | string]));
    }
  }

  private int(count: Int): number {
    return this.buf[count.pop]() as number;
  }

  private exactly(times: number, item: Field): unknown[] {
    const items: unknown[] = [];
    for (let i = 0; i < times; i++) items.push(this.read(item, NOTHING));
    return items;
  }

  private items(item: Field, count: number): unknown[] {
    const items: unknown[] = [];
    while (items.length < count && this.buf.left > 0) {
      const before = this.buf.left;
      const value = this.read(item, NOTHING);
      // If an item took no bytes, the frame has ended, and no further item can follow.
      if (value === undefined || this.buf.left === before) break;
      items.push(value);
    }
    return items;
  }

  private tagged(field: Tagged): Scope | undefined {
    const tag = this.buf.popUint8();
    const layout = field.cases[tag];
    if (layout) return this.fields(layout, { [field.tag]: tag });
    if (tag !== 0) this.buf.skipRest();
    return undefined;
  }
}

class Writer {
  constructor(
    private readonly out: OutBuffer,
    private readonly known: KnownValues,
  ) {}

  write(field: Field, value: unknown, scope: Scope, name = ''): boolean {
    if (!isLayout(field)) return this.kind(field as Kinds, value, scope, name);
    // A copy, because counts and known values are added to it for the fields that depend on them.
    const record: Scope = { ...(value as Scope | undefined) };
    let fits = true;
    for (const key in field) fits = this.write(field[key], record[key], record, key) && fits;
    return fits;
  }

  private kind(field: Kinds, value: unknown, scope: Scope, name: string): boolean {
    switch (field.kind) {
      case 'value':
        return this.value(field, value);
      case 'text':
        return this.out.pushString(textOf(value), numberIn(scope, field.width));
      case 'counted text': {
        const text = cutToUtf8Bytes(textOf(value), largest(field.count));
        const length = getUtf8ByteLen(text);
        return this.value(field.count, length) && this.out.pushString(text, length);
      }
      case 'count of':
        scope[name] = Math.min(itemsOf(scope[field.items]).length, largest(field.count));
        return this.value(field.count, scope[name]);
      case 'list': {
        const items = itemsOf(value).slice(0, largest(field.count));
        return this.value(field.count, items.length) && this.items(field.item, items, items.length);
      }
      case 'times':
        return this.items(field.item, itemsOf(value), numberIn(scope, field.times));
      case 'until end':
        return this.items(field.item, itemsOf(value), itemsOf(value).length);
      case 'when':
        return !applies(field, scope) || this.write(field.then, value, scope);
      case 'known':
        scope[name] ??= this.known[name];
        return true;
      case 'fixed':
        return this.write(field.field, field.value, scope);
      case 'tagged': {
        const tag = (value as Scope)[field.tag] as number;
        return this.out.pushUint8(tag) && this.write(field.cases[tag], value, scope);
      }
      case 'keyed': {
        const values = value as ReadonlyMap<PropertyKey, unknown> | undefined;
        return field.fields.map(([key, kind]) => this.write(kind, values?.get(key), scope)).every(Boolean);
      }
    }
  }

  private value(field: Value<unknown, never>, value: unknown): boolean {
    if (field.push === 'pushLong64') return this.out.pushLong64((value as Long | undefined) ?? new Long());
    return this.out[field.push](Number(value ?? 0));
  }

  private items(item: Field, items: readonly unknown[], count: number): boolean {
    let fits = true;
    for (let i = 0; i < count && fits; i++) fits = this.write(item, items[i], {});
    return fits;
  }
}

/** A layout may have a field called "kind", but that is never a text. */
const isLayout = (field: Field): field is Layout => typeof field.kind !== 'string';

/** The largest number that a count can express. Wider counts can express any number that fits into a frame. */
const LARGEST_COUNT: { readonly [pop in Int['pop']]?: number } = { popInt8: 127, popUint8: 255, popInt16: 32767, popUint16: 65535 };

const largest = (count: Int): number => LARGEST_COUNT[count.pop] ?? Number.POSITIVE_INFINITY;

const textOf = (value: unknown): string => (value as string | undefined) ?? '';

const itemsOf = (value: unknown): readonly unknown[] => (value as readonly unknown[] | undefined) ?? [];

const numberIn = (scope: Scope, number: number | string): number => (typeof number === 'number' ? number : Number(scope[number] ?? 0));

function applies({ field, among }: When, scope: Scope): boolean {
  const value = Number(scope[field] ?? 0);
  return among ? among.some((a) => (typeof a === 'number' ? a === value : a[0] <= value && value <= a[1])) : value !== 0;
}
