import { onReset } from '#platform/reset';
import { gGameCfg } from './GameCfg';
import { fillGiven } from './given';
import { log } from './log';

/** A shop with goods ids, single or as ranges: `[68, [680001, [680005, 680008]]]`. */
export type HiddenGoods = readonly [shopType: number, goods: readonly (number | readonly [first: number, last: number])[]];

/** The operator's switches, with their values until the remote document was read. */
class RemoteSwitches {
  subresurl = '';
  /** The prefix for skin and theme addresses without a scheme. */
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
  /** Whether the top bar shows only one currency. */
  hideMoney = false;
  oldTwLogic = false;
  noShowQQGroup = false;
  noReleaseRes = false;
  /** How many milliseconds a texture that is not drawn stays in the GPU; 0 for the default. */
  updWebGLCD = 0;
  /** How many milliseconds an unused resource stays in memory; 0 for the default. */
  resCD = 0;
  svrRanges = '';
  svrNames = '';
  closeHB = false;
  alertClosePay = false;
  lowFps = 15;
  closeLowFps = false;
  /** Review mode, in which entrances, effects, timers and red dots are disabled. */
  quenta_sh = false;
  cache_all = false;
}

/** The operator's switches for this data version. Applying them also overwrites parts of the host configuration. */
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
