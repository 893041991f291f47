export interface Point {
  x: number;
  y: number;
}

interface Box extends Point {
  width: number;
  height: number;
}

export const middleOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 });
/** The middle of the lower edge, where a figure stands. */
export const footOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height });

export const D2R_PARAM = Math.PI / 180;

/** Pictures with a direction are drawn pointing up. */
export const RES_ROTATE = 90;

/** A small positive number. */
export const EPSILON = 1 / 1048576;

export const Degree2Radian = (degrees: number): number => degrees * D2R_PARAM;
export const Radian2Degree = (radians: number): number => radians / D2R_PARAM;

/** The rotation that points a picture along a vector: 0 up, 90 right, 180 down, 270 left. */
export function DegreeWithY(dx: number, dy: number): number {
  return Radian2Degree(Math.atan2(dy, dx)) + RES_ROTATE;
}

/** The angle in the range from 0 to 2π, the latter excluded. */
export function clampAngle(radians: number): number {
  const turn = 2 * Math.PI;
  const rest = ((radians % turn) + turn) % turn;
  // A tiny negative angle rounds up to the whole turn.
  return rest < turn ? rest : 0;
}

export function GetDistance2(x1: number, y1: number, x2: number, y2: number): number {
  return (x2 - x1) ** 2 + (y2 - y1) ** 2;
}

export function GetDistance(x1: number, y1: number, x2: number, y2: number): number {
  return Math.sqrt(GetDistance2(x1, y1, x2, y2));
}

export function GetPointDistance(a: Point, b: Point): number {
  return GetDistance(a.x, a.y, b.x, b.y);
}

/** Whether a point is inside a rectangle. Points on the edges are outside. */
export function IsPtInRect(x: number, y: number, left: number, top: number, right: number, bottom: number): boolean {
  return left < x && x < right && top < y && y < bottom;
}

export function bezierat2(a: number, b: number, c: number, t: number): number {
  return (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t ** 2 * c;
}

export function bezierat3(a: number, b: number, c: number, d: number, t: number): number {
  return (1 - t) ** 3 * a + 3 * t * (1 - t) ** 2 * b + 3 * (1 - t) * t ** 2 * c + t ** 3 * d;
}

/** The point at `t` of a curve through 3 or 4 control points, written as x, y, x, y…; any other number gives the origin. */
export function getBezierPointByFactor(control: readonly number[], t: number): Point {
  const [x0, y0, x1, y1, x2, y2, x3, y3] = control;
  if (control.length === 6) return { x: bezierat2(x0, x1, x2, t), y: bezierat2(y0, y1, y2, t) };
  if (control.length === 8) return { x: bezierat3(x0, x1, x2, x3, t), y: bezierat3(y0, y1, y2, y3, t) };
  return { x: 0, y: 0 };
}

/** `count` points along the curve from its start. The end point is not included. */
export function createBezierPoints(control: readonly number[], count: number): Point[] {
  return Array.from({ length: count }, (_, i) => getBezierPointByFactor(control, i / count));
}
