import { Stage } from '#platform/display/Stage';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import type { Figure } from '../Figure';

/** A row with a dozen parts, higher or lower by its item. */
class BenchRow extends ItemRenderer {
  constructor() {
    super();
    for (let i = 0; i < 12; i++) this.addChild(Object.assign(new UIComponent(), { width: 40, height: 40, x: i * 50 }));
  }

  protected override dataChanged(): void {
    this.height = 60 + (Number(this.data) % 9) * 10;
  }
}

/** The lists are measured this often, turn by turn, and their best figures count: what else the machine does only adds time. */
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

/** The most rows that a long list holds beyond those in view, on its way down. */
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

/** What a frame costs in which a new list is scrolled on by 60 pixels, to rows that it has not seen yet. `from` is a share of its length. */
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

/** Scrolling far down in a long list, against a short one. */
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
