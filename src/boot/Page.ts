import type { HostRecord } from './HostRecord';
import type { Query } from './query';
import type { ScriptLoader } from './ScriptLoader';
import type { Define, ScriptModules } from './ScriptModules';

/** The window, or the global object of a mini-game host, which has no document: with what the page's scripts put there. */
export type Page = Partial<BrowserPart & PageSettings & BootExports & LauncherExports>;

type BrowserPart = Pick<
  Window & typeof globalThis,
  | 'document'
  | 'location'
  | 'navigator'
  | 'localStorage'
  | 'innerWidth'
  | 'innerHeight'
  | 'devicePixelRatio'
  | 'addEventListener'
  | 'removeEventListener'
  | 'setInterval'
  | 'clearInterval'
  | 'setTimeout'
  | 'XMLHttpRequest'
  | 'alert'
>;

/** What a host page may define before the boot script runs. */
export interface PageSettings {
  ZXGGameCfg: HostRecord;
  /** Query pairs that the page adds. */
  ZXGetParamExt: Query;
  /** Takes the place of both built-in addresses of the channel adapter. */
  zx_allsdk_url: string;
  /** The remote configuration document. */
  remoteVCSURL: string;
  /** A picture behind the game on desktop browsers. */
  ZXUseBgImg: boolean;
  /** Runs a script on hosts without script elements; the host has verified what it brings along. */
  zxRunScript(address: string, done: (ok: boolean) => void): void;
}

/** What the boot leaves behind for everybody after it, for the life of the page. */
export interface BootExports {
  $_GET: Query;
  PrintPT(step: string): void;
  ZXError(error: unknown): void;
  removeLoading(): void;
  main_jss: string[];
  loadLib: new () => ScriptLoader;
  zxAllSDKState: boolean;
  zxDefine: Define;
  zxindex: Pick<BootExports, '$_GET' | 'PrintPT' | 'ZXError' | 'removeLoading' | 'main_jss' | 'loadLib'> & {
    gGameCfg: HostRecord;
    ready(): void;
  };
}

/** What the boot uses of the scripts that it loads. */
export interface LauncherExports {
  zx_allsdk: { ScriptTagInit(sdkType: number, productId: number): void };
  InitGameCfg(record: HostRecord): void;
  ZXScreenAdapter: { Ins: unknown };
  /** Settles once the engine runs. */
  runEngine(options: EngineOptions): Promise<unknown> | void;
  /** The debug console, when its script was loaded. */
  eruda?: { init(): void };
}

export interface EngineOptions {
  renderMode: 'webgl';
  audioType: number;
  screenAdapter: unknown;
  /** Canvas pixels for each pixel of the page. */
  canvasScaleFactor: number;
}

/** What the boot's parts share. */
export interface BootContext {
  page: Page;
  record: HostRecord;
  query: Query;
  modules: ScriptModules;
}
