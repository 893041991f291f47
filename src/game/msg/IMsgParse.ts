import type { InBuffer } from '#wire/InBuffer';
import type { OutBuffer } from '#wire/OutBuffer';

/** A record that can read itself from a message. Returns false if that fails. */
export interface IMsgParse {
  parse(buf: InBuffer): boolean;
}

/** A record that can write itself into a message. Returns false if it does not fit. */
export interface IMsgSerialize {
  serialize(out: OutBuffer): boolean;
}

export interface IMsgParseSerialize extends IMsgParse, IMsgSerialize {}
