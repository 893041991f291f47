import { beforeEach, expect, it, test } from 'vitest';
import { setClockTo } from '#game/model/testing/serverClock';
import { fillTable } from '../reader/testing/fillTable';
import { GetNumberFlagOpenDate, s_activity_map } from './s_activity_map';
import { s_chaptermap } from './s_chaptermap';
import { s_fail_getway } from './s_fail_getway';
import { s_offline } from './s_offline';
import { s_sgmap } from './s_sgmap';

beforeEach(() => {
  const map = (sk_id: number, sk_activity_type: number, sk_chapter: number) => ({ sk_id, sk_activity_type, sk_chapter });
  fillTable(s_sgmap.Ins, [map(100003, 0, 2), map(100001, 0, 1), map(100002, 0, 1), map(2700001, 27, 0)], 'sk_chapter');
  fillTable(
    s_offline.Ins,
    [100001, 100002, 100003].map((sk_id) => ({ sk_id, sk_team_exp: 5, sk_money: sk_id === 100003 ? 9 : 3 })),
  );
});

it('knows the ends of types and chapters', () => {
  const table = s_sgmap.Ins;
  expect([table.GetBeginMapId(0), table.GetEndMapId(0), table.GetChapterEnd(0, 1), table.GetBeginMapId(27), table.GetEndMapId(5)]).toEqual([
    100001, 100003, 100002, 2700001, 0,
  ]);
  expect(table.GetMapChapterIndex(table.Query(100002))).toEqual({ curIndex: 1, total: 2 });
  expect([table.GetMapChapterIndex(undefined).total, Object.keys(table.QueryMapObj(0) ?? {}), s_sgmap.MapID2MapType(2700015)]).toEqual([
    0,
    ['1', '2'],
    27,
  ]);
});

it('sees where the income rises', () => {
  expect([100001, 100002, 100003].map((map) => s_sgmap.Ins.CheckProfitUp(map))).toEqual([false, false, true]);
  expect(s_sgmap.Ins.Query(2700001)?.sk_offline_exp).toBe(0);
});

test.each([
  ['before it opens', 1000000, 959, 0],
  ['from the first minute', 1000000, 1000, 12 * 60],
  ['in the last minute', 1000000, 2159, 1],
  ['when it closes', 1000000, 2200, 0],
  ['on another day', 111111, 1200, 0],
])('a map is open: %s', (_what, sk_open_date, hhmm, minutes) => {
  setClockTo(2026, 5, 3, Math.floor(hhmm / 100), hhmm % 100);
  fillTable(s_activity_map.Ins, [{ sk_id: 92, sk_name: 'Tower', sk_open_date, sk_begin_time: 1000, sk_end_time: 2200 }]);
  expect([s_activity_map.Ins.CheckOpen(92), s_activity_map.Ins.GetNextEndMillisSeconds(92)]).toEqual([minutes > 0, minutes * 60_000]);
});

it('reads weekdays from the right', () => {
  expect([1, 2, 3, 7].map((day) => GetNumberFlagOpenDate(1010101, day))).toEqual([true, false, true, true]);
  expect(GetNumberFlagOpenDate(1, 7)).toBe(false);
});

it('knows the chapters of the main line by themselves', () => {
  fillTable(
    s_chaptermap.Ins,
    [1, 2].map((sk_chapter_id) => ({ sk_chapter_id, sk_chapter_name: `c${sk_chapter_id}` })),
  );
  expect([s_chaptermap.Ins.Query(2)?.sk_chapter_name, s_chaptermap.Ins.Query(1, 27), s_chaptermap.Ins.GetMaxChapter()]).toEqual([
    'c2',
    undefined,
    2,
  ]);
});

it('sends the beaten where others of their means went', () => {
  fillTable(
    s_fail_getway.Ins,
    [0, 100, 1000].map((sk_emoney_total, i) => ({ sk_id: i, sk_emoney_total })),
  );
  expect([0, 100, 999, 5000].map((total) => s_fail_getway.Ins.QueryByEmoneyTotal(total)?.sk_emoney_total)).toEqual([0, 100, 100, 1000]);
});
