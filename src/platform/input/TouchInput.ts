import type { DisplayObject } from '../display/DisplayObject';
import type { Stage } from '../display/Stage';
import { GetTime } from '../time/clock';
import { TouchEvents, TouchPoint, WheelTurn } from './TouchEvent';

interface Finger {
  target: DisplayObject;
  cancelled: boolean;
  x: number;
  y: number;
}

/** A touch that begins so soon and so near to the last tap belongs to a double tap. */
const DOUBLE_TAP_MS = 250;
const DOUBLE_TAP_REACH = 60;

/**
 * Turns what the host reports of fingers and mouse into touch events on the display list.
 *
 * ```ts
 * stage.touch.begin(100, 200); stage.touch.end(100, 200); // a tap on whatever is there
 * ```
 */
export class TouchInput {
  private readonly fingers = new Map<number, Finger>();
  private lastTap?: { x: number; y: number; at: number };
  private repeats = false;

  constructor(private readonly stage: Stage) {}

  /** The touch at hand repeats the tap before it: the player had no time to see what that one did. */
  get isRepeat(): boolean {
    return this.repeats;
  }

  begin(x: number, y: number, id = 0): void {
    const { lastTap } = this;
    this.repeats = !!lastTap && GetTime() - lastTap.at < DOUBLE_TAP_MS && Math.hypot(x - lastTap.x, y - lastTap.y) < DOUBLE_TAP_REACH;
    const target = this.stage.hitTest(x, y) ?? this.stage;
    this.fingers.set(id, { target, cancelled: false, x, y });
    target.dispatchEvent(new TouchPoint(TouchEvents.BEGIN, x, y, id));
  }

  move(x: number, y: number, id = 0): void {
    const finger = this.fingers.get(id);
    if (!finger || (finger.x === x && finger.y === y)) return;
    finger.x = x;
    finger.y = y;
    const under = this.stage.hitTest(x, y) ?? this.stage;
    under.dispatchEvent(new TouchPoint(TouchEvents.MOVE, x, y, id));
  }

  /** First the end, on whatever is under the finger; then the tap or the release outside, where the touch began. */
  end(x: number, y: number, id = 0): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    this.fingers.delete(id);
    const under = this.stage.hitTest(x, y) ?? this.stage;
    under.dispatchEvent(new TouchPoint(TouchEvents.END, x, y, id));
    if (under !== finger.target) finger.target.dispatchEvent(new TouchPoint(TouchEvents.RELEASE_OUTSIDE, x, y, id));
    else if (!finger.cancelled) {
      this.lastTap = { x, y, at: GetTime() };
      under.dispatchEvent(new TouchPoint(TouchEvents.TAP, x, y, id));
    }
    this.repeats = false;
  }

  /** The mouse wheel was turned over this point; returns whether anybody scrolled for it. */
  wheel(x: number, y: number, dx: number, dy: number): boolean {
    const under = this.stage.hitTest(x, y) ?? this.stage;
    return !under.dispatchEvent(new WheelTurn(dx, dy));
  }

  /** The object where a touch began, while it lasts. */
  targetOf(id = 0): DisplayObject | undefined {
    return this.fingers.get(id)?.target;
  }

  /** Somebody takes the touch over: the touched object is told, and no tap will follow. */
  cancel(id = 0): void {
    const finger = this.fingers.get(id);
    if (!finger || finger.cancelled) return;
    finger.cancelled = true;
    finger.target.dispatchEvent(new TouchPoint(TouchEvents.CANCEL, finger.x, finger.y, id));
  }

  /** The host has lost the fingers, say because the page was hidden. They end as if lifted on nothing: whoever holds or drags lets go. */
  cancelAll(): void {
    for (const [id, { target, x, y }] of [...this.fingers]) {
      this.cancel(id);
      this.fingers.delete(id);
      this.stage.dispatchEvent(new TouchPoint(TouchEvents.END, x, y, id));
      target.dispatchEvent(new TouchPoint(TouchEvents.RELEASE_OUTSIDE, x, y, id));
    }
  }
}

/** A tap by program in the middle of an object: runs the same handlers as a finger, whatever lies above. */
export function tapObject(object: DisplayObject): void {
  const { x, y } = object.localToGlobal(object.width / 2, object.height / 2);
  for (const type of [TouchEvents.BEGIN, TouchEvents.END, TouchEvents.TAP]) object.dispatchEvent(new TouchPoint(type, x, y));
}
