/*
 * Asks `/get_notify` with fixed clocks for the next opening, before it and at the very moment.
 */
import { expect, test } from 'vitest';
import { DAY_MS, HOUR_MS } from '#platform/time/durations';
import { dataServer } from './dataServer';

test('the opening of the next server comes nearer, until it is over', () => {
  const friday = Date.UTC(2026, 0, 9, 2);
  const asked = [friday - 7 * DAY_MS, friday - DAY_MS, friday - HOUR_MS, friday];
  const told = asked.map((now) => dataServer(String, () => now)['/get_notify'](new URLSearchParams(), { text: '', fromThisMachine: true }));
  // The answer is in seconds, and at the opening itself it is already one week further.
  expect(told).toMatchObject([friday, friday, friday, friday + 7 * DAY_MS].map((time) => ({ new_gs_ts: time / 1000 })));
});
