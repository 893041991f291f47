/** The little figure that walks the boards. It stands at the foot of its holder. */

import { UIEffect } from '#game/ui/common/UIEffect';
import { EftPos, tmpEft } from '#game/ui/common/UIEftParam';
import { Tween } from '#platform/tween/Tween';
import type { UIComponent } from '#platform/ui/UIComponent';

const pose =
  (action: string) =>
  (holder: UIComponent): void => {
    UIEffect.AddEffectFront(holder, tmpEft.get().SetEft('xiaoren').SetAction(action).SetEftPos(EftPos.bottom));
  };

export const showRunnerStanding = pose('d_show');
export const showRunnerRunning = pose('d_run');

/** The point at which the runner stands in the middle of a control, in the coordinates of his own parent. */
export function placeOn(runner: UIComponent, control: UIComponent): { x: number; y: number } {
  const middle = control.localToGlobal(control.width / 2, control.height / 2);
  const { x, y } = runner.parent?.globalToLocal(middle.x, middle.y) ?? middle;
  return { x, y };
}

export function moveRunner(runner: UIComponent, to: UIComponent, ms: number, onArrival: () => void): void {
  Tween.get(runner).to(placeOn(runner, to), ms).call(onArrival);
}
