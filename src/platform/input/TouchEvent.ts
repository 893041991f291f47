import type { DisplayObject } from '../display/DisplayObject';
import { GameEvent } from '../events/GameEvent';

export const TouchEvents = {
  BEGIN: 'touchBegin',
  MOVE: 'touchMove',
  END: 'touchEnd',
  /** Begun and ended on the same object, however far the finger strayed between. */
  TAP: 'touchTap',
  /** Begun here, ended elsewhere. */
  RELEASE_OUTSIDE: 'touchReleaseOutside',
  /** The touch now belongs to somebody else, say to a scroller: no tap will follow. */
  CANCEL: 'touchCancel',
} as const;

export const touchEventTypes: ReadonlySet<string> = new Set(Object.values(TouchEvents));

/** A finger or the mouse. Bubbles from the touched object up to the stage. */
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

  /** In the coordinates of the object whose listener is running. */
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
    /** How far the content is to move on, in stage units: rightwards and downwards. */
    readonly dx: number,
    readonly dy: number,
  ) {
    super(WHEEL, true);
  }
}
