import type { Stage } from '#platform/display/Stage';
import { TouchEvents, type TouchPoint } from '#platform/input/TouchEvent';
import type { UIComponent } from '#platform/ui/UIComponent';

/**
 * Lets the player drag a button anywhere within its parent, and tells the tap that ends a drag from a real one.
 *
 * ```ts
 * private readonly drag = new DraggedButton(() => this.ui.g_talk);
 *
 * this.AddCtrlLsn(this.ui.btnTalk, this.drag.Begin, TouchEvents.BEGIN, this.drag);
 * this.tap(this.ui.btnTalk, () => this.drag.IsTap() && this.OnBtnTalk());
 * ```
 *
 * Its window calls `Cancel` when it hides.
 */
export class DraggedButton {
  protected mIsMoving = false;
  /** Where the finger went down: on the stage, and within what it drags. */
  private hold?: { readonly stage: Stage; readonly start: TouchPoint; readonly mPoint: { x: number; y: number } };

  /** A finger that strays no further than `slack` points has not dragged. */
  constructor(
    protected readonly dragged: () => UIComponent,
    protected readonly slack = 0,
  ) {}

  Begin(start: TouchPoint): void {
    this.Cancel();
    const control = this.dragged();
    const { stage } = control;
    if (!stage) return;
    this.hold = { stage, start, mPoint: control.globalToLocal(start.stageX, start.stageY) };
    stage.addEventListener(TouchEvents.MOVE, this.onMove, this);
    stage.addEventListener(TouchEvents.END, this.letGo, this);
  }

  /** Ask in the tap's handler: false once after a drag. */
  IsTap(): boolean {
    const wasDragged = this.mIsMoving;
    this.mIsMoving = false;
    return !wasDragged;
  }

  /** Moves the button there, or as near as it can go without leaving its parent. */
  MoveTo(x: number, y: number): void {
    const control = this.dragged();
    const { width = 0, height = 0 } = control.parent ?? {};
    control.x = Math.max(0, Math.min(x, width - control.width));
    control.y = Math.max(0, Math.min(y, height - control.height));
  }

  Cancel(): void {
    this.letGo();
    this.mIsMoving = false;
  }

  /** Called while the finger moves. It has gone by `dx` and `dy`, which would bring the button to `place`. */
  protected follow(place: { x: number; y: number }, dx: number, dy: number): void {
    this.mIsMoving ||= Math.hypot(dx, dy) > this.slack;
    if (this.mIsMoving) this.MoveTo(place.x, place.y);
  }

  private onMove({ stageX, stageY }: TouchPoint): void {
    const { parent } = this.dragged();
    if (!this.hold || !parent) return;
    const { start, mPoint } = this.hold;
    const finger = parent.globalToLocal(stageX, stageY);
    this.follow({ x: finger.x - mPoint.x, y: finger.y - mPoint.y }, stageX - start.stageX, stageY - start.stageY);
  }

  private letGo(): void {
    this.hold?.stage.removeEventListener(TouchEvents.MOVE, this.onMove, this);
    this.hold?.stage.removeEventListener(TouchEvents.END, this.letGo, this);
    this.hold = undefined;
  }
}
