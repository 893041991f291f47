import { expect, it } from 'vitest';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { addBelow } from './addBelow';

/** Every third line is longer than the others. */
class Row extends ItemRenderer {
  override dataChanged(): void {
    this.height = (this.data as number) % 3 ? 40 : 70;
  }
}

it('what somebody reads stays where it is, whatever goes above it', () => {
  const numbers = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);
  const lines = new ArrayCollection(numbers(0, 50));
  const list = new Stage(720, 1280).addChild(
    Object.assign(new List(), { width: 200, height: 300, itemRenderer: Row, dataProvider: lines }),
  );
  testHost.frame();
  list.scrollV = 1500;
  testHost.frame();
  const place = (line: number) => (list.getElementAt(lines.getItemIndex(line))?.y ?? Number.NaN) - list.scrollV;
  const before = place(24);
  expect(before).toBeGreaterThan(0);
  const after = (kept: readonly number[]) => {
    addBelow(list, lines, kept);
    testHost.frame();
    return [lines.getItemAt(0), lines.length, place(24)];
  };
  expect(after(numbers(10, 60))).toEqual([0, 60, before]);
  expect(after(numbers(10, 60).filter((line) => line !== 12))).toEqual([0, 59, before]);
  expect(after(numbers(55, 105))).toEqual([0, 104, before]);
  expect(after(numbers(130, 180))).toEqual([4, 150, before]);
});
