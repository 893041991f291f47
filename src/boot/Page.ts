import type { HostRecord } from './HostRecord';
import type { Query } from './query';
import type { ScriptLoader } from './ScriptLoader';
import type { Define, ScriptModules } from './ScriptModules';

/** The window, or the global object of a mini-game host, which has no document. It includes the globals that the page's scripts define. */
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
  /** Additional query pairs from the page. */
  ZXGetParamExt: Query;
  /** Replaces both usual addresses of the channel adapter. */
  zx_allsdk_url: string;
  /** The address of the remote configuration document. */
  remoteVCSURL: string;
  /** Whether desktop browsers show a picture behind the game. */
  ZXUseBgImg: boolean;
  /** Runs a script on hosts without script elements. Such a host contains the scripts and has verified them. */
  zxRunScript(address: string, done: (ok: boolean) => void): void;
}

/** The globals that the boot script defines for all later scripts. */
export interface BootExports {
  $_GET: Query;
  PrintPT(step: string): void;
  ZXError(error: unknown): void;
  removeLoading(): void;
  loadingFailed(): void;
  main_jss: string[];
  loadLib: new () => ScriptLoader;
  zxAllSDKState: boolean;
  zxDefine: Define;
  zxindex: Pick<BootExports, '$_GET' | 'PrintPT' | 'ZXError' | 'removeLoading' | 'main_jss' | 'loadLib'> & {
    gGameCfg: HostRecord;
    ready(): void;
  };
}

/** The globals of the loaded scripts that the boot script uses. */
export interface LauncherExports {
  zx_allsdk: { ScriptTagInit(sdkType: number, productId: number): void };
  InitGameCfg(record: HostRecord): void;
  ZXScreenAdapter: { Ins: unknown };
  /** Settles once the engine runs. */
  runEngine(options: EngineOptions): Promise<unknown> | void;
  /** The debug console; undefined if its script was not loaded. */
  eruda?: { init(): void };
}

export interface EngineOptions {
  renderMode: 'webgl';
  audioType: number;
  screenAdapter: unknown;
  /** The number of canvas pixels for each pixel of the page. */
  canvasScaleFactor: number;
}

/** The data that the parts of the boot script share. */
export interface BootContext {
  page: Page;
  record: HostRecord;
  query: Query;
  modules: ScriptModules;
}
