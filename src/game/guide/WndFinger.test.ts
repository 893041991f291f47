import { beforeEach, expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import type { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Group } from '#platform/ui/Group';
import { readSkins } from '#world/content/skins/skins';
import type { WndFinger } from './WndFinger';
import { type FingerOptions, WndFingerMgr } from './WndFingerMgr';

let stage: Stage;
let control: Group;
let finger: WndFinger;

beforeEach(() => {
  stage = startScene();
  useTestSkins(readSkins('hub/guides'));
  control = Object.assign(new Group(), { width: 100, height: 60 });
  finger = WndFingerMgr.GetNewFinger();
});

function pointAt(x: number, y: number, options?: FingerOptions): void {
  const container = Object.assign(new Group(), { x: 30, y: 40 });
  stage.addChild(Object.assign(control, { x: x - 50, y: y - 30 }));
  stage.addChild(container);
  WndFingerMgr.ShowFinger(finger, control, container, options);
  run(1);
}

function run(frames: number): void {
  for (let i = 0; i < frames; i++) testHost.frame();
}

it('steps back while another hand points elsewhere', () => {
  pointAt(300, 300);
  const other = WndFingerMgr.GetNewFinger();
  WndFingerMgr.ShowFinger(other, control, stage);
  const seen = [[finger.visible, other.visible]];
  WndFingerMgr.DeleteFinger(other);
  expect([...seen, finger.visible]).toEqual([[false, true], true]);
});

it('goes and comes back with what its control is in', () => {
  pointAt(300, 300);
  const screen = stage.addChild(new Group());
  screen.addChild(control);
  const seen = [false, true].map((isThere) => {
    screen.visible = isThere;
    run(1);
    return finger.visible;
  });
  expect(seen).toEqual([false, true]);
});

it('does not point at a control that is off the screen', () => {
  expect([WndFingerMgr.ShowFinger(finger, control, stage), !!finger.parent]).toEqual([false, false]);
});

it.each([
  [300, 300, 'rB'],
  [700, 300, 'lB'],
  [300, 1260, 'rT'],
  [700, 1260, 'lT'],
] as const)('at %i, %i it points with %s', (x, y, corner) => {
  pointAt(x, y);
  expect(finger.ui[corner].isPlaying).toBe(true);
});

it.each([0, 12])('taps at the edge of a low control, also if it stands %i below the middle', (offY) => {
  pointAt(300, 300, { offY });
  expect(finger.ui.reach?.y).toBe(30 - offY);
});

it('follows its control, and lets a tap through', () => {
  const tapped = vi.fn();
  pointAt(300, 300, { offX: 5 });
  control.y += 200;
  run(2);
  expect(finger.localToGlobal(finger.width / 2, finger.height / 2)).toMatchObject({ x: 305, y: 500 });
  finger.addEventListener(TouchEvents.TAP, tapped);
  expect([finger.hitTest(305, 500), tapped.mock.calls.length]).toEqual([undefined, 1]);
});

it.each([
  [0, true],
  [2, false],
])('with a play count of %i it stays: %s', (playCount, stays) => {
  pointAt(300, 300, { playCount });
  run(35);
  expect(finger.parent).toBeTruthy();
  run(90);
  expect([!!finger.parent, finger.ui.rB.isPlaying]).toEqual([stays, stays]);
});
