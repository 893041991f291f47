import { beforeEach, expect, it } from 'vitest';
import { TestLink } from '#game/msg/testing/TestLink';
import { seedRandom } from '#platform/random';
import { fallbackName, WndName } from './WndName';

beforeEach(() => seedRandom(1));

const names = (link: TestLink) => link.taken().map(([, record]) => (record as { name: string }).name);

it('tries five names of the lists, then names of its own; a new creation begins anew', () => {
  const link = TestLink.open();
  WndName.Ins.CheckOpen();
  for (let i = 0; i < 6; i++) WndName.Ins.CheckOpen(true);
  WndName.Ins.CheckOpen();
  const [ofLists, own] = [/^[A-Z][a-z]+[A-Z][a-z]+$/, /^[0-9a-z]{8,15}$/].map((pattern) => expect.stringMatching(pattern));
  expect(names(link)).toEqual([...new Array(5).fill(ofLists), own, own, ofLists]);
});

it('has short names at any time', () => {
  expect(fallbackName(1e25).length).toBe(15);
});
