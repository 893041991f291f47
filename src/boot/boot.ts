import { fallbackRecord, type HostRecord } from './HostRecord';
import type { BootContext, Page } from './Page';
import { GetLocationGetParams, type Query } from './query';
import { ScriptLoader } from './ScriptLoader';
import { ScriptModules } from './ScriptModules';
import { StartUp } from './StartUp';
import { ZXErrorEvtLog } from './ZXErrorEvtLog';
import { ZXIndexCore } from './ZXIndexCore';
import { ZXIndexLoading } from './ZXIndexLoading';
import { ZXPrintEvtLog } from './ZXPrintEvtLog';

/** The address of the in-page debug console. */
const DEBUG_CONSOLE = 'resource/debug/eruda.js';

/**
 * Runs while the page is still loading. It makes the configuration from the page's record and address, starts the reporters and the loading
 * screen, and defines the globals for later scripts. The page then calls `zxindex.ready()`.
 */
export function boot(page: Page): void {
  page.ZXGGameCfg ??= fallbackRecord();
  const record = page.ZXGGameCfg;
  record.preloadjs ??= [];
  record.main_jss ??= [];
  const query = GetLocationGetParams(page.location?.href ?? '', page.ZXGetParamExt);
  applyQuery(record, query, page.location?.protocol === 'https:');

  const modules = new ScriptModules(() => page.document?.currentScript);
  const context: BootContext = { page, record, query, modules };
  const core = new ZXIndexCore(page);
  const steps = new ZXPrintEvtLog(context, core);
  const PrintPT = (step: string) => steps.PrintPT(step);
  PrintPT('logger_load_done');
  const ZXError = record.errorLogFlag ? reportErrors(context, core) : (error: unknown) => console.error(error);

  const loading = new ZXIndexLoading(page);
  loading.begin();
  const removeLoading = () => loading.end();

  if (query.debug) record.preloadjs.unshift(DEBUG_CONSOLE);

  const loadLib = class extends ScriptLoader {
    constructor() {
      super(context);
    }
  };
  const names = { $_GET: query, PrintPT, ZXError, removeLoading, main_jss: record.main_jss, loadLib };
  const start = new StartUp(context, core, loading);
  Object.assign(page, names, {
    zxAllSDKState: false,
    loadingFailed: () => loading.fail(),
    zxDefine: modules.define,
    zxindex: { ...names, gGameCfg: record, ready: () => start.ready() },
  });
}

function applyQuery(record: HostRecord, query: Query, secure: boolean): void {
  if (query.sdktype !== undefined) record.sdkType = Number.parseInt(query.sdktype, 10);
  if (query.zxGetGroup !== undefined) record.group = Number.parseInt(query.zxGetGroup, 10);
  if (record.group) record.gsGroupA = record.group;
  record.useHttps ??= secure;
}

/** Reports the page's uncaught errors. Returns the function that reports an error. */
function reportErrors(context: BootContext, core: ZXIndexCore): (error: unknown) => void {
  const { page, record } = context;
  const reporter = new ZXErrorEvtLog(context, core);
  const ZXError = (error: unknown) => reporter.ZXError(error);
  page.addEventListener?.(
    'error',
    (event) => {
      if (!event) return;
      // Only pages for development have this type, and errors must be visible there.
      if (record.sdkType === 0) page.alert?.(String(event));
      else ZXError(event);
      console.error(event);
      event.preventDefault();
    },
    true,
  );
  // Errors of asynchronous functions come as another event. They are thrown again, so that they are reported in the same way.
  page.addEventListener?.('unhandledrejection', (event) => {
    event.preventDefault();
    page.setTimeout?.(() => {
      throw event.reason;
    }, 0);
  });
  return ZXError;
}
