import type { Rectangle } from '../display/geometry';
import type { Texture } from '../display/Texture';
import type { Triangles } from './Piece';

/** One part of an axis. What lies between `from` and `to` in the picture is drawn between `at` and `end`. */
interface Stretch {
  from: number;
  to: number;
  at: number;
  end: number;
}

/**
 * Cuts one axis at the two lines of the grid. The outer parts keep their size, or shrink if there is too little room for both. The middle
 * part fills the rest. Of a trimmed picture, only what lies between `keptFrom` and `keptTo` is there to be drawn.
 */
function cutAxis(size: number, drawn: number, gridFrom: number, gridTo: number, keptFrom: number, keptTo: number): Stretch[] {
  const first = Math.max(0, gridFrom);
  const last = Math.max(0, size - gridTo);
  const squeeze = first + last > drawn ? drawn / (first + last) : 1;
  const parts: Stretch[] = [
    { from: 0, to: first, at: 0, end: first * squeeze },
    { from: first, to: size - last, at: first * squeeze, end: drawn - last * squeeze },
    { from: size - last, to: size, at: drawn - last * squeeze, end: drawn },
  ];
  const visible: Stretch[] = [];
  for (const { from, to, at, end } of parts) {
    const a = Math.max(from, keptFrom);
    const b = Math.min(to, keptTo);
    if (b <= a || end <= at) continue;
    const scale = (end - at) / (to - from);
    visible.push({ from: a, to: b, at: at + (a - from) * scale, end: at + (b - from) * scale });
  }
  return visible;
}

/** Returns the triangles of a picture whose corners keep their size. */
export function nineSlice(texture: Texture, grid: Rectangle, width: number, height: number): Triangles {
  const { region, offsetX, offsetY, data } = texture;
  const columns = cutAxis(texture.width, width, grid.x, grid.right, offsetX, offsetX + region.width);
  const rows = cutAxis(texture.height, height, grid.y, grid.bottom, offsetY, offsetY + region.height);
  const shape: Triangles = { positions: [], uvs: [], indices: [] };
  const u = (x: number) => (region.x + x - offsetX) / data.width;
  const v = (y: number) => (region.y + y - offsetY) / data.height;
  for (const row of rows)
    for (const column of columns) {
      const corner = shape.positions.length / 2;
      shape.positions.push(column.at, row.at, column.end, row.at, column.end, row.end, column.at, row.end);
      shape.uvs.push(u(column.from), v(row.from), u(column.to), v(row.from), u(column.to), v(row.to), u(column.from), v(row.to));
      shape.indices.push(corner, corner + 1, corner + 2, corner, corner + 2, corner + 3);
    }
  return shape;
}
