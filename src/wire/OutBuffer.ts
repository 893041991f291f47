import { Long } from './Long';
import { encodeUtf8 } from './utf8';

/**
 * The bytes of an outgoing message, little-endian, in a buffer of fixed size.
 * If a field does not fit, its push method returns false and writes nothing. A smaller field may still fit afterwards.
 */
export class OutBuffer {
  private readonly bytes: Uint8Array;
  private readonly view: DataView;
  private at = 0;

  constructor(readonly capacity = 1024) {
    this.bytes = new Uint8Array(capacity);
    this.view = new DataView(this.bytes.buffer);
  }

  pushInt8(value: number): boolean {
    return this.pushUint8(value);
  }

  pushUint8(value: number): boolean {
    const at = this.reserve(1);
    if (at >= 0) this.view.setUint8(at, value);
    return at >= 0;
  }

  pushInt16(value: number): boolean {
    return this.pushUint16(value);
  }

  pushUint16(value: number): boolean {
    const at = this.reserve(2);
    if (at >= 0) this.view.setUint16(at, value, true);
    return at >= 0;
  }

  pushInt32(value: number): boolean {
    return this.pushUint32(value);
  }

  pushUint32(value: number): boolean {
    const at = this.reserve(4);
    if (at >= 0) this.view.setUint32(at, value, true);
    return at >= 0;
  }

  pushInt64(value: number): boolean {
    return this.pushLong64(Long.fromNumber(value));
  }

  pushUint64(value: number): boolean {
    return this.pushLong64(Long.fromNumber(value));
  }

  pushLong64(value: Long): boolean {
    const at = this.reserve(8);
    if (at < 0) return false;
    this.view.setUint32(at, value.getLow(), true);
    this.view.setUint32(at + 4, value.getHight(), true);
    return true;
  }

  /** Writes a field of `width` bytes with as much of the text as fits. The rest is zeros. */
  pushString(text: string, width: number): boolean {
    const at = this.reserve(width);
    if (at >= 0) encodeUtf8(text, this.bytes, at, at + width);
    return at >= 0;
  }

  /** Writes a field of `length` bytes. Without `bytes` it contains zeros. */
  pushBuffer(bytes: Uint8Array | undefined, length: number): boolean {
    const at = this.reserve(length);
    if (at >= 0 && bytes) this.bytes.set(bytes.subarray(0, length), at);
    return at >= 0;
  }

  modifyInt8(value: number, offset: number): boolean {
    const fits = this.holds(offset, 1);
    if (fits) this.view.setUint8(offset, value);
    return fits;
  }

  modifyInt16(value: number, offset: number): boolean {
    const fits = this.holds(offset, 2);
    if (fits) this.view.setUint16(offset, value, true);
    return fits;
  }

  modifyInt32(value: number, offset: number): boolean {
    const fits = this.holds(offset, 4);
    if (fits) this.view.setUint32(offset, value, true);
    return fits;
  }

  /** The byte after the frame header; -1 if the buffer is too small to have one. */
  getAction(): number {
    return this.bytes[4] ?? -1;
  }

  /** A copy of the bytes written so far. */
  get buffer(): Uint8Array {
    return this.bytes.slice(0, this.at);
  }

  /** Number of bytes written so far. */
  get size(): number {
    return this.at;
  }

  /** Reserves room for a field and returns its position; -1 if it does not fit. */
  private reserve(width: number): number {
    if (!this.holds(this.at, width)) return -1;
    this.at += width;
    return this.at - width;
  }

  private holds(offset: number, width: number): boolean {
    return offset >= 0 && width >= 0 && offset + width <= this.capacity;
  }
}
