import { beforeEach, expect, it, vi } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { s_en_rmb } from '#game/data/tables/s_en_rmb';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { GetRmb, sk_relRmb } from './money';

const COIN_CHANNEL = 639;

beforeEach(() => void new TestPlayer());

function payIn(sdkType: number, currency: string): void {
  InitGameCfg({ sdkType });
  vi.spyOn(ZXAccMgr.Ins, 'GetLoginParam').mockReturnValue(currency);
}

it.each([
  ['at home', 0, 'CNY', '#10000341 6.480', '6.480'],
  ['in another currency, cut to hundredths', 0, 'EUR', '0.89€', '0.89'],
  ['on a channel with prices of its own', COIN_CHANNEL, 'EUR', '#420000113 99', '99'],
])('the price of a package %s', (_where, sdkType, currency, withUnit, bare) => {
  payIn(sdkType, currency);
  vi.spyOn(ZX_GLOBAL, 'IS_NEED_UNIT_CONVERSION', 'get').mockReturnValue(true);
  vi.spyOn(s_en_rmb.Ins, 'QueryRmbShowByCurrency').mockReturnValue(0.899);
  const pack = { sk_lev_id: 1, sk_rmb: 648, sk_usd: 99 };
  expect([sk_relRmb(pack), sk_relRmb(pack, false)]).toEqual([withUnit, bare]);
});

it.each([
  ['as it is', 0, false, 30],
  ['converted', 0, true, 7.5],
  ['in coins', COIN_CHANNEL, false, 300],
])('an amount of money %s', (_how, sdkType, isConverted, shown) => {
  payIn(sdkType, '');
  vi.spyOn(ZX_GLOBAL, 'IS_NEED_UNIT_CONVERSION', 'get').mockReturnValue(isConverted);
  vi.spyOn(ZX_GLOBAL, 'DIAMOND_TO_RMB_RATE', 'get').mockReturnValue(0.25);
  expect(GetRmb(30, false)).toBe(shown);
});
