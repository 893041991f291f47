/*
 * Exercises the channel adapter from outside, with a fake page in place of the browser and a
 * stopped clock. `setUp` installs the page, the hosts and the records as globals and then
 * configures the adapter; `init` has to follow it, because it builds the channel chosen there.
 * Tests then drive the adapter's functions, answer requests or fire script events by hand, and
 * read the results from the callbacks and from the requests and scripts that the fake page has
 * collected. The adapter's state outlives a test, so each `setUp` resets it.
 */
import { afterEach, beforeEach, describe, expect, it, type Mock, vi } from 'vitest';
import { FakePage } from '../boot/testing/FakePage';
import { GetURLParams } from './address';
import { CommonState, common } from './common';
import { formatDateTime } from './device';
import type { ChannelRecord, PAY_PARAMS, ProductRecord, ROLE_PARAMS } from './records';
import { zx_allsdk } from './zx_allsdk';

const LOGIN = 'http://account.test/lunarok/login/';
/**
 * The values are awkward on purpose: `&`, `=` and `+` would break a form body if left unencoded,
 * `fuid` is null, and `dataex` is an object that has to become text for the shell.
 */
const role: ROLE_PARAMS = {
  uid: '11',
  sdkuid: 'dev',
  roleCreateTime: '5',
  roleID: '22',
  roleName: 'a&b=c+',
  roleLevel: '3',
  serverID: '4',
  fuid: null,
  serverName: 'One & Two',
  dataex: { battlePower: 9, vipLevel: 1 },
};
const pay: PAY_PARAMS = { orderID: 'o1', goodsID: 7, goodsCount: 1, rmb: 6, goodsName: 'gems', goodsDesc: 'gems' };

let fake: FakePage;
/**
 * Replaced on every `init`, so a test that initialises twice sees just the calls of the second
 * run.
 */
let callbacks: Record<'login' | 'pay' | 'share' | 'logout' | 'init', Mock<(...given: unknown[]) => void>>;

/** Creates a page with the adapter for a channel. */
function setUp({
  type = 479,
  product = 48,
  record = { gameid: 'g', LoginReqUrl: LOGIN } as ChannelRecord | null,
  productRecord = {} as ProductRecord,
  version = 1,
  address = 'http://game.test/index.html?channel=7',
} = {}): void {
  // With `record: null` the spread below adds nothing, so the channel's record is absent and has
  // to come from a script. Otherwise its global name joins product and type: 48 and 479 give
  // `zx_allsdk_channel_48_479`.
  fake = new FakePage(address);
  const globals = {
    document: fake.document,
    location: fake.location,
    navigator: fake.navigator,
    XMLHttpRequest: fake.XMLHttpRequest,
    zx_allsdk,
    zx_allsdk_version_type: version,
    zx_allsdk_hosts: { sdk: 'http://sdk.test', sdkBackup: 'http://backup.test', log: 'http://log.test' },
    zx_allsdk_integrity: { 'channel/zxSDK5.js': 'D5', 'config/48/config_5.js': 'C5' },
    [`zx_allsdk_product_${product}`]: productRecord,
    ...(record && { [`zx_allsdk_channel_${product}_${type}`]: record }),
  };
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  // The fields are overwritten in place because the adapter's modules and `zxCommon` share this
  // very object; a new object would not reach them. Tools that were assigned to it, such as
  // `HttpPost`, stay.
  Object.assign(common, new CommonState());
  // Has to come last: it reads the version and the product's record from the globals stubbed
  // above, and sets `common` fields that the reset would wipe.
  zx_allsdk.ScriptTagInit(type, product);
}

/**
 * Channel 479 is part of the adapter, so `SDKInit` finishes within this call. For other types it
 * waits for a script, unless the test has already put the class on `zx_allsdk`.
 */
function init(): void {
  callbacks = { login: vi.fn(), pay: vi.fn(), share: vi.fn(), logout: vi.fn(), init: vi.fn() };
  zx_allsdk.SDKInit(callbacks.login, callbacks.pay, callbacks.share, callbacks.logout, callbacks.init);
}

/**
 * Turns each log request back into its record: the form field `data` holds percent-encoded JSON,
 * and `flag` travels beside it. The match leaves out the scheme, so http and https both count.
 */
const logged = () =>
  fake.requests
    .filter((request) => request.address.endsWith('//log.test/log/log.php'))
    .map((request) => ({ ...JSON.parse(decodeURIComponent(request.form.data)), flag: request.form.flag }));

const sent = (part: string) => fake.requests.filter((request) => request.address.includes(part));

// Starting the clock at 0 makes times in addresses predictable, such as `vtime=0` for a first
// script and `vtime=1000` for a retry one second later.
beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('the iOS shell', () => {
  // Call it after `setUp` and before `init`, or the `JsReady` message is not recorded. Each entry
  // is the full argument list: class, method and, where there is one, the text.
  const shell = () => {
    const calls: string[][] = [];
    vi.stubGlobal('zxNativeShell', { callStatic: (...texts: string[]) => void calls.push(texts) });
    return calls;
  };
  const page = () => globalThis as unknown as { LunarOk_Login(...texts: string[]): void; LunarOk_SetParams(...texts: string[]): void };
  // The value of `sign` contains an escape and a further `=`. Both have to arrive unchanged in the
  // account request, so the query must be split at the first `=` and not decoded.
  const loggedIn = 'x?channel=7&sign=s%20=&subchid=8';

  it('is ready within the call, without fetching anything', () => {
    setUp({ version: 2 });
    const calls = shell();
    init();
    expect(callbacks.init).toHaveBeenCalledWith({});
    expect(calls).toEqual([['ZXSDK', 'JsReady']]);
    expect(fake.scripts).toEqual([]);
  });

  // Each row holds the two halves of a login in one order. After the first half nothing may be
  // sent; the second triggers the single request.
  it.each([
    ['first', () => page().LunarOk_Login('11', '', loggedIn), () => zx_allsdk.Login()],
    ['later', () => zx_allsdk.Login(), () => page().LunarOk_Login('11', '', loggedIn)],
  ])('may log in %s; the account request goes out once both have asked', (_when, one, other) => {
    setUp({ version: 2 });
    init();
    one();
    expect(fake.requests).toEqual([]);
    other();
    expect(fake.requests.map((r) => [r.address, r.body])).toEqual([
      [LOGIN.replace('http', 'https'), 'gameid=g&uid=11&channel=7&sign=s%20=&subchid=8&sdk=479&p=48'],
    ]);
  });

  it('may log in with another account before the first answer, which then counts no more', () => {
    setUp({ version: 2 });
    init();
    zx_allsdk.Login();
    for (const uid of ['11', '12']) page().LunarOk_Login(uid, '', loggedIn);
    // Answers in reverse order: n = 1 answers the second request with uid 12, then n = 0 answers
    // the first with uid 11. The late answer belongs to an outdated login and must not reach the
    // launcher.
    for (const n of [1, 0]) fake.requests[n].answer(`{"code":1,"resp":{"uid":${11 + n}}}`);
    expect(callbacks.login.mock.calls).toEqual([[{ uid: 12 }]]);
  });

  it('gets purchases with the role, the role winning, and every value as text', () => {
    setUp({ record: { gameid: 'g', ProductUnit: 'u' } });
    const calls = shell();
    init();
    zx_allsdk.Pay(pay);
    // The kind `other` has no report, so this call just stores the role in the channel. The next
    // purchase then carries the role's fields, and its `orderID` replaces the `o1` of the
    // purchase.
    zx_allsdk.CollectRoleData('other', { ...role, orderID: 'of the role' } as ROLE_PARAMS);
    zx_allsdk.Pay(pay);
    const messages = calls.filter(([, method]) => method === 'Pay:').map(([, , text]) => JSON.parse(text));
    expect(messages[0]).toEqual({
      orderID: 'o1',
      goodsID: '7',
      goodsCount: '1',
      rmb: '6',
      goodsName: 'gems',
      goodsDesc: 'gems',
      ProductUnit: 'u',
    });
    expect(messages[1]).toMatchObject({ orderID: 'of the role', goodsID: '7', fuid: 'null', dataex: '{"battlePower":9,"vipLevel":1}' });
  });

  it('hears of the server list once, of a logout without a role, and tells its ids', () => {
    setUp();
    const calls = shell();
    init();
    zx_allsdk.GetSeverListSuf();
    zx_allsdk.GetSeverListSuf();
    zx_allsdk.Logout();
    // The first entry is the `JsReady` message from `init`. Two calls about the server list leave
    // one message, and a logout without a role sends the text `null`.
    expect(calls.slice(1)).toEqual([
      ['ZXSDK', 'DistroyLoading'],
      ['ZXSDK', 'LogoutLog:', 'null'],
    ]);
    expect(callbacks.logout).toHaveBeenCalledWith({});
    expect(zx_allsdk.ExtendAPI('GetDeviceID')).toBeUndefined();
    vi.spyOn(console, 'log').mockImplementation(() => {});
    page().LunarOk_SetParams('idfa', 'idfv', '9');
    expect(['GetIDFA', 'GetDeviceID', 'GetChannelID'].map((name) => zx_allsdk.ExtendAPI(name))).toEqual(['idfa', 'idfv', '9']);
  });

  it('gets reminders only where it draws the game itself', () => {
    setUp();
    const shell = { nativeRenderer: false, call: vi.fn() };
    vi.stubGlobal('zxNativeShell', shell);
    init();
    zx_allsdk.ExtendAPI('unRegisterNativeNotify', 'k');
    // Changed after `init` to show that the flag is read at each call rather than remembered: the
    // first reminder is dropped, the second goes out.
    shell.nativeRenderer = true;
    zx_allsdk.ExtendAPI('unRegisterNativeNotify', 'k');
    expect(shell.call.mock.calls).toEqual([
      ['JsReady', ''],
      ['unRegisterNativeNotify', 'k'],
    ]);
  });

  it('reports a valid role, and says so in the log when there is none', () => {
    setUp();
    init();
    // Without a role the operation throws; the adapter catches that, logs it with the operation's
    // name and returns null, so the game sees no error.
    expect(zx_allsdk.ExtendAPI('ReportValid')).toBeNull();
    expect(logged()).toMatchObject([{ msg: 'zx_allsdk.ExtendAPI', apiName: 'ReportValid', channel: 479, flag: 'zxallsdk' }]);
    // Replaces the whole host table, including the log's address, so the log has to be checked
    // before this line.
    vi.stubGlobal('zx_allsdk_hosts', { iosStatistics: 'http://ios.test' });
    zx_allsdk.CollectRoleData('other', role);
    zx_allsdk.ExtendAPI('ReportValid');
    expect(sent('ios.test')[0].form).toMatchObject({ who: '22', rolename: 'a%26b%3Dc%2B', appid: 'g', system: 'pc' });
  });
});

describe('a channel from the SDK server', () => {
  const scripts = () => fake.scripts.map((script) => [script.src, script.integrity, script.crossOrigin]);

  it('is fetched verified, from both addresses in turn, until its class is there', () => {
    setUp({ type: 5, record: null });
    init();
    expect(scripts()).toEqual([['http://sdk.test/zxallsdk/channel/zxSDK5.js?vtime=0', 'sha256-D5', 'anonymous']]);
    // A failed script is retried after exactly one second: nothing at 999 ms, the backup address
    // at 1000 ms. A script that loads without defining its class counts as failed too, which leads
    // back to the first address.
    fake.scripts[0].onerror?.();
    vi.advanceTimersByTime(999);
    expect(fake.scripts.length).toBe(1);
    vi.advanceTimersByTime(1);
    // The script has loaded but does not define anything.
    fake.scripts[1].onload?.();
    vi.advanceTimersByTime(1000);
    expect(scripts().slice(1)).toEqual([
      ['http://backup.test/zxallsdk/channel/zxSDK5.js?vtime=1000&vtime=1', 'sha256-D5', 'anonymous'],
      ['http://sdk.test/zxallsdk/channel/zxSDK5.js?vtime=2000&vtime=1', 'sha256-D5', 'anonymous'],
    ]);
    expect(logged()[0]).toEqual({ msg: 'ReDownload:http://backup.test/zxallsdk/channel/zxSDK5.js?vtime=1000', flag: 'zx_download' });

    // The fake page does not run scripts, so the test defines the class itself before it reports
    // the load. The channel then asks for its record in the same way.
    Object.assign(zx_allsdk, { zxSDK5: class extends zx_allsdk.zxSDKBase {} });
    fake.scripts[2].onload?.();
    expect(scripts()[3][0]).toBe('http://sdk.test/zxallsdk/config/48/config_5.js?vtime=1');
    vi.stubGlobal('zx_allsdk_channel_48_5', { OpenFocus: 1 });
    fake.scripts[3].onload?.();
    expect(callbacks.init.mock.calls).toEqual([[{}]]);
    expect(zx_allsdk.OpenFocus()).toBe(1);
    // Unstubbing globals does not touch this object. A class left here would let later tests of
    // type 5 skip the download.
    Reflect.deleteProperty(zx_allsdk, 'zxSDK5');
  });

  // The table in `setUp` has no entry for type 6. No script element is created, even after several
  // retry periods, and `init` gets no answer at all, not even null.
  it('runs nothing that the client holds no digest for', () => {
    setUp({ type: 6, record: null });
    init();
    vi.advanceTimersByTime(5000);
    expect(fake.scripts).toEqual([]);
    expect(callbacks.init).not.toHaveBeenCalled();
  });

  it('ends its queue of scripts at an incomplete entry, and fails when a step throws', () => {
    // The empty second argument makes the first entry incomplete, so the queue ends there and
    // `init` succeeds at once without waiting for either script.
    class Channel extends zx_allsdk.zxSDKBase {
      override InitJsUrl(): void {
        this.AddJSUrl('http://x.test/a.js', '');
        this.AddJSUrl('http://x.test/b.js', 'b');
      }
    }
    class Broken extends zx_allsdk.zxSDKBase {
      override InitJsUrl(): void {
        throw new Error('broken');
      }
    }
    setUp({ type: 5 });
    Object.assign(zx_allsdk, { zxSDK5: Channel });
    init();
    expect(callbacks.init.mock.calls).toEqual([[{}]]);
    Object.assign(zx_allsdk, { zxSDK5: Broken });
    init();
    expect(callbacks.init.mock.calls).toEqual([[null]]);
    expect(logged()).toMatchObject([{ msg: 'zxSDKBase Init', e_msg: 'broken' }]);
    Reflect.deleteProperty(zx_allsdk, 'zxSDK5');
  });

  it('needs all five callbacks', () => {
    setUp();
    const initCB = vi.fn();
    zx_allsdk.SDKInit(vi.fn(), undefined as never, vi.fn(), vi.fn(), initCB);
    expect(initCB.mock.calls).toEqual([[null]]);
  });
});

describe('the account login', () => {
  // Puts a secret in the address so that the tests can check that it never shows up in the log.
  // Returns the account request still unanswered.
  const request = () => {
    setUp({ address: 'http://game.test/?uid=1&channel=2&sign=secret' });
    init();
    zx_allsdk.Login();
    return fake.requests[0];
  };

  // Columns: answer, value for the launcher, state and log messages. Code 1 counts as number or
  // text but needs a `resp`; 10010 is passed on as a success. An empty answer and one that is not
  // JSON fail with different messages, and the latter also gives a different state.
  it.each([
    ['{"code":1,"resp":{"uid":5}}', { uid: 5 }, 'zxAccloginSuc', []],
    ['{"code":"1","resp":{"uid":5}}', { uid: 5 }, 'zxAccloginSuc', []],
    ['{"code":10010}', { code: 10010 }, 'zxAccloginSuc', []],
    ['{"code":2,"resp":{"token":"secret"}}', null, 'zxAccloginFaild', ['zx_allsdk.LoginReqFail']],
    ['{"code":1}', null, 'zxAccloginFaild', ['zx_allsdk.LoginReqFail']],
    ['null', null, 'zxAccloginFaild', ['zx_allsdk.LoginReqFail']],
    ['', null, 'zxAccloginFaild', ['zx_allsdk.LoginReqFail1']],
    ['<html>', null, 'zxAccloginCrashFaild', ['zxSDKBase LoginReq HttpPost']],
  ])('answered %s', (text, login, state, messages) => {
    request().answer(text);
    expect(callbacks.login.mock.calls).toEqual([[login]]);
    expect(zx_allsdk.GetState()).toBe(state);
    expect(logged().map((record) => record.msg)).toEqual(messages);
    expect(JSON.stringify(logged())).not.toContain('secret');
  });

  it('is told apart from a launcher that fails on it', () => {
    const asked = request();
    callbacks.login.mockImplementation(() => {
      throw new Error('launcher');
    });
    asked.answer('{"code":1,"resp":{}}');
    // The error of the callback must not lead to a second call with null; it only changes the
    // state.
    expect(callbacks.login).toHaveBeenCalledTimes(1);
    expect(zx_allsdk.GetState()).toBe('zxAccloginCrashFaild');
  });

  // The base class takes the login from the page's address, so all values stay text. It accepts
  // `uid`, `token` and `sdkuid` together, or code 10010; with `sdkuid` missing the launcher gets
  // null.
  it.each([
    ['?uid=1&token=t&sdkuid=2', { uid: '1', token: 't', sdkuid: '2' }],
    ['?code=10010', { code: '10010' }],
    ['?uid=1&token=t', null],
  ])('of a channel without one comes from the address: %s', (query, login) => {
    setUp({ type: 5, address: `http://game.test/${query}` });
    Object.assign(zx_allsdk, { zxSDK5: class extends zx_allsdk.zxSDKBase {} });
    init();
    zx_allsdk.Login();
    expect(callbacks.login.mock.calls.map(([given]) => given && { ...given })).toEqual([login]);
    Reflect.deleteProperty(zx_allsdk, 'zxSDK5');
  });
});

describe('payment', () => {
  // A closed channel never sees the purchase. Positive debug values replace those of the purchase,
  // here 6 by 1 and goods 7 by 2, while zeros leave it as it is.
  it.each([
    [{ close_pay: 1 }, undefined],
    [
      { debug_pay: 1, debug_goodid: 2 },
      { rmb: 1, goodsID: 2 },
    ],
    [
      { debug_pay: 0, close_pay: 0 },
      { rmb: 6, goodsID: 7 },
    ],
  ])('with %o', (record, expected) => {
    setUp({ record });
    init();
    const Pay = vi.spyOn(zx_allsdk.zxSDK479.prototype, 'Pay');
    zx_allsdk.Pay(pay);
    if (expected) expect(Pay.mock.calls[0][0]).toMatchObject(expected);
    else expect(Pay).not.toHaveBeenCalled();
  });
});

describe('reports', () => {
  const productRecord: ProductRecord = {
    Statistics_LunarOk: { key: 'key', url: 'http://lunar.test/xdata/' },
    Statistics_KVB: { appid: 'k', url: 'http://kvb.test/' },
    Statistics_WTM: { appid: 'w', url: 'http://wtm.test/' },
  };

  it('of a login go to all three services, names intact', () => {
    setUp({ productRecord });
    init();
    vi.setSystemTime(new Date(2024, 2, 5, 7, 8, 9));
    zx_allsdk.CollectRoleData('Login', role);
    // The filter would also match the log's host, so this list proves as well that no error was
    // logged on the way.
    expect(sent('.test/').map((r) => r.address)).toEqual([
      'http://lunar.test/xdata/Login/login.php',
      'http://kvb.test/login',
      'http://wtm.test/',
    ]);
    expect(sent('lunar')[0].body).toBe(
      'appid=48&channel=479&sub_channel=&channel_accountname=dev&uid=22&uname=a%26b%3Dc%2B&level=3&gs_id=4&equip=&fuid=null&sign=key',
    );
    expect(sent('wtm')[0].form).toMatchObject({ serverName: 'One%20%26%20Two', timestamp: '2024-03-05 07:08:09.001' });
  });

  // Filtering concerns the second and third service: the first still gets all four reports, the
  // second just the one for the valid role, the third none.
  it('of filtered channels skip the others, but for valid roles', () => {
    setUp({ productRecord: { ...productRecord, Statistics_Filter: [479] } });
    init();
    for (const kind of ['Register', 'Login', 'LevelUp', 'ValidRole']) zx_allsdk.CollectRoleData(kind, role);
    expect(sent('lunar').map((r) => r.address.split('xdata/')[1])).toEqual([
      'Login/open.php',
      'Login/login.php',
      'Login/uplevel.php',
      'event/report_valid.php',
    ]);
    expect(sent('lunar')[0].form.scene).toBe('undefined');
    expect(sent('kvb').map((r) => r.address)).toEqual(['http://kvb.test/effectiver.php']);
    expect(sent('wtm')).toEqual([]);
  });

  it('of events go out before there is a channel', () => {
    setUp({ productRecord });
    // `init` is left out on purpose. An event needs only the product's record, whereas the role
    // report below needs a channel object and is silently dropped, so the count stays at one.
    zx_allsdk.EventLog({ eventName: 'fst load', sdkuid: 'dev', data: null });
    expect(sent('lunar')[0].body).toBe('appid=48&channel=479&sdk_uid=dev&event_type=fst%20load');
    zx_allsdk.CollectRoleData('Login', role);
    expect(fake.requests.length).toBe(1);
  });
});

describe('requests', () => {
  // Pins the boundary: 399 still delivers the text, 400 gives the callback null and writes a log
  // record, from which `token` and `sign` are removed.
  it.each([
    [399, 'text'],
    [400, null],
  ])('status %i', (status, expected) => {
    setUp();
    const cb = vi.fn();
    // Set after `setUp`, which chooses the scheme itself. The request then replaces the `http` of
    // its address with this one.
    common.HTTP_HEAD = 'https';
    zx_allsdk.zxCommon.HttpPost('http://a.test/x', { a: 1, token: 'secret', sign: 'secret' }, cb);
    fake.requests[0].answer('text', status);
    expect(cb.mock.calls).toEqual([[expected]]);
    expect(fake.requests[0].address).toBe('https://a.test/x');
    if (!expected)
      expect(logged()).toEqual([{ msg: 'HttpPost error', url: 'https://a.test/x', senddata: '{"a":1}', flag: 'zx_httperror' }]);
  });

  it('fails without a scheme, and writes a GET with its query', () => {
    setUp();
    const cb = vi.fn();
    zx_allsdk.zxCommon.HttpGet('no address', {}, cb);
    expect(cb.mock.calls).toEqual([[null]]);
    zx_allsdk.zxCommon.HttpGet('http://a.test/x', {});
    expect(fake.requests.at(-1)).toMatchObject({ method: 'GET', address: 'http://a.test/x?' });
  });

  it('logs nothing for an overseas build without a log of its own', () => {
    setUp({ version: 8, productRecord: { OVERSEAS_LOG_URL: '' } });
    zx_allsdk.zxCommon.SendLog({ msg: 'x' });
    expect(fake.requests).toEqual([]);
  });

  // The last of two equal names wins, a name without `=` gets empty text, and a second `?` ends
  // the query. Escapes and `#` stay as they are.
  it.each([
    ['x?a=b=c&d&a=2', { a: '2', d: '' }],
    ['x?a=b=c', { a: 'b=c' }],
    ['x?a=1?b=2', { a: '1' }],
    ['x?a=a%20b#c', { a: 'a%20b#c' }],
    ['x', {}],
  ])('the query of %s', (address, expected) => {
    expect({ ...GetURLParams(address) }).toEqual(expected);
  });

  // The date is built from local parts and written in local time, so the result does not depend on
  // the time zone. Month 2 is March, as months count from 0.
  it('writes dates with two digits', () => {
    expect(formatDateTime(new Date(2024, 2, 5, 7, 8, 9).getTime())).toBe('2024-03-05 07:08:09');
  });
});
