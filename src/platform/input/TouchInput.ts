import type { DisplayObject } from '../display/DisplayObject';
import { Rectangle } from '../display/geometry';
import type { Stage } from '../display/Stage';
import { GetTime } from '../time/clock';
import { TouchEvents, TouchPoint, WheelTurn } from './TouchEvent';

/** A finger that touches the screen, with what was known when its touch began. Another finger may have begun one since then. */
interface Finger {
  target: DisplayObject;
  cancelled: boolean;
  x: number;
  y: number;
  /** The running number of the spot. */
  readonly spot: number;
  /** Whether the tap before was on the same spot. */
  readonly stays: boolean;
  /** Whether this is the second touch of a double tap. */
  readonly repeats: boolean;
  /** When a window that had covered the spot last closed. A tap on "yes" closes the question and then pays, and the player means both. */
  readonly uncoveredAt: number;
  /** Whether a later finger has tapped or dragged something else meanwhile, which may have changed what lies under this one. */
  isOvertaken: boolean;
}

/** A touch that begins within this time after a tap on the same spot belongs to a double tap. */
const DOUBLE_TAP_MS = 250;
/** Taps within this distance of each other are on the same spot. */
const SPOT = 60;
/** Who taps the other end of a button within this time goes on there with his other thumb. */
const OTHER_THUMB_MS = 1000;
/** The time in which a player sees a change, and that in which he notices it while he goes on tapping. */
const [SEEN_MS, NOTICED_MS] = [250, 600];

/**
 * Turns the host's reports of fingers and the mouse into touch events on the display list.
 *
 * ```ts
 * stage.touch.begin(100, 200); stage.touch.end(100, 200); // a tap on whatever is there
 * ```
 */
export class TouchInput {
  private readonly fingers = new Map<number, Finger>();
  private lastTap?: { x: number; y: number };
  /** When a finger last came down or tapped. Both thumbs may be down before either has tapped. */
  private touchedAt = Number.NEGATIVE_INFINITY;
  /** Where the button is, or was, on which he began to tap. All of it is one spot while he goes on tapping, because he may use two thumbs. */
  private button?: Rectangle;
  private spots = 0;
  /** When a window that had covered the spot last closed. */
  private uncoveredAt = Number.NEGATIVE_INFINITY;
  /** The finger whose touch begins or ends right now. What happens at other times is not a finger's doing. */
  private handled?: Finger;

  constructor(private readonly stage: Stage) {}

  /** The running number of the spot that the player taps right now. It changes when he taps somewhere else. */
  get spot(): number | undefined {
    return this.handled?.spot;
  }

  /** Whether the present touch is the second of a double tap. The player has then had no time to see the effect of the first tap. */
  get isRepeat(): boolean {
    return !!this.handled?.repeats;
  }

  /**
   * Whether the player can mean what is under his finger, if it came there at `changedAt`. If the present touch is on the spot of the one
   * before, he may still mean what was there until then, or what has covered it. A thumb that has rested on a button while the other one has
   * turned the page means nothing when it is lifted.
   */
  hasSeen(changedAt = Number.NEGATIVE_INFINITY): boolean {
    const { handled } = this;
    if (handled?.isOvertaken) return false;
    if (!handled?.stays) return true;
    return GetTime() - Math.max(changedAt, handled.uncoveredAt) >= (handled.repeats ? NOTICED_MS : SEEN_MS);
  }

  /** Whether the object lies where the player has last tapped. */
  isOn(object: DisplayObject): boolean {
    return !!this.lastTap && !!object.hitTest(this.lastTap.x, this.lastTap.y);
  }

  /** Called when a window closes that has covered the spot, and what lies behind it is under the finger again. */
  OnUncovered(): void {
    this.uncoveredAt = GetTime();
  }

  begin(x: number, y: number, id = 0): void {
    const { lastTap, button, stage } = this;
    const since = GetTime() - this.touchedAt;
    const isNear = !!lastTap && Math.hypot(x - lastTap.x, y - lastTap.y) < SPOT;
    const stays = isNear || (!!button?.contains(x, y) && since < OTHER_THUMB_MS);
    this.touchedAt = GetTime();
    if (!stays) {
      this.spots++;
      // Whoever aims at another spot has seen what lies there, and may go on tapping it.
      this.uncoveredAt = Number.NEGATIVE_INFINITY;
    }
    const repeats = stays && since < DOUBLE_TAP_MS;
    const { spots: spot, uncoveredAt } = this;
    const finger: Finger = { target: stage, cancelled: false, x, y, spot, stays, repeats, uncoveredAt, isOvertaken: false };
    this.fingers.set(id, finger);
    this.handled = finger;
    finger.target = stage.hitTest(x, y) ?? stage;
    // After a pause he begins anew, and another button may lie on the spot.
    if (!stays || since >= OTHER_THUMB_MS) this.button = areaOfButton(finger.target, stage);
    finger.target.dispatchEvent(new TouchPoint(TouchEvents.BEGIN, x, y, id));
    this.handled = undefined;
  }

  move(x: number, y: number, id = 0): void {
    const finger = this.fingers.get(id);
    if (!finger || (finger.x === x && finger.y === y)) return;
    finger.x = x;
    finger.y = y;
    const under = this.stage.hitTest(x, y) ?? this.stage;
    under.dispatchEvent(new TouchPoint(TouchEvents.MOVE, x, y, id));
  }

  /**
   * Ends a touch. The object under the finger gets the end of the touch first. Then the object where the touch began gets the tap or the
   * release outside.
   */
  end(x: number, y: number, id = 0): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    this.overtakeEarlier(finger);
    this.fingers.delete(id);
    this.handled = finger;
    const under = this.stage.hitTest(x, y) ?? this.stage;
    under.dispatchEvent(new TouchPoint(TouchEvents.END, x, y, id));
    // Something may have come under the finger since he pressed. He has tapped all the same.
    if (!finger.cancelled) {
      this.lastTap = { x, y };
      this.touchedAt = GetTime();
    }
    if (under !== finger.target) finger.target.dispatchEvent(new TouchPoint(TouchEvents.RELEASE_OUTSIDE, x, y, id));
    else if (!finger.cancelled) under.dispatchEvent(new TouchPoint(TouchEvents.TAP, x, y, id));
    // What a promise puts off until right after the tap is still the finger's doing.
    void Promise.resolve().then(() => (this.handled = undefined));
  }

  /** The fingers are in the order in which their touches began. Two thumbs on one button mean the same, so neither overtakes the other. */
  private overtakeEarlier(finger: Finger): void {
    for (const earlier of this.fingers.values()) {
      if (earlier === finger) return;
      if (earlier.target !== finger.target) earlier.isOvertaken = true;
    }
  }

  /** Reports that the mouse wheel was turned over this point. Returns whether anything scrolled. */
  wheel(x: number, y: number, dx: number, dy: number): boolean {
    const under = this.stage.hitTest(x, y) ?? this.stage;
    return !under.dispatchEvent(new WheelTurn(dx, dy));
  }

  /** The object on which a touch began, until the touch ends. */
  targetOf(id = 0): DisplayObject | undefined {
    return this.fingers.get(id)?.target;
  }

  /** Takes a touch away from the touched object, which is told so. No tap will follow. */
  cancel(id = 0): void {
    const finger = this.fingers.get(id);
    if (!finger || finger.cancelled) return;
    finger.cancelled = true;
    this.overtakeEarlier(finger);
    finger.target.dispatchEvent(new TouchPoint(TouchEvents.CANCEL, finger.x, finger.y, id));
  }

  /**
   * Ends all touches after the host has lost them, for example because the page was hidden. Objects that are held or dragged are released.
   */
  cancelAll(): void {
    for (const [id, { target, x, y }] of [...this.fingers]) {
      this.cancel(id);
      this.fingers.delete(id);
      this.stage.dispatchEvent(new TouchPoint(TouchEvents.END, x, y, id));
      target.dispatchEvent(new TouchPoint(TouchEvents.RELEASE_OUTSIDE, x, y, id));
    }
  }
}

/** Where a button lies. What takes half of the screen is none: some windows close by a tap anywhere. */
function areaOfButton({ touchChildren, width, height, worldMatrix }: DisplayObject, { stageHeight }: Stage): Rectangle | undefined {
  return touchChildren || height > stageHeight / 2 ? undefined : worldMatrix.applyToRect(new Rectangle(0, 0, width, height));
}

/** Taps the middle of an object by code. The object gets the same events as from a finger, even if something covers it. */
export function tapObject(object: DisplayObject): void {
  const { x, y } = object.localToGlobal(object.width / 2, object.height / 2);
  for (const type of [TouchEvents.BEGIN, TouchEvents.END, TouchEvents.TAP]) object.dispatchEvent(new TouchPoint(type, x, y));
}
