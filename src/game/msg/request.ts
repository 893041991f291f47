import type { Field, GivenOf } from '#wire/layout';
import type { MessageLayout } from '#wire/message';
import { compose, type Message } from './Message';

type Given<B extends Field> = Required<GivenOf<B>>;
type Name<B extends Field> = keyof Given<B> & string;
type Plain<N extends string> = N extends `${infer Name}?` ? Name : N;

/** The types of the named fields, in the order of the names. */
type Arguments<B extends Field, N extends readonly string[]> = N extends readonly [
  infer First extends string,
  ...infer Rest extends string[],
]
  ? First extends `${infer Optional}?`
    ? [_?: Given<B>[Optional & Name<B>], ...Arguments<B, Rest>]
    : [_: Given<B>[First & Name<B>], ...Arguments<B, Rest>]
  : [];

/** A type error if the names leave out a field of the request. */
type Complete<B extends Field, N extends readonly string[]> =
  Exclude<Name<B>, Plain<N[number]>> extends never ? unknown : { missing: Exclude<Name<B>, Plain<N[number]>> };

/**
 * Creates a request builder that writes its arguments and nothing else. The names give the order of the arguments. One with a question mark
 * may be left out, and is 0 then.
 *
 * ```ts
 * static readonly CreateItemComposeReq = request(wire.CreateItemComposeReq, 'idCompose', 'count');
 * Msgh5new.CreateItemComposeReq(12, 1).send();
 * ```
 */
export function request<B extends Field, const N extends readonly (Name<B> | `${Name<B>}?`)[]>(
  layout: MessageLayout<B>,
  ...names: N & Complete<B, N>
): (...args: Arguments<B, N>) => Message {
  const fields = (names as N).map((name) => name.replace('?', ''));
  return (...args) => compose(layout, Object.fromEntries(fields.map((name, i) => [name, args[i]])) as GivenOf<B>);
}
