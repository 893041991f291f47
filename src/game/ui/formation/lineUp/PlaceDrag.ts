import type { DisplayObject } from '#platform/display/DisplayObject';
import { TouchEvents, type TouchPoint } from '#platform/input/TouchEvent';
import type { Component } from '#platform/ui/Component';
import type { Scroller } from '#platform/ui/scroll/Scroller';
import type { Place } from './places';

/** A finger that moves by fewer pixels than this has tapped. */
const TAP_RANGE = 8;

export interface DragRules {
  /** The places between which the player can drag now. */
  places(): readonly Place[];
  /** The head that follows the finger. */
  ghost(): Component;
  /** The scroller that holds the places. It does not scroll during a drag. */
  scroller?(): Scroller;
  /** Whether whoever stands there may be picked up now. If not, this tells the player why. */
  mayPick?(place: Place): boolean;
  dropped(from: Place, to: Place): void;
  tapped(place: Place): void;
}

interface Pick {
  readonly place: Place;
  readonly start: TouchPoint;
  readonly stage: DisplayObject;
  hasMoved: boolean;
}

function isUnder(control: DisplayObject, { stageX, stageY }: TouchPoint): boolean {
  const { x, y } = control.globalToLocal(stageX, stageY);
  return x >= 0 && y >= 0 && x < control.width && y < control.height;
}

/**
 * Lets the player drag a hero or a eudemon from one place to another, or tap him. Dropped anywhere else, he goes back.
 *
 * ```ts
 * this.AddCtrlLsn(this.ui.g_touchPos, this.drag.Begin, TouchEvents.BEGIN, this.drag);
 * ```
 */
export class PlaceDrag {
  private pick?: Pick;

  constructor(private readonly rules: DragRules) {}

  Begin(start: TouchPoint): void {
    this.Cancel();
    const place = this.placeAt(start);
    const stage = place?.frame.stage;
    if (!place || !stage || !place.draw(this.rules.ghost()) || this.rules.mayPick?.(place) === false) return;
    this.pick = { place, start, stage, hasMoved: false };
    this.holdScroller(true);
    stage.addEventListener(TouchEvents.MOVE, this.onMove, this);
    stage.addEventListener(TouchEvents.END, this.onEnd, this);
    stage.addEventListener(TouchEvents.CANCEL, this.Cancel, this);
  }

  /** Ends a drag, and puts the hero back. */
  Cancel(): void {
    if (!this.pick) return;
    const { place, stage } = this.pick;
    this.pick = undefined;
    stage.removeEventListener(TouchEvents.MOVE, this.onMove, this);
    stage.removeEventListener(TouchEvents.END, this.onEnd, this);
    stage.removeEventListener(TouchEvents.CANCEL, this.Cancel, this);
    this.holdScroller(false);
    this.rules.ghost().visible = false;
    place.head.visible = true;
  }

  private onMove({ id, stageX, stageY }: TouchPoint): void {
    const { pick } = this;
    if (pick?.start.id !== id) return;
    pick.hasMoved ||= Math.hypot(stageX - pick.start.stageX, stageY - pick.start.stageY) >= TAP_RANGE;
    const ghost = this.rules.ghost();
    if (!pick.hasMoved || !ghost.parent) return;
    const { x, y } = ghost.parent.globalToLocal(stageX, stageY);
    Object.assign(ghost, { x, y, anchorOffsetX: ghost.width / 2, anchorOffsetY: ghost.height / 2, visible: true });
    pick.place.head.visible = false;
  }

  private onEnd(end: TouchPoint): void {
    if (this.pick?.start.id !== end.id) return;
    const { place, hasMoved } = this.pick;
    this.Cancel();
    const target = this.placeAt(end);
    if (!target || !this.isStillThere(place)) return;
    if (target.frame !== place.frame) this.rules.dropped(place, target);
    else if (!hasMoved) this.rules.tapped(place);
  }

  /** Another finger may have turned to the eudemons, to another field, or taken him out. */
  private isStillThere({ frame, data, id }: Place): boolean {
    return this.rules.places().some((place) => place.frame === frame && place.data === data && place.id === id);
  }

  private placeAt(touch: TouchPoint): Place | undefined {
    const scroller = this.rules.scroller?.();
    if (scroller && !isUnder(scroller, touch)) return undefined;
    return this.rules.places().find(({ frame }) => isUnder(frame, touch));
  }

  private holdScroller(holds: boolean): void {
    const scroller = this.rules.scroller?.();
    if (scroller) scroller.scrollPolicyV = holds ? 'off' : 'auto';
  }
}
