import type { EventDispatcher } from './EventDispatcher';

/**
 * The event that a listener receives. Events of the display list travel from the stage down to their target and, if they bubble, back up.
 */
export class GameEvent<D = unknown> {
  target?: EventDispatcher;
  currentTarget?: EventDispatcher;
  /** Set by `preventDefault`: a listener has handled the event. Outer scrollers ignore such a touch. */
  defaultPrevented = false;

  constructor(
    readonly type: string,
    readonly bubbles = false,
    public data?: D,
  ) {}

  preventDefault(): void {
    this.defaultPrevented = true;
  }
}

/** The events that the platform itself sends. */
export const Events = {
  ADDED: 'added',
  REMOVED: 'removed',
  ADDED_TO_STAGE: 'addedToStage',
  /** Sent when an object leaves the stage. Its `stage` is still set while the listeners run. */
  REMOVED_FROM_STAGE: 'removedFromStage',
  /** Sent with each drawn frame to the objects on the stage that listen for it. */
  ENTER_FRAME: 'enterFrame',
  RESIZE: 'resize',
  CHANGE: 'change',
  CHANGE_START: 'changeStart',
  CHANGE_END: 'changeEnd',
  COMPLETE: 'complete',
  /** Sent once to each component, when its first full layout on the stage is done. */
  CREATION_COMPLETE: 'creationComplete',
  /** Sent each time that a component gets a skin, or loses it. */
  SKIN_COMPLETE: 'skinComplete',
  /** Sent when the skin has been updated to the component's state. */
  STATE_CHANGE: 'stateChange',
  /** Sent when a property has changed. `data` is its name. */
  PROPERTY_CHANGE: 'propertyChange',
  /** Sent when the visible content has moved together with the scroll position. `data` is the distance, `{ h, v }`. */
  CONTENT_SHIFT: 'contentShift',
  FOCUS_IN: 'focusIn',
  FOCUS_OUT: 'focusOut',
  /** Sent when the player taps a link in a text. `data` is the link's target. */
  LINK: 'link',
  /** Sent when the player presses Enter in a text input. */
  ENTER: 'enter',
  ITEM_TAP: 'itemTap',
  TIMER: 'timer',
  TIMER_COMPLETE: 'timerComplete',
  SOUND_COMPLETE: 'soundComplete',
} as const;
