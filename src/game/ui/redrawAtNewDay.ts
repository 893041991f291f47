import { Observer } from '#core/host/Observer';
import { UIMgr } from '#core/window/UIMgr';
import { SECOND_MS } from '#platform/time/durations';
import { clearTimeOut, guarded, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';

/**
 * Lets each open window draw itself again when a day has begun on the server. So none goes on showing yesterday's counts, and a window only
 * has to listen for what changes during the day.
 */
export function redrawAtNewDay(): void {
  let waiting = 0;
  Observer.addEventListener(Evt.newDay, () => {
    clearTimeOut(waiting);
    // The server sends the new counts right after its time.
    waiting = setTimeOut(redrawAll, undefined, SECOND_MS);
  });
  Observer.addEventListener(Evt.relogin, () => clearTimeOut(waiting));
}

function redrawAll(): void {
  for (const id of [...UIMgr.Ins.QuerySkinBuffer().keys()])
    if (UIMgr.Ins.IsWndVisible(id)) guarded('new day', () => UIMgr.Ins.OpenRefresh(id));
}
