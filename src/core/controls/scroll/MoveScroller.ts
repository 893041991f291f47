import { registerComponent } from '#platform/ui/properties';
import { ScrollBase } from '#platform/ui/scroll/ScrollBase';

/**
 * Moves its content exactly with the finger, even beyond the ends, and leaves it where the finger is lifted. The window decides what
 * happens then; with a `ScaleLayoutH`, it lets the nearest item move to the centre.
 */
export class MoveScroller extends ScrollBase {
  private startH = 0;
  private startV = 0;

  protected override touchBegan(): void {
    this.startH = this.viewport?.scrollH ?? 0;
    this.startV = this.viewport?.scrollV ?? 0;
  }

  protected override dragged(x: number, y: number): void {
    const { viewport, touch } = this;
    if (!viewport || !touch) return;
    if (this.canScrollH) viewport.scrollH = this.startH + touch.x - x;
    if (this.canScrollV) viewport.scrollV = this.startV + touch.y - y;
  }
}

registerComponent('MoveScroller', MoveScroller);
