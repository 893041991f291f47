import { afterEach, describe, expect, it, vi } from 'vitest';
import { boot } from './boot';
import type { HostRecord } from './HostRecord';
import type { Page, PageSettings } from './Page';
import { FakePage } from './testing/FakePage';

const digests = { 'engine.js': 'E', 'launcher.js': 'L', 'game.js': 'G' };

function start(address: string, record: Partial<HostRecord> = {}, settings: Partial<PageSettings> = {}) {
  const fake = new FakePage(address);
  const engine = { InitGameCfg: vi.fn(), runEngine: vi.fn(), ZXScreenAdapter: { Ins: 'adapter' } };
  const page = Object.assign(fake.asPage, settings, engine, {
    ZXGGameCfg: { sdkType: 2, pubVer: 1039, productId: 95, preloadjs: [], main_jss: ['game.js'], digests, ...record },
  }) as Page & Required<Pick<Page, 'zxindex' | 'loadLib'>>;
  boot(page);
  return { fake, page, engine, cfg: page.zxindex.gGameCfg };
}

afterEach(() => void vi.restoreAllMocks());

describe('the record that the launcher gets', () => {
  const query = '?sdktype=1001&zxGetGroup=4894';
  it.each([
    [query, { group: 9501, gsGroupA: 9599 }, { sdkType: 1001, group: 4894, gsGroupA: 4894 }],
    ['', { group: 9501, gsGroupA: 9599 }, { sdkType: 2, group: 9501, gsGroupA: 9501 }],
    ['', { gsGroupA: 9599 }, { gsGroupA: 9599 }],
    ['?sdktype=', {}, { sdkType: Number.NaN }],
    ['?sdktype', {}, { sdkType: 2 }],
  ])('%s over %o', (address, record, expected) => {
    expect(start(`http://game.test/${address}`, record).cfg).toMatchObject(expected);
  });

  it('takes the page scheme for useHttps only when the page says nothing', () => {
    expect(start('https://game.test/').cfg.useHttps).toBe(true);
    expect(start('https://game.test/', { useHttps: false }).cfg.useHttps).toBe(false);
  });

  it('reads the query raw, the page pairs below the address, and a key called __proto__', () => {
    const { page } = start('http://game.test/?a=b=c&d=%20&__proto__=x&bare?b=2#end', {}, { ZXGetParamExt: { a: 'below', e: '5' } });
    expect(Object.entries(page.zxindex.$_GET)).toEqual([
      ['a', 'b'],
      ['e', '5'],
      ['d', '%20'],
      ['__proto__', 'x'],
      ['bare', undefined],
    ]);
  });

  it('works on a page without a record', () => {
    const page = new FakePage().asPage;
    boot(page);
    expect(page.ZXGGameCfg).toMatchObject({ sdkType: 0, productId: 48, main_jss: [] });
  });
});

describe('the start', () => {
  it('loads the preload scripts in order, verified, and then starts the engine', () => {
    const { fake, page, engine } = start('http://game.test/?safe_inset_top=44&safe_inset_height=812', {
      preloadjs: ['engine.js', 'launcher.js'],
    });
    page.zxindex.ready();
    expect(fake.scripts.map((s) => [s.src, s.integrity, s.crossOrigin, s.async])).toEqual([['engine.js', 'sha256-E', 'anonymous', true]]);
    fake.scripts[0].onload?.();
    expect(engine.runEngine).not.toHaveBeenCalled();
    fake.scripts[0].onload?.();
    expect(engine.InitGameCfg.mock.calls[0][0]).toMatchObject({ fullAdp: true, statusBarHRate: 88 / 812 });
    expect(engine.runEngine).toHaveBeenCalledWith({
      renderMode: 'webgl',
      audioType: 2,
      screenAdapter: 'adapter',
      canvasScaleFactor: 2,
    });
  });

  it('downloads a script ahead in the same way in which it will be asked for', () => {
    const { fake, page } = start('http://game.test/', {});
    new page.loadLib().fetchAhead(['game.js']);
    const link = fake.document.body.children.find(({ tag }) => tag === 'link');
    expect(link).toMatchObject({ rel: 'preload', as: 'script', href: 'game.js', integrity: 'sha256-G', crossOrigin: 'anonymous' });
  });

  it.each([
    ['a preload script fails for good', true, 11, 'the client could not be loaded', ''],
    ['the engine does not start', true, 0, 'no engine', ''],
    ['the browser has no WebGL', false, 0, 'no engine', 'needs WebGL'],
  ])('offers to start over when %s', async (_what, hasWebGL, failures, message, told) => {
    const words = { '游戏需要WebGL，但浏览器未提供。请重启浏览器，或换用其他浏览器。': 'needs WebGL' };
    const { fake, page, engine } = start('http://game.test/', { preloadjs: ['engine.js'], words });
    engine.runEngine.mockRejectedValue(new Error('no engine'));
    const retry = Object.assign(fake.document.addById('loadingRetry'), { hidden: true });
    const notice = Object.assign(fake.document.addById('loadingNotice'), { textContent: 'wait' });
    fake.document.hasWebGL = hasWebGL;
    page.zxindex.ready();
    for (let i = 0; i < failures; i++) fake.scripts[0].onerror?.();
    fake.scripts[0]?.onload?.();
    expect([retry.hidden, notice.textContent]).toEqual([true, 'wait']);
    await new Promise(setImmediate);
    expect([retry.hidden, notice.textContent, engine.runEngine.mock.calls.length]).toEqual([false, told, failures ? 0 : 1]);
    expect(() => fake.timeOut()).toThrow(message);
  });

  it('needs no page: a mini-game host runs the scripts that it brings along', () => {
    const bare: Page = { InitGameCfg: vi.fn(), runEngine: vi.fn(), ZXScreenAdapter: { Ins: 'adapter' } };
    bare.ZXGGameCfg = { sdkType: 2, pubVer: 1, productId: 95, preloadjs: ['engine.js'], main_jss: [] };
    bare.zxRunScript = vi.fn((_address, done) => done(true));
    boot(bare);
    bare.zxindex?.ready();
    expect(bare.zxRunScript).toHaveBeenCalledWith('engine.js', expect.anything());
    expect(bare.runEngine).toHaveBeenCalled();
  });

  it('loads the channel adapter beside the rest, from the second address at the sixth attempt', () => {
    const deploy = { adapterCdn: 'cdn.test', adapterWeb: 'web.test', adapterWebSecure: 'secure.test' };
    const { fake, page, engine } = start('https://game.test/', { sdkType: 479, adapterDigest: 'A', deploy });
    const ScriptTagInit = vi.fn();
    page.zx_allsdk = { ScriptTagInit };
    page.zxindex.ready();
    expect(engine.runEngine).toHaveBeenCalled();
    expect(fake.scripts[0].src).toBe('https://cdn.test/zxallsdk/product/zx_allsdk_95.js');
    for (let i = 0; i < 5; i++) fake.scripts[0].onerror?.();
    expect(fake.scripts[0]).toMatchObject({
      src: 'https://secure.test/zxallsdk/product/zx_allsdk_95.js',
      integrity: 'sha256-A',
    });
    expect(page.zxAllSDKState).toBe(false);
    fake.scripts[0].onload?.();
    expect(ScriptTagInit).toHaveBeenCalledWith(479, 95);
    expect(page.zxAllSDKState).toBe(true);
  });
});

describe('the remote document', () => {
  const remoteVCSURL = 'http://cfg.test/vcs.json?a=1';
  const configured = (text: string, from?: string) => {
    const started = start('http://game.test/', {}, { remoteVCSURL });
    started.page.zxindex.ready();
    started.fake.requests[0].answer(text, 200, from);
    return started;
  };

  it('changes the record, the query and the one module list', () => {
    const { fake, page, cfg, engine } = configured(
      '{"ZXGetAdded":{"debug":"1"},"main_jss":["new.js"],"digests":{"new.js":"N"},"cfgExt":{"a":1},"preloadjs":7,"__proto__":{"x":1}}',
    );
    expect(fake.requests[0]).toMatchObject({ method: 'GET', headers: { 'Content-Type': 'application/x-www-form-urlencoded;' } });
    expect(fake.requests[0].address).toMatch(/^http:\/\/cfg\.test\/vcs\.json\?a=1&zxr=0\.\d+$/);
    expect(page.main_jss).toBe(cfg.main_jss);
    expect(page.main_jss).toEqual(['new.js']);
    expect(cfg).toMatchObject({ cfgExt: { a: 1 }, digests: { 'game.js': 'G', 'new.js': 'N' }, preloadjs: [] });
    expect(page.$_GET?.debug).toBe('1');
    expect(engine.runEngine).toHaveBeenCalled();
  });

  it('is not waited for without end, and is not taken once the client has started', () => {
    const { fake, page, cfg, engine } = start('http://game.test/', {}, { remoteVCSURL });
    page.zxindex.ready();
    fake.timeOut();
    fake.requests[0].answer('{"productId":1}');
    expect([engine.runEngine.mock.calls.length, cfg.productId]).toEqual([1, 95]);
  });

  it('may send the player elsewhere, and nothing follows', () => {
    const { fake, cfg, engine } = configured('{"pubVer":7,"relocation_url":"https://new.test/a","productId":1}');
    expect(fake.location.href).toBe('https://new.test/a');
    expect(cfg).toMatchObject({ pubVer: 7, productId: 95 });
    expect(engine.runEngine).not.toHaveBeenCalled();
  });

  it.each([
    ['a script address to go to', '{"relocation_url":"javascript:alert(1)"}', undefined],
    ['half a document', '{"productId":', undefined],
    ['a list', '[1]', undefined],
    ['a redirect to another host', '{"productId":1}', 'http://evil.test/vcs.json'],
  ])('is not taken from %s', (_what, text, from) => {
    const { fake, cfg, engine } = configured(text, from);
    expect(fake.location.href).toBe('http://game.test/');
    expect(cfg.productId).toBe(95);
    expect(engine.runEngine).toHaveBeenCalled();
  });

  it.each([
    ['http://game.test/?remoteVCSURL=http://cfg.test/other.json', remoteVCSURL, 'http://cfg.test/other.json'],
    ['http://game.test/?remoteVCSURL=http://evil.test/other.json', remoteVCSURL, 'http://cfg.test/vcs.json'],
    ['http://game.test/?remoteVCSURL=own.json', undefined, 'http://game.test/own.json'],
    ['http://game.test/?remoteVCSURL=//evil.test/own.json', undefined, undefined],
    ['http://game.test/?noNet=1', remoteVCSURL, undefined],
  ])('%s beside %s asks for %s', (address, own, expected) => {
    const { fake, page } = start(address, {}, own ? { remoteVCSURL: own } : {});
    page.zxindex.ready();
    expect(fake.requests[0]?.address.split('?')[0]).toBe(expected);
  });
});

describe('the script loader', () => {
  it('marks each further attempt, keeps the digest of the first address, and gives up after eleven', () => {
    const { fake, page } = start('http://game.test/');
    const done = vi.fn();
    new page.loadLib().loadScripts(['game.js'], done);
    const tried: string[] = [];
    while (fake.scripts.length) {
      expect(fake.scripts[0].integrity).toBe('sha256-G');
      tried.push(fake.scripts[0].src);
      fake.scripts[0].onerror?.();
    }
    expect(tried).toEqual(['game.js', ...Array.from({ length: 10 }, (_, i) => `game.js?${'1'.repeat(i + 1)}`)]);
    expect(done.mock.calls).toEqual([[false]]);
  });

  it('lets the scripts of a list share the attempts, and tells how far it is', () => {
    const { fake, page } = start('http://game.test/');
    const done = vi.fn();
    const progress = vi.fn();
    const loader = new page.loadLib();
    loader.loadScripts(['engine.js', 'launcher.js', 'game.js'], done, progress);
    for (let i = 0; i < 4; i++) fake.scripts[0].onerror?.();
    fake.scripts[0].onload?.();
    fake.scripts[0].onload?.();
    expect(progress.mock.calls).toEqual([[1], [2]]);
    for (let i = 0; i < 7; i++) fake.scripts[0].onerror?.();
    expect(done.mock.calls).toEqual([[false]]);
  });

  it('turns to the second address when a script stalls, and gives up at the third stall', () => {
    const { fake, page } = start('http://game.test/');
    const done = vi.fn();
    new page.loadLib().loadJS('game.js', 'engine.js', done);
    fake.timeOut();
    fake.timeOut();
    expect(fake.scripts.map(({ src }) => src)).toEqual(['game.js', 'engine.js', 'engine.js?1']);
    fake.scripts[0].onerror?.();
    expect(done).not.toHaveBeenCalled();
    fake.timeOut();
    expect([done.mock.calls, fake.scripts]).toEqual([[[false]], []]);
  });

  it('takes a slow script that arrives after all, and withdraws the attempt that followed it', () => {
    const { fake, page } = start('http://game.test/');
    const done = vi.fn();
    new page.loadLib().loadScripts(['game.js'], done);
    fake.timeOut();
    fake.scripts[0].onload?.();
    fake.timeOut();
    expect([done.mock.calls, fake.scripts]).toEqual([[[true]], []]);
  });

  it('runs nothing without a digest', () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const { fake, page } = start('http://game.test/');
    const done = vi.fn();
    new page.loadLib().loadJS('unknown.js', undefined, done);
    expect(fake.scripts).toEqual([]);
    expect(done.mock.calls).toEqual([[false]]);
  });

  it('takes a script that throws as failed, and lets later scripts require earlier ones', () => {
    const { fake, page } = start('http://game.test/');
    const done = vi.fn();
    new page.loadLib().loadJS('game.js', undefined, done);
    fake.document.currentScript = fake.scripts[0];
    const game = vi.fn();
    const define = () => page.zxDefine?.('game.js', (require) => game(require('./launcher.js')));
    expect(define).toThrow('launcher.js');
    fake.scripts[0].onload?.();
    expect(done).not.toHaveBeenCalled();

    page.zxDefine?.('launcher.js', (_require, exports) => Object.assign(exports, { a: 1 }));
    fake.document.currentScript = fake.scripts[0];
    define();
    fake.scripts[0].onload?.();
    expect(game).toHaveBeenCalledWith({ a: 1 });
    expect(done.mock.calls).toEqual([[true]]);
  });
});

describe('uncaught errors', () => {
  const event = () => ({ message: 'broken', preventDefault: vi.fn(), toString: () => 'the event' });

  it.each([
    [0, ['the event'], 0],
    [2, [], 1],
    [479, [], 1],
  ])('on channel %i', (sdkType, alerts, requests) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const { fake } = start('http://game.test/', { sdkType, errorLogFlag: 'f', deploy: { logHost: 'http://log.test' } });
    const raised = event();
    fake.raise('error', raised);
    expect(fake.alerts).toEqual(alerts);
    expect(fake.requests.length).toBe(requests);
    expect(raised.preventDefault).toHaveBeenCalled();
  });

  it('are also those of asynchronous functions', () => {
    const { fake } = start('http://game.test/', { sdkType: 479, errorLogFlag: 'f' });
    fake.raise('unhandledrejection', { reason: new Error('broken'), preventDefault: () => {} });
    expect(() => fake.timeOut()).toThrow('broken');
  });

  it('are left to the console without a flag', () => {
    const { fake } = start('http://game.test/', { sdkType: 479 });
    const raised = event();
    fake.raise('error', raised);
    expect(raised.preventDefault).not.toHaveBeenCalled();
  });
});
