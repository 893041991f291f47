import type { DisplayObject } from '#platform/display/DisplayObject';
import { Events } from '#platform/events/GameEvent';
import { registerComponent } from '#platform/ui/properties';
import { Rect } from '#platform/ui/Rect';

/** Lies above the dark layer of a guide, and hands the touches on one control to that control. All others pass it. */
export class GuideRect extends Rect {
  control?: DisplayObject;

  constructor() {
    super();
    this.addEventListener(Events.REMOVED_FROM_STAGE, () => (this.control = undefined));
  }

  override hitTest(stageX: number, stageY: number): DisplayObject | undefined {
    return this.control?.stage ? this.control.hitTest(stageX, stageY) : undefined;
  }
}

registerComponent('GuideRect', GuideRect);
