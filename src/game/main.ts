/** The game script's entry: puts up what the launcher calls once this script has run. */
import { g_OnMainJSLoaded } from './entry/g_OnMainJSLoaded';
import { KeyManage } from './entry/KeyManage';
import { OnBtn_AfterNameLogin } from './entry/OnBtn_AfterNameLogin';
import { OnEnteredGame } from './entry/OnEnteredGame';
import { OnLoginEnd } from './entry/OnLoginEnd';
import { SDKAdpImpl } from './entry/SDKAdpImpl';

declare global {
  interface ImportMeta {
    /** Filled in by the build. */
    glob(files: string | string[], options: { eager: true }): unknown;
  }
}

// Most windows are opened by their ids alone: nothing else would bring their classes into the script.
import.meta.glob(['./ui/**/Wnd*.ts', '!**/*.test.ts'], { eager: true });

const zxgame = { g_OnMainJSLoaded, OnLoginEnd, OnEnteredGame, OnBtn_AfterNameLogin, SDKAdpImpl, KeyManage };

Object.assign(globalThis, { zxgame });
