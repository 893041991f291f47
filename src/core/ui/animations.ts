import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import type { TweenGroup } from '#platform/ui/TweenGroup';
import { SetStep } from '#platform/ui/TweenStep';

/** Sets the targets of an animation to their state at its beginning. */
export function ResetAnimationGroup(group: TweenGroup | undefined): void {
  if (!group?.items.length) return;
  if (!gRemoteGameCfg.oldTwLogic) {
    group.reset();
    return;
  }
  group.stop();
  for (const { target, steps } of group.items) {
    const step = steps.find((s) => s instanceof SetStep) ?? steps[steps.length - 1];
    if (target && step) Object.assign(target, step.props);
  }
}

/** Ends an animation and sets its targets to their final state. */
export function ImmUITween2End(group: TweenGroup | undefined): void {
  if (!group?.items.length) return;
  group.stop();
  group.play(group.duration);
}
