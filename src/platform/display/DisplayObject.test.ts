/*
 * Checks the display list on stages of its own: conversion of coordinates, events of objects that
 * come and leave, listeners that change during a dispatch, and the way of touches to objects. Many
 * tests let handlers write to a list and compare it with the expected order, so a missing, doubled
 * or misplaced event fails them. Frames and time are moved on through `testHost`, and touches are
 * put in through `stage.touch`.
 */
import { describe, expect, it } from 'vitest';
import { Events } from '../events/GameEvent';
import { testHost } from '../host/testing/TestHost';
import { TouchEvents } from '../input/TouchEvent';
import { setLogSink } from '../log';
import { DisplayObject } from './DisplayObject';
import { Matrix, Rectangle } from './geometry';
import { Stage } from './Stage';

/**
 * Setting both sizes makes `covers` use this rectangle, so an object without a drawing can be
 * touched. `more` comes last and so overrides the defaults.
 */
const sized = (width: number, height: number, more: Partial<DisplayObject> = {}) =>
  Object.assign(new DisplayObject(), { width, height, touchEnabled: true, ...more });

describe('places', () => {
  it('converts points through scaled, turned, anchored and scrolled parents', () => {
    const stage = new Stage();
    const outer = stage.addChild(sized(100, 100, { x: 50, y: 20, scaleX: 2, rotation: 90, anchorOffsetX: 10 }));
    outer.scrollRect = new Rectangle(5, 0, 100, 100);
    const inner = outer.addChild(sized(10, 10, { x: 15, y: 4 }));
    const p = inner.localToGlobal(1, 1);
    // (16, 5) in `outer`; after scrolling (11, 5), anchor (1, 5), scale (2, 5), rotation (-5, 2) and position (45, 22)
    expect([Math.round(p.x), Math.round(p.y)]).toEqual([45, 22]);
    const back = inner.globalToLocal(p.x, p.y);
    expect(back.x).toBeCloseTo(1);
    expect(back.y).toBeCloseTo(1);
  });

  it('knows rectangles without end', () => {
    // The left edge plus the width is -Infinity + Infinity, which is NaN, and comparisons with NaN
    // are false. Testing the right edge by that sum would find nothing inside.
    const all = new Rectangle(-Infinity, -Infinity, Infinity, Infinity);
    expect([all.contains(-5, 1e9), all.intersects(new Rectangle(0, 0, 1, 1))]).toEqual([true, true]);
  });

  it('takes any matrix and gives it back', () => {
    const object = sized(10, 10, { anchorOffsetX: 3, anchorOffsetY: 4 });
    // This matrix skews, so the axes get different angles: about 26.6 degrees from (2, 1) and 18.4
    // from (-0.5, 1.5). With the anchor, the position becomes x = 30 + 2 * 3 - 0.5 * 4 = 34 and y
    // = 40 + 1 * 3 + 1.5 * 4 = 49, and the getter has to take the anchor out again.
    const m = new Matrix(2, 1, -0.5, 1.5, 30, 40);
    object.matrix = m;
    for (const key of ['a', 'b', 'c', 'd', 'tx', 'ty'] as const) expect(object.matrix[key]).toBeCloseTo(m[key]);
  });
});

describe('coming and going', () => {
  it('tells a whole subtree, and knows the stage until the last one has heard', () => {
    const stage = new Stage();
    const parent = new DisplayObject();
    const child = parent.addChild(new DisplayObject());
    const log: string[] = [];
    for (const [name, o] of Object.entries({ parent, child })) {
      o.addEventListener(Events.ADDED_TO_STAGE, () => log.push(`${name} in`));
      // Reads `stage` inside the handler, because it is cleared only after the whole subtree has
      // been told. That is why both lines end in `true`.
      o.addEventListener(Events.REMOVED_FROM_STAGE, () => log.push(`${name} out ${!!o.stage}`));
      o.addEventListener(Events.ENTER_FRAME, () => log.push(`${name} frame`));
    }
    stage.addChild(parent);
    testHost.frame();
    stage.removeChild(parent);
    testHost.frame();
    expect(log).toEqual(['parent in', 'child in', 'parent frame', 'child frame', 'parent out true', 'child out true']);
  });

  it('stays in order whatever is taken out, moved or put in by who hears of the leaving', () => {
    const stage = new Stage();
    const parent = stage.addChild(new DisplayObject());
    const [quitter, mover, breeder] = [1, 2, 3].map(() => parent.addChild(new DisplayObject()));
    const late = new DisplayObject();
    const heard: string[] = [];
    for (const [name, o] of Object.entries({ quitter, mover, breeder, late })) {
      o.addEventListener(Events.ADDED_TO_STAGE, () => heard.push(`${name} in`));
      o.addEventListener(Events.REMOVED_FROM_STAGE, () => heard.push(`${name} out`));
    }
    quitter.addEventListener(Events.REMOVED_FROM_STAGE, () => quitter.parent?.removeChild(quitter));
    mover.addEventListener(Events.REMOVED_FROM_STAGE, () => stage.addChild(mover));
    breeder.addEventListener(Events.REMOVED_FROM_STAGE, () => breeder.addChild(late));
    // `parent` and its three children are marked as leaving before the first is told. `quitter`
    // takes itself out, which ends its leaving early without a second event. `mover` goes to the
    // stage and is told that it has come; the outer loops then leave it there, since its mark is
    // gone. `breeder` still has a stage but is marked, so `late` joins it without entering and
    // hears nothing.
    stage.removeChild(parent);
    expect(heard).toEqual(['quitter out', 'mover out', 'mover in', 'breeder out']);
    expect([quitter, mover, breeder, late].map((o) => !!o.stage)).toEqual([false, true, false, false]);
    expect([stage.children, parent.children]).toEqual([[mover], [breeder]]);
  });

  it('tells each object once that it has come, also behind one whose handler fails', () => {
    const log: string[] = [];
    setLogSink((_level, line) => log.push(line));
    const parent = new DisplayObject();
    const [failing, moved, last] = [1, 2, 3].map(() => parent.addChild(new DisplayObject()));
    const heard: string[] = [];
    for (const [name, o] of Object.entries({ moved, last })) {
      o.addEventListener(Events.ADDED_TO_STAGE, () => heard.push(`${name} in`));
      o.addEventListener(Events.REMOVED_FROM_STAGE, () => heard.push(`${name} out`));
    }
    failing.addEventListener(Events.ADDED_TO_STAGE, () => {
      // This takes `moved` off the stage before it was told that it had come, so it hears of no
      // leaving. It enters again under `last`, whose own turn comes later, hence `moved in` is
      // first. The loop then skips it because it is already greeted.
      last.addChild(moved);
      throw new Error('broken view');
    });
    new Stage().addChild(parent);
    expect(heard).toEqual(['moved in', 'last in']);
    expect(log).toEqual([expect.stringContaining('broken view')]);
  });

  it('calls who listens once at the next event, unless he has left before', () => {
    const object = new DisplayObject();
    const heard: string[] = [];
    const leaving = () => heard.push('left');
    object.once('x', () => heard.push('once'));
    object.once('x', leaving);
    object.removeEventListener('x', leaving);
    object.emit('x');
    object.emit('x');
    expect([heard, object.listenerCount()]).toEqual([['once'], 0]);
  });

  it('lets listeners remove each other during a dispatch without skipping anybody', () => {
    const object = new DisplayObject();
    const heard: string[] = [];
    const second = () => heard.push('second');
    object.addEventListener('x', () => {
      heard.push('first');
      // The listeners change during the dispatch: `third` must still be called although the one
      // before it is gone, while `late` joins too late for this event.
      object.removeEventListener('x', second);
      object.addEventListener('x', () => heard.push('late'));
    });
    object.addEventListener('x', second);
    object.addEventListener('x', () => heard.push('third'));
    object.emit('x');
    expect(heard).toEqual(['first', 'third']);
  });
});

describe('touch', () => {
  it('goes to the topmost object that takes touches, through those that take none', () => {
    const stage = new Stage();
    const below = stage.addChild(sized(100, 100, { name: 'below' }));
    const overlay = stage.addChild(sized(100, 100, { name: 'overlay', touchEnabled: false }));
    const button = overlay.addChild(sized(20, 20, { name: 'button' }));
    const under = (x: number, y: number) => stage.hitTest(x, y)?.name;
    expect([under(5, 5), under(50, 50)]).toEqual(['button', 'below']);
    overlay.touchChildren = false;
    expect(under(5, 5)).toBe('below');
    overlay.touchChildren = true;
    // A scale of 0 makes the determinant 0. Such a matrix has no inverse, so `hitTest` passes over
    // the object before it converts the point.
    button.scaleX = 0;
    expect(under(5, 5)).toBe('below');
    below.mask = new Rectangle(0, 0, 40, 40);
    expect(stage.hitTest(50, 50)).toBe(stage);
  });

  it('taps when a touch begins and ends on one object and nobody took it over', () => {
    const stage = new Stage();
    const a = stage.addChild(sized(50, 50));
    const b = stage.addChild(sized(50, 50, { x: 50 }));
    const log: string[] = [];
    for (const type of Object.values(TouchEvents)) a.addEventListener(type, () => log.push(type));
    const gesture = (toX: number, cancel = false) => {
      log.length = 0;
      stage.touch.begin(10, 10);
      stage.touch.move(30, 10);
      if (cancel) stage.touch.cancel();
      stage.touch.end(toX, 10);
      return [...log];
    };
    expect(gesture(10)).toEqual(['touchBegin', 'touchMove', 'touchEnd', 'touchTap']);
    // At 60 the finger is over `b`, which begins at 50, so `a` gets the release outside in place
    // of an end and a tap.
    expect(gesture(60)).toEqual(['touchBegin', 'touchMove', 'touchReleaseOutside']);
    expect(gesture(10, true)).toEqual(['touchBegin', 'touchMove', 'touchCancel', 'touchEnd']);
    expect(b.listenerCount()).toBe(0);
  });

  it('ends for who holds or drags when the host loses the finger, without a tap', () => {
    const stage = new Stage();
    const held = stage.addChild(sized(50, 50));
    const log: string[] = [];
    for (const type of Object.values(TouchEvents)) held.addEventListener(type, () => log.push(type));
    stage.addEventListener(TouchEvents.END, () => log.push('end on the stage'));
    stage.touch.begin(10, 10);
    stage.touch.cancelAll();
    // The finger is lifted after the host has already given it up. By then the object must have
    // heard neither `touchEnd` nor `touchTap`.
    stage.touch.end(10, 10);
    expect(log).toEqual(['touchBegin', 'touchCancel', 'end on the stage', 'touchReleaseOutside']);
  });

  it('takes both ends of a button for one spot, also when one of them was tapped long before, on something else', () => {
    const stage = new Stage(720, 1280);
    const tap = (...places: readonly number[]) => {
      const spots: unknown[] = [];
      const note = () => spots.push(stage.touch.spot);
      stage.addEventListener(TouchEvents.BEGIN, note);
      // All fingers go down before the first is lifted, each with its own id. The set then counts
      // the different spots they were given.
      for (const [id, x] of places.entries()) stage.touch.begin(x, 10, id);
      for (const [id, x] of places.entries()) stage.touch.end(x, 10, id);
      stage.removeEventListener(TouchEvents.BEGIN, note);
      return new Set(spots).size;
    };
    const earlier = stage.addChild(sized(50, 50, { touchChildren: false }));
    tap(10);
    stage.removeChild(earlier);
    stage.addChild(sized(300, 50, { touchChildren: false }));
    testHost.advance(2000);
    // 290 is still on the object of width 300, so both places are one spot, while 400 is beside
    // it. The earlier tap at 10 hit the object that has been removed, and its spot must not come
    // back for one of the two ends.
    expect([tap(10, 290), tap(10, 400)]).toEqual([1, 2]);
  });
});
