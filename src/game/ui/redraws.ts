/** What redraws open windows, so that each of them only has to listen for what changes while the player looks at it. */

import { Observer } from '#core/host/Observer';
import type { UIBase } from '#core/window/UIBase';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { RequestGuard } from '#game/msg/RequestGuard';
import { SECOND_MS } from '#platform/time/durations';
import { callLater, clearTimeOut, guarded, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';

/** Lets all windows ask for their data again and redraw when a day has begun on the server. So none goes on showing yesterday's counts. */
export function redrawAtNewDay(): void {
  let waiting = 0;
  Observer.addEventListener(Evt.newDay, () => {
    clearTimeOut(waiting);
    // The server sends the new counts right after its time.
    waiting = setTimeOut(askAll, undefined, SECOND_MS);
  });
  Observer.addEventListener(Evt.relogin, () => clearTimeOut(waiting));
}

/** Windows that are covered by another one or by a battle ask, too, because the player comes back to them. */
function askAll(): void {
  const ids = [...UIMgr.Ins.QuerySkinBuffer().keys()];
  for (const window of openAmong(ids)) guarded('ask the server', () => window.AskServer());
  redraw(ids);
}

/** Lets all windows ask again after a reconnection, because their requests may have been lost with the link. */
export function askAfterLostLink(): void {
  // First everybody forgets what he was waiting for.
  Observer.addEventListener(Evt.missedMessagesArrived, () => callLater(askAll));
}

/** Redraws windows that were closed and opened again while an answer was on its way: they may still show what it has changed. */
export function redrawAfterLateAnswers(): void {
  const [closed, reopened] = [new Set<unknown>(), new Set<unknown>()];
  UIMgr.Ins.AddListener(UIEvent.ON_CLOSE_WINDOW, ({ data: id }) => RequestGuard.isAnyWaiting && closed.add(id));
  UIMgr.Ins.AddListener(UIEvent.ON_SHOW_WINDOW, ({ data: id }) => closed.has(id) && reopened.add(id));
  RequestGuard.onAnswered = () => {
    callLater(redraw, undefined, [...reopened].map(Number));
    reopened.clear();
    if (!RequestGuard.isAnyWaiting) closed.clear();
  };
}

function redraw(ids: readonly number[]): void {
  for (const window of openAmong(ids)) guarded('redraw', () => window.OnUpdateUI());
}

const openAmong = (ids: readonly number[]): UIBase[] =>
  ids.flatMap((id) => {
    const window = UIMgr.Ins.QuerySkin(id)?.mControl;
    return window?.curSkin ? window : [];
  });
