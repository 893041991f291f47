/*
 * Checks layouts by the positions and sizes that elements have after a frame, and two helpers by
 * their results alone. The layout tests put a group on a new stage and run a frame of the test
 * host before they read anything. Several then change a property and run another frame, which
 * shows that a finished layout follows the change. The tests of shared room and of the size table
 * call the code directly, the latter against a plain array as the model.
 */
import { describe, expect, it } from 'vitest';
import { Stage } from '../../display/Stage';
import { testHost } from '../../host/testing/TestHost';
import { Group } from '../Group';
import { UIComponent } from '../UIComponent';
import { validator } from '../Validator';
import { BasicLayout } from './BasicLayout';
import { HorizontalLayout } from './HorizontalLayout';
import type { LayoutBase } from './LayoutBase';
import { SizeTable } from './SizeTable';
import { shareRoom } from './shareRoom';
import { TileLayout } from './TileLayout';
import { VerticalLayout } from './VerticalLayout';

/**
 * `more` is assigned last, so a case can replace the width with NaN and let a percentage decide
 * instead.
 */
const box = (width: number, height: number, more: Partial<UIComponent> = {}) => Object.assign(new UIComponent(), { width, height }, more);

/** Lays elements out in a group, and returns the position and size of each: x, y, width, height. */
function lay(layout: LayoutBase, size: Partial<Group>, elements: UIComponent[]) {
  const group = Object.assign(new Group(), size, { layout, elementsContent: elements });
  new Stage().addChild(group);
  // The places are read only after this frame, since setting the properties alone doesn't lay the
  // group out.
  testHost.frame();
  return { group, places: elements.map((e) => [e.x, e.y, e.width, e.height]) };
}

it('lays nothing out while an element that stands freely pulses, and still finds the right size and places afterwards', () => {
  const free = box(40, 40, { x: 10, y: 10 });
  const centred = box(40, 40, { horizontalCenter: 0 });
  const { group } = lay(new BasicLayout(), { width: 200, height: 100 }, [free, centred]);
  // The counters restart after the first layout, so that only work caused by the new scale is
  // counted.
  validator.steps = { properties: 0, sizes: 0, layouts: 0 };
  free.scaleX = 3;
  testHost.frame();
  expect([validator.steps.layouts, free.x, free.width]).toEqual([0, 10, 40]);
  centred.scaleX = 2;
  testHost.frame();
  // Scaled by 2, the element is 80 wide, so half of the remaining 120 lies before it.
  expect(centred.x).toBe(60);
  group.width = Number.NaN;
  testHost.frame();
  // Without a width of its own the group measures its elements. The free one reaches furthest: 10
  // + 3 * 40 = 130.
  expect(group.width).toBe(130);
});

describe('linear layouts', () => {
  // Each case holds a name, the layout's settings, the group's size, the elements and the expected
  // places. In the case of shares, 320 - 100 - 2 * 10 leaves 200. The last element would get two
  // thirds of that, but stops at its maximum of 80, so the other one gets 120.
  const cases: [string, Partial<HorizontalLayout>, Partial<Group>, UIComponent[], number[][]][] = [
    [
      'gap and paddings',
      { gap: 5, paddingLeft: 10, paddingTop: 3 },
      { width: 300, height: 100 },
      [box(50, 20), box(60, 30)],
      [
        [10, 3, 50, 20],
        [65, 3, 60, 30],
      ],
    ],
    [
      'both alignments; what is left out takes no room',
      { gap: 10, horizontalAlign: 'center', verticalAlign: 'bottom' },
      { width: 300, height: 100 },
      [box(50, 20), box(99, 99, { includeInLayout: false }), box(40, 30)],
      [
        [100, 80, 50, 20],
        [0, 0, 99, 99],
        [160, 70, 40, 30],
      ],
    ],
    [
      'shares of what the others leave',
      { gap: 10 },
      { width: 320, height: 100 },
      [
        box(100, 20),
        box(0, 20, { width: Number.NaN, percentWidth: 50 }),
        box(0, 20, { width: Number.NaN, percentWidth: 100, maxWidth: 80 }),
      ],
      [
        [0, 0, 100, 20],
        [110, 0, 120, 20],
        [240, 0, 80, 20],
      ],
    ],
    [
      'justify along and across',
      { horizontalAlign: 'justify', verticalAlign: 'justify' },
      { width: 200, height: 80 },
      [box(50, 20), box(50, 30)],
      [
        [0, 0, 100, 80],
        [100, 0, 100, 80],
      ],
    ],
    [
      'content justify stretches to the largest',
      { verticalAlign: 'contentJustify' },
      { width: 200, height: 80 },
      [box(50, 20), box(50, 130)],
      [
        [0, 0, 50, 130],
        [50, 0, 50, 130],
      ],
    ],
  ];
  it.each(cases)('%s', (_name, settings, size, elements, expected) => {
    expect(lay(Object.assign(new HorizontalLayout(), settings), size, elements).places).toEqual(expected);
  });

  it('measures a column, and follows a change of its settings', () => {
    const layout = Object.assign(new VerticalLayout(), { gap: 4, paddingBottom: 6 });
    const { group } = lay(layout, {}, [box(50, 20), box(70, 30)]);
    // The height is 20 + 4 + 30 + 6, and the width that of the widest element.
    expect([group.width, group.height, group.contentHeight]).toEqual([70, 60, 60]);
    layout.gap = 14;
    testHost.frame();
    expect(group.height).toBe(70);
  });

  it('needs no room for nothing, even if elements overlap', () => {
    // Without elements there is no gap to count, so the negative one must not affect the length.
    const { group } = lay(Object.assign(new VerticalLayout(), { gap: -20 }), {}, []);
    expect([group.height, group.contentHeight]).toEqual([0, 0]);
  });
});

describe('tile layout', () => {
  const tiles = (n: number) => Array.from({ length: n }, () => box(100, 50));

  it('fills rows as long as there is room, or as asked for while shown', () => {
    // A column takes 120 + 10 pixels and the last one needs no gap, so (390 + 10) / 130 gives
    // three. Centring leaves 10 pixels before each tile of 100.
    const layout = Object.assign(new TileLayout(), { horizontalGap: 10, verticalGap: 5, horizontalAlign: 'center', columnWidth: 120 });
    const { group, places } = lay(layout, { width: 390 }, tiles(4));
    expect(places.map(([x, y]) => [x, y])).toEqual([
      [10, 0],
      [140, 0],
      [270, 0],
      [10, 55],
    ]);
    expect([layout.columnCount, layout.rowCount, group.height]).toEqual([3, 2, 105]);
    layout.requestedColumnCount = 1;
    testHost.frame();
    // With one column the fourth tile is in row 3, at 3 * 55, and the group grows to 4 * 55 - 5.
    expect([group.getElementAt(3)?.y, group.height]).toEqual([165, 215]);
  });

  it('spreads its columns over the whole width', () => {
    // Three columns use 300 of 390 pixels. The other 90 are split between two gaps, which makes a
    // step of 145.
    const layout = Object.assign(new TileLayout(), { columnAlign: 'justify' });
    expect(lay(layout, { width: 390 }, tiles(4)).places.map(([x, y]) => [x, y])).toEqual([
      [0, 0],
      [145, 0],
      [290, 0],
      [0, 50],
    ]);
  });

  it('takes its height from the width that its parent gives it', () => {
    const outer = Object.assign(new Group(), { width: 250, height: 900 });
    const tile = Object.assign(new Group(), { layout: new TileLayout(), left: 0, right: 0, elementsContent: tiles(9) });
    outer.addChild(tile);
    new Stage().addChild(outer);
    testHost.frame();
    // While its room is unknown, the layout assumes three columns for nine tiles, which would be
    // 150 high. The width of 250 holds only two, so the group has to be measured again with five
    // rows of 50.
    expect([tile.width, tile.height]).toEqual([250, 250]);
  });

  it('fills columns', () => {
    const layout = Object.assign(new TileLayout(), { orientation: 'columns', requestedRowCount: 2 });
    expect(lay(layout, {}, tiles(3)).places.map(([x, y]) => [x, y])).toEqual([
      [0, 0],
      [0, 50],
      [100, 0],
    ]);
  });
});

describe('shared room', () => {
  // The values are the room, what is left of it, the claims as percent, minimum and maximum, and
  // the expected sizes. With claims of 10 and 90 percent, the first is raised to its minimum of 70
  // and the second gets the remaining 30.
  it.each([
    [100, 100, [[50, 0, 999]], [50]],
    [
      100,
      40,
      [
        [50, 0, 999],
        [50, 0, 999],
      ],
      [20, 20],
    ],
    [
      100,
      100,
      [
        [100, 0, 20],
        [100, 0, 999],
      ],
      [20, 80],
    ],
    [
      100,
      100,
      [
        [10, 70, 999],
        [90, 0, 999],
      ],
      [70, 30],
    ],
    [100, -20, [[100, 0, 999]], [0]],
    [
      100,
      100,
      [
        [33, 0, 999],
        [33, 0, 999],
        [34, 0, 999],
      ],
      [33, 33, 34],
    ],
  ])('of %i with %i left: %j', (room, left, claims, expected) => {
    expect(
      shareRoom(
        room,
        left,
        claims.map(([percent, min, max]) => ({ percent, min, max })),
      ),
    ).toEqual(expected);
  });
});

describe('table of sizes', () => {
  it('sums as a plain array would, whatever is set, put in and taken out', () => {
    const table = new SizeTable();
    const plain: (number | undefined)[] = new Array(60).fill(undefined);
    for (let step = 0; step < 400; step++) {
      // Multiplying by 37 scatters the changes over the list, and the remainder keeps the index
      // inside the plain array.
      const at = (step * 37) % plain.length;
      if (step % 7 === 3) {
        table.insert(at);
        plain.splice(at, 0, undefined);
      } else if (step % 7 === 5) {
        // Every seven steps have one insertion and one removal, so the plain array stays at 60 or
        // 61 elements.
        table.remove(at);
        plain.splice(at, 1);
      } else {
        // The sizes include 0, which must count as known and not be replaced by the typical 20.
        table.set(at, step % 50);
        plain[at] = step % 50;
      }
      const upTo = (step * 11) % plain.length;
      // Summing after every step also rebuilds a stale table, so later calls of `set` within its
      // length update the tree in place. After step 1 the first 11 elements have one known size,
      // 0, and ten unknown ones, so both sides give 200.
      expect(table.sum(upTo, 20)).toBe(plain.slice(0, upTo).reduce<number>((sum, size) => sum + (size ?? 20), 0));
    }
  });
});
