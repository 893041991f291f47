/*
 * Drives the scroll controls as a player would and compares where their items end up, how large
 * they are and which is drawn on top. A control goes onto a stage and a frame passes before its
 * layout is read. Touches, method calls and time on the shared test host then follow, and their
 * order decides what is measured. The `show` helpers build a new stage and control per call and
 * return functions such as `looks`, which read the state at the moment they are called.
 */
import { describe, expect, it } from 'vitest';
import { Stage } from '#platform/display/Stage';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { VerticalLayout } from '#platform/ui/layout/VerticalLayout';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { ListSheet } from './ListSheet';
import { MoveScroller } from './MoveScroller';
import { RingGroup } from './RingGroup';
import { ScaleLayoutH } from './ScaleLayoutH';
import { StepScroller } from './StepScroller';
import { ZXMoveGroup } from './ZXMoveGroup';

/**
 * The fixed size makes the expected positions computable: neighbours are 210 pixels apart with a
 * gap of 10, and 100 apart with the initial gap of -100 in `ZXMoveGroup`.
 */
class Card extends ItemRenderer {
  draws = 0;
  protected override dataChanged(): void {
    this.draws++;
  }
  protected override measure(): void {
    this.measuredWidth = 200;
    this.measuredHeight = 100;
  }
}

const numbers = (n: number) => Array.from({ length: n }, (_, i) => i);
/**
 * Scales such as 1 - 100 * 0.0015 need not be exact in floating point, so three decimals are
 * compared.
 */
const round = (n: number) => Math.round(n * 1000) / 1000;

/** Moves a finger in a straight line and waits before lifting it. */
function drag(stage: Stage, from: [number, number], dx: number, dy = 0): void {
  stage.touch.begin(...from);
  stage.touch.move(from[0] + dx, from[1] + dy);
  // The finger is still down while this time passes, so running animations also advance by 200 ms
  // before the touch ends.
  testHost.advance(200);
  stage.touch.end(from[0] + dx, from[1] + dy);
}

// Two rows of 100 plus the scroller's insets of 20 above and below make 240. Nine rows would need
// 940 and are held to the sheet's own 500. Without rows the paper keeps the full height.
it.each([
  [2, 240],
  [9, 500],
  [0, 500],
])('a sheet under %i rows is %i high', (rows, height) => {
  const stage = new Stage();
  const viewport = Object.assign(new List(), { layout: Object.assign(new VerticalLayout(), { gap: 0 }), itemRenderer: Card });
  const [sheet, paper] = [new ListSheet(), new Component()];
  sheet.addChild(paper);
  sheet.addChild(Object.assign(new Scroller(), { viewport, left: 20, right: 20, top: 20, bottom: 20 }));
  stage.addChild(Object.assign(sheet, { width: 300, height: 500 }));
  // The sheet is laid out once without data, so it has to adapt when the rows arrive later.
  testHost.frame();
  viewport.dataProvider = new ArrayCollection(numbers(rows));
  for (let frame = 0; frame < 3; frame++) testHost.frame();
  expect(paper.height).toBe(height);
});

describe('StepScroller', () => {
  // The step is 100, the drag threshold keeps its default of 30, and the content can scroll to 800
  // - 300 = 500. From 100 to 130 the way is exactly 30, which is no longer short: 130 - 30 + 100 =
  // 200. Back to 70, dropping the remainder already gives 0. Back from 200 to 100 there is no
  // remainder, so one more step is subtracted. At -40 the result is -100, which is raised to 0.
  it.each([
    [0, 60, 100],
    [0, 20, 0],
    [100, 130, 200],
    [100, 230, 300],
    [100, 70, 0],
    [100, 85, 100],
    [200, 100, 0],
    [0, -40, 0],
    [400, 470, 500],
  ])('from %i, let go at %i, slides to %i', (start, released, expected) => {
    const stage = new Stage();
    const viewport = new Group();
    viewport.addChild(Object.assign(new Component(), { width: 800, height: 100 }));
    const scroller = Object.assign(new StepScroller(), { width: 300, height: 100, viewport, step: 100 });
    stage.addChild(scroller);
    testHost.frame();
    viewport.scrollH = start;
    // Beyond the ends, the content moves only half as far as the finger.
    drag(stage, [150, 50], start - released + Math.max(0, -released));
    // No time has passed since the finger was lifted, so the slide has not moved the content yet.
    expect(viewport.scrollH).toBe(released);
    // Half of the default 300 ms: the content must still be on its way. The next 200 ms go past
    // the end.
    testHost.advance(150);
    if (released !== expected) expect(viewport.scrollH).not.toBe(expected);
    testHost.advance(200);
    expect(viewport.scrollH).toBe(expected);
  });

  // `Object.assign` runs the setters, where 0, NaN and 'x' all become falsy numbers and give way
  // to the defaults. A step of 0 would otherwise turn the remainders into NaN.
  it('takes nothing for a setting that cannot be one', () => {
    const scroller = Object.assign(new StepScroller(), { step: 0, scrollStartLength: Number.NaN, scrollDuration: 'x' });
    expect([scroller.step, scroller.scrollStartLength, scroller.scrollDuration]).toEqual([10, 30, 300]);
  });
});

describe('MoveScroller with ScaleLayoutH', () => {
  function show(n = 20, more: Partial<ScaleLayoutH> = {}) {
    const stage = new Stage();
    const layout = Object.assign(new ScaleLayoutH(), { gap: 10 }, more);
    const list = Object.assign(new List(), { itemRenderer: Card, dataProvider: new ArrayCollection(numbers(n)), layout });
    const scroller = Object.assign(new MoveScroller(), { width: 600, height: 300, viewport: list });
    stage.addChild(scroller);
    testHost.frame();
    // Children are listed from back to front, so the last entry is on top. Subtracting `scrollH`
    // gives the place within the visible area.
    const looks = () => (list.children as Card[]).map((c) => [c.data, c.x - list.scrollH, round(c.scaleX)]);
    return { stage, layout, list, scroller, looks };
  }

  it('puts the first item in the middle, the others beside it, smaller and below', () => {
    const { list, looks } = show();
    expect(looks()).toEqual([
      [2, 720, 0.6],
      [1, 510, 0.685],
      [0, 300, 1],
    ]);
    expect((list.children as Card[]).map((c) => c.y)).toEqual([150, 150, 150]);
  });

  it('follows the finger without bounds, and then brings the nearest item to the middle', () => {
    const { stage, layout, list } = show();
    const starts: string[] = [];
    const calls: string[] = [];
    list.parent?.addEventListener(Events.CHANGE_START, () => starts.push('start'));
    list.getElementAt(0)?.addEventListener(TouchEvents.TAP, () => starts.push('tap'));
    layout.Move2Idx(0, 10);
    testHost.advance(50);

    // So small a movement counts as a tap: nothing scrolls and no `CHANGE_START` is sent.
    drag(stage, [300, 150], -4, 3);
    expect([list.scrollH, starts]).toEqual([0, ['tap']]);
    drag(stage, [300, 150], 250);
    expect([list.scrollH, layout.GetNearIdx(), starts]).toEqual([-250, 0, ['tap', 'start']]);
    // From -250 the strip moves by 600 to 350. Item 2 is centred at 420 and item 1 at 210, so item
    // 2 is nearer.
    drag(stage, [300, 150], -600);
    expect([list.scrollH, layout.GetNearIdx()]).toEqual([350, 2]);
    // The drag alone leaves the strip at 350. This call starts the slide to 420, and the callback
    // must wait for its end.
    layout.OnTouchEnd(() => calls.push('centred'));
    testHost.advance(50);
    expect([calls, list.scrollH > 350 && list.scrollH < 420]).toEqual([[], true]);
    testHost.advance(100);
    expect([calls, list.scrollH]).toEqual([['centred'], 420]);
  });

  it('is placed at once the first time, and animated from then on with its target as the choice', () => {
    const { layout, list, looks } = show();
    const calls: string[] = [];
    // The first placement jumps straight to 5 * 210 = 1050, and its callback is not expected to
    // run.
    layout.Move2Idx(5, 100, () => calls.push('first'));
    expect(list.scrollH).toBe(1050);
    testHost.advance(200);
    expect([calls, looks().at(-1)]).toEqual([[], [5, 300, 1]]);
    layout.Move2Idx(9, 1000, () => calls.push('second'));
    testHost.advance(300);
    // The target already counts as the nearest item while the strip is still between the two
    // places.
    expect([layout.GetNearIdx(), list.scrollH > 1050 && list.scrollH < 1890]).toEqual([9, true]);
    testHost.advance(800);
    expect([layout.GetNearIdx(), list.scrollH, calls]).toEqual([9, 1890, ['second']]);
  });

  it('finds the place of an item that is asked for before the list was ever laid out', () => {
    const layout = new ScaleLayoutH();
    const list = Object.assign(new List(), { itemRenderer: Card, width: 600, height: 300, layout });
    list.dataProvider = new ArrayCollection(numbers(20));
    layout.Move2Idx(7, 100, undefined, undefined, true);
    new Stage().addChild(list);
    testHost.advance(200);
    expect([list.scrollH, layout.GetNearIdx()]).toEqual([1400, 7]);
  });

  it('draws the item with the lower index above one as near', () => {
    const { list, layout, looks } = show();
    layout.Move2Idx(3, 10);
    testHost.advance(50);
    expect(looks().map(([item]) => item)).toEqual([5, 1, 4, 2, 3]);
    // Half of 210 puts the middle exactly between items 3 and 4, so the lower index decides.
    list.scrollH += 105;
    testHost.frame();
    expect(
      looks()
        .map(([item]) => item)
        .slice(-2),
    ).toEqual([4, 3]);
  });

  it('keeps the middle item on top while the strip is scrolled', () => {
    const { list, layout, looks } = show();
    layout.Move2Idx(3, 10);
    testHost.advance(50);
    // Sixty steps of 7 cover 420 pixels, or two items. Steps 15 and 45 land exactly halfway
    // between neighbours, where drawing order and `GetNearIdx` must agree.
    for (let i = 0; i < 60; i++) {
      list.scrollH += 7;
      testHost.frame();
      expect(looks().at(-1)?.[0]).toBe(layout.GetNearIdx());
    }
  });

  it('scrolls nothing sideways when that is switched off', () => {
    const { stage, list, scroller } = show();
    scroller.scrollPolicyH = 'off';
    drag(stage, [300, 150], -200);
    expect(list.scrollH).toBe(0);
  });
});

describe('ZXMoveGroup', () => {
  function show(items: unknown[]) {
    const stage = new Stage();
    const source = new ArrayCollection(items);
    const group = Object.assign(new ZXMoveGroup(), { itemRenderer: Card, dataProvider: source, width: 700, height: 300 });
    const holder = Object.assign(new Group(), { width: 700, height: 300 });
    holder.addChild(group);
    stage.addChild(holder);
    testHost.frame();
    const changes: number[] = [];
    group.addEventListener(Events.CHANGE, () => changes.push(group.selectIndex));
    const xs = () => numbers(group.numElements).map((i) => group.getElementAt(i)?.x);
    const order = () => (group.children as Card[]).map((c) => c.itemIndex);
    return { stage, source, group, holder, changes, xs, order };
  }

  it('selects the first item and lines the others up beside it', () => {
    const { group, xs, order } = show(numbers(6));
    expect([group.selectIndex, xs()]).toEqual([0, [350, 450, 550, 650, 750, 850]]);
    // At a distance of 400 the scale is 1 - 400 * 0.0015 = 0.4. At 500 it would be 0.25, but
    // `MIN_SCALE` holds it at 0.4.
    expect(numbers(6).map((i) => round(group.getElementAt(i)?.scaleX ?? 0))).toEqual([1, 0.85, 0.7, 0.55, 0.4, 0.4]);
    expect([order(), group.getElementAt(0)?.y]).toEqual([[5, 4, 3, 2, 1, 0], 150]);
    expect(show([]).group.selectIndex).toBe(-1);
  });

  it('selects by program, and says so only when something changes', () => {
    const { group, changes, xs, order } = show(numbers(5));
    // 0 is already selected, -1 and 5 are out of range, and the second 2 repeats the first, so one
    // `CHANGE` remains.
    for (const index of [0, -1, 5, 2, 2]) group.selectIndex = index;
    expect([changes, xs(), order()]).toEqual([[2], [150, 250, 350, 450, 550], [4, 0, 3, 1, 2]]);
    // Item 0 is drawn at creation, when selected and when deselected. Item 2 is drawn at creation
    // and when selected.
    expect(numbers(5).map((i) => (group.getElementAt(i) as Card).draws)).toEqual([3, 1, 2, 1, 1]);
    // The setter only stores the gap, so the items stay until they are placed again.
    group.gap = -50;
    expect(xs()[0]).toBe(150);
  });

  it('follows the finger and jumps to the nearest item when it is lifted', () => {
    const { stage, group, changes, xs } = show(numbers(5));
    drag(stage, [350, 150], 0);
    expect(group.selectIndex).toBe(0);
    stage.touch.begin(350, 150);
    stage.touch.move(180, 90);
    // The strip ignores vertical movement, and the selection waits for the lift. Item 2 is then at
    // 380, nearer to 350 than item 1 at 280.
    expect([xs()[0], group.getElementAt(0)?.y, group.selectIndex]).toEqual([180, 150, 0]);
    stage.touch.end(180, 90);
    expect([group.selectIndex, xs()[2]]).toEqual([2, 350]);
    drag(stage, [350, 150], -3000);
    expect([group.selectIndex, xs()[4], changes]).toEqual([4, 350, []]);
  });

  it('slides to an item', () => {
    const { group, xs } = show(numbers(5));
    // Item 3 is 300 pixels right of the middle, so every item slides left by that much. The
    // selection changes when the tween ends.
    group.MoveToIndex(3, 300);
    testHost.advance(150);
    expect(xs()[3]).toBeLessThan(650);
    testHost.advance(200);
    expect([group.selectIndex, xs(), group.getElementAt(3)?.scaleX]).toEqual([3, [50, 150, 250, 350, 450], 1]);
  });

  it('keeps its selection with the items that come and go', () => {
    const { source, group, holder, xs } = show(['a', 'b', 'c']);
    group.selectIndex = 1;
    // An insertion at or before the selected index shifts it, so 'b' stays selected at index 2.
    // Removing 'b' then moves the selection to the item before it.
    source.addItemAt('new', 0);
    expect([group.selectIndex, xs()]).toEqual([2, [150, 250, 350, 450]]);
    source.removeItemAt(2);
    expect(group.selectIndex).toBe(1);
    // The parent's new width moves the middle to 250, and the strip is placed around it again.
    holder.width = 500;
    testHost.frame();
    expect(xs()).toEqual([150, 250, 350]);
    // Index 1 does not exist in a list of one, so the selection is reset and falls to item 0.
    source.source = ['x'];
    testHost.frame();
    expect([group.selectIndex, xs(), group.numChildren]).toEqual([0, [250], 1]);
  });
});

describe('RingGroup', () => {
  function show(n: number) {
    const source = new ArrayCollection<unknown>(numbers(n));
    const ring = Object.assign(new RingGroup(), { itemRenderer: Card, dataProvider: source, width: 400, height: 200 });
    new Stage().addChild(ring);
    testHost.frame();
    const looks = () =>
      numbers(ring.dataProvider?.length ?? 0).map((i) => {
        const e = ring.getEleByItemIndex(i);
        return e && [e.x, e.y, e.scaleX, e.alpha].map(round);
      });
    const order = () => (ring.children as Card[]).map((c) => c.itemIndex);
    return { source, ring, looks, order };
  }

  it('stands with the first item in front', () => {
    const { ring, looks, order } = show(4);
    expect(looks()).toEqual([
      [200, 200, 1, 1],
      [400, 100, 0.6, 0.75],
      [200, 0, 0.2, 0.5],
      [0, 100, 0.6, 0.75],
    ]);
    // The item at the back is drawn first and the one in front last.
    expect(order()).toEqual([2, 1, 3, 0]);
    const [first, last] = [ring.getEleByItemIndex(0), ring.getEleByItemIndex(3)] as Card[];
    // Neighbours wrap around: the last item is left of the first, and the first is right of the
    // last.
    expect([ring.GetActEl(), ring.GetLEl(first), ring.GetREl(last)]).toEqual([first, last, first]);
  });

  // Item 3 is reached by 90 degrees in the other direction instead of by three quarters of a turn.
  it.each([
    [1, -90],
    [3, 90],
    [2, -180],
  ])('turns to item %i by %i degrees, one turn at a time', (index, angle) => {
    const { ring, looks } = show(4);
    ring.ActItem(index);
    expect(ring.GetActIndex()).toBe(index);
    testHost.advance(80);
    expect(Math.abs(ring.moveAngle)).toBeLessThan(Math.abs(angle));
    // A request during a turn is ignored, so the ring still ends at the item chosen first.
    ring.ActItem(0);
    testHost.advance(150);
    expect([ring.GetActIndex(), ring.moveAngle, looks()[index]]).toEqual([index, angle, [200, 200, 1, 1]]);
  });

  it('follows its data', () => {
    const { source, ring, looks } = show(4);
    ring.ActItem(3);
    testHost.advance(200);
    // Three items remain, so the active index 3 is gone and item 0 comes to the front. Adding an
    // item later leaves the valid index 2 alone.
    source.removeItemAt(0);
    testHost.frame();
    expect([ring.GetActIndex(), looks()[0]]).toEqual([0, [200, 200, 1, 1]]);
    ring.ActItem(2);
    testHost.advance(200);
    source.addItem('new');
    testHost.frame();
    expect([ring.GetActIndex(), looks()[2]]).toEqual([2, [200, 200, 1, 1]]);
    source.source = ['x', 'y'];
    testHost.frame();
    expect([ring.GetActIndex(), ring.numChildren, looks()[0]]).toEqual([0, 2, [200, 200, 1, 1]]);
    // A plain array is not accepted as data, and the previous collection stays in place.
    Object.assign(ring, { dataProvider: [1, 2] });
    expect(ring.dataProvider).toBe(source);
  });
});
