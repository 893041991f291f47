import { beforeEach, expect, it, vi } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { testHost } from '#platform/host/testing/TestHost';
import { HOUR_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { ZXComAttrMgr } from '../model/ZXComAttrMgr';
import { FstDayReportMgr } from './FstDayReportMgr';

let reports: unknown[];

/** In the game, so many hours after the role was made. */
function enter(age: number): void {
  const created = (testHost.clock.wall() - age * HOUR_MS) / 1000;
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.roleCreateTime, created);
  FstDayReportMgr.Ins.Init();
}

const pay = (sk_rmb?: number) => Observer.dispatchEvent(Evt.firstRechargePaid, sk_rmb ? ({ sk_rmb } as s_rmbpackage_lev_item) : undefined);

beforeEach(() => {
  reports = [];
  vi.spyOn(SDKProxy.Ins, 'TakeAction').mockImplementation((_action, name) => {
    reports.push(name);
    return { bDo: true, ret: null };
  });
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
});

it.each([
  ['in the first half hour', 0.4, 3000, ['paysuc_lessthan_30min', 'paysuc_largerthan_30yuan']],
  ['later that day', 23.9, 2999, []],
  ['on the second day', 24, 3000, []],
])('a purchase %s', (_, age, price, expected) => {
  enter(age);
  pay();
  pay(price);
  pay(price);
  expect(reports).toEqual(expected);
});

it('reports each milestone once a login', () => {
  enter(1);
  const ranking = vi.spyOn(ZXToptenzMgr.Ins, 'GetTData');
  for (const myPos of [0, 21, 20, 3]) {
    ranking.mockReturnValue({ myPos } as never);
    Observer.dispatchEvent(Evt.rankingArrived, 30);
  }
  const all = ['on_pvprank_largerthan_20', 'on_ssr_card_largerthan_15'];
  const heroes = (ids: number[]) => {
    for (const id of ids) Observer.dispatchEvent(Evt.sevenStarCardParsed, id);
    return reports.length;
  };
  const fourteen = Array.from({ length: 14 }, (_, i) => i);
  expect([heroes([...fourteen, ...fourteen]), heroes([14, 15])]).toEqual([1, 2]);
  expect(reports).toEqual(all);
  Observer.dispatchEvent(Evt.relogin);
  Observer.dispatchEvent(Evt.rankingArrived, 30);
  expect(reports).toEqual(all);
  enter(2);
  Observer.dispatchEvent(Evt.rankingArrived, 30);
  expect(reports).toEqual([...all, all[0]]);
});

it('ends with the day, and never begins where a channel has no use for it', () => {
  enter(23);
  testHost.advance(HOUR_MS, HOUR_MS);
  Observer.dispatchEvent(Evt.serverTimeApplied);
  pay(3000);
  InitGameCfg({ sdkType: 479 });
  enter(1);
  pay(3000);
  expect([reports, FstDayReportMgr.Ins.IsOpen()]).toEqual([[], false]);
});
