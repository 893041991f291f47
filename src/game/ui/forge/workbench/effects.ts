import { playOnce } from '#game/ui/common/playOnce';
import type { DisplayObject } from '#platform/display/DisplayObject';

/** The burst around a gem or a heart that has become better. */
export function playRaised(control: DisplayObject): void {
  playOnce(control, 'ui_tt03', { scale: 1.5 });
}
