import type { DisplayObject } from '../display/DisplayObject';
import { GameEvent } from '../events/GameEvent';

export const TouchEvents = {
  BEGIN: 'touchBegin',
  MOVE: 'touchMove',
  END: 'touchEnd',
  /** The touch began and ended on the same object, wherever the finger was in between. */
  TAP: 'touchTap',
  /** The touch began on this object and ended on another. */
  RELEASE_OUTSIDE: 'touchReleaseOutside',
  /** Something else has taken over the touch, such as a scroller. No tap will follow. */
  CANCEL: 'touchCancel',
} as const;

export const touchEventTypes: ReadonlySet<string> = new Set(Object.values(TouchEvents));

/** A touch of a finger or the mouse. The event bubbles from the touched object up to the stage. */
export class TouchPoint extends GameEvent {
  constructor(
    type: string,
    readonly stageX: number,
    readonly stageY: number,
    /** Tells several fingers apart. */
    readonly id = 0,
  ) {
    super(type, true);
  }

  /** The position in the coordinates of the object whose listener is running. */
  get localX(): number {
    return (this.currentTarget as DisplayObject).globalToLocal(this.stageX, this.stageY).x;
  }

  get localY(): number {
    return (this.currentTarget as DisplayObject).globalToLocal(this.stageX, this.stageY).y;
  }
}

export const WHEEL = 'wheel';

/** The mouse wheel was turned over an object. Bubbles like a touch. */
export class WheelTurn extends GameEvent {
  constructor(
    /** How far the content should move, in stage units, to the right and down. */
    readonly dx: number,
    readonly dy: number,
  ) {
    super(WHEEL, true);
  }
}
