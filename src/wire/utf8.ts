/**
 * The text encoding of the game server. Each UTF-16 unit is encoded by itself, so a character beyond U+FFFF becomes two sequences of three
 * bytes. The standard encoder would write four bytes, which the server does not understand.
 */

/** Writes the bytes of a text from `at` on, as far as they fit before `end`. The last character may be cut. Returns the end position. */
export function encodeUtf8(text: string, bytes: Uint8Array | number[], at: number, end: number): number {
  const put = (byte: number) => {
    if (at < end) bytes[at++] = byte;
  };
  for (let i = 0; i < text.length && at < end; i++) {
    const unit = text.charCodeAt(i);
    if (unit < 0x80) put(unit);
    else if (unit < 0x800) {
      put(0xc0 | (unit >> 6));
      put(0x80 | (unit & 0x3f));
    } else {
      put(0xe0 | (unit >> 12));
      put(0x80 | ((unit >> 6) & 0x3f));
      put(0x80 | (unit & 0x3f));
    }
  }
  return at;
}

/** The bytes of a text, as numbers from 0 to 255. */
export function unicodeToUtf8(text: string): number[] {
  const bytes: number[] = [];
  encodeUtf8(text, bytes, 0, Number.POSITIVE_INFINITY);
  return bytes;
}

/** The number of bytes of a text. */
export function getUtf8ByteLen(text: string): number {
  let length = 0;
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    length += unit < 0x80 ? 1 : unit < 0x800 ? 2 : 3;
  }
  return length;
}

/** The longest beginning of a text with at most `limit` bytes. It never cuts a character. */
export function cutToUtf8Bytes(text: string, limit: number): string {
  let length = 0;
  let end = 0;
  for (const character of text) {
    length += getUtf8ByteLen(character);
    if (length > limit) break;
    end += character.length;
  }
  return text.slice(0, end);
}

/** The length of a sequence in bytes, by its first byte. */
function sequenceLength(lead: number): number {
  if (lead < 0xc0) return 1;
  if (lead < 0xe0) return 2;
  if (lead < 0xf0) return 3;
  if (lead < 0xf8) return 4;
  return lead < 0xfc ? 5 : 6;
}

/** A buffer for the units of a text. Making the text from it at once avoids many intermediate strings. */
const units = new Uint16Array(4096);

/** Decodes a text from `start` up to the first zero byte or the end. It accepts any bytes; each sequence gives one UTF-16 unit. */
export function binayUtf8ToString(bytes: ArrayLike<number>, start = 0): string {
  let text = '';
  let n = 0;
  const byte = (i: number) => bytes[i] ?? 0;
  for (let at = start; at < bytes.length && bytes[at] !== 0; ) {
    const lead = bytes[at];
    const length = sequenceLength(lead);
    const last = at + length - 1;
    if (length === 1) units[n++] = lead;
    else if (length === 2) units[n++] = ((lead & 0x1f) << 6) | (byte(last) & 0x3f);
    // For sequences longer than three bytes, only the low 16 bits count. They are in the last three bytes.
    else units[n++] = ((byte(last - 2) & 0x0f) << 12) | ((byte(last - 1) & 0x3f) << 6) | (byte(last) & 0x3f);
    at += length;
    if (n < units.length) continue;
    text += String.fromCharCode(...units);
    n = 0;
  }
  return text + String.fromCharCode(...units.subarray(0, n));
}

/** The text reduced to Chinese characters, ASCII letters and digits, which are allowed in names. */
export function unicodeZnEnNum(text: string): string {
  return text.replace(/[^\u4e00-\u9fa5a-zA-Z0-9]/g, '');
}
