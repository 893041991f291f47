import type { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import { Component } from '#platform/ui/Component';
import { scrollIntoView } from '#platform/ui/scroll/scrollIntoView';
import { Missing } from './paths';
import { describe, isMask, isShown, openWindows, ownText, stage, upFrom, viewName, windowOf } from './screen';
import { sightsOf } from './sights';

/** A point of the stage, in stage units. */
export interface Spot {
  readonly x: number;
  readonly y: number;
}

/** The middle of what an object draws. If it draws nothing, the middle of its own area. */
export function middleOf(object: DisplayObject): Spot {
  const drawn = new Rectangle();
  for (const { box } of sightsOf(object)) drawn.unite(box);
  const { x, y, width, height } = drawn.isEmpty ? object.worldMatrix.applyToRect(new Rectangle(0, 0, object.width, object.height)) : drawn;
  return { x: x + width / 2, y: y + height / 2 };
}

/** The point at which a finger can tap a control. Throws `Missing` with the reason if there is none. */
export function aimAt(control: DisplayObject): Spot {
  const refuse = (why: string) => new Missing(`${describe(control)} ${why}`);
  if (!isShown(control)) throw refuse('is hidden');
  if (scrollIntoView(control)) throw refuse('does not stay in view');
  if ([...upFrom(control)].some((at) => at instanceof Component && !at.enabled)) throw refuse('is disabled');
  const { x, y } = middleOf(control);
  const at = `${Math.round(x)}, ${Math.round(y)}`;
  if (!new Rectangle(0, 0, stage().stageWidth, stage().stageHeight).contains(x, y)) throw refuse(`lies outside the screen, at ${at}`);
  const hit = stage().hitTest(x, y) ?? stage();
  if (reaches(hit, control)) return { x, y };
  const touches = control.hitTest(x, y) ? 'is covered' : 'takes no touch in the middle of what it draws';
  throw refuse(`${touches}: a finger at ${at} meets ${culprit(hit)}`);
}

/** Whether a tap that hits `hit` counts as a tap on `control`. A tap on a text, or on a picture in a button, is meant for what holds it. */
function reaches(hit: DisplayObject, control: DisplayObject): boolean {
  if (control.contains(hit)) return true;
  if (windowOf(hit) !== windowOf(control)) return false;
  return !!ownText(control) || (hit.contains(control) && hit !== windowOf(hit));
}

function culprit(hit: DisplayObject): string {
  const [windows, host] = [openWindows(), windowOf(hit)];
  const masked = host && isMask(host) && windows[windows.indexOf(host) - 1];
  return masked ? `the mask of ${viewName(masked)}` : describe(hit);
}

/** The two ends of the button at a spot, for somebody with two thumbs. If a finger does not meet it at both, it is the spot itself. */
export function endsAt(spot: Spot): Spot[] {
  const button = stage().hitTest(spot.x, spot.y) ?? stage();
  const { x, width } = button.worldMatrix.applyToRect(new Rectangle(0, 0, button.width, button.height));
  const ends = [0.1, 0.9].map((share) => ({ x: x + share * width, y: spot.y }));
  return ends.every((end) => stage().hitTest(end.x, end.y) === button) ? ends : [spot];
}

/** A point where no window covers the mask, if the mask is shown. */
export function freeSpotOfMask(): Spot | undefined {
  const { stageWidth, stageHeight } = stage();
  const spots = [0.02, 0.98, 0.1, 0.9, 0.5].flatMap((y) => [0.01, 0.5, 0.99].map((x) => ({ x: x * stageWidth, y: y * stageHeight })));
  return spots.find(({ x, y }) => {
    const host = windowOf(stage().hitTest(x, y) ?? stage());
    return host && isMask(host);
  });
}
