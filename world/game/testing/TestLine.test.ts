import { expect, it } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { TestLine } from './TestLine';

it('a line that becomes faster keeps the order, and hurries nothing that is on its way', () => {
  const heard: unknown[] = [];
  const handlers = { onOpen: () => {}, onClose: () => {}, onError: () => {}, onMessage: (data: unknown) => heard.push(data) };
  const line = new TestLine('', handlers, () => ({ receive: () => {}, closed: () => {} }));
  testHost.advance(100);
  const [first, second] = [Uint8Array.of(1), Uint8Array.of(2)];
  line.delay = 1500;
  line.inject(first);
  line.delay = 5;
  line.inject(second);
  testHost.advance(1000);
  expect(heard).toEqual([]);
  testHost.advance(600);
  expect(heard).toEqual([first, second]);
});
