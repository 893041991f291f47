import { bezierat2, Degree2Radian, type Point } from '#core/base/geometry';
import type { GameEvent } from '#platform/events/GameEvent';
import { Tween } from '#platform/tween/Tween';

/**
 * Gives an object a property that moves it along a curve: 0 is the start, 1 the end. So a tween of that property makes it fly in a bend.
 *
 * ```ts
 * SetBezierDefineProperty(coin, 'way', from, to, 60, 30);
 * Tween.get(coin).to({ way: 1 }, 400);
 * ```
 *
 * Angles are in degrees. False when something is missing.
 */
export function SetBezierDefineProperty(
  object: Point | undefined,
  name: string,
  start: Point | undefined,
  end: Point | undefined,
  startAngle: number,
  endAngle: number,
): boolean {
  if (!object || !name || !start || !end) return false;
  const [from, to] = [start, end].map(({ x, y }) => ({ x, y }));
  const control = controlPoint(from, to, startAngle, endAngle);
  Object.defineProperty(object, name, {
    get: () => 0,
    set(this: Point, t: number) {
      this.x = bezierat2(from.x, control.x, to.x, t);
      this.y = bezierat2(from.y, control.y, to.y, t);
    },
    configurable: true,
  });
  return true;
}

/** The control point of the curve. If the two angles meet nowhere, the way is straight. */
function controlPoint(from: Point, to: Point, startAngle: number, endAngle: number): Point {
  const [a, b] = [startAngle, endAngle].map((degrees) => 1 / Math.tan(Degree2Radian(degrees)));
  const x = (from.x * b + to.x * a + (to.y - from.y)) / (a + b);
  const y = (from.y * b + to.y * a + (from.x - to.x)) / (a + b);
  return Number.isFinite(x) && Number.isFinite(y) ? { x, y } : { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 };
}

/** Handler for `Events.REMOVED_FROM_STAGE`: stops the movement of what has left the screen. */
export function TweenRemoved({ target }: GameEvent): void {
  if (target) Tween.removeTweens(target);
}
