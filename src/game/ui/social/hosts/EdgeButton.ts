import { DraggedButton } from '#game/ui/common/DraggedButton';

/** A button that slides up and down the edge of the screen. It follows the finger at once; from `slack` points on that is no tap. */
export class EdgeButton extends DraggedButton {
  protected override follow({ y }: { y: number }, _dx: number, dy: number): void {
    this.mIsMoving ||= Math.abs(dy) >= this.slack;
    this.MoveTo(this.dragged().x, y);
  }
}
