import { createContext, runInContext } from 'node:vm';
import { describe, expect, it } from 'vitest';
import { boot } from '../src/boot/boot';
import type { Page } from '../src/boot/Page';
import { FakePage } from '../src/boot/testing/FakePage';
import { channelPages, developmentPage } from './channels';
import { type Deployment, emptyDeployment } from './Deployment';
import { type PageScripts, renderPage } from './renderPage';

const deployment: Deployment = {
  ...emptyDeployment,
  agreements: { Vorn: ['http://docs.test/user', 'http://docs.test/privacy'] },
  services: { english: { asUrl: 'http://as.test', httpsasUrl: 'https://secure.test', dataUrl: 'http://data.test' } },
  adapters: { english: { url: 'http://sdk.test/95.js', digest: 'A95' } },
  bases: { maker: 'http://cdn.test/"game"/' },
  remoteDocuments: { iosShell: 'http://cfg.test/ios.json' },
};
const scripts: PageScripts = {
  preloadjs: ['js/launcher.js'],
  main_jss: ['js/game.js'],
  boot: { address: 'js/boot.js', code: 'var text = "</script><b>";', digest: 'B' },
  digests: { 'js/launcher.js': 'L', 'js/game.js': 'G' },
  adapterDigests: { 95: 'own' },
};

const html = (name: string) =>
  renderPage([...channelPages, developmentPage].find((page) => page.name === name) ?? developmentPage, deployment, scripts);

/** Runs the scripts that stand in a page, up to the boot script, and then the boot. */
function open(name: string, query = '', globals: object = {}) {
  const fake = Object.assign(new FakePage(`http://game.test/${query}`), globals);
  for (const id of ['loadingShow', 'loadingRetry', 'gameLogo']) fake.document.addById(id);
  const context = createContext(Object.assign(fake, { window: fake }));
  const inline = [...html(name).matchAll(/<script>([\s\S]*?)<\/script>/g)].map(([, code]) => code);
  for (const code of inline.filter((c) => !c.startsWith('var text') && !c.startsWith('window.zxindex'))) runInContext(code, context);
  boot(context as Page);
  return (context as Required<Page>).zxindex;
}

describe('a host page', () => {
  it.each([
    ['base', '', { sdkType: 2, productId: 95, gsGroupA: 9599, maxWidth: 960, minHeight: 1280, maxHeight: 1502 }],
    ['web', '?zxGetGroup=4894', { group: 4894, gsGroupA: 4894 }],
    ['Tarvosse', '', { productId: 82, gsGroupA: 9599 }],
    ['Vorn', '', { cfgExt: { flag_warn: 1, agreeHandleSelect: 1, agreeUrl: ['', 'http://docs.test/user', 'http://docs.test/privacy'] } }],
    [
      'english',
      '',
      {
        group: 9501,
        gsGroupA: 9501,
        urls: {
          asUrl: 'http://as.test',
          httpsasUrl: 'https://secure.test',
          dataUrl: 'http://data.test',
          httpsdataUrl: 'https://data.test',
        },
        adapterDigest: 'A95',
        words: { 加载中: 'Loading' },
      },
    ],
    ['plexam-english', '', { sdkType: 61202, group: 9502 }],
    ['ios-shell', '', { useHttps: true, noShareInvite: 1, cfgExt: { flag_warn: 1, hasAgree: 1 } }],
    ['development', '', { sdkType: 0, pubVer: 0, productId: 48, codeVer: 1000, maxHeight: 1440 }],
  ])('%s%s gives its record', (name, query, expected) => {
    expect(open(name, query).gGameCfg).toMatchObject(expected);
  });

  it.each([
    ['somik', '', undefined, { svrStrIdAdd: '110' }],
    [
      'ruvel',
      '?b=address',
      { ZXGetParamExt: { a: 'page' }, OPEN_DATA: { appurl: 'http://x/?a=1&b=2&c=3' } },
      { a: 'page', b: 'address', c: '3', svrStrIdAdd: '50' },
    ],
    ['ruvel', '', { OPEN_DATA: { appurl: 'http://x/' } }, {}],
  ])('%s%s adds its query pairs', (name, query, globals, expected) => {
    expect({ ...open(name, query, globals).$_GET }).toEqual(expected);
  });

  it('brings the boot script verified, or inline where the host serves nothing else of ours', () => {
    expect(html('base')).toContain('<script id="boot" src="js/boot.js" integrity="sha256-B" crossorigin="anonymous">');
    expect(html('somik')).toContain('<script>var text = "<\\/script><b>";</script>');
    expect(html('somik')).toContain('<base href="http://cdn.test/&#34;game&#34;/">');
  });

  it('begins to load the launcher at once, unless a remote document may name another one', () => {
    expect(html('base')).toContain('<link rel="preload" as="script" href="js/launcher.js" integrity="sha256-L" crossorigin="anonymous">');
    expect(html('ios-shell')).not.toContain('preload" ');
  });

  it('starts once: when it has loaded, or in the iOS shell at once', () => {
    expect(html('base').match(/zxindex\.ready\(\)/g)).toHaveLength(1);
    expect(html('base')).toMatch(/addEventListener\('load', [^;]*ready\(\); }\);/);
    expect(html('ios-shell')).toMatch(/<script>[^<]*ready\(\);<\/script>\s*<\/body>/);
    expect(html('ios-shell')).toContain('var remoteVCSURL = "http://cfg.test/ios.json";');
  });
});
