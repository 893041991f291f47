/*
 * Exercises the server list by feeding it answers in the data server's array form and reading back
 * ids, positions, icons, labels and addresses. Most tests merge entries directly; the request test
 * answers through the test host, so the fallback chain runs as well. Every test relies on starting
 * with an empty list and default settings: a leftover `beginSvr` of 10, for example, would drop
 * server 1.
 */
import { expect, test } from 'vitest';
import { gGameCfg, InitGameCfg } from '#core/host/GameCfg';
import { testHost } from '#platform/host/testing/TestHost';
import type { s_serverIp } from './s_serverIp';
import { ZXServerIpMgr } from './ZXServerIpMgr';

/**
 * The order must match the destructuring in `readEntry`, since entries carry no keys. The icon 0
 * is read as 1.
 */
const entry = (id: number, region = `${id}区`, isNew = 0) => [id, region, `Server ${id}`, `ws${id}`, `wss${id}`, 0, '', isNew, 0, 1, 1];
const reply = (...ids: number[]) => ({ s_serverIp: ids.map((id) => entry(id)), gsnum: 9, recommend_gs: 2 });
const list = () => ZXServerIpMgr.Ins;
const server = (id: number) => list().Get_s_serverip(id) as s_serverIp;

// Server 5 comes first and gets position 1. The partial answer leaves server 3 at position 2,
// while the unknown server 4 takes its position there, also 2, so positions can repeat until a
// whole list arrives.
test('answers merge by id; only whole lists renumber; the newest stands out', () => {
  expect([list().GetGSNum(), list().InitBySer({ s_serverIp: [] }, true, 1)]).toEqual([9999999, false]);
  list().InitBySer(reply(5, 3), true, 1);
  list().InitBySer(reply(3, 4), false, 1);
  expect(
    list()
      .GetServerData()
      .map((s) => [s.sk_id, s.sk_index, s.sk_showicon]),
  ).toEqual([
    [3, 2, 1],
    [4, 2, 1],
    [5, 1, 2],
  ]);
  list().InitBySer(reply(3, 4, 5), true, 1);
  expect([server(5).sk_index, server(5).sk_showicon, list().GetGSNum(), list().GetRecommendGS()]).toEqual([3, 2, 9, 2]);
});

// Server 12 is fourth in the answer, so the first number in its label becomes 4. The second 12
// stays, because only the first run of digits is replaced.
test('a list that starts further on is shown numbered from there', () => {
  gGameCfg.beginSvr = 10;
  expect(list().InitIPSData([entry(9)], true, 1)).toBe(false);
  list().InitIPSData([entry(9), entry(8), entry(7), entry(12, '一区12服12')], true, 1);
  expect(server(12).sk_region).toBe('一区4服12');
});

// Switching to https after the merge still works, because the address is chosen at each read.
test('a secure client takes the secure address, where there is one', () => {
  list().InitIPSData([entry(1), [2, '', '', 'ws2', '']], true, 1);
  gGameCfg.useHttps = true;
  expect([1, 2].map((id) => [server(id).sk_ip, server(id).sk_isWss])).toEqual([
    ['wss1', true],
    ['ws2', false],
  ]);
});

test('what an entry lacks or has wrong does no harm', () => {
  list().InitIPSData([null, 7, ['x'], [4, 12, null, undefined, {}, '1']], true, 1);
  expect(
    list()
      .GetServerData()
      .map((s) => [s.sk_id, s.sk_region, s.sk_name, s.sk_s]),
  ).toEqual([[4, '12', '', 1]]);
});

// The empty welcome answer defers the whole-list request, so a frame must pass before it can be
// answered. Afterwards id 0 is satisfied by the recommended server 2.
test('a welcome request: not for what is there, and the whole list when it brings nothing', () => {
  InitGameCfg({ sdkType: 2, deploy: { dataHost: 'http://data' } });
  const answers: boolean[] = [];
  const ask = (id: number, force = false) => list().ReqInfoBySvrID(id, 1, force, (ok) => answers.push(ok));
  ask(0);
  testHost.requests[0].answer('{"s_serverIp":[]}');
  testHost.frame();
  expect(testHost.requests[0].url).toContain('/get_svrinfo?');
  testHost.requests[0].answer(JSON.stringify(reply(1, 2)));
  expect([answers, list().HasReqAllOnce()]).toEqual([[true], true]);
  ask(0);
  ask(2);
  expect([answers.length, testHost.requests.length]).toEqual([3, 0]);
  ask(2, true);
  ask(7);
  expect(testHost.requests).toHaveLength(2);
});

// Server 5 is new and server 7 has the highest id, so both are open on gated channels; position 1
// or 6 is added by the channel.
test.each([
  [2, [1, 2, 3, 4, 5, 6, 7]],
  [474, [1, 5, 7]],
  [479, [5, 6, 7]],
])('channel %i lets the player choose %j', (sdkType, ids) => {
  InitGameCfg({ sdkType });
  list().InitIPSData(
    [1, 2, 3, 4, 5, 6, 7].map((id) => entry(id, '', Number(id === 5))),
    true,
    1,
  );
  expect(
    list()
      .GetServerData()
      .filter((s) => list().SDKCanSelSvr(s))
      .map((s) => s.sk_id),
  ).toEqual(ids);
});
