import { Stage } from '#platform/display/Stage';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import type { Figure } from '../Figure';

/** A row with a dozen parts. Its height depends on its item. */
class BenchRow extends ItemRenderer {
  constructor() {
    super();
    for (let i = 0; i < 12; i++) this.addChild(Object.assign(new UIComponent(), { width: 40, height: 40, x: i * 50 }));
  }

  protected override dataChanged(): void {
    this.height = 60 + (Number(this.data) % 9) * 10;
  }
}

/** The lists are measured in turn this many times, and the best results count, because other work on the machine only adds time. */
const ROUNDS = 150;
const STEPS = 80;

function showList(rows: number): List {
  useTestHost();
  resetAll();
  const items = Array.from({ length: rows }, (_, i) => i);
  const list = Object.assign(new List(), { itemRenderer: BenchRow, dataProvider: new ArrayCollection(items) });
  new Stage().addChild(Object.assign(new Scroller(), { width: 720, height: 1000, viewport: list }));
  testHost.frame();
  return list;
}

/** The greatest number of rows outside the view while a long list is scrolled down. */
function rowsOutOfView(): number {
  const list = showList(10_000);
  let most = 0;
  for (let i = 0; i < 1000; i++) {
    list.scrollV += 37;
    testHost.frame();
    most = Math.max(most, list.children.filter(({ y, height }) => y + height <= list.scrollV || y >= list.scrollV + list.height).length);
  }
  return most;
}

/**
 * The time of a frame in which a list is scrolled by 60 pixels, to rows that it has not shown yet. `from` is the start as a part of the
 * list's length.
 */
function scrollStep(rows: number, from: number): number {
  const list = showList(rows);
  list.scrollV = Math.floor(from * (list.contentHeight - 6000));
  testHost.frame();
  const start = performance.now();
  for (let i = 0; i < STEPS; i++) {
    list.scrollV += 60;
    testHost.frame();
  }
  return (performance.now() - start) / STEPS;
}

/** Compares scrolling far down in a long list with scrolling in a short one. */
export function bench(): Figure[] {
  let short = Number.POSITIVE_INFINITY;
  let long = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) {
    const from = 0.5 + (round % 5) / 10;
    short = Math.min(short, scrollStep(100, from));
    long = Math.min(long, scrollStep(10_000, from));
  }
  const figure = (ms: number) => `${(ms * 1000).toFixed(0)} µs`;
  const spare = rowsOutOfView();
  return [
    { name: 'rows out of view that a list of 10,000 holds', value: `${spare}`, against: 'at most 2', ratio: spare / 2, limit: 1 },
    {
      name: 'a scroll step through 10,000 rows of different heights',
      value: figure(long),
      against: `100 rows ${figure(short)}`,
      ratio: long / short,
      limit: 1.2,
    },
  ];
}
