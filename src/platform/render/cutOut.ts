import type { Rectangle } from '../display/geometry';
import type { AnyPiece } from './Piece';

/** How far along a stretch a place lies, from 0 to 1. */
const shareAt = (place: number, from: number, to: number): number => Math.min(1, Math.max(0, (place - from) / (to - from) || 0));
const between = (from: number, to: number, share: number): number => from + (to - from) * share;

/**
 * Leaves of a picture only what lies in a rectangle. A mask of the device would do the same, but interrupts the drawing:
 * with a bar over each fighter that would be dozens of times a frame. What lies outside keeps its place in the buffers, without a size.
 */
export function cutOut(piece: AnyPiece, area: Rectangle): void {
  if (piece.packAsQuad) {
    const { bounds, u0, v0, u1, v1 } = piece;
    const { minX, minY, maxX, maxY } = bounds;
    const [left, right] = [area.x, area.right].map((x) => shareAt(x, minX, maxX));
    const [top, bottom] = [area.y, area.bottom].map((y) => shareAt(y, minY, maxY));
    piece.place(between(minX, maxX, left), between(minY, maxY, top), between(minX, maxX, right), between(minY, maxY, bottom));
    piece.show(between(u0, u1, left), between(v0, v1, top), between(u0, u1, right), between(v0, v1, bottom));
    return;
  }
  // Pictures whose corners keep their size are rectangles side by side, of four corners each.
  const { positions, uvs } = piece;
  for (let corner = 0; corner < positions.length; corner += 8)
    for (const axis of [0, 1]) {
      const [low, high] = axis ? [area.y, area.bottom] : [area.x, area.right];
      // The first and the third corner lie across from each other.
      const [first, last] = [corner + axis, corner + axis + 4];
      const [from, to, start, end] = [positions[first], positions[last], uvs[first], uvs[last]];
      const [near, far] = [shareAt(low, from, to), shareAt(high, from, to)];
      for (let i = first; i < corner + 8; i += 2) {
        const share = positions[i] === from ? near : far;
        positions[i] = between(from, to, share);
        uvs[i] = between(start, end, share);
      }
    }
}
