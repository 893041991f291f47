import { beforeEach, expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { Attr } from '#wire/Attr';
import { FuncOpen, FuncPreShow, TeamLev } from './check';

const [FREE, GATED, LOCKED, UNKNOWN] = [10001, 10002, 10003, 10004];
let player: TestPlayer;
const set = (id: number, value: number) => ZXComAttrMgr.Ins.QueryDataSet(1).set(id, value);

beforeEach(() => {
  player = new TestPlayer();
  fillTable(s_sgmap.Ins, [{ sk_id: 100001, sk_activity_type: 0 }]);
  fillTable(s_getway_detail.Ins, [
    { sk_id: FREE },
    {
      sk_id: GATED,
      sk_open_type1: 1,
      sk_open_param1: 5,
      sk_open_type2: 3,
      sk_open_param2: 100012,
      sk_preview_type1: 1,
      sk_preview_param1: 3,
    },
    { sk_id: LOCKED, sk_open_type1: 1, sk_open_param1: 9999 },
  ]);
});

it('opens functions with what they ask for, and tells the first thing that is missing', () => {
  expect([FREE, UNKNOWN, GATED, LOCKED].map((func) => FuncOpen(func, true))).toEqual([true, true, false, false]);
  expect(player.tips.splice(0)).toEqual(['#10300041 5', '#510000386']);
  expect([FuncPreShow(GATED), FuncPreShow(LOCKED)]).toEqual([false, true]);
  set(Attr.teamLevel, 5);
  expect([FuncOpen(GATED, true), FuncPreShow(GATED), player.tips]).toEqual([false, true, ['#10000023 12']]);
  set(Attr.highestMap, 100012);
  // Short numbers mean the same functions.
  expect([FuncOpen(GATED), FuncOpen(102)]).toEqual([true, true]);
  expect(TeamLev(6, false, 7)).toEqual({ bOpen: false, desc: '#7 6' });
});
