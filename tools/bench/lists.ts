import { Stage } from '#platform/display/Stage';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';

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

/** The least that a frame costs in which a list is scrolled on by 60 pixels, of several runs over 80 frames. */
function scrollStep(rows: number): number {
  useTestHost();
  resetAll();
  const items = Array.from({ length: rows }, (_, i) => i);
  const list = Object.assign(new List(), { itemRenderer: BenchRow, dataProvider: new ArrayCollection(items) });
  new Stage().addChild(Object.assign(new Scroller(), { width: 720, height: 1000, viewport: list }));
  testHost.frame();
  let least = Number.POSITIVE_INFINITY;
  for (let run = 0; run < 30; run++) {
    // Each run begins at another place, as far as the list is long enough for one.
    list.scrollV = (run * 33_000) % Math.max(1, list.contentHeight - 6000);
    testHost.frame();
    const start = performance.now();
    for (let i = 0; i < 80; i++) {
      list.scrollV += 60;
      testHost.frame();
    }
    least = Math.min(least, (performance.now() - start) / 80);
  }
  return least;
}

/** Scrolling a long list against a short one. */
export function bench(): { name: string; value: string; against: string; ratio: number }[] {
  scrollStep(1000);
  const short = scrollStep(100);
  const long = scrollStep(10_000);
  const figure = (ms: number) => `${(ms * 1000).toFixed(0)} µs`;
  return [
    {
      name: 'a scroll step through 10,000 rows of different heights',
      value: figure(long),
      against: `100 rows ${figure(short)}`,
      ratio: long / short,
    },
  ];
}
