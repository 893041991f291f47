import { InBuffer } from '#wire/InBuffer';

/** A copy of a buffer. Reading it doesn't change the position in the original. */
export const copyOf = (buf: InBuffer): InBuffer => Object.assign(Object.create(InBuffer.prototype), buf);
