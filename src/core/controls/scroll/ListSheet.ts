import { Events } from '#platform/events/GameEvent';
import { Group, type Viewport } from '#platform/ui/Group';
import { registerComponent } from '#platform/ui/properties';
import { Scroller } from '#platform/ui/scroll/Scroller';

/**
 * A sheet of paper under a list, which ends with the last row. Its first element is the paper, and its last one the scroller of the list. It
 * takes its whole place when the list is longer, and when it is empty.
 */
export class ListSheet extends Group {
  private list?: Viewport;

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    const [paper, scroller] = [this.getElementAt(0), this.getElementAt(this.numElements - 1)];
    if (!paper || !(scroller instanceof Scroller) || !scroller.viewport) return;
    this.follow(scroller.viewport);
    const { contentHeight } = scroller.viewport;
    paper.height = contentHeight ? Math.min(height, contentHeight + 2 * scroller.y) : height;
  }

  private follow(list: Viewport): void {
    if (this.list === list) return;
    this.list?.removeEventListener(Events.PROPERTY_CHANGE, this.invalidateDisplayList, this);
    this.list = list;
    list.addEventListener(Events.PROPERTY_CHANGE, this.invalidateDisplayList, this);
  }
}

registerComponent('ListSheet', ListSheet);
