/**
 * The text encoding of the game server: every UTF-16 unit goes out by itself, so a character beyond U+FFFF takes two
 * sequences of three bytes. The host's own encoder writes four bytes there, which the server would not understand.
 */

/** Writes the bytes of a text from `at` on, as far as they fit before `end`; a character may be cut. Returns where it stopped. */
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

/** How many bytes a text takes. */
export function getUtf8ByteLen(text: string): number {
  let length = 0;
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    length += unit < 0x80 ? 1 : unit < 0x800 ? 2 : 3;
  }
  return length;
}

/** The longest beginning of a text that takes at most `limit` bytes; no character and no surrogate pair is cut. */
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

/** How many bytes a sequence has that begins with this one. */
function sequenceLength(lead: number): number {
  if (lead < 0xc0) return 1;
  if (lead < 0xe0) return 2;
  if (lead < 0xf0) return 3;
  if (lead < 0xf8) return 4;
  return lead < 0xfc ? 5 : 6;
}

/** Texts are put together here and made in one piece: one that grows by single characters leaves all its stages behind. */
const units = new Uint16Array(4096);

/** The text from `start` up to the first zero byte or the end. Any bytes make some text; each sequence gives one UTF-16 unit. */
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
    // Longer sequences than three keep their low 16 bits only, which lie in the last three bytes.
    else units[n++] = ((byte(last - 2) & 0x0f) << 12) | ((byte(last - 1) & 0x3f) << 6) | (byte(last) & 0x3f);
    at += length;
    if (n < units.length) continue;
    text += String.fromCharCode(...units);
    n = 0;
  }
  return text + String.fromCharCode(...units.subarray(0, n));
}

/** Only the Chinese characters, ASCII letters and digits of a text, as names may hold them. */
export function unicodeZnEnNum(text: string): string {
  return text.replace(/[^\u4e00-\u9fa5a-zA-Z0-9]/g, '');
}
