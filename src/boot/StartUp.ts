import { type HostRecord, IsNoSDK } from './HostRecord';
import type { BootContext, LauncherExports, Page } from './Page';
import { withPair } from './query';
import { ScriptLoader } from './ScriptLoader';
import type { ZXIndexCore } from './ZXIndexCore';
import type { ZXIndexLoading } from './ZXIndexLoading';

/** The canvas contexts of old browsers, which scale automatically. */
interface ScalingContext {
  backingStorePixelRatio?: number;
  webkitBackingStorePixelRatio?: number;
}

/** How long the start waits for the remote document. After that, the client starts without it. */
const DOCUMENT_LIMIT_MS = 20_000;

/** The steps from the loaded page to the running engine: channel adapter, remote document, preload scripts, engine. */
export class StartUp {
  constructor(
    private readonly context: BootContext,
    private readonly core: ZXIndexCore,
    private readonly loading: ZXIndexLoading,
  ) {}

  ready(): void {
    if (!IsNoSDK(this.context.record)) this.loadAdapter();
    this.configure(() => this.preload());
  }

  /** Loads the channel adapter in parallel to everything else. The launcher waits for `zxAllSDKState`. */
  private loadAdapter(): void {
    const { page, record } = this.context;
    const { sdkType, productId, useHttps, deploy, adapterDigest } = record;
    const address = (host = '') => host && `http${useHttps ? 's' : ''}://${host}/zxallsdk/product/zx_allsdk_${productId}.js`;
    const first = page.zx_allsdk_url || address(deploy?.adapterCdn);
    const second = page.zx_allsdk_url || address(useHttps ? deploy?.adapterWebSecure : deploy?.adapterWeb);
    if (!first) return;
    if (adapterDigest) record.digests = { ...record.digests, [first]: adapterDigest, [second]: adapterDigest };
    new ScriptLoader(this.context).loadJS(first, second, (ok) => {
      if (!ok || !page.zx_allsdk) return;
      page.zx_allsdk.ScriptTagInit(sdkType, productId);
      page.zxAllSDKState = true;
    });
  }

  /** Loads and applies the remote document, if there is one. If it redirects the player, `next` is not called. */
  private configure(next: () => void): void {
    const address = this.remoteAddress();
    if (!address || this.context.query.noNet) {
      next();
      return;
    }
    let waiting = true;
    const answered = (text: string | null, _status: number, from: string) => {
      if (!waiting) return;
      waiting = false;
      // The document contains scripts and their digests, so it must not come from another host through a redirect.
      const document = text !== null && hostOf(from) === hostOf(address) ? parseObject(text) : null;
      if (!document || this.apply(document)) next();
    };
    this.core.zxHttpPost(withPair(address, `zxr=${Math.random()}`), '', answered, 'GET');
    this.context.page.setTimeout?.(() => answered(null, 0, ''), DOCUMENT_LIMIT_MS);
  }

  /** The address of the remote document. The query can only choose a document on the same host as the page's own. */
  private remoteAddress(): string | undefined {
    const { page, query } = this.context;
    const own = page.remoteVCSURL;
    const asked = query.remoteVCSURL && this.absolute(query.remoteVCSURL);
    const allowed = hostOf(this.absolute(own || '') ?? '');
    return asked && allowed && hostOf(asked) === allowed ? asked : own && this.absolute(own);
  }

  /** Applies the document. Returns false if the player is redirected. */
  private apply(document: Record<string, unknown>): boolean {
    const { page, record, query } = this.context;
    for (const [key, value] of Object.entries(document)) {
      if (Array.isArray(record[key]) && !Array.isArray(value)) continue;
      if (key === 'ZXGetAdded') Object.assign(query, value);
      else if (key === 'main_jss') record.main_jss.splice(0, Number.POSITIVE_INFINITY, ...(value as string[]));
      // The digests of the page's own scripts are kept.
      else if (key === 'digests') record.digests = { ...record.digests, ...(value as HostRecord['digests']) };
      else if (key !== 'relocation_url')
        Object.defineProperty(record, key, { value, writable: true, enumerable: true, configurable: true });
      else {
        const target = this.absolute(String(value));
        if (!target || !page.location) continue;
        page.location.href = target;
        return false;
      }
    }
    return true;
  }

  private preload(): void {
    const { record, query } = this.context;
    const { safe_inset_top: top, safe_inset_height: height } = query;
    if (top && height) {
      record.fullAdp = true;
      record.statusBarHRate = (2 * Number.parseInt(top, 10)) / Number.parseInt(height, 10);
    }
    new ScriptLoader(this.context).loadScripts(record.preloadjs, (ok) => {
      const page = this.context.page as LauncherExports & Page;
      const started = ok ? this.startEngine(page) : Promise.reject(new Error('the client could not be loaded'));
      started.catch((error) => {
        this.loading.fail(this.missing());
        // The error is thrown again, so that it is reported like other uncaught errors.
        page.setTimeout?.(() => {
          throw error;
        }, 0);
      });
    });
  }

  private async startEngine(page: LauncherExports & Page): Promise<void> {
    const { record, query } = this.context;
    page.InitGameCfg(record);
    if (query.debug) page.eruda?.init();
    const drawing = page.document?.createElement('canvas').getContext('2d') as ScalingContext | null | undefined;
    const backing = drawing?.backingStorePixelRatio ?? drawing?.webkitBackingStorePixelRatio ?? 1;
    await page.runEngine({
      renderMode: 'webgl',
      audioType: 2,
      screenAdapter: page.ZXScreenAdapter.Ins,
      canvasScaleFactor: (page.devicePixelRatio || 1) / backing,
    });
  }

  /**
   * Says what the browser lacks; empty if it has everything. Call this only after a failure, because the test takes a slow phone a tenth of
   * a second.
   */
  private missing(): string {
    const { page, record } = this.context;
    const canvas = page.document?.createElement('canvas');
    if (canvas?.getContext('webgl2') ?? canvas?.getContext('webgl')) return '';
    const translated = (original: string) => record.words?.[original] ?? original;
    return translated('游戏需要WebGL，但浏览器未提供。请重启浏览器，或换用其他浏览器。');
  }

  /** The complete http or https address. Other schemes are rejected, because they could run code in the page. */
  private absolute(address: string): string | undefined {
    try {
      const url = new URL(address, this.context.page.location?.href);
      return /^https?:$/.test(url.protocol) ? url.href : undefined;
    } catch {
      return undefined;
    }
  }
}

function hostOf(address: string): string {
  try {
    return new URL(address).host;
  } catch {
    return '';
  }
}

function parseObject(text: string): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text);
    return value && typeof value === 'object' && !Array.isArray(value) ? (value as Record<string, unknown>) : null;
  } catch {
    return null;
  }
}
