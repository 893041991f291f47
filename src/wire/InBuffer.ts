import { Long, TWO_PWR_32_DBL } from './Long';
import { binayUtf8ToString } from './utf8';

/**
 * The bytes of one received frame, read from front to back.
 * If fewer bytes are left than a field needs, the field reads as 0 or as empty text, and the position does not change.
 */
export class InBuffer {
  private readonly bytes: Uint8Array;
  private readonly view: DataView;
  private at = 0;

  /** Copies the frame, because sockets reuse their memory. */
  constructor(frame: Uint8Array) {
    this.bytes = new Uint8Array(frame);
    this.view = new DataView(this.bytes.buffer);
  }

  popInt8(): number {
    const at = this.take(1);
    return at < 0 ? 0 : this.view.getInt8(at);
  }

  popUint8(): number {
    const at = this.take(1);
    return at < 0 ? 0 : this.bytes[at];
  }

  popInt16(): number {
    const at = this.take(2);
    return at < 0 ? 0 : this.view.getInt16(at, true);
  }

  popUint16(): number {
    const at = this.take(2);
    return at < 0 ? 0 : this.view.getUint16(at, true);
  }

  popInt32(): number {
    const at = this.take(4);
    return at < 0 ? 0 : this.view.getInt32(at, true);
  }

  popUint32(): number {
    const at = this.take(4);
    return at < 0 ? 0 : this.view.getUint32(at, true);
  }

  /** The same as `popUint64`: unsigned, and rounded above 2^53. */
  popInt64(): number {
    return this.popUint64();
  }

  popUint64(): number {
    const at = this.take(8);
    return at < 0 ? 0 : this.view.getUint32(at + 4, true) * TWO_PWR_32_DBL + this.view.getUint32(at, true);
  }

  popLong64(): Long {
    const at = this.take(8);
    return at < 0 ? new Long() : new Long(this.view.getUint32(at, true), this.view.getUint32(at + 4, true));
  }

  /** The text of a field of `width` bytes, up to its first zero byte. */
  popString(width: number): string {
    const at = this.take(width);
    return at < 0 ? '' : binayUtf8ToString(this.bytes.subarray(at, at + width));
  }

  /**
   * Returns a copy of the next bytes without moving the position. Undefined if there are fewer, but asking for one byte at the end gives an
   * empty copy.
   */
  popBuffer(length: number): Uint8Array | undefined {
    return length > Math.max(this.left, 1) ? undefined : this.bytes.slice(this.at, this.at + length);
  }

  /** The byte after the frame header; -1 if the frame has none. */
  getAction(): number {
    return this.bytes[4] ?? -1;
  }

  /** Length of the whole frame. */
  get size(): number {
    return this.bytes.length;
  }

  /** How many bytes are still unread. Loops over a count stop when this is 0, even if the count is larger. */
  get left(): number {
    return this.bytes.length - this.at;
  }

  /** Skips the rest of the frame. This is for cases in which the beginning of the next field is unknown. */
  skipRest(): void {
    this.at = this.bytes.length;
  }

  /** Moves past a field and returns its position; -1 if the frame ends before the field does. */
  protected take(width: number): number {
    if (width < 0 || width > this.left) return -1;
    this.at += width;
    return this.at - width;
  }
}
