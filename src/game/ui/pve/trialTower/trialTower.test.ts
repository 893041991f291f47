import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import * as time from '#game/model/time';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { Wnd_Crazy_Ten } from '#game/ui/activity/crazyTen/Wnd_Crazy_Ten';
import { testHost } from '#platform/host/testing/TestHost';
import { MapType } from '#wire/MapType';
import { parseActivityMapInfo } from '#wire/MsgVD';
import { WndTrialTower } from './WndTrialTower';

const FLOOR = ZX_GLOBAL.CRAZY_LOTTERY_MAP;
const passed = (LogMaxMap: number) => receive(parseActivityMapInfo, [{ AType: MapType.trialTower, LogMaxMap }]);

beforeEach(() => {
  TestLink.open();
  const floors = Array.from({ length: 20 }, (_, n) => ({ sk_id: FLOOR - 9 + n, sk_activity_type: MapType.trialTower }));
  fillTable(s_sgmap.Ins, floors, 'sk_id');
});

it("pushes a young server's lottery once for each opening", () => {
  vi.spyOn(time, 'GetSrvOpenDay').mockReturnValue(7);
  const lottery = vi.spyOn(Wnd_Crazy_Ten.Ins, 'OpenWnd').mockImplementation(() => {});
  passed(FLOOR);
  const tower = openTestWindow(WndTrialTower);
  tower.OnBtlStar();
  testHost.advance(100);
  expect(lottery).toHaveBeenCalledTimes(1);
  tower.SimpleClose();
  openTestWindow(WndTrialTower);
  testHost.advance(100);
  expect(lottery).toHaveBeenCalledTimes(2);
});

it('moves on after a helped clear, once its progress has come', () => {
  passed(FLOOR - 5);
  const tower = openTestWindow(WndTrialTower);
  tower.SeekEnd();
  expect(tower.passMap).toBe(FLOOR - 5);
  passed(FLOOR - 4);
  testHost.advance(3000);
  expect([tower.passMap, tower.ui.DataList.dataProvider?.getItemAt(0)]).toEqual([FLOOR - 4, FLOOR + 2]);
});
