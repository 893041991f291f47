import { buildLine, earcut } from 'pixi.js';
import type { Line, Outline } from '../display/ShapeDrawing';

const RADIANS = Math.PI / 180;

/** Adds the points of an arc, both ends included. They are close enough together to look round. */
function arc(points: number[], x: number, y: number, rx: number, ry: number, from: number, to: number): void {
  const steps = Math.max(1, Math.ceil((Math.abs(to - from) / (Math.PI / 2)) * 3 * Math.sqrt(Math.max(rx, ry, 1))));
  for (let i = 0; i <= steps; i++) {
    const angle = from + ((to - from) * i) / steps;
    points.push(x + Math.cos(angle) * rx, y + Math.sin(angle) * ry);
  }
}

/** The outline as a polygon: x, y, x, y... */
function outlinePoints(o: Outline): number[] {
  if (o.form === 'path') return [...o.points];
  const points: number[] = [];
  if (o.form === 'ellipse') {
    arc(points, o.x, o.y, o.rx, o.ry, 0, 2 * Math.PI);
    points.length -= 2;
  } else if (o.form === 'sector') {
    const whole = Math.abs(o.to - o.from) >= 360;
    if (!whole) points.push(o.x, o.y);
    arc(points, o.x, o.y, o.radius, o.radius, o.from * RADIANS, whole ? o.from * RADIANS + 2 * Math.PI : o.to * RADIANS);
    if (whole) points.length -= 2;
  } else {
    const { x, y, width, height } = o;
    const rx = Math.min(o.rx, width / 2);
    const ry = Math.min(o.ry, height / 2);
    if (rx <= 0 || ry <= 0) return [x, y, x + width, y, x + width, y + height, x, y + height];
    const quarter = Math.PI / 2;
    arc(points, x + rx, y + ry, rx, ry, 2 * quarter, 3 * quarter);
    arc(points, x + width - rx, y + ry, rx, ry, 3 * quarter, 4 * quarter);
    arc(points, x + width - rx, y + height - ry, rx, ry, 0, quarter);
    arc(points, x + rx, y + height - ry, rx, ry, quarter, 2 * quarter);
  }
  return points;
}

export interface Area {
  positions: number[];
  indices: number[];
}

export function fillArea(o: Outline): Area {
  const positions = outlinePoints(o);
  if (o.form === 'path') return { positions, indices: earcut(positions) };
  // All other forms can be divided into triangles from their first point, even a sector of more than half a disc.
  const indices: number[] = [];
  for (let i = 1; i < positions.length / 2 - 1; i++) indices.push(0, i, i + 1);
  return { positions, indices };
}

export function lineArea(o: Outline, { width, cap = 'butt', join = 'miter' }: Line): Area {
  const area: Area = { positions: [], indices: [] };
  const closed = o.form !== 'path' || o.closed;
  buildLine(outlinePoints(o), { width, cap, join, alignment: 0.5, miterLimit: 10 }, false, closed, area.positions, area.indices);
  return area;
}
