import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_gift } from '#game/data/tables/s_gift';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { HOUR_MS } from '#platform/time/durations';
import { ActRanking } from './ActRanking';
import { rewardedPlace } from './conditions';
import { padded } from './PlaceTbl';
import { endOfPeriod, payTimeOf, periodAt } from './periods';
import { WndAct_LoopRank } from './WndAct_LoopRank';

it.each([
  [11, 1, 120_000],
  [13, 2, 180_000],
  [19, 3, 240_000],
  [25, 4, 120_000],
])('%i hours after the start, period %i runs until %i', (hours, period, end) => {
  expect([periodAt(hours * HOUR_MS, 1200, 6), endOfPeriod((hours % 24) * 10_000, 1200, 6)]).toEqual([period, end]);
});

it.each([
  [2601072400, 2601080000],
  [2601072359, 2601070000],
])('a ranking that ends at %i pays at %i', (end, midnight) => expect(payTimeOf(end)).toBe(timeOfYYMMDDHHMM(midnight)));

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

it('keeps no first prize of the ranking before when this one has none', () => {
  const first = { sk_rank_type: ActRanking.loop1, sk_batch: 0, sk_high_pos: 1, sk_low_pos: 1, sk_cond: 50, sk_gift: 7 };
  fillTable(s_pk_daypos_award.Ins, [first], 'sk_rank_type', 'sk_batch', 'sk_high_pos');
  vi.spyOn(s_gift.Ins, 'Query').mockImplementation((gift) => (gift === first.sk_gift ? [new ItemBase(101, 5)] : []));
  const page = openTestWindow(WndAct_LoopRank);
  const firstPrizeOf = (actId: number) => {
    page.OpenWnd(actId);
    page.OnUpdateUI();
    return [page.ui.first_desc.text !== '', page.ui.first_item[0].visible];
  };
  expect([658, 659].map(firstPrizeOf)).toEqual([
    [true, true],
    [false, false],
  ]);
});
