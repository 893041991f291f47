import type { EventDispatcher } from './EventDispatcher';

/** What a listener is handed. Events of the display list travel from the stage down to their target and, if they bubble, back up. */
export class GameEvent<D = unknown> {
  target?: EventDispatcher;
  currentTarget?: EventDispatcher;
  /** Set by `stopPropagation`: no further object hears of the event. */
  stopped = false;
  /** Set by `stopImmediatePropagation`: not even the other listeners of the same object. */
  stoppedAtOnce = false;
  /** Set by `preventDefault`: somebody has dealt with it; outer scrollers leave such a touch alone. */
  defaultPrevented = false;

  constructor(
    readonly type: string,
    readonly bubbles = false,
    public data?: D,
  ) {}

  stopPropagation(): void {
    this.stopped = true;
  }

  stopImmediatePropagation(): void {
    this.stopped = true;
    this.stoppedAtOnce = true;
  }

  preventDefault(): void {
    this.defaultPrevented = true;
  }
}

/** The events that the platform itself sends. */
export const Events = {
  ADDED: 'added',
  REMOVED: 'removed',
  ADDED_TO_STAGE: 'addedToStage',
  /** The stage is still known inside the handler. */
  REMOVED_FROM_STAGE: 'removedFromStage',
  /** Once a drawn frame, to objects on the stage that listen for it. */
  ENTER_FRAME: 'enterFrame',
  RESIZE: 'resize',
  MOVE: 'move',
  CHANGE: 'change',
  CHANGE_START: 'changeStart',
  CHANGE_END: 'changeEnd',
  COMPLETE: 'complete',
  /** The first full validation on the stage is done; sent once a component. */
  CREATION_COMPLETE: 'creationComplete',
  /** After every attachment of a skin, also of none. */
  SKIN_COMPLETE: 'skinComplete',
  /** The skin has been brought in line with its component's state. */
  STATE_CHANGE: 'stateChange',
  /** `data` is the property's name. */
  PROPERTY_CHANGE: 'propertyChange',
  /** The content in view was moved together with the scroll position; `data` is the distance, `{ h, v }`. */
  CONTENT_SHIFT: 'contentShift',
  FOCUS_IN: 'focusIn',
  FOCUS_OUT: 'focusOut',
  /** A link in a text was tapped; `data` is its target. */
  LINK: 'link',
  /** The Enter key, while a text input has the focus. */
  ENTER: 'enter',
  ITEM_TAP: 'itemTap',
  TIMER: 'timer',
  TIMER_COMPLETE: 'timerComplete',
  SOUND_COMPLETE: 'soundComplete',
} as const;
