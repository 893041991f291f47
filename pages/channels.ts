/** One host page: a distribution channel's, or one of those that we work with. What it leaves out is as on most pages. */
export interface HostPage {
  /** File name without ".html". */
  name: string;
  title?: string;
  language?: string;
  /** Goes over the record that all channel pages share. */
  record?: Record<string, unknown>;
  /** The names under which the deployment settings keep what belongs to this page. */
  base?: string;
  services?: string;
  adapter?: string;
  agreements?: string;
  remoteDocument?: string;
  certificate?: string;
  /** A script of its own before the boot script. */
  script?: string;
  /** The boot script stands in the page itself, since the page's host serves no other files of ours. */
  inlineBoot?: boolean;
  /** The boot starts right after its script, not when the page has loaded. */
  startAtOnce?: boolean;
  orientation?: 'auto' | 'portrait';
  /** Stands below the progress bar. */
  notice?: string;
}

/** The record of a channel page, before what is its own. */
export const channelRecord = {
  sdkType: 2,
  productId: 95,
  pubVer: 1039,
  verCfgUrl: 'version2cbd4cc9.json',
  codeVer: 107,
  stdWidth: 720,
  stdHeight: 1280,
  minWidth: 720,
  errorLogFlag: '',
  gsGroupA: 9599,
  noShareInvite: 0,
};

const hideNameLogo = 1;
const agreed = { flag_warn: 1, agreeHandleSelect: 1 };

/** A page that differs from the base page by its server group. */
const groupPage = (name: string, group: number): HostPage => ({ name, record: { group, cfgExt: { hideNameLogo } } });

/** Adds the query of the address under which the host platform opened the game. Pairs that are there already win. */
const RUVEL_QUERY = `
(function () {
  var appurl = typeof OPEN_DATA !== 'undefined' && OPEN_DATA && OPEN_DATA.appurl;
  if (!appurl || appurl.indexOf('?') < 0) return;
  var pairs = {};
  appurl.slice(appurl.indexOf('?') + 1).split('&').forEach(function (pair) {
    var parts = pair.split('=');
    if (pair) pairs[parts[0]] = parts[1];
  });
  window.ZXGetParamExt = Object.assign(pairs, window.ZXGetParamExt, { svrStrIdAdd: '50' });
})();`;

export const channelPages: HostPage[] = [
  { name: 'base', record: { cfgExt: { hideNameLogo } } },
  {
    name: '8qex2',
    record: { group: 4802, cfgExt: agreed },
    agreements: '8qex2',
    script: 'ZXUseBgImg = true;',
  },
  { name: 'Vorn', record: { cfgExt: agreed }, agreements: 'Vorn' },
  groupPage('group4801', 4801),
  groupPage('group4894', 4894),
  groupPage('group4895', 4895),
  groupPage('group4897', 4897),
  groupPage('test', 4899),
  groupPage('web', 4802),
  { name: 'mix', record: { noShareInvite: 1, cfgExt: { hideNameLogo } } },
  {
    name: 'somik',
    record: { group: 4807, cfgExt: { hideNameLogo } },
    base: 'maker',
    script: "window.ZXGetParamExt = window.ZXGetParamExt || {};\nZXGetParamExt.svrStrIdAdd = '110';",
    inlineBoot: true,
  },
  { name: 'ruvel', record: { group: 4803, cfgExt: { hideNameLogo } }, base: 'maker', script: RUVEL_QUERY, inlineBoot: true },
  { name: 'Tarvosse', record: { productId: 82, cfgExt: agreed }, agreements: 'Tarvosse' },
  {
    name: 'brannot',
    record: { cfgExt: { hideNameLogo, flag_warn: 1, hideGameClub: 1, ctrolPay: 1, nameLogo: 'logo_game_brannot_png' } },
    certificate: 'brannot',
  },
  {
    name: 'dovra',
    record: { productId: 90, group: 9001, cfgExt: { closeshare: 1, nameLogo: 'logo_game_dovra_png' } },
    services: 'dovra',
    adapter: 'dovra',
  },
  { name: 'english', language: 'en', record: { group: 9501, cfgExt: { hideNameLogo } }, services: 'english', adapter: 'english' },
  { name: 'english-test', language: 'en', record: { group: 9599 }, services: 'english' },
  {
    name: 'russian-english',
    language: 'en',
    record: { productId: 99, group: 9901, noShareInvite: 1, cfgExt: { hideNameLogo } },
    services: 'russian',
    adapter: 'russian',
  },
  {
    name: 'russian-english-test',
    language: 'en',
    record: { productId: 99, group: 9999, noShareInvite: 1, cfgExt: { hideNameLogo } },
    services: 'russian',
    adapter: 'russian',
  },
  {
    name: 'micro-client-english',
    language: 'en',
    record: { group: 9501, useHttps: true, cfgExt: { hideNameLogo } },
    services: 'microClient',
    adapter: 'microClient',
  },
  {
    name: 'plexam-english',
    language: 'en',
    record: { sdkType: 61202, group: 9502, cfgExt: { hideNameLogo } },
    base: 'regional',
    services: 'english',
    adapter: 'microClient',
  },
  { name: 'plexam-english-test', language: 'en', record: { sdkType: 61202, productId: 48, group: 4899 }, base: 'regional' },
  {
    name: 'ios-shell',
    record: { group: 4815, useHttps: true, noShareInvite: 1, cfgExt: { flag_warn: 1, hasAgree: 1 } },
    adapter: 'iosShell',
    remoteDocument: 'iosShell',
    startAtOnce: true,
  },
];

/** For work on the client: errors are shown, and the game module comes with the preload scripts. */
export const developmentPage: HostPage = {
  name: 'development',
  record: { sdkType: 0, pubVer: 0, productId: 48, codeVer: 1000, errorLogFlag: 'tvmq', maxHeight: 1440 },
  orientation: 'portrait',
  notice: '准备进入游戏中，请耐心等待!',
};
