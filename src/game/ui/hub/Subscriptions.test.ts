/*
 * Checks on the simulated clock of `testHost` that asking twice for one callback starts one timer,
 * and that `end` stops it.
 */
import { expect, it } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { Subscriptions } from './Subscriptions';

it('calls back at each period until it ends, and once however often it was asked', () => {
  const owner = { seconds: 0 };
  const subscriptions = new Subscriptions(owner);
  function count(this: typeof owner): void {
    this.seconds++;
  }
  subscriptions.every(1000, count);
  // `count` is already known here, so nothing is added; a second timer would make the total 6
  // instead of 3.
  subscriptions.every(1000, count);
  testHost.advance(3000);
  subscriptions.end();
  // Time goes on after `end`, so that a timer still running would show in the count.
  testHost.advance(3000);
  expect(owner.seconds).toBe(3);
});
