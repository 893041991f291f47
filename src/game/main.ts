/** The game script's entry: puts up what the launcher calls once this script has run. */
import './ui/allWindows';
import { g_OnMainJSLoaded } from './entry/g_OnMainJSLoaded';
import { KeyManage } from './entry/KeyManage';
import { OnEnteredGame } from './entry/OnEnteredGame';
import { OnLoginEnd } from './entry/OnLoginEnd';
import { SDKAdpImpl } from './entry/SDKAdpImpl';
import { OnBtn_AfterNameLogin } from './msg/OnBtn_AfterNameLogin';

const zxgame = { g_OnMainJSLoaded, OnLoginEnd, OnEnteredGame, OnBtn_AfterNameLogin, SDKAdpImpl, KeyManage };

Object.assign(globalThis, { zxgame });
