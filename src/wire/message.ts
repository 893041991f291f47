import type { Field, Layout } from './layout';

/** The sender of a message. */
export type Side = 'client' | 'server';

/** One message of the protocol: its type, its action number and the layout of its body. */
export class MessageLayout<B extends Field = Field> {
  constructor(
    readonly side: Side,
    readonly type: number,
    /** The byte after the header that selects the operation within the type. Three types have none. */
    readonly action: number | undefined,
    readonly body: B,
  ) {}
}

/** For the message types whose body begins directly after the header. */
export const NO_ACTION = undefined;

const nothing: Layout = {};

/** Returns the functions `client` and `server`, with which a file describes the messages of its type. */
export function messageType(type: number) {
  function layoutFrom(side: Side) {
    function describe(action: number | undefined): MessageLayout<Record<never, never>>;
    function describe<const B extends Field>(action: number | undefined, body: B): MessageLayout<B>;
    function describe(action: number | undefined, body: Field = nothing) {
      return new MessageLayout(side, type, action, body);
    }
    return describe;
  }
  return { client: layoutFrom('client'), server: layoutFrom('server') };
}
