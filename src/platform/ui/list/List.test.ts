import { describe, expect, it } from 'vitest';
import { Stage } from '../../display/Stage';
import { Events, type GameEvent } from '../../events/GameEvent';
import { testHost } from '../../host/testing/TestHost';
import { tapObject } from '../../input/TouchInput';
import { setLogSink } from '../../log';
import { random, seedRandom } from '../../random';
import { BasicLayout } from '../layout/BasicLayout';
import { HorizontalLayout } from '../layout/HorizontalLayout';
import { TileLayout } from '../layout/TileLayout';
import { VerticalLayout } from '../layout/VerticalLayout';
import { Skin } from '../skin/Skin';
import { validator } from '../Validator';
import { ArrayCollection } from './ArrayCollection';
import { ItemRenderer } from './ItemRenderer';
import type { ItemTap } from './List';
import { List } from './List';

let made: Row[] = [];
let log: string[] = [];

/** A row with the height that its item contains, or 100. */
class Row extends ItemRenderer {
  constructor() {
    super();
    made.push(this);
    this.addEventListener(Events.ADDED_TO_STAGE, () => log.push('on'));
    this.addEventListener(Events.REMOVED_FROM_STAGE, () => log.push('off'));
    this.addEventListener(Events.CREATION_COMPLETE, () => log.push(`complete ${this.width}x${this.height}`));
  }
  protected override dataChanged(): void {
    log.push(`${this.itemIndex}=${JSON.stringify(this.data)}`);
    this.invalidateSize();
  }
  protected override measure(): void {
    this.measuredWidth = 200;
    this.measuredHeight = (this.data as { h?: number })?.h ?? 100;
  }
}

class OtherRow extends Row {}

function show(items: unknown[], more: Partial<List> = {}) {
  made = [];
  log = [];
  const source = new ArrayCollection(items);
  const list = Object.assign(new List(), { width: 200, height: 500, itemRenderer: Row, dataProvider: source }, more);
  new Stage().addChild(list);
  testHost.frame();
  return { list, source };
}

const numbers = (n: number) => Array.from({ length: n }, (_, i) => i);
const rowsOf = (list: List) => list.children as Row[];
/** The items of the visible rows, from top to bottom. */
const seen = (list: List) =>
  rowsOf(list)
    .filter((row) => row.y + row.height > list.scrollV && row.y < list.scrollV + list.height)
    .sort((a, b) => a.y - b.y)
    .map((row) => row.data);

describe('rows of a virtual list', () => {
  it('gives a new row its place, its data and its size before it is complete', () => {
    show(['a'], { height: 100 });
    expect(log).toEqual(['on', '0="a"', 'complete 200x100']);
  });

  it('uses rows again that have left the view, and none leaves the stage for it', () => {
    const { list } = show(numbers(10_000));
    expect(seen(list)).toEqual([0, 1, 2, 3, 4]);
    expect(list.contentHeight).toBe(1_000_000);
    log = [];
    for (let v = 0; v <= 3000; v += 37) {
      list.scrollV = v;
      testHost.frame();
      expect(seen(list)).toEqual(numbers(10_000).slice(Math.floor(v / 100), Math.ceil((v + 500) / 100)));
    }
    expect(made.length).toBeLessThanOrEqual(7);
    expect(log).not.toContain('off');
    list.scrollV = 999_500;
    testHost.frame();
    expect(seen(list)).toEqual([9995, 9996, 9997, 9998, 9999]);
    expect(list.numChildren).toBeLessThanOrEqual(7);
  });

  it('makes new rows in several frames if they take long, unless somebody needs them at once', () => {
    class SlowRow extends Row {
      protected override dataChanged(): void {
        super.dataChanged();
        testHost.time += 60;
      }
    }
    const { list } = show(numbers(10_000), { itemRenderer: SlowRow });
    const shown = [seen(list)];
    for (let i = 0; i < 2; i++) {
      testHost.frame();
      shown.push(seen(list));
    }
    expect([shown, list.contentHeight]).toEqual([[[0], [0, 1, 2], [0, 1, 2, 3, 4]], 1_000_000]);

    const next = Object.assign(new List(), {
      width: 200,
      height: 500,
      itemRenderer: SlowRow,
      dataProvider: new ArrayCollection(numbers(9)),
    });
    list.stage?.addChild(next);
    next.validateNow();
    expect(seen(next)).toEqual([0, 1, 2, 3, 4]);
  });

  it('takes rows off the stage that are not needed any more', () => {
    const { list, source } = show(numbers(5));
    log = [];
    source.replaceAll([7]);
    testHost.frame();
    expect(log).toEqual(['0=7', 'off', 'off', 'off', 'off']);
    expect([list.numChildren, list.getElementAt(1)]).toEqual([1, undefined]);
  });

  it('gives the row of an item, or makes it on demand for the moment', () => {
    const { list } = show(numbers(100));
    expect([list.getElementAt(50), list.getVirtualElementAt(100), list.getVirtualElementAt(-1)]).toEqual([undefined, undefined, undefined]);
    const row = list.getVirtualElementAt(50);
    expect([row?.data, row?.stage, row?.height]).toEqual([50, list.stage, 100]);
    testHost.frame();
    expect([list.getElementAt(50), row?.stage]).toEqual([undefined, undefined]);
    expect(seen(list)).toEqual([0, 1, 2, 3, 4]);
  });

  it('makes all rows where the layout, the list or the way of placing wants them all', () => {
    const layout = Object.assign(new VerticalLayout(), { useVirtualLayout: false });
    for (const more of [{ useVirtualLayout: false }, { layout }, { layout: new BasicLayout() }]) {
      const { list, source } = show(numbers(20), more);
      source.removeItemAt(3);
      source.addItemAt('new', 0);
      testHost.frame();
      expect(rowsOf(list).map((row) => row.data)).toEqual(source.source);
      expect(made.length).toBeLessThanOrEqual(21);
    }
    const { list } = show(numbers(20), { useVirtualLayout: false });
    expect([list.getElementAt(19)?.y, list.contentHeight]).toEqual([1900, 2000]);
    list.useVirtualLayout = true;
    testHost.frame();
    expect(list.numChildren).toBeLessThanOrEqual(6);
  });

  it('shows columns and cells as it shows rows', () => {
    const columns = show(numbers(1000), { layout: new HorizontalLayout(), scrollH: 20_050 }).list;
    columns.scrollH = 20_050;
    testHost.frame();
    expect(columns.contentWidth).toBe(200_000);
    expect(rowsOf(columns).map((row) => row.data)).toContain(100);

    const tile = Object.assign(new TileLayout(), { requestedColumnCount: 10 });
    const { list } = show(numbers(1000), { width: 2000, layout: tile });
    list.scrollV = 150;
    testHost.frame();
    expect(seen(list).sort((a, b) => Number(a) - Number(b))).toEqual(numbers(70).slice(10));
    tile.rowHeight = 250;
    testHost.frame();
    expect(list.contentHeight).toBe(25_000);
  });
});

describe('rows of different heights', () => {
  const heights = (n: number) => numbers(n).map((i) => ({ i, h: 40 + ((i * 71) % 160) }));

  it('stand one below the other wherever the list is scrolled to', () => {
    const items = heights(300);
    const { list } = show(items);
    for (const v of [0, 130, 260, 5000, 4900, 4700, 10_000, 9990]) {
      list.scrollV = v;
      testHost.frame();
      const rows = rowsOf(list).sort((a, b) => a.itemIndex - b.itemIndex);
      rows.slice(1).forEach((row, i) => {
        expect([row.itemIndex, row.y]).toEqual([rows[i].itemIndex + 1, rows[i].y + rows[i].height]);
      });
      expect(rows.reduce((sum, row) => sum + row.height, 0)).toBeGreaterThanOrEqual(500);
    }
  });

  it('do not push away what the player looks at when those above turn out higher', () => {
    const { list } = show(heights(300));
    list.scrollV = 10_000;
    testHost.frame();
    const row = rowsOf(list).find((r) => r.y > list.scrollV) as Row;
    const item = row.data;
    for (let step = 0; step < 20; step++) {
      const find = () => rowsOf(list).find((r) => r.data === item) as Row;
      const before = find().y - list.scrollV;
      list.scrollV -= 15;
      testHost.frame();
      expect(find().y - list.scrollV).toBeCloseTo(before + 15, 6);
    }
    list.scrollV = 0;
    testHost.frame();
    expect([list.scrollV, seen(list)[0]]).toEqual([0, { i: 0, h: 40 }]);
  });

  it('stand still when rows come that look different from the first', () => {
    /** Behaves like a row that finds that its list expects another skin. */
    class Skinned extends Row {
      constructor() {
        super();
        this.addEventListener(Events.CREATION_COMPLETE, () => {
          const list = this.parent as List;
          if (list.ZXSkinLoad === this.constructor) return;
          list.ZXSkinLoad = this.constructor;
          list.forgetTypicalSize();
        });
      }
    }
    class Low extends Skinned {}
    class High extends Skinned {}
    const items = heights(200);
    const { list } = show(items, { itemRendererFunction: (item: { h: number }) => (item.h < 120 ? Low : High) });
    list.scrollV = 5000;
    testHost.frame();
    for (let step = 0; step < 100; step++) {
      const rows = rowsOf(list).filter((row) => row.y >= list.scrollV);
      const [{ itemIndex, y }] = rows.sort((a, b) => a.y - b.y);
      const before = y - list.scrollV;
      list.scrollV -= 20;
      testHost.frame();
      expect((list.getElementAt(itemIndex)?.y ?? 0) - list.scrollV).toBeCloseTo(before + 20, 6);
    }
  });

  it('make room when one of them grows', () => {
    const items = numbers(4).map(() => ({ h: 100 }));
    const { list, source } = show(items);
    items[1].h = 150;
    source.itemUpdated(items[1]);
    testHost.frame();
    expect(rowsOf(list).map((row) => row.y)).toEqual([0, 100, 250, 350]);
    expect(list.contentHeight).toBe(450);
  });

  it('wait for a look without filling the list with empty rows', () => {
    const empty = () => numbers(1000).map(() => ({ h: 0 }));
    for (const layout of [new VerticalLayout(), new TileLayout()]) {
      const { list } = show(empty(), { layout: Object.assign(layout, { gap: 5, verticalGap: 5 }) });
      expect(list.numChildren).toBe(1);
    }
    const { list } = show(empty(), { defaultTypicalHeight: 100 });
    expect([list.numChildren, list.contentHeight]).toEqual([5, 100_000]);
  });
});

describe('changes of the data', () => {
  it('reach exactly the rows concerned', () => {
    const same = { n: 1 };
    const { source } = show([5, false, [1, 2], 5, same]);
    const changes: [() => void, string[]][] = [
      [() => source.itemUpdated(5), ['0=5', '3=5']],
      [() => source.itemUpdated(Object.assign(same, { n: 2 })), ['4={"n":2}']],
      [() => source.replaceItemAt([3], 2), ['2=[3]']],
      [() => source.removeItemAt(1), []],
      [() => source.addItemAt('new', 0), ['0="new"']],
      [() => source.refresh(), ['0="new"', '1=5', '2=[3]', '3=5', '4={"n":2}']],
    ];
    for (const [change, expected] of changes) {
      log = [];
      change();
      testHost.frame();
      expect(log.filter((line) => line.includes('='))).toEqual(expected);
    }
    expect(made.length).toBeLessThanOrEqual(6);
  });

  it('keep the scroll position over a reset, but not over other data', () => {
    const { list, source } = show(numbers(100));
    const at = (change: () => void) => {
      list.scrollV = 700;
      testHost.frame();
      change();
      testHost.frame();
      return [list.scrollV, seen(list)[0]];
    };
    const other = () => new ArrayCollection(numbers(100));
    expect(at(() => (source.source = numbers(50)))).toEqual([700, 7]);
    expect(at(() => [source.refresh(), (list.scrollV = 0)])).toEqual([0, 0]);
    expect(at(() => Object.assign(list, { dataProvider: other(), scrollV2: 300 }))).toEqual([300, 3]);
    expect(at(() => Object.assign(list, { dataProvider: other(), scrollV: 300 }))).toEqual([0, 0]);
    list.keepPreScroll = false;
    expect(at(() => (list.dataProvider as ArrayCollection).refresh())).toEqual([0, 0]);
  });

  it('come only from the collection that the list has now', () => {
    const { list, source } = show(['a', 'b']);
    list.dataProvider = new ArrayCollection(['c', 'd']);
    testHost.frame();
    log = [];
    source.removeItemAt(0);
    testHost.frame();
    expect([seen(list), log]).toEqual([['c', 'd'], []]);
  });

  it('may come from a row that is just being drawn', () => {
    class Echo extends Row {
      protected override dataChanged(): void {
        super.dataChanged();
        source.itemUpdated(this.data);
      }
    }
    const source = new ArrayCollection<unknown>(['a']);
    const list = show([], { itemRenderer: Echo, dataProvider: source }).list;
    expect([log.filter((line) => line.includes('=')), list.numChildren]).toEqual([['0="a"'], 1]);
  });
});

describe('renderers', () => {
  it('are chosen item by item, and may be replaced while shown', () => {
    const { list, source } = show(['a', 'b', 3], {
      itemRendererFunction: (item: unknown) => (typeof item === 'number' ? OtherRow : undefined),
    });
    const classes = () => numbers(list.numElements).map((i) => list.getElementAt(i)?.constructor);
    expect(classes()).toEqual([Row, Row, OtherRow]);
    source.replaceItemAt(1, 0);
    testHost.frame();
    expect(classes()).toEqual([OtherRow, Row, OtherRow]);
    list.itemRendererFunction = undefined;
    testHost.frame();
    expect(classes()).toEqual([Row, Row, Row]);
    expect(list.numChildren).toBe(3);
  });

  it('get the skin of the list, also those that wait to be used again', () => {
    class RowSkin extends Skin {
      override height = 60;
    }
    class Plain extends ItemRenderer {}
    const { list, source } = show(numbers(5), { itemRenderer: Plain, itemRendererSkinName: RowSkin });
    expect(list.contentHeight).toBe(300);
    source.replaceAll([1]);
    testHost.frame();
    class HighSkin extends Skin {
      override height = 80;
    }
    list.itemRendererSkinName = HighSkin;
    source.replaceAll(numbers(5));
    testHost.frame();
    expect([list.contentHeight, list.getElementAt(4)?.height]).toEqual([400, 80]);
  });

  it('that fail cost no other row its place', () => {
    class Bad extends Row {
      protected override dataChanged(): void {
        if (this.data === 1) throw new Error('bad row');
      }
    }
    const lines: string[] = [];
    setLogSink((level, text) => lines.push(`${level}: ${text.split('\n')[0]}`));
    const { list } = show(numbers(3), { itemRenderer: Bad });
    expect([seen(list), lines]).toEqual([[0, 1, 2], ['error: list row: Error: bad row']]);
  });

  it.each([
    [1, [14, 13, 12, 11, 10]],
    [2, [10, 11, 12, 13, 14]],
  ])('overlap in the order %i', (mode, expected) => {
    const { list } = show(numbers(100), { ZOrder012: 0 });
    list.scrollV = 1000;
    list.ZOrder012 = mode;
    testHost.frame();
    expect(
      rowsOf(list)
        .map((row) => row.data)
        .filter((n) => Number(n) >= 10 && Number(n) < 15),
    ).toEqual(expected);
  });
});

describe('sizes of rows not seen yet', () => {
  it('come from the list or its layout', () => {
    const { list } = show([], { defaultTypicalWidth: 100, defaultTypicalHeight: 40 });
    expect([list.layout?.typicalWidth, list.layout?.typicalHeight]).toEqual([100, 40]);
    expect(list.ScrollVPosInView(0)).toBe(false);
    list.layout = Object.assign(new VerticalLayout(), { typicalHeight: 30 });
    expect([-1, 0, 500, 501].map((y) => list.ScrollVPosInView(y))).toEqual([false, true, true, false]);
  });
});

describe('selection', () => {
  it('follows a tap, and its item', () => {
    const { list, source } = show(['a', 'b', 'c']);
    const taps: unknown[] = [];
    list.addEventListener(Events.CHANGE, () => taps.push(`change ${list.selectedIndex}`));
    list.addEventListener(Events.ITEM_TAP, (event: GameEvent<ItemTap>) => taps.push(event.data?.item));
    const row = list.getElementAt(1) as Row;
    tapObject(row);
    tapObject(row);
    expect(taps).toEqual(['change 1', 'b', 'b']);
    expect(rowsOf(list).map((r) => r.selected)).toEqual([false, true, false]);
    source.addItemAt('new', 0);
    expect([list.selectedIndex, list.selectedItem]).toEqual([2, 'b']);
    source.source = ['b', 'a'];
    testHost.frame();
    expect([list.selectedIndex, (list.getElementAt(0) as Row).selected, (list.getElementAt(1) as Row).selected]).toEqual([0, true, false]);
    source.removeItemAt(0);
    testHost.frame();
    expect([list.selectedIndex, list.selectedItem, (list.getElementAt(0) as Row).selected]).toEqual([-1, undefined, false]);
  });
});

it.each([1, 2, 3, 4, 5])('shows the right rows and no more than two beside them, whatever happens to its items (run %i)', (seed) => {
  seedRandom(seed);
  const below = (n: number) => Math.floor(random() * n);
  const item = () => ({ h: 30 + below(220), other: below(3) === 0 });
  const itemRendererFunction = ({ other }: { other: boolean }) => (other ? OtherRow : Row);
  const { list, source } = show(numbers(60).map(item), { itemRendererFunction });
  const changes = [
    () => source.addItemAt(item(), below(source.length + 1)),
    () => source.removeItemAt(below(source.length)),
    () => source.replaceItemAt(item(), below(source.length)),
    () => source.itemUpdated(Object.assign(source.getItemAt(below(source.length)) ?? {}, item())),
    () => source.replaceAll(numbers(below(80)).map(item)),
    () => (source.source = numbers(below(80)).map(item)),
    () => (list.scrollV = Math.max(0, list.scrollV + below(600) - 300)),
    () => (list.scrollV2 = below(list.contentHeight)),
    () => (list.height = 200 + below(600)),
    () => list.getVirtualElementAt(below(source.length)),
  ];
  for (let round = 0; round < 400; round++) {
    for (let n = below(3); n >= 0; n--) changes[below(changes.length)]();
    testHost.frame();
    const rows = [...rowsOf(list)].sort((a, b) => a.itemIndex - b.itemIndex);
    const inView = rows.filter((row) => row.y + row.height > list.scrollV && row.y < list.scrollV + list.height);
    expect(rows.length).toBeLessThanOrEqual(inView.length + 2);
    // The rows leave no gap between the top of the view and its bottom, or the end of the content.
    let edge = inView.length ? Math.min(inView[0].y, list.scrollV) : list.scrollV;
    for (const row of inView) {
      const data = source.getItemAt(row.itemIndex) as ReturnType<typeof item>;
      expect([row.data === data, row instanceof OtherRow, row.y, row.height]).toEqual([true, data.other, edge, data.h]);
      edge += row.height;
    }
    expect(edge).toBeGreaterThanOrEqual(Math.min(list.scrollV + list.height, list.contentHeight));
  }
});

describe('cost', () => {
  it('a scroll step does the same work however long the list is', () => {
    const steps = (n: number) => {
      const { list } = show(numbers(n).map((i) => ({ h: 50 + (i % 9) * 10 })));
      testHost.frame();
      validator.steps = { properties: 0, sizes: 0, layouts: 0 };
      for (let i = 0; i < 50; i++) {
        list.scrollV += 60;
        testHost.frame();
      }
      return validator.steps.sizes + validator.steps.layouts;
    };
    expect(steps(10_000)).toBe(steps(100));
  });
});
