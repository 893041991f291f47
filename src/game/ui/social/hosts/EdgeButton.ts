import { DraggedButton } from '#game/ui/common/DraggedButton';

/** A button that the player can move up and down at the edge of the screen. If he moves it by `slack` points or more, that is no tap. */
export class EdgeButton extends DraggedButton {
  protected override follow({ y }: { y: number }, _dx: number, dy: number): void {
    this.mIsMoving ||= Math.abs(dy) >= this.slack;
    this.MoveTo(this.dragged().x, y);
  }
}
