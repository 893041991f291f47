import type { InBuffer } from '#wire/InBuffer';
import type { OutBuffer } from '#wire/OutBuffer';

/** A record that reads itself from a message. Returns false when it could not. */
export interface IMsgParse {
  parse(buf: InBuffer): boolean;
}

/** A record that writes itself into a message. Returns false when it did not fit. */
export interface IMsgSerialize {
  serialize(out: OutBuffer): boolean;
}

export interface IMsgParseSerialize extends IMsgParse, IMsgSerialize {}
