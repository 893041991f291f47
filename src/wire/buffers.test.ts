/*
 * Pins down the byte-level helpers below the message layouts: little-endian writing and reading,
 * 64-bit numbers as two 32-bit halves, and text conversion. Many checks put several calls into one
 * array. Its elements are evaluated from left to right on the same buffer, so their order is part
 * of the test.
 */
import { describe, expect, it } from 'vitest';
import { InBuffer } from './InBuffer';
import { Long } from './Long';
import { OutBuffer } from './OutBuffer';
import { hex } from './testing/hex';
import { binayUtf8ToString, cutToUtf8Bytes, getUtf8ByteLen, unicodeToUtf8, unicodeZnEnNum } from './utf8';

describe('OutBuffer', () => {
  // 300 is 0x12C, so one byte keeps 2C. 0x1_0000_0005 has the low word 5 and the high word 1.
  it.each<[string, (out: OutBuffer) => boolean, string]>([
    ['cuts a number to its width', (out) => out.pushUint8(300), '2C'],
    ['writes negatives as their complement', (out) => out.pushInt16(-1), 'FF FF'],
    ['drops the fraction', (out) => out.pushUint32(7.9), '07 00 00 00'],
    ['puts the low word first', (out) => out.pushUint64(0x1_0000_0005), '05 00 00 00 01 00 00 00'],
    ['fills a text field with zeros', (out) => out.pushString('abc', 5), '61 62 63 00 00'],
    ['cuts a text at its width, also inside a character', (out) => out.pushString('é中', 3), 'C3 A9 E4'],
    ['skips a field without bytes', (out) => out.pushBuffer(undefined, 2), '00 00'],
  ])('%s', (_, push, expected) => {
    const out = new OutBuffer();
    expect(push(out)).toBe(true);
    expect(out.buffer).toEqual(hex(expected));
  });

  it('refuses what does not fit, and still takes what does', () => {
    const out = new OutBuffer();
    out.pushBuffer(undefined, 1020);
    // With 1020 of 1024 bytes used, eight bytes are refused and the size stays. Four bytes then
    // fill the buffer exactly.
    expect([out.pushUint64(1), out.size, out.pushUint32(1), out.pushUint8(1), out.size]).toEqual([false, 1020, true, false, 1024]);
    // A four-byte change at 1021 would end at 1025. Offset 4 is the byte that `getAction` reads.
    expect([out.modifyInt32(1, 1021), out.modifyInt8(9, 4), out.getAction()]).toEqual([false, true, 9]);
    expect(new OutBuffer(4).getAction()).toBe(-1);
  });
});

describe('InBuffer', () => {
  it('reads 0 where too little is left, and goes on from there', () => {
    const buf = new InBuffer(hex('01 02 03'));
    // The two wide reads fail without using up the three bytes, so the 16-bit read still gets 01
    // 02.
    expect([buf.popUint32(), buf.popLong64().toNumber(), buf.popUint16(), buf.popUint8(), buf.popInt8()]).toEqual([0, 0, 0x0201, 3, 0]);
  });

  it('leaves a text alone whose count is too large', () => {
    const buf = new InBuffer(hex('41 00 42 43'));
    // The second read takes all three bytes of its field, although the text ends at the zero. So
    // 0x43 comes next.
    expect([buf.popString(9), buf.popString(3), buf.popUint8(), buf.popString(1)]).toEqual(['', 'A', 0x43, '']);
  });

  it('reads 64 bits unsigned, exactly only as a Long', () => {
    const bytes = hex('FF x 8 01 00 00 00 00 00 20 00');
    const rounded = new InBuffer(bytes);
    // A double cannot hold 2^64 - 1 or 2^53 + 1, so both are rounded.
    expect([rounded.popInt64(), rounded.popUint64()]).toEqual([2 ** 64, 2 ** 53]);
    const exact = new InBuffer(bytes);
    expect([exact.popLong64(), exact.popLong64()]).toEqual([new Long(0xffffffff, 0xffffffff), new Long(1, 0x200000)]);
  });

  it('looks ahead without moving, and keeps its own copy of the frame', () => {
    const frame = hex('01 02 03 04 05');
    const buf = new InBuffer(frame);
    frame[0] = 9;
    expect(buf.popBuffer(2)).toEqual(hex('01 02'));
    expect([buf.popBuffer(6), buf.left, buf.size, buf.getAction(), new InBuffer(hex('01 x 4')).getAction()]).toEqual([
      undefined,
      5,
      5,
      5,
      -1,
    ]);
  });
});

describe('Long', () => {
  it('splits, joins and prints', () => {
    const long = Long.fromNumber(4294967301);
    expect([long.getLow(), long.getHight(), long.toNumber()]).toEqual([5, 1, 4294967301]);
    // Only the low half is padded to eight digits.
    expect([new Long(255, 0).toHex(), new Long(0, 1).toHex()]).toEqual(['0000000ff', '100000000']);
    expect([long.equal(new Long(5, 1)), long.notEqual(new Long(5, 2))]).toEqual([true, true]);
  });
});

describe('texts', () => {
  it('go out unit by unit and come back the same', () => {
    expect(unicodeToUtf8('é')).toEqual([0xc3, 0xa9]);
    for (const text of ['', 'aé中', 'x😀y']) expect(binayUtf8ToString(unicodeToUtf8(text))).toBe(text);
    // Each of the two surrogates takes three bytes.
    expect(getUtf8ByteLen('😀')).toBe(6);
  });

  // 0x1F600 keeps only its low 16 bits, and a missing last byte counts as zero bits.
  it.each([
    ['F0 9F 98 80', '\uf600'],
    ['80 41', '\u0080A'],
    ['E4 B8', '\u4e00'],
    ['41 00 42', 'A'],
  ])('read any bytes: %s', (bytes, text) => {
    expect(binayUtf8ToString(hex(bytes))).toBe(text);
  });

  it('are cut between characters', () => {
    // The cut ends at the first character that does not fit, even if a later one would.
    expect([cutToUtf8Bytes('ab中c', 4), cutToUtf8Bytes('a😀b', 6), cutToUtf8Bytes('abc', 3)]).toEqual(['ab', 'a', 'abc']);
    expect(unicodeZnEnNum('a-b 中1!')).toBe('ab中1');
  });
});
