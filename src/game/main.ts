import { Observer } from '#core/host/Observer';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';

Object.assign(globalThis, { zxgame: { g_OnMainJSLoaded: () => Observer.dispatchEvent(0, TBDataMgr) } });
