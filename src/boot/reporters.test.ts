import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { HostRecord } from './HostRecord';
import type { BootContext } from './Page';
import { parseQuery } from './query';
import { FakePage } from './testing/FakePage';
import { ZXErrorEvtLog } from './ZXErrorEvtLog';
import { ZXIndexCore } from './ZXIndexCore';
import { ZXPrintEvtLog } from './ZXPrintEvtLog';

const deploy = { stepHost: 'http://step.test', stepAddress66005: 'http://other.test/steps', logHost: 'http://log.test' };

function context(query = '') {
  const page = new FakePage();
  const record = { sdkType: 479, pubVer: 1039, productId: 95, errorLogFlag: 'tvmq', deploy } as unknown as HostRecord;
  return { page, record, boot: { page: page.asPage, record, query: parseQuery(query) } as BootContext, core: new ZXIndexCore(page.asPage) };
}

beforeEach(() => void vi.useFakeTimers({ now: 1000 }));
afterEach(() => void vi.useRealTimers());

describe('steps', () => {
  it('go out once each, with the device id that the page keeps', () => {
    const { page, boot, core } = context('?lunarok=7');
    const steps = new ZXPrintEvtLog(boot, core);
    steps.PrintPT('first');
    steps.PrintPT('first');
    steps.PrintPT('1111');
    const id = page.store.get('LUNAROK_UIDX_NAME_MIX');
    expect(id).toMatch(/^[0-9a-f]{12}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/);
    expect(page.requests.map((r) => [r.method, r.address])).toEqual(Array(2).fill(['POST', 'http://step.test/xdata/event/event_uniq.php']));
    expect(page.requests[0].body).toBe(
      `event_type=first&appid=95&channel=479&channel_accountname=0&sub_channel=7&equip=mix&uniq=${id}&time=1000&login=0`,
    );
    expect(page.requests[1].form.login).toBe('1');
  });

  it('are not even marked on channels without an adapter, and go elsewhere for one channel', () => {
    const { page, record, boot, core } = context();
    const steps = new ZXPrintEvtLog(boot, core);
    record.sdkType = 2;
    steps.PrintPT('a');
    expect(page.requests).toEqual([]);
    record.sdkType = 66005;
    steps.PrintPT('a');
    expect(page.requests[0].address).toBe('http://other.test/steps');
  });

  it('go out without storage too', () => {
    const { page, boot, core } = context('?sdkuid=u1');
    Object.assign(page, { localStorage: undefined });
    new ZXPrintEvtLog(boot, core).PrintPT('a');
    Object.defineProperty(page, 'localStorage', {
      get: () => {
        throw new Error('refused');
      },
    });
    new ZXPrintEvtLog(boot, core).PrintPT('a');
    expect(page.requests.map((r) => r.form.uniq)).toEqual(['u1', '']);
  });
});

describe('errors', () => {
  it('are told whole, whatever stands in them', () => {
    const { page, boot, core } = context();
    const errors = new ZXErrorEvtLog(boot, core);
    errors.ZXError({ filename: 'a b.js', message: 'x&flag=forged', error: { stack: 'at 1' } });
    errors.ZXError({ message: 'half \ud83d', timeStamp: 5, act: () => 0, toString: () => 'E' });
    errors.ZXError(null);
    expect(page.requests.map((r) => decodeURIComponent(r.form.data))).toEqual([
      '479 1039 index filename: a%20b.js msg: x&flag=forged stack: at 1',
      '479 1039 index Obj E msg: half \ufffd stack: null message: half%20%EF%BF%BD',
    ]);
    expect(page.requests[0].form.flag).toBe('tvmq');
  });

  it('go out once each and sixty an hour', () => {
    const { page, boot, core } = context();
    const errors = new ZXErrorEvtLog(boot, core);
    const report = (n: number) => errors.ZXError({ filename: 'f', message: `${n}` });
    for (let n = 0; n < 61; n++) {
      report(n);
      report(0);
    }
    expect(page.requests.length).toBe(60);
    vi.setSystemTime(1000 + 3_600_000);
    report(0);
    report(60);
    expect(page.requests.length).toBe(61);
  });
});

describe('requests', () => {
  it.each([
    [200, 'ok', 'ok'],
    [304, 'ok', 'ok'],
    [302, 'ok', null],
    [500, 'ok', null],
  ])('status %i', (status, text, expected) => {
    const { page, core } = context();
    const done = vi.fn();
    core.zxHttpPost('http://a.test/', 'x=1', done);
    page.requests[0].answer(text, status);
    page.requests[0].fail();
    expect(done.mock.calls).toEqual([[expected, status, 'http://a.test/']]);
  });

  it('answers also where there is no network or no way to ask', () => {
    const { page, core } = context();
    const done = vi.fn();
    core.zxHttpPost('http://a.test/', '', done);
    page.requests[0].fail();
    Object.assign(page, { XMLHttpRequest: undefined });
    core.zxHttpPost('http://a.test/', '', done);
    expect(done.mock.calls.map((call) => call.slice(0, 2))).toEqual([
      [null, 0],
      [null, 0],
    ]);
  });
});
