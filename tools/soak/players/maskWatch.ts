import { log } from '#core/host/log';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { testHost } from '#platform/host/testing/TestHost';

/** After this time a mask without a window is no longer one that is about to come or go. */
const ALONE_MS = 2000;

export const DEAD_MASK = 'the mask covers the screen, and no window lies over it';

/** Returns a function to call in each frame. It logs an error when the mask stays without a window, because nothing can be tapped then. */
export function maskWatch(): () => void {
  let aloneSince: number | undefined;
  return () => {
    const { Ins: windows } = UIMgr;
    const { idBlackRelatedWnd: owner } = windows;
    const isOwned = windows.QuerySkin(owner)?.visible && windows.IsOpen(owner);
    const isAlone = windows.IsWndVisible(WND_INFO.BlackID) && !isOwned;
    if (!isAlone) aloneSince = undefined;
    else if (testHost.time - (aloneSince ??= testHost.time) > ALONE_MS) log.error(DEAD_MASK);
  };
}
