import type { Rectangle } from '../display/geometry';
import type { Quad } from './Piece';

/** Returns how far `place` is on the way between `from` and `to`, from 0 to 1. */
const shareAt = (place: number, from: number, to: number): number => Math.min(1, Math.max(0, (place - from) / (to - from) || 0));
const between = (from: number, to: number, share: number): number => from + (to - from) * share;

/** Reduces a picture to the part that lies in a rectangle. */
export function cutOut(piece: Quad, area: Rectangle): void {
  const { bounds, u0, v0, u1, v1 } = piece;
  const { minX, minY, maxX, maxY } = bounds;
  const [left, right] = [area.x, area.right].map((x) => shareAt(x, minX, maxX));
  const [top, bottom] = [area.y, area.bottom].map((y) => shareAt(y, minY, maxY));
  piece.place(between(minX, maxX, left), between(minY, maxY, top), between(minX, maxX, right), between(minY, maxY, bottom));
  piece.show(between(u0, u1, left), between(v0, v1, top), between(u0, u1, right), between(v0, v1, bottom));
}
