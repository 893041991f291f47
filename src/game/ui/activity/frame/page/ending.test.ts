import { expect, it } from 'vitest';
import { ActInfo } from '#game/model/ActInfo';
import { setClockTo, timeOn } from '#game/model/testing/serverClock';
import { isTooLateFor } from './ending';

type Fields = Parameters<typeof timeOn>;

it.each<[string, Fields, number, Fields | undefined, number[]]>([
  ['today counts until its last minute', [2026, 12, 31, 23, 59], 2701010000, undefined, [3]],
  ['an end at 24:00 is one at midnight', [2026, 12, 31, 23, 59], 2612312400, undefined, [3]],
  ['today counts only once', [2026, 12, 31, 23, 59], 2701010000, [2026, 12, 31], []],
  ['after midnight the next day counts', [2027, 1, 1], 2701030000, [2026, 12, 31, 23, 59], [3, 4]],
  ['the day of an end at noon counts', [2026, 12, 30, 13], 2612311200, [2026, 12, 30, 12], [3]],
  ['after an end at noon no day counts', [2026, 12, 31, 12], 2612311200, undefined, []],
  ['what was reached stays so after the end', [2027, 1, 9], 2612311200, undefined, []],
])('%s', (_, now, endTime, lastCounted, inReach) => {
  setClockTo(...now);
  const i64FlagExtra1 = lastCounted ? timeOn(...lastCounted) / 1000 : 0;
  const info = Object.assign(new ActInfo(0), { endTime, i64FlagExtra1, curPrg: 2 });
  expect([1, 2, 3, 4, 5].filter((goal) => !isTooLateFor(goal, info))).toEqual([1, 2, ...inReach]);
});
