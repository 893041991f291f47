import { expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { HOUR_MS } from '#platform/time/durations';
import { ActRanking } from './ActRanking';
import { rewardedPlace } from './conditions';
import { padded } from './PlaceTbl';
import { endOfPeriod, periodAt } from './periods';

it.each([
  [11, 1, 120_000],
  [13, 2, 180_000],
  [19, 3, 240_000],
  [25, 4, 120_000],
])('%i hours after the start, period %i runs until %i', (hours, period, end) => {
  expect([periodAt(hours * HOUR_MS, 1200, 6), endOfPeriod((hours % 24) * 10_000, 1200, 6)]).toEqual([period, end]);
});

it('fills a short ranking up to three places', () => {
  const line = { place: 1, name: 'Ada', power: '', score: '' };
  expect(padded([line])).toEqual([line, { nonePos: 2 }, { nonePos: 3 }]);
});

it.each([
  ['his own range', ActRanking.loop1, 5, 50, 5],
  ['the first lower range that he meets', ActRanking.loop1, 5, 20, 11],
  ['nothing below all conditions', ActRanking.loop1, 5, 9, 0],
  ['nothing without a place', ActRanking.loop1, 0, 99, 0],
  ['a lower range, where conditions are in tens', ActRanking.power, 5, 499, 11],
  ['his own range, where conditions are in tens', ActRanking.power, 5, 500, 5],
])('a player gets %s', (_, sk_rank_type, place, value, rewarded) => {
  const range = (sk_high_pos: number, sk_low_pos: number, sk_cond: number) => ({
    sk_rank_type,
    sk_batch: 0,
    sk_high_pos,
    sk_low_pos,
    sk_cond,
  });
  fillTable(s_pk_daypos_award.Ins, [range(4, 10, 50), range(11, 20, 10)], 'sk_rank_type', 'sk_batch', 'sk_high_pos');
  expect(rewardedPlace(sk_rank_type, place, value)).toBe(rewarded);
});
