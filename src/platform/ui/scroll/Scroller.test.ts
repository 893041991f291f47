/*
 * Plays touches, wheel turns and passing time against a scroller and compares the scroll positions
 * and the order of events. Most tests take their scene from `show`, which lays it out in a first
 * frame, and then move a finger with `drag` or directly through the stage's touch input. Time
 * passes only through `testHost`, so the speed of a finger and the length of an animation follow
 * from the numbers in the test.
 */
import { describe, expect, it } from 'vitest';
import { Stage } from '../../display/Stage';
import { Events } from '../../events/GameEvent';
import { testHost } from '../../host/testing/TestHost';
import { TouchEvents } from '../../input/TouchEvent';
import { Tween } from '../../tween/Tween';
import { Component } from '../Component';
import { Group } from '../Group';
import { ArrayCollection } from '../list/ArrayCollection';
import { ItemRenderer } from '../list/ItemRenderer';
import { List } from '../list/List';
import { Scroller } from './Scroller';

/** A view of 300 x 500 over content of the given size, with a button at its top left. */
function show(width: number, height: number, more: Partial<Scroller> = {}) {
  const stage = new Stage();
  const log: string[] = [];
  const viewport = new Group();
  const content = viewport.addChild(Object.assign(new Component(), { width, height }));
  const button = viewport.addChild(Object.assign(new Component(), { width: 200, height: 200 }));
  // `more` is applied last, so a test can replace any of these values.
  const scroller = Object.assign(new Scroller(), { width: 300, height: 500, viewport }, more);
  // The scroller and the button write to the same log, which therefore also shows the order of
  // events between the two.
  for (const type of [Events.CHANGE_START, Events.CHANGE_END]) scroller.addEventListener(type, () => log.push(type));
  for (const type of [TouchEvents.TAP, TouchEvents.CANCEL]) button.addEventListener(type, () => log.push(type));
  stage.addChild(scroller);
  // The scroller compares the sizes of content and view when a touch begins, so the layout must
  // have run by then.
  testHost.frame();
  return { stage, scroller, viewport, content, button, log };
}

/** Moves a finger along the points, one in each frame, and lifts it after a pause of `rest` milliseconds. */
function drag(stage: Stage, points: [number, number][], rest = 200): void {
  stage.touch.begin(...points[0]);
  for (const point of points.slice(1)) {
    testHost.advance(17);
    stage.touch.move(...point);
  }
  // With a `rest` of 0 the finger leaves while still moving, which makes the gesture a flick.
  // After the usual pause the tests expect the content to stay where the finger left it.
  testHost.advance(rest);
  stage.touch.end(...points[points.length - 1]);
}

describe('a drag', () => {
  it('begins with the fifth pixel; until then the button underneath fires', () => {
    // The first gesture moves four pixels each way, one short of the threshold, and stays a tap.
    // The second reaches five at 175. Its distance counts from where the finger came down, so 180
    // - 20 gives 160 and the first five pixels are not lost.
    const { stage, viewport, log } = show(300, 2000);
    drag(stage, [
      [100, 100],
      [104, 96],
    ]);
    // `splice` empties the log, so the next check sees the events of the second gesture alone.
    expect([viewport.scrollV, log.splice(0)]).toEqual([0, [TouchEvents.TAP]]);
    drag(stage, [
      [100, 180],
      [100, 175],
      [100, 20],
    ]);
    expect([viewport.scrollV, log]).toEqual([160, [TouchEvents.CANCEL, Events.CHANGE_START, Events.CHANGE_END]]);
  });

  // The finger moves 60 pixels left and 80 up. Content of exactly the view's size does not scroll
  // with "auto". With "on" it does, but its range is 0, so all 80 pixels lie beyond the end and
  // count half, which gives 40.
  it.each([
    ['auto', 'auto', 1000, 2000, [60, 80]],
    ['off', 'auto', 1000, 2000, [0, 80]],
    ['auto', 'auto', 300, 500, [0, 0]],
    ['auto', 'on', 300, 500, [0, 40]],
  ] as const)('with the policies %s and %s over content of %i x %i', (scrollPolicyH, scrollPolicyV, width, height, expected) => {
    const { stage, viewport } = show(width, height, { scrollPolicyH, scrollPolicyV });
    stage.touch.begin(150, 150);
    stage.touch.move(90, 70);
    expect([viewport.scrollH, viewport.scrollV]).toEqual(expected);
  });

  it('pulls half as far beyond the end, from where the content goes back', () => {
    // The range is 700 - 500 = 200. A pull of 300 uses it up and goes 100 beyond, which counts
    // half: 200 + 50 = 250. Back at 250 the finger is 150 from its start, within the range, so the
    // position is 150 again.
    const { stage, viewport, log } = show(300, 700);
    stage.touch.begin(100, 400);
    stage.touch.move(100, 100);
    expect(viewport.scrollV).toBe(250);
    stage.touch.move(100, 250);
    expect(viewport.scrollV).toBe(150);
    stage.touch.move(100, 100);
    stage.touch.end(100, 100);
    // After 100 milliseconds the content is still on its way back, and after 400 it is exactly at
    // the end.
    testHost.advance(100);
    expect(viewport.scrollV).toBeGreaterThan(200);
    testHost.advance(300);
    expect([viewport.scrollV, log]).toEqual([200, [Events.CHANGE_START, Events.CHANGE_END]]);
  });

  it('lets the content run on, until somebody touches it', () => {
    const { stage, viewport, scroller, log } = show(300, 9000);
    const flick: [number, number][] = [
      [100, 400],
      [100, 370],
      [100, 340],
      [100, 310],
    ];
    // The finger itself moves the content by 90. Whatever goes beyond that comes from the run
    // after it has lifted.
    drag(stage, flick, 0);
    testHost.advance(200);
    const moving = viewport.scrollV;
    expect(moving).toBeGreaterThan(250);
    // This touch does not move, so it starts no drag of its own. It stops the run at a whole
    // pixel, and the log holds a single pair of events.
    stage.touch.begin(100, 300);
    testHost.advance(500);
    stage.touch.end(100, 300);
    expect([viewport.scrollV, log]).toEqual([Math.round(moving), [Events.CHANGE_START, Events.CHANGE_END]]);

    drag(stage, flick, 0);
    testHost.advance(5000);
    const rest = viewport.scrollV;
    // Left alone, the second run goes much further than the one cut short and also ends on a whole
    // pixel. Its two events bring the log to four.
    expect([rest > moving + 500, Number.isInteger(rest), log.length]).toEqual([true, true, 4]);

    drag(stage, flick, 0);
    scroller.stopAnimation();
    testHost.advance(500);
    // Stopped right after the finger lifts, the content has moved only by the 90 pixels of the
    // drag.
    expect(viewport.scrollV).toBe(rest + 90);
  });

  it('gives way to a window that scrolls the content itself', () => {
    const { stage, viewport } = show(300, 9000);
    drag(
      stage,
      [
        [100, 400],
        [100, 350],
        [100, 300],
      ],
      0,
    );
    testHost.advance(50);
    // Set in the middle of the run. If the animation went on, its next step would overwrite this
    // position.
    viewport.scrollV = 1000;
    testHost.advance(500);
    expect(viewport.scrollV).toBe(1000);
  });

  it('ends a tween of the scroll position, and no other', () => {
    const { stage, viewport } = show(300, 2000);
    // The drag begins after 17 milliseconds, while this tween is still in its wait, so one that
    // has not yet moved the content must end as well. The tween of `alpha` on the same object runs
    // to its end.
    Tween.get(viewport).wait(100).to({ scrollV: 1000 }, 500);
    Tween.get(viewport).to({ alpha: 0.5 }, 500);
    drag(stage, [
      [100, 400],
      [100, 300],
    ]);
    testHost.advance(1000);
    expect([viewport.scrollV, viewport.alpha]).toEqual([100, 0.5]);
  });

  it('reaches a block that was moved down by hand', () => {
    const { viewport, button } = show(300, 600);
    // The block now ends at 900 + 200 = 1100, below the 600 pixels of the other content.
    button.y = 900;
    testHost.frame();
    expect(viewport.contentHeight).toBe(1100);
  });

  it('ends when the host loses the finger', () => {
    const { stage, viewport, log } = show(300, 2000);
    stage.touch.begin(100, 400);
    stage.touch.move(100, 300);
    testHost.advance(200);
    stage.touch.cancelAll();
    // The touch came down below the button, which ends at 200, so the log has no cancel event from
    // it.
    expect(log).toEqual([Events.CHANGE_START, Events.CHANGE_END]);
    drag(stage, [
      [100, 400],
      [100, 300],
    ]);
    // The second drag adds its 100 pixels to the first, which shows that the lost touch no longer
    // blocks a new one.
    expect(viewport.scrollV).toBe(200);
  });
});

describe('scrollers in each other', () => {
  /** A strip that scrolls horizontally, in a page that scrolls vertically. */
  function nested() {
    const page = show(300, 2000, { scrollPolicyH: 'off' });
    const strip = new Group();
    strip.addChild(Object.assign(new Component(), { width: 900, height: 100 }));
    const inner = Object.assign(new Scroller(), { width: 300, height: 100, y: 200, viewport: strip });
    page.viewport.addChild(inner);
    // The strip was added after the first frame of `show` and needs a layout of its own before it
    // can be touched.
    testHost.frame();
    const ends: string[] = [];
    inner.addEventListener(Events.CHANGE_START, () => ends.push('inner'));
    page.scroller.addEventListener(Events.CHANGE_START, () => ends.push('page'));
    return { ...page, strip, ends };
  }

  // All touches come down on the strip. Whichever scroller starts first keeps the touch: in the
  // first case the finger later goes 100 pixels up, yet the page stays at 0. In the last case a
  // single move passes the threshold both ways, 10 across and 50 up, and the page gets it.
  it.each([
    [
      'sideways',
      [
        [200, 250],
        [196, 249],
        [150, 247],
        [140, 150],
      ],
      [60, 0],
      ['inner'],
    ],
    [
      'down',
      [
        [200, 250],
        [199, 246],
        [194, 200],
        [100, 190],
      ],
      [0, 60],
      ['page'],
    ],
    [
      'down at once, a little aslant',
      [
        [200, 250],
        [190, 200],
      ],
      [0, 50],
      ['page'],
    ],
  ] as [string, [number, number][], number[], string[]][])('share a touch by its direction: %s', (_name, points, expected, started) => {
    const { stage, viewport, strip, ends } = nested();
    drag(stage, points);
    expect([strip.scrollH, viewport.scrollV, ends]).toEqual([...expected, started]);
  });
});

it('the mouse wheel scrolls the innermost content that can still move', () => {
  const { stage, viewport } = show(300, 2000);
  const strip = new Group();
  strip.addChild(Object.assign(new Component(), { width: 400, height: 100 }));
  viewport.addChild(Object.assign(new Scroller(), { width: 300, height: 100, y: 200, viewport: strip }));
  testHost.frame();
  // The strip can move by 400 - 300 = 100, and a vertical turn moves it sideways. The first turn
  // takes it to 80, the second to its end at 100, and the third goes to the page, which moves by
  // 80.
  const turns = [80, 80, 80].map((dy) => stage.touch.wheel(100, 250, 0, dy));
  expect([turns, strip.scrollH, viewport.scrollV]).toEqual([[true, true, true], 100, 80]);
  // The array is filled from left to right, so the position is read between the two turns. The
  // first goes back from 80 and stops at 0; the second finds nothing left to move and returns
  // false.
  expect([stage.touch.wheel(100, 20, 0, -500), viewport.scrollV, stage.touch.wheel(100, 20, 0, -500)]).toEqual([true, 0, false]);
});

describe('content that changes', () => {
  it('takes the view with it when it shrinks, and leaves a position alone that was set before it came', () => {
    const { viewport, content } = show(300, 2000);
    viewport.scrollV = 1500;
    // The range shrinks to 800 - 500 = 300, and the position of 1500 is drawn back to it.
    content.height = 800;
    testHost.frame();
    expect(viewport.scrollV).toBe(300);

    const early = show(300, 100);
    // The content is smaller than the view, so 700 is out of range here. It must survive a frame
    // like that until the content has grown.
    early.viewport.scrollV = 700;
    testHost.frame();
    early.content.height = 2000;
    testHost.frame();
    expect(early.viewport.scrollV).toBe(700);
  });

  it('is measured row by row while the finger moves on', () => {
    class Row extends ItemRenderer {
      protected override measure(): void {
        this.measuredWidth = 300;
        // Heights go from 50 to 170 pixels in turn, so the height of a row not yet measured cannot
        // be told from its neighbours.
        this.measuredHeight = 50 + (Number(this.data) % 5) * 30;
      }
    }
    const stage = new Stage();
    const items = Array.from({ length: 500 }, (_, i) => i);
    const list = Object.assign(new List(), { itemRenderer: Row, dataProvider: new ArrayCollection(items) });
    stage.addChild(Object.assign(new Scroller(), { width: 300, height: 500, viewport: list }));
    testHost.frame();
    // Jumps past rows that were never shown. Dragging down then brings them in from above, where
    // their real heights could push the touched row away.
    list.scrollV = 10_000;
    testHost.frame();
    // The upper edge belongs to a row and the lower one does not, so a point on a border finds
    // just one row.
    const touched = (y: number) => list.children.find((row) => row.y <= list.scrollV + y && row.y + row.height > list.scrollV + y) as Row;
    const { data } = touched(20);
    stage.touch.begin(100, 20);
    for (let y = 20; y <= 480; y += 20) {
      stage.touch.move(100, y);
      testHost.frame();
      // The row that was touched must stay under the finger in every frame, whatever heights have
      // been measured above it.
      expect(touched(y).data).toBe(data);
    }
    stage.touch.end(100, 480);
    testHost.advance(3000);
    expect(list.scrollV).toBeLessThan(10_000);
  });
});
