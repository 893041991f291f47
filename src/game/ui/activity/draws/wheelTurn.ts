import { random } from '#platform/random';
import { Ease } from '#platform/tween/Ease';
import { Tween } from '#platform/tween/Tween';
import type { UIComponent } from '#platform/ui/UIComponent';

const MOST_EXTRA_MS = 1000;

/** Turns a wheel to an angle in degrees, for `leastMs` and up to a second more. `Tween.removeTweens(wheel)` calls it off. */
export function turnWheel(wheel: UIComponent, rotation: number, leastMs: number, onStop: () => void): void {
  Tween.removeTweens(wheel);
  // The angle holds full turns, which the wheel has to make again each time.
  wheel.rotation %= 360;
  Tween.get(wheel)
    .to({ rotation }, leastMs + Math.floor(random() * MOST_EXTRA_MS), Ease.cubicInOut)
    .call(onStop);
}
