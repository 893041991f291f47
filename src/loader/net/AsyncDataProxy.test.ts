import { beforeEach, expect, test, vi } from 'vitest';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { InitGameCfg } from '#core/host/GameCfg';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { AsyncDataProxy, type DataRequest } from './AsyncDataProxy';

const send = (request: Partial<DataRequest>) => {
  const cbFunc = vi.fn();
  AsyncDataProxy.Ins.SafeReq({ cbFunc, ...request });
  return cbFunc;
};
const fail = () => testHost.requests[0].answer('', 0);

beforeEach(() => {
  InitGameCfg({ sdkType: 2, productId: 95, dataVer: 7, deploy: { dataHost: 'http://data' } });
  RhythmMgr.Ins.Init();
});

test('every request carries the standard fields, unless the caller has its own', () => {
  send({ act: 'get_notify', bGet: true, srcInfo: { gs_group: 3 } });
  send({ url: 'http://x', srcInfo: { p: 1 }, rTime: 1e15 });
  const bucket = Math.floor(testHost.wallStart / 10_000);
  expect(testHost.requests[0].url).toBe(`http://data/get_notify?sdk_type=2&v=7&subChannel=0&p=95&r=${bucket}&gs_group=3`);
  expect(testHost.requests[1]).toMatchObject({ url: 'http://x', method: 'POST', body: 'sdk_type=2&v=7&subChannel=0&r=0&p=1' });
});

test.each([
  ['{"a":1}', false, { a: 1 }],
  ['{"a":1}', true, '{"a":1}'],
  ['', false, ''],
  ['0', false, null],
  ['<html>', false, null],
])('the answer %j, wanted as text: %s', (body, responseText, expected) => {
  setLogSink(() => {});
  const answered = send({ responseText, content: 'mine' });
  testHost.requests[0].answer(body);
  expect(answered).toHaveBeenCalledExactlyOnceWith(expected, 'mine');
});

test('an answer that is no JSON is reported without what was sent', () => {
  const lines: string[] = [];
  setLogSink((_level, text) => lines.push(text));
  send({ act: 'create', srcInfo: { pw: 'secret' } });
  testHost.requests[0].answer('<html>secret');
  expect(lines.at(-1)).toMatch(/^async data Req crash \(create pw\)/);
  expect(lines.join()).not.toContain('secret');
});

test('without a service there is no answer, at once', () => {
  InitGameCfg({});
  expect(send({})).toHaveBeenCalledExactlyOnceWith(null, undefined);
});

test('failures: sent again half a second later, from the second address on the third, given up in the end', () => {
  const failed = vi.fn();
  const answered = send({ url: 'http://a', webUrl: 'http://b', chgWebUrlRetryTimes: 2, maxRetryTimes: 2, failCBFunc: failed });
  const urls: string[] = [];
  for (let i = 0; i < 3; i++) {
    urls.push(testHost.requests[0].url);
    fail();
    testHost.advance(450);
    expect(testHost.requests).toHaveLength(0);
    testHost.advance(100);
  }
  expect(urls).toEqual(['http://a', 'http://a', 'http://b']);
  expect(failed.mock.calls).toEqual([[1], [2], [3]]);
  expect(answered).toHaveBeenCalledExactlyOnceWith(null, undefined);
});

test('failed requests go again one a step, the oldest first', () => {
  send({ url: 'http://a' });
  send({ url: 'http://b' });
  fail();
  fail();
  testHost.advance(540);
  expect(testHost.requests.map((request) => request.url)).toEqual(['http://a']);
  testHost.advance(50);
  expect(testHost.requests.map((request) => request.url)).toEqual(['http://a', 'http://b']);
});

test('a text is asked for until it comes, so many times', async () => {
  setLogSink(() => {});
  const [first, given] = [vi.fn(), vi.fn()];
  const text = AsyncDataProxy.Ins.GetText('http://t', undefined, undefined, first);
  fail();
  fail();
  testHost.requests[0].answer('hello');
  expect([await text, first.mock.calls.length]).toEqual(['hello', 1]);
  AsyncDataProxy.Ins.GetText('http://t', undefined, undefined, undefined, 2).catch(given);
  fail();
  fail();
  await vi.waitFor(() => expect(given).toHaveBeenCalled());
});
