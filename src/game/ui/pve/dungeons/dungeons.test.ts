import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { MapType, mapIdOf } from '#wire/MapType';
import { OnSacrificeRet } from '#wire/MsgCard2';
import { parseActivityMapInfo } from '#wire/MsgVD';
import { Map2Sac } from './dungeons';
import { WndDailyBattle } from './WndDailyBattle';

it('uses a bought try only while the window is open', () => {
  const link = TestLink.open();
  new TestPlayer();
  const type = MapType.dailyDungeon3;
  const map = mapIdOf(type, 1);
  fillTable(s_sgmap.Ins, [{ sk_id: map, sk_activity_type: type }], 'sk_id');
  vi.spyOn(s_vip2.Ins, 'QueryVipNum').mockReturnValue(5);
  receive(parseActivityMapInfo, [{ AType: type, nCurMap: map }]);

  const buy = (meanwhile?: (wnd: WndDailyBattle) => void) => {
    const wnd = openTestWindow(WndDailyBattle);
    wnd.TouchCtrl('btnAdd');
    meanwhile?.(wnd);
    receive(OnSacrificeRet, { eType: Map2Sac(type), suc: 1 });
    return link.taken().map(([request]) => request);
  };
  expect(buy((wnd) => wnd.SimpleClose())).toEqual(['MsgCard2.CreateSacrifice']);
  expect(buy()).toEqual(['MsgCard2.CreateSacrifice', 'MsgVD.CreateSweepMap']);
});
