import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { shownHubs } from '../hubs/shownHubs';

/** Closes the pages whose time is over. */
export class ActWndCloseMgr {
  static get Ins(): ActWndCloseMgr {
    return singleton(this);
  }

  /** The page's hub drops its tab, and closes when none is left. */
  DoClose(windowId: number): void {
    if (!UIMgr.Ins.IsWndVisible(windowId)) return;
    UIMgr.Ins.CloseWindow(windowId);
    for (const hub of shownHubs()) hub.dropTabOf(windowId);
  }
}
