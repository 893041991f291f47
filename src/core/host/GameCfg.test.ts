/*
 * Checks how the page's record, the query, the mini-game host and the remote switches combine into
 * the configuration. The tests share the global objects, and each InitGameCfg fills them again
 * from the defaults. The page and the host must be set before it, because it reads them while
 * filling; the switches must come after it, because it resets them.
 */
import { expect, test, vi } from 'vitest';
import { gGameCfg, gPlatform, InitGameCfg } from './GameCfg';
import { GameCfgURLType as URL } from './GameCfgURLType';
import { log } from './log';
import { useMiniGameHost } from './MiniGameApi';
import { usePage } from './page';
import { gRemoteGameCfg, InitRemoteGameCfg } from './RemoteGameCfg';

const deploy = {
  accountHost: 'http://account.example',
  dataHost: 'http://data.example',
  testDataHost: 'http://localhost:1',
  loginCheckKey: 'K',
};

test.each([
  ['neither', { productId: 39 }, 3999],
  ['only that of the page', { productId: 95, gsGroupA: 9599 }, 9599],
  ['both', { group: 4815, gsGroupA: 9599 }, 4815],
])('server group, given %s', (_what, record, group) => {
  // The group that wins is also written to gsGroupA, so 4815 replaces the given 9599. With neither
  // given, the product decides: 39 * 100 + 99 = 3999.
  InitGameCfg(record);
  expect([gGameCfg.group, gGameCfg.gsGroupA]).toEqual([group, group]);
});

test('0, false and empty texts are values; null and missing keys are not', () => {
  InitGameCfg({ stdWidth: 0, thmRoot: '', cacheGroups: null, group: '12' });
  expect([gGameCfg.stdWidth, gGameCfg.thmRoot, gGameCfg.group]).toEqual([0, '', 12]);
  expect(gGameCfg.cacheGroups).toContain('cfgjson');
});

test('channel 479 always takes the second list form, and the query has the last word on the first server', () => {
  usePage({ $_GET: { beginSvr: '7' } });
  InitGameCfg({ sdkType: 479, svrlist2: false, beginSvr: 3 });
  expect([gGameCfg.svrlist2, gGameCfg.beginSvr]).toEqual([true, 7]);
});

test('a secure client takes the built-in secure twin over a plain address of the page', () => {
  InitGameCfg({ sdkType: 2, useHttps: true, deploy, urls: { asUrl: 'http://other.example' } });
  // The record replaces only the plain address. The secure one, made from the account host before
  // that, stays and is preferred, and the login request is built on it.
  expect(gGameCfg.GetURL(URL.AS)).toBe('https://account.example');
  expect(gGameCfg.GetURL(URL.loginReq)).toBe('https://account.example/lunarok/kd/sdk/login_req.php');
  expect(gGameCfg.GetURL('unknown')).toBe('');
});

test('without a host there is no service', () => {
  InitGameCfg({});
  // An empty host gives an empty address and not a bare path, which would otherwise look like a
  // service.
  for (const key of [URL.AS, URL.DATA, URL.white, URL.loginReq, URL.Log]) expect(gGameCfg.GetURL(key)).toBe('');
});

test('remote switches overwrite what they may of the host configuration', () => {
  InitGameCfg({ sdkType: 2, deploy, verCfgUrl: 'v1.json', group: 4815, beginSvr: 5 });
  InitRemoteGameCfg({ group: 9, urls: { asUrl: 'http://new.example' }, cacheGroups: ['one'], resVer: 0 });
  // The switches change the current group, while gsGroupA keeps the one from the start.
  expect([gGameCfg.group, gGameCfg.gsGroupA, gGameCfg.beginSvr]).toEqual([9, 4815, 5]);
  expect(gGameCfg.verCfgUrl).toBe('');
  expect(gGameCfg.cacheGroups).toEqual(['one']);
  // The request addresses must be built again after the account address changes, or they would
  // still point to the old host.
  expect(gGameCfg.GetURL(URL.svrListHistoryReq)).toBe('http://new.example/lunarok/kd/sdk/get_svr_history.php');
  expect(gRemoteGameCfg.lowFps).toBe(15);
});

test('two different resource addresses in the switches are reported', () => {
  const errors = vi.spyOn(log, 'error').mockImplementation(() => {});
  InitRemoteGameCfg({ subresurl: 'a', resurl: 'b' });
  expect(errors).toHaveBeenCalledWith('xiaoyouxicfg.json 不应设置subresurl');
  errors.mockRestore();
});

// Platform 16 takes its id from the host object it finds, with wx before qq, and stays 16 without
// one. Platform 3 ignores the host.
test.each([
  [16, {}, 16, false],
  [16, { wx: {}, qq: {} }, 1, true],
  [16, { qq: {} }, 7, true],
  [3, { wx: {} }, 3, false],
])('platform %i in a host with %o is host %i', (platform, hosts, id, cached) => {
  useMiniGameHost(hosts);
  InitGameCfg({ platform });
  expect([gPlatform.MidPlatform, gPlatform.UseCache]).toEqual([id, cached]);
});

test('a caching platform without its host is reported', () => {
  const alerts = vi.spyOn(log, 'Alert').mockImplementation(() => {});
  InitGameCfg({ platform: 12 });
  expect(alerts).toHaveBeenCalledWith('未实现渠道');
  alerts.mockRestore();
});

// Versions are compared by their numbers: as plain text, 2.10.0 would come before 2.3.0.
test.each([
  ['2.3.0', false],
  ['2.10.0', true],
])('file system of SDK version %s makes whole trees: %s; the host is asked once', (SDKVersion, recursive) => {
  const getSystemInfoSync = vi.fn(() => ({ SDKVersion }));
  useMiniGameHost({ wx: { getSystemInfoSync } });
  InitGameCfg({ platform: 1 });
  expect(gPlatform.PTCtr.recursive).toBe(recursive);
  // The mock makes a new object for each call, so the same object twice means that the first
  // answer was kept.
  expect(gPlatform.SysInfo).toBe(gPlatform.SysInfo);
  expect(getSystemInfoSync).toHaveBeenCalledTimes(1);
});
