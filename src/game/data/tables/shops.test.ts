import { expect, it, test, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXLevPackageMgr } from '#game/ui/shop/packs/ZXLevPackageMgr';
import { Attr } from '#wire/Attr';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { fillTable } from '../reader/testing/fillTable';
import { ZX_GLOBAL } from '../ZX_GLOBAL';
import { s_achieve } from './s_achieve';
import { s_diy_package } from './s_diy_package';
import { s_growth_vip } from './s_growth_vip';
import { s_level_package } from './s_level_package';
import { s_rmbpackage_lev } from './s_rmbpackage_lev';
import { s_shop_unlock_show } from './s_shop_unlock_show';
import { s_vip2 } from './s_vip2';

const own = (attribute: number, value: number) => ZXComAttrMgr.Ins.QueryDataSet(1).set(attribute, value);

it('reads privileges at the level of their own VIP', () => {
  vi.spyOn(ZX_GLOBAL, 'DEF_EMONEY_TOTAL', 'get').mockReturnValue(30);
  const row = (sk_id: number, ...values: number[]) =>
    Object.assign({ sk_id }, ...values.map((value, level) => ({ [`sk_vip${level}`]: value })));
  fillTable(s_vip2.Ins, [row(0, 0, 100), row(76, 2, 2, 3), row(510, 0, 0, 5)]);
  own(Attr.vipLevel, 0);
  own(Attr.growthVipLevel, 2);
  const table = s_vip2.Ins;
  expect([0, 1].map((level) => table.QueryVipNum(0, level))).toEqual([0, 70]);
  expect([table.QueryVipNum(76), table.QueryVipNum(510), table.QueryVipNum(76, s_vip2.MaxVip + 1), table.QueryVipNum(5)]).toEqual([
    2, 5, 0, 0,
  ]);
  expect([table.QueryNextAdd(76), table.QueryNextAdd(76, s_vip2.MaxVip)]).toEqual([{ vipLev: 2, num: 3 }, undefined]);
  expect([table.QueryMinLev(510), table.QueryMinLev(5), table.QueryGrowthVipVal(76)]).toEqual([2, 0, 3]);
});

it('ends the goals of a growth VIP level at the first gap', () => {
  fillTable(s_achieve.Ins, [
    { sk_id: 1, sk_achieveType: 5, sk_typeID: 1, sk_goalVal: 10 },
    { sk_id: 2, sk_achieveType: 5, sk_typeID: 1, sk_goalVal: 20 },
  ]);
  const level = { sk_id: 3, sk_achieve_type1: 5, sk_achieve_value1: 15, sk_achieve_type2: 0, sk_achieve_type3: 5, sk_achieve_value3: 10 };
  fillTable(s_growth_vip.Ins, [{ ...level, sk_name_color: 'ff8000' }]);
  const row = s_growth_vip.Ins.Query(3);
  expect([row?.arrAchiType.map((goal) => goal.sk_id), row?.name_color, s_growth_vip.Ins.MaxGroupVip]).toEqual([[2], 0xff8000, 3]);
});

test.each([
  ['below every package', 0, 5, [10]],
  ['some taken', 10, 25, [20, 30]],
  ['several open', 0, 20, [10, 20, 30]],
  ['the last one open', 20, 99, [30]],
  ['all taken', 30, 99, []],
])('shows level packages: %s', (_what, taken, teamLevel, shown) => {
  fillTable(
    s_level_package.Ins,
    [30, 10, 20].map((sk_level, sk_id) => ({ sk_id, sk_level })),
  );
  ZXLevPackageMgr.Ins.mLevPackageInfo.CurPackageLev = taken;
  own(Attr.teamLevel, teamLevel);
  expect(s_level_package.Ins.QueryNextArr().map((row) => row.sk_level)).toEqual(shown);
  const last = s_level_package.Ins.Query(30);
  expect([last && s_level_package.Ins.GetPre(last)?.sk_level, s_level_package.Ins.GetLastLev()]).toEqual([20, 30]);
});

it("prefers a channel's own recharge packages", () => {
  Object.assign(gGameCfg, { sdkType: 7 });
  const row = (sk_lev_id: number, sk_sdk: number) => ({ sk_lev_id, sk_sdk, sk_rmb: sk_lev_id * 10 + sk_sdk });
  fillTable(s_rmbpackage_lev.Ins, [row(1, 0), row(2, 0), row(2, 8), row(1, 7), row(3, 7)], 'sk_lev_id', 'sk_sdk');
  expect(s_rmbpackage_lev.Ins.QueryArr().map((each) => each.sk_rmb)).toEqual([17, 20]);
  expect([1, 2, 4].map((id) => s_rmbpackage_lev.Ins.Query(id)?.sk_rmb)).toEqual([17, 20, undefined]);
});

it('knows what can be chosen in a gift', () => {
  const choice = (sk_id: number, sk_group: number) => ({ sk_id, sk_diy_package: 900001, sk_group, sk_item_type: 5, sk_item_num: sk_group });
  fillTable(s_diy_package.Ins, [{ ...choice(1, 1), sk_condition_type1: 2 }, choice(2, 2)]);
  const table = s_diy_package.Ins;
  expect([0, 2, 3].map((each) => table.QueryItemBase(900001, each)?.itemNum)).toEqual([undefined, 2, undefined]);
  expect(table.Query(900001)?.[0]).toMatchObject({ sk_client_condition_type1: 4, sk_client_condition_type2: 0 });
  expect([s_diy_package.GetCondtionTipStrId(6, true), s_diy_package.GetCondtionTipStrId(3, false)]).toEqual([560015704, 560015725]);
});

const step = (sk_id: number, sk_addnum: number, sk_param_type = 0, sk_param_val = 0) => ({
  sk_id,
  sk_shoptype: 3,
  sk_addnum,
  sk_param_type,
  sk_param_val,
});

it('unlocks the goods of shops in steps', () => {
  fillTable(s_shop_unlock_show.Ins, [step(1, 4), step(2, 0, 1, 5), step(3, 2, 2, 100005)]);
  const steps = s_shop_unlock_show.Ins.QueryShop(3);
  expect(steps.map((each) => [each.total, each.bOpen])).toEqual([
    [4, false],
    [4, false],
    [6, false],
  ]);
  vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo').mockReturnValue({ lev: 5 } as never);
  vi.spyOn(ZXActivityMapMgr.Ins, 'GetPassMapbyMapID').mockReturnValue(100005);
  expect(steps.map((each) => each.bOpen)).toEqual([false, true, true]);
});
