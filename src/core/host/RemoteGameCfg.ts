import { onReset } from '#platform/reset';
import { gGameCfg } from './GameCfg';
import { fillGiven } from './given';
import { log } from './log';

/** A shop with goods ids, single or as ranges: `[68, [680001, [680005, 680008]]]`. */
export type HiddenGoods = readonly [shopType: number, goods: readonly (number | readonly [first: number, last: number])[]];

/** The operator's switches, with the values that hold until the remote document has been read. */
class RemoteSwitches {
  subresurl = '';
  /** Stands before skin and theme addresses that carry no scheme. */
  subeuiurl = '';
  resurl = '';
  verCfgUrl = '';
  group = 0;
  /** Activities, achievements, shops and where-to-get entries whose paid content is hidden. */
  acts: number[] = [];
  achs: number[] = [];
  shops: HiddenGoods[] = [];
  getWays: number[] = [];
  /** Skins of pay windows that are refused while payment is closed. */
  wndSkins: string[] = [];
  /** Pictures to be replaced, by key. */
  pngs: Record<string, string> | null = null;
  resVer = 0;
  closePay = 0;
  closeShop = 0;
  share = 1;
  wxFilter = 0;
  vornFilter = 0;
  vornCode = 1;
  beginSvr = 0;
  secLoaderCFG = '';
  vcs = '';
  endClosePay = false;
  /** The top bar shows one currency only. */
  hideMoney = false;
  oldTwLogic = false;
  noShowQQGroup = false;
  noReleaseRes = false;
  /** Age in milliseconds after which an undrawn texture leaves the GPU; 0 for the usual one. */
  updWebGLCD = 0;
  /** Delay in milliseconds before an unused resource is released; 0 for the usual one. */
  resCD = 0;
  svrRanges = '';
  svrNames = '';
  closeHB = false;
  alertClosePay = false;
  lowFps = 15;
  closeLowFps = false;
  /** Review mode: entrances, effects, timers and red dots are held back. */
  quenta_sh = false;
  cache_all = false;
}

/** What the operator has switched for this data version. Applying it also overwrites some of the host configuration. */
export class RemoteGameCfg extends RemoteSwitches {
  /** True once a remote document has been applied. */
  applied = false;

  Get(): this {
    return this;
  }

  Set(entry: object): void {
    const given = entry as Record<string, unknown>;
    fillGiven<RemoteSwitches>(this, new RemoteSwitches(), given);
    if (this.subresurl && this.resurl && this.subresurl !== this.resurl) log.error('xiaoyouxicfg.json 不应设置subresurl');
    if (this.alertClosePay) gGameCfg.alertClosePay = true;
    gGameCfg.noReleaseRes = this.noReleaseRes;
    gGameCfg.verCfgUrl = this.verCfgUrl;
    for (const key of ['group', 'resVer', 'beginSvr'] as const) gGameCfg[key] = this[key] || gGameCfg[key];
    for (const key of ['secLoaderCFG', 'vcs', 'resurl'] as const) gGameCfg[key] = this[key] || gGameCfg[key];
    for (const key of ['cacheGroups', 'extCacheGroups'] as const) if (Array.isArray(given[key])) gGameCfg[key] = given[key];
    if (gGameCfg.overrideUrls(given.urls)) gGameCfg.UpdateASRelateUrls();
    this.applied = true;
  }

  reset(): void {
    Object.assign(this, new RemoteSwitches(), { applied: false });
  }
}

export const gRemoteGameCfg = new RemoteGameCfg();

onReset(() => gRemoteGameCfg.reset());

/** Called once by the start-up with the document's entry for this data version. */
export function InitRemoteGameCfg(entry: object): void {
  gRemoteGameCfg.Set(entry);
}
