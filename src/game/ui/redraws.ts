/** What redraws open windows, so that each of them only has to listen for what changes while the player looks at it. */

import { Observer } from '#core/host/Observer';
import { keepScrolled, readAsNews } from '#core/ui/listFocus';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { AttrObser } from '#game/msg/AttrObser';
import { RequestGuard } from '#game/msg/RequestGuard';
import { SECOND_MS } from '#platform/time/durations';
import { callLater, clearTimeOut, guarded, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { PAGE_HOLDERS } from './activity/frame/hubs/shownHubs';
import { ActPage } from './activity/frame/page/ActPage';

/** Lets all windows ask for their data again and redraw when a day has begun on the server. So none goes on showing yesterday's counts. */
export function redrawAtNewDay(): void {
  let waiting = 0;
  const askAndRedraw = () => {
    // When they ask, some pages forget what they have kept since yesterday. Only then can they show the new day.
    askAgain();
    redraw();
  };
  Observer.addEventListener(Evt.newDay, () => {
    clearTimeOut(waiting);
    // The server sends the new counts right after its time.
    waiting = setTimeOut(askAndRedraw, undefined, SECOND_MS);
  });
  Observer.addEventListener(Evt.relogin, () => clearTimeOut(waiting));
}

/** The same after a reconnection: requests may have been lost with the link, and so was the result of a battle that the server has counted. */
export function redrawAfterLostLink(): void {
  const redrawAndAsk = () => {
    // A ranking is empty while it is asked for. If it were drawn then, the player would lose his place in it with each reconnection.
    redraw();
    askAgain();
  };
  // First everybody forgets what he was waiting for.
  Observer.addEventListener(Evt.missedMessagesArrived, () => callLater(redrawAndAsk));
}

function askAgain(): void {
  for (const { mControl } of openHosts()) guarded('ask the server', () => mControl.AskServer());
}

/** Redraws windows that were closed and opened again while an answer was on its way: they may still show what it has changed. */
export function redrawAfterLateAnswers(): void {
  const [closed, reopened] = [new Set<number>(), new Set<number>()];
  UIMgr.Ins.AddListener(UIEvent.ON_CLOSE_WINDOW, ({ data }) => RequestGuard.isAnyWaiting && closed.add(Number(data)));
  UIMgr.Ins.AddListener(UIEvent.ON_SHOW_WINDOW, ({ data }) => closed.has(Number(data)) && reopened.add(Number(data)));
  RequestGuard.onAnswered = () => {
    callLater(redraw, undefined, [...reopened]);
    reopened.clear();
    if (!RequestGuard.isAnyWaiting) closed.clear();
  };
}

/** What tells that the player holds something else than before. */
const GOODS_CHANGED = [Evt.bagRecordChanged, Evt.equipmentChanged, Evt.runeCountChanged, Evt.cardAdded];
const CURRENCIES = [Item.diamonds, Item.gold, Item.boundDiamonds];

/**
 * Redraws the windows behind one in which the player has gained or spent something, as soon as he returns to them: what was too dear may be
 * affordable now. A new level may have opened something there, and a payment can arrive when he has already gone on to what he has paid for.
 */
export function redrawAfterDeals(): void {
  let changes = 0;
  /** The open windows, the last one opened at the end, each with the number of changes until then. */
  const opened = new Map<number, number>();
  const count = () => void changes++;
  for (const event of GOODS_CHANGED) Observer.addEventListener(event, count);
  for (const currency of CURRENCIES) AttrObser.addEventListener(currency, count);

  UIMgr.Ins.AddListener(UIEvent.ON_SHOW_WINDOW, ({ data }) => {
    const id = Number(data);
    // These follow everything by themselves. A hub would also put its tabs in another order, under the finger that turns to the next one.
    if (UIMgr.Ins.IsKeepWnd(id) || PAGE_HOLDERS.includes(id)) return;
    const before = opened.get(id) ?? changes;
    opened.delete(id);
    opened.set(id, before);
  });
  UIMgr.Ins.AddListener(UIEvent.ON_CLOSE_WINDOW, ({ data }) => {
    const id = Number(data);
    const windows = [...opened.keys()];
    const hasDealt = (opened.get(id) ?? changes) < changes;
    opened.delete(id);
    if (hasDealt) callLater(redraw, undefined, windows.slice(0, windows.indexOf(id)));
  });
  const redrawAll = () => callLater(redraw, undefined, [...opened.keys()]);
  Observer.addEventListener(Evt.teamLevelChanged, ({ data: { pre, cur } }) => pre !== cur && redrawAll());
  Observer.addEventListener(Evt.vipLevelChanged, redrawAll);
}

/** All open windows, or those of `ids`. Some may be covered by another one or by a battle; the player comes back to them. */
const openHosts = (ids: Iterable<number> = UIMgr.Ins.QuerySkinBuffer().keys()): UISkinBase[] =>
  [...ids].flatMap((id) => {
    const host = UIMgr.Ins.QuerySkin(id);
    return host?.mControl.curSkin ? host : [];
  });

function redraw(ids?: readonly number[]): void {
  for (const host of openHosts(ids)) guarded('redraw', () => redrawWindow(host));
}

/** Draws an open window once more. Of an activity's page, some parts are only drawn by its countdown. */
export function redrawWindow(host: UISkinBase): void {
  const { mControl: window } = host;
  const draw = () => (window instanceof ActPage ? window.redraw() : window.OnUpdateUI());
  // A hub shows the page of its tab anew, too. That is another window, and what the player has scrolled there must also stay.
  keepScrolled(host, () => readAsNews(draw));
}
