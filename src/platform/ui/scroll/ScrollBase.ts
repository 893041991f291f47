import type { Stage } from '../../display/Stage';
import { Events } from '../../events/GameEvent';
import { TouchEvents, type TouchPoint } from '../../input/TouchEvent';
import { Component } from '../Component';
import type { Viewport } from '../Group';
import { BasicLayout } from '../layout/BasicLayout';
import { defineProperties, describeProperties } from '../properties';
import type { UIComponent } from '../UIComponent';

/** When the content can be scrolled. "auto" means: if it is larger than the view, or already scrolled. */
export type ScrollPolicy = 'auto' | 'on' | 'off';

/** Lets the content fill the whole scroller, above the skin. */
class ViewportLayout extends BasicLayout {
  constructor(private readonly owner: ScrollBase) {
    super();
  }

  override measure(): void {
    super.measure();
    const liked = this.owner.viewport?.preferredBounds();
    if (!liked) return;
    this.owner.measuredWidth = Math.max(this.owner.measuredWidth, Math.ceil(liked.width));
    this.owner.measuredHeight = Math.max(this.owner.measuredHeight, Math.ceil(liked.height));
  }

  override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.owner.viewport?.setLayoutSize(width, height);
    this.owner.viewport?.setLayoutPosition(0, 0);
  }
}

/**
 * Shows a viewport, and takes over touches of its content that become drags. Subclasses decide how the content moves.
 *
 * A drag begins when the finger has moved five pixels. Until then a button under the finger can still be tapped. When it begins, the
 * touched object is told that it has lost the touch. All further moves are marked as handled, so that outer scrollers ignore them.
 */
export abstract class ScrollBase extends Component {
  static scrollThreshold = 5;

  declare scrollPolicyH: ScrollPolicy;
  declare scrollPolicyV: ScrollPolicy;

  protected canScrollH = false;
  protected canScrollV = false;
  /** The present touch, which is a drag or may become one. */
  protected touch?: { readonly id: number; readonly x: number; readonly y: number; readonly stage: Stage; moved: boolean };

  private content?: Viewport;
  private cancelling = false;

  constructor() {
    super();
    this.layout = new ViewportLayout(this);
    this.addEventListener(TouchEvents.BEGIN, this.onTouchBegin, this);
  }

  get viewport(): Viewport | undefined {
    return this.content;
  }
  set viewport(value: Viewport | undefined) {
    const old = this.content;
    if (old === value) return;
    this.releaseTouch();
    this.content = value;
    if (old) {
      this.viewportRemoved(old);
      old.scrollEnabled = false;
      if (old.parent === this) this.removeChild(old);
    }
    if (value) {
      value.scrollEnabled = true;
      this.addChild(value);
      this.viewportAdded(value);
    }
  }

  protected viewportAdded(_viewport: Viewport): void {}
  protected viewportRemoved(_viewport: Viewport): void {}

  override *layoutElements(): Iterable<UIComponent> {
    for (const element of super.layoutElements()) if (element !== this.content) yield element;
  }

  /** Checks in which directions the content can be scrolled now. Returns whether there is any. */
  checkScrollPolicy(): boolean {
    const v = this.content;
    // Layouts round sizes up to whole pixels, so the size of the view is rounded up, too.
    const can = (policy: ScrollPolicy, content: number, view: number, position: number) =>
      policy === 'on' || (policy !== 'off' && (content > Math.ceil(view) || position !== 0));
    this.canScrollH = !!v && can(this.scrollPolicyH, v.contentWidth, v.width, v.scrollH);
    this.canScrollV = !!v && can(this.scrollPolicyV, v.contentHeight, v.height, v.scrollV);
    return this.canScrollH || this.canScrollV;
  }

  // ---- touch

  onTouchBegin(event: TouchPoint): void {
    const { stage } = this;
    if (event.defaultPrevented || !stage || !this.checkScrollPolicy()) return;
    if (this.touch) {
      // A second finger is ignored, unless the end of the first touch was lost.
      if (stage.touch.targetOf(this.touch.id) && this.touch.id !== event.id) return;
      this.releaseTouch();
    }
    this.touch = { id: event.id, x: event.stageX, y: event.stageY, stage, moved: false };
    stage.addEventListener(TouchEvents.MOVE, this.onTouchMove, this);
    stage.addEventListener(TouchEvents.END, this.onTouchEnd, this, true);
    this.addEventListener(TouchEvents.CANCEL, this.onTouchCancel, this);
    this.touchBegan(event.stageX, event.stageY);
  }

  onTouchMove(event: TouchPoint): void {
    const touch = this.touch;
    if (event.defaultPrevented || !touch || event.id !== touch.id || !(this.canScrollH || this.canScrollV)) return;
    if (!touch.moved) {
      if (!this.isDrag(event.stageX - touch.x, event.stageY - touch.y)) return;
      touch.moved = true;
      this.cancelling = true;
      touch.stage.touch.cancel(touch.id);
      this.cancelling = false;
      if (this.touch !== touch) return;
      this.emit(Events.CHANGE_START);
    }
    event.preventDefault();
    this.dragged(event.stageX, event.stageY);
  }

  /** Whether a finger that has moved this far is scrolling. */
  protected isDrag(dx: number, dy: number): boolean {
    const movedH = Math.abs(dx) >= ScrollBase.scrollThreshold;
    const movedV = Math.abs(dy) >= ScrollBase.scrollThreshold;
    return (movedH && (movedV || this.scrollPolicyH !== 'off')) || (movedV && this.scrollPolicyV !== 'off');
  }

  private onTouchEnd(event: TouchPoint): void {
    const touch = this.touch;
    if (!touch || event.id !== touch.id) return;
    this.forgetTouch();
    this.touchEnded(touch.moved);
  }

  /** Called when something else has taken over the touch, such as an inner or outer scroller. */
  private onTouchCancel(event: TouchPoint): void {
    if (!this.cancelling && event.id === this.touch?.id) this.releaseTouch();
  }

  private releaseTouch(): void {
    const touch = this.touch;
    if (!touch) return;
    this.forgetTouch();
    this.touchEnded(touch.moved);
  }

  private forgetTouch(): void {
    this.touch?.stage.removeEventListener(TouchEvents.MOVE, this.onTouchMove, this);
    this.touch?.stage.removeEventListener(TouchEvents.END, this.onTouchEnd, this, true);
    this.removeEventListener(TouchEvents.CANCEL, this.onTouchCancel, this);
    this.touch = undefined;
  }

  /** Called when a finger touches the content. Usually this is only a tap. */
  protected touchBegan(_x: number, _y: number): void {}
  /** Called when the finger has dragged the content to this point of the stage. */
  protected abstract dragged(x: number, y: number): void;
  protected touchEnded(_dragged: boolean): void {}

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.releaseTouch();
  }
}

defineProperties(ScrollBase, (scroller) => scroller.checkScrollPolicy(), { scrollPolicyH: 'auto', scrollPolicyV: 'auto' });
describeProperties(ScrollBase, { viewport: 'any' }, 'viewport');
