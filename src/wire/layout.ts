/**
 * Describes records: an object with a kind for each field, in the order in which they are sent.
 * TypeScript derives the type of the record from it, and `codec.ts` reads and writes records by it.
 *
 * ```ts
 * const friend = { id: u64, name: text(32), gifts: list(u8, { itemType: u32, amount: u32 }) };
 * ```
 */
import type { InBuffer } from './InBuffer';
import type { Long } from './Long';
import type { OutBuffer } from './OutBuffer';

/** How a field is sent. `Out` is the type that a reader gets, `In` the type that a writer may give. */
export interface Kind<Out, In = Out> {
  readonly kind: string;
  /** Never set. It only carries the two types. */
  readonly holds?: (given: In) => Out;
}

type AnyKind = Kind<unknown, never>;

export interface Layout {
  readonly [field: string]: Field;
}

/** A kind, or a nested record. */
export type Field = AnyKind | Layout;

export type Pop = { [K in keyof InBuffer]: InBuffer[K] extends () => number | Long ? K : never }[keyof InBuffer];
type Push = { [K in keyof OutBuffer]: OutBuffer[K] extends (value: never) => boolean ? K : never }[keyof OutBuffer];

export interface Value<Out, In = Out> extends Kind<Out, In> {
  readonly kind: 'value';
  readonly pop: Pop;
  readonly push: Push;
}

export type Int = Value<number, number | boolean>;

const value = <Out, In = Out>(pop: Pop, push: Push): Value<Out, In> => ({ kind: 'value', pop, push });

export const i8: Int = value('popInt8', 'pushInt8');
export const u8: Int = value('popUint8', 'pushUint8');
export const i16: Int = value('popInt16', 'pushInt16');
export const u16: Int = value('popUint16', 'pushUint16');
export const i32: Int = value('popInt32', 'pushInt32');
export const u32: Int = value('popUint32', 'pushUint32');
/** A 64-bit value as a plain number: unsigned, and exact up to 2^53. */
export const u64: Int = value('popUint64', 'pushUint64');
export const i64: Int = value('popInt64', 'pushInt64');
/** An exact 64-bit value. */
export const long: Value<Long> = value('popLong64', 'pushLong64');

export interface Text extends Kind<string> {
  readonly kind: 'text';
  readonly width: number | string;
}

/** A text in a field of `width` bytes. `width` can also be the name of an earlier field with the number of bytes. */
export const text = (width: number | string): Text => ({ kind: 'text', width });

export interface CountedText extends Kind<string> {
  readonly kind: 'counted text';
  readonly count: Int;
}

/** The number of a text's bytes, and then the text. */
export const countedText = (count: Int): CountedText => ({ kind: 'counted text', count });

export interface List<F extends Field = Field> extends Kind<ValueOf<F>[], readonly GivenOf<F>[]> {
  readonly kind: 'list';
  readonly count: Int;
  readonly item: F;
}

/** The number of items, and then the items. */
export const list = <F extends Field>(count: Int, item: F): List<F> => ({ kind: 'list', count, item });

export interface Times<F extends Field = Field> extends Kind<ValueOf<F>[], readonly GivenOf<F>[]> {
  readonly kind: 'times';
  readonly times: number | string;
  readonly item: F;
}

/** A fixed number of items. `number` can also be the name of an earlier field with the number. */
export const times = <F extends Field>(number: number | string, item: F): Times<F> => ({ kind: 'times', times: number, item });

export interface CountOf extends Kind<number, undefined> {
  readonly kind: 'count of';
  readonly items: string;
  readonly count: Int;
}

/** The number of items in a later field of the record. That field is a `times` with this field's name. */
export const countOf = (items: string, count: Int): CountOf => ({ kind: 'count of', items, count });

/** Single values, and ranges that include both ends. */
export type Among = readonly (number | readonly [number, number])[];

export interface When<F extends Field = Field> extends Kind<ValueOf<F> | undefined, GivenOf<F> | undefined> {
  readonly kind: 'when';
  readonly field: string;
  readonly among?: Among;
  readonly then: F;
}

/** A field that is only sent if an earlier field of the record is not 0 or, with `among`, has one of these values. */
export const when = <F extends Field>(field: string, then: F, among?: Among): When<F> => ({ kind: 'when', field, among, then });

export interface Known extends Kind<number> {
  readonly kind: 'known';
}

/** A value that is not sent, although other fields depend on it. Reader and writer know it from elsewhere. */
export const known: Known = { kind: 'known' };

export interface Fixed extends Kind<never, never> {
  readonly kind: 'fixed';
  readonly field: Int | Text;
  readonly value: number | string;
}

/** A field that is always written with the same value. Readers skip it, and records do not contain it. */
export const fixed = (field: Int | Text, always: number | string): Fixed => ({ kind: 'fixed', field, value: always });
export const unused = (field: Int | Text): Fixed => fixed(field, field.kind === 'text' ? '' : 0);

type Cases = { readonly [tag: number]: Layout };

export interface Tagged<T extends string = string, C extends Cases = Cases>
  extends Kind<
    { [K in keyof C]: { [t in T]: K } & RecordOf<C[K]> }[keyof C],
    { [K in keyof C]: { readonly [t in T]: K } & Given<C[K]> }[keyof C]
  > {
  readonly kind: 'tagged';
  readonly tag: T;
  readonly cases: C;
}

/** A byte that says which record follows, and then the record. A list of them ends at the tag 0 or at an unknown tag. */
export const tagged = <T extends string, C extends Cases>(tag: T, cases: C): Tagged<T, C> => ({ kind: 'tagged', tag, cases });

export interface UntilEnd<F extends Field = Field> extends Kind<ValueOf<F>[], readonly GivenOf<F>[]> {
  readonly kind: 'until end';
  readonly item: F;
}

/** Items up to the end of the frame. */
export const untilEnd = <F extends Field>(item: F): UntilEnd<F> => ({ kind: 'until end', item });

export interface Keyed<K extends PropertyKey = PropertyKey> extends Kind<Map<K, number | string>, ReadonlyMap<K, number | string>> {
  readonly kind: 'keyed';
  readonly fields: readonly (readonly [K, Int | Text])[];
}

/** A record as a map, for keys that are not names, such as attribute ids. An object would sort numeric keys. */
export const keyed = <K extends PropertyKey>(fields: readonly (readonly [K, Int | Text])[]): Keyed<K> => ({ kind: 'keyed', fields });

/** The type that a reader gets. */
export type ValueOf<F> = F extends Kind<infer Out, never> ? Out : RecordOf<F>;
export type RecordOf<L> = { -readonly [K in keyof L as L[K] extends Fixed ? never : K]: ValueOf<L[K]> };

/** The type that a writer may give. Missing fields are written as 0, as empty text or as an empty list. */
export type GivenOf<F> = F extends { readonly kind: string; readonly holds?: (given: infer In) => unknown } ? In : Given<F>;
export type Given<L> = { readonly [K in keyof L as L[K] extends Fixed ? never : K]?: GivenOf<L[K]> };
