/*
 * Checks `isFaint` on strips of ten pixels made by hand, so no picture has to be drawn: the first
 * pixel is bare ground, and the other nine have the colour that is seen where the letters stand.
 */
import { expect, it } from 'vitest';
import { isFaint } from './faint';

const [INK, PAPER, NAVY, GOLD, WHITE] = [0x4a2d18, 0xf6e7c8, 0x22306a, 0xffe08a, 0xffffff];

const face = { family: '', size: 20, bold: false, italic: false };
const pixels = (...colours: number[]) => colours.flatMap((colour) => [colour >> 16, (colour >> 8) & 0xff, colour & 0xff, 0xff]);

it.each<[what: string, letters: number, ground: number, outline: number | undefined, drawn: number, faint: boolean]>([
  ['ink on paper', INK, PAPER, undefined, INK, false],
  ['ink on navy', INK, NAVY, undefined, INK, true],
  ['gold on paper', GOLD, PAPER, undefined, GOLD, true],
  ['gold on paper with a dark outline', GOLD, PAPER, INK, GOLD, false],
  ['ink on navy below something white', INK, NAVY, undefined, WHITE, false],
  ['white on white that a list cuts off', WHITE, WHITE, undefined, WHITE, false],
])('judges %s', (_what, color, ground, outline, drawn, faint) => {
  const span = { text: 'Hi', x: 0, y: 0, width: 20, face, color, stroke: outline ? 2 : 0, strokeColor: outline ?? 0, underline: false };
  const letters = Array<number>(9).fill(drawn);
  // In the last two rows no pixel counts, because white is not ink, and white letters equal their
  // ground. Zero is less than 0.05 * 40 / 4 = 0.5, so the answer comes before any contrast is
  // computed.
  expect(isFaint(span, pixels(ground, ...letters), pixels(ground, ...letters.map(() => ground)))).toBe(faint);
});
