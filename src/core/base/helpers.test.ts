import { expect, test, vi } from 'vitest';
import { log } from '#core/host/log';
import { testHost } from '#platform/host/testing/TestHost';
import { seedRandom } from '#platform/random';
import { BinaryHeap } from './BinaryHeap';
import { BitSet } from './BitSet';
import { Bitset, Bittest } from './bits';
import { arrStableSort, DeepCopy, EncodeURIComponent, ParseJSON } from './data';
import { copyTextToClipboard } from './device';
import { formatText } from './formatText';
import { createBezierPoints, DegreeWithY, IsPtInRect } from './geometry';
import { NumFixed, NumFormat, PadNumber } from './numbers';
import { RandGet, RandRange } from './random';
import { strFormat, strGet } from './strings';
import { ZXComStrPre } from './ZXComStrPre';

test('texts: the last row of an id counts, values go into their places once', () => {
  const table = ZXComStrPre.Ins;
  expect(table.Init('guistr', null)).toBe(false);
  table.Init('guistr', {
    guistr: [
      [7, 'old'],
      [8, '{1} of {0}, {1}'],
    ],
  });
  table.Init('guistr', { guistr: [[7, 'new']] });
  expect([strGet(7), strGet(9), strFormat(8, 3, 10)]).toEqual(['new', 'ERROR 9', '10 of 3, 10']);
  expect(formatText('{0}{1}{2}', ['{1}', 'b'])).toBe('{1}b{2}');
});

test('numbers as the player reads them', () => {
  ZXComStrPre.Ins.Init('guistr', {
    guistr: [
      [550010721, 'K'],
      [550010722, 'M'],
      [550010723, 'G'],
      [550010724, 'T'],
    ],
  });
  expect([999, 1000, 1001, 1500000, 2e9, 3.1e12].map((n) => NumFormat(n))).toEqual(['999', '1K', '2K', '2M', '2G', '4T']);
  expect([NumFixed(3.789, 2), NumFixed(2, 2, true), NumFixed(3.789), NumFixed(1.15, 2), NumFixed(-1.5)]).toEqual([
    '3.78',
    '2.00',
    '3',
    '1.15',
    '-2',
  ]);
  expect([PadNumber(7, 3), PadNumber(1234, 3)]).toEqual(['007', '1234']);
});

test('chance stays in its bounds', () => {
  seedRandom(1);
  const drawn = new Set(Array.from({ length: 200 }, () => RandRange(2, 4)));
  expect([...drawn].sort()).toEqual([2, 3, 4]);
  expect([RandGet(1), RandRange(3, 3)]).toEqual([0, 3]);
});

test('directions, rectangles and curves', () => {
  expect([DegreeWithY(0, -1), DegreeWithY(1, 0), DegreeWithY(0, 1), DegreeWithY(-1, 0)]).toEqual([0, 90, 180, 270]);
  expect([IsPtInRect(0, 5, 0, 0, 10, 10), IsPtInRect(1, 5, 0, 0, 10, 10)]).toEqual([false, true]);
  expect(createBezierPoints([0, 0, 5, 0, 10, 0], 4).map((p) => p.x)).toEqual([0, 2.5, 5, 7.5]);
});

test('data from outside', () => {
  const printed = vi.spyOn(log, 'PrintError').mockImplementation(() => {});
  expect(ParseJSON('{broken')).toBeUndefined();
  printed.mockRestore();
  expect(EncodeURIComponent('a&b=\ud800😀')).toBe(`a%26b%3D${encodeURIComponent('\ufffd😀')}`);
  const source = { list: [{ a: 1 }], none: null, call: Math.max };
  const copy = DeepCopy(source);
  expect(copy).toEqual({ list: [{ a: 1 }], none: {}, call: Math.max });
  expect(copy.list[0]).not.toBe(source.list[0]);
});

test('a phone shell copies texts in its own way', () => {
  copyTextToClipboard('web');
  Object.assign(testHost.system, { native: true });
  copyTextToClipboard('shell');
  expect([testHost.copied, testHost.shellCalls]).toEqual(['web', [['copyToNative', 'shell']]]);
});

test('a stable sort never lets equal elements pass each other', () => {
  const list = ['b1', 'a1', 'b2', 'a2'];
  arrStableSort(list, (a, b) => (a[0] > b[0] ? 1 : 0));
  expect(list).toEqual(['a1', 'a2', 'b1', 'b2']);
});

test('flag words hold 30 bits', () => {
  const alert = vi.spyOn(log, 'Alert').mockImplementation(() => {});
  expect([Bitset(5, 1, true), Bitset(7, 1, false), Bitset(5, 30, true), Bittest(7, 2)]).toEqual([7, 5, 0, true]);
  expect(alert).toHaveBeenCalledTimes(1);
  alert.mockRestore();
});

test('a heap hands out by score and survives removals', () => {
  const heap = new BinaryHeap<{ n: number }>((e) => e.n);
  const items = [5, 3, 8, 1, 9, 4, 7].map((n) => ({ n }));
  for (const item of items) heap.push(item);
  heap.remove(items[3]);
  heap.remove(items[6]);
  heap.remove({ n: 5 });
  items[4].n = 0;
  heap.rescoreElement(items[4]);
  const out: number[] = [];
  while (heap.size()) out.push(heap.pop()?.n ?? Number.NaN);
  expect(out).toEqual([0, 3, 4, 5, 8]);
  expect(heap.pop()).toBeUndefined();
});

test('a bit set grows with its bits and keeps them when it meets a longer one', () => {
  const set = new BitSet(40);
  expect(set.size()).toBe(64);
  set.set(100);
  expect(set.size()).toBe(128);
  set.setRange(0, 9);
  expect(set.cardinality()).toBe(11);
  const short = new BitSet();
  expect([short.get(200), short.words.length]).toEqual([false, 7]);

  const three = new BitSet();
  three.set(3);
  const padded = new BitSet(64);
  padded.set(3);
  expect([three.equals(padded), padded.equals(three)]).toEqual([true, true]);
  padded.set(35);
  expect([three.equals(padded), three.contains(padded), padded.intersects(three)]).toEqual([false, true, true]);
  three.or(padded);
  expect([three.get(35), three.equals(padded)]).toEqual([true, true]);
  three.and(undefined);
  expect(three.isEmpty()).toBe(true);
});
