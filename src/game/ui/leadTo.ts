import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { WND_INFO } from '#core/window/WND_INFO';
import { whenThere } from '#platform/time/whenThere';
import { RESULTS } from './common/isReadingResult';
import { getWnd } from './getWnd';
import { mayLeave } from './hub/tabs/tabs';
import { keepWnds, WND } from './windows';

/**
 * These are neither where somebody is led nor in his way: the main screens, the guide's hand, the back button that all hubs share, and the
 * results of a battle, since a victory may open a function by itself.
 */
const COMPANIONS: readonly number[] = [...keepWnds, WND.WndGuide2, WND.WndActBack, ...RESULTS];

/**
 * Leads the player from where he is to another window: `open` opens it, and what would cover it closes as soon as it is there. If it does
 * not open, he stays where he is, as he does if he would lose something in a window that covers it and does not agree. Every "Go" calls
 * this; for the functions of the game, `ZXGoFuncMgr.OnGoFunc` does so.
 *
 * ```ts
 * leadTo(() => getWnd('WndVipPrivilege').OpenWindow());
 * ```
 */
export function leadTo(open: () => void): void {
  openAndMakeRoom(open, new Set(getWnd('WndBattle').TakeExceptWnds()));
}

/**
 * Leads the player to a window that opens only when the server has answered. Call this at his tap, and what it returns with the answer. What
 * he has opened in the meantime stays open.
 *
 * ```ts
 * const lead = leadFromHere();
 * this.asking.send(request, () => lead(() => UIMgr.Ins.OpenWindow(WND.WndPlayerInfo)));
 * ```
 */
export function leadFromHere(): (open: () => void) => void {
  const stillOpen = new Set<number>();
  const checks = openWindows().map(({ ID, mControl }) => mControl.whileShown(() => stillOpen.add(ID)));
  return (open) => {
    for (const check of checks) check();
    const openedSince = openWindows().filter(({ ID }) => !stillOpen.has(ID));
    openAndMakeRoom(open, new Set(openedSince.map(({ ID }) => ID)));
  };
}

function openAndMakeRoom(open: () => void, kept: ReadonlySet<number>): void {
  const { Ins: windows } = UIMgr;
  const present = openWindows();
  const before = present.filter((host) => !kept.has(host.ID) && !isSetAside(host));
  const opened = new Set<number>();
  const hear = ({ data: id }: { readonly data: number }) => opened.add(id);
  windows.AddListener(UIEvent.ON_OPEN_WINDOW, hear, opened);
  // A window with tabs opens the page of its tab when it is shown, so that is waited for, too.
  const arrived = () => {
    const targets = openWindows().filter(({ ID }) => opened.has(ID));
    return !targets.some((host) => host.$IsLoadingSkin()) && targets;
  };
  whenThere(arrived, (targets) => {
    windows.RemoveListener(UIEvent.ON_OPEN_WINDOW, hear, opened);
    const lowest = Math.max(...notHidden(targets).map(({ uiZIndex }) => uiZIndex));
    const covering = before.filter(({ ID, uiZIndex }) => uiZIndex < lowest && !opened.has(ID));
    const mayClose = mayLeave(() => openAndMakeRoom(open, kept), undefined, new Set(covering.map(({ ID }) => ID)));
    // Until he agrees, the player stays where he is.
    const inTheWay = mayClose ? covering : targets.filter((host) => !present.includes(host));
    for (const { ID } of inTheWay) windows.CloseWindow(ID);
  });
  open();
}

/** All open windows, also those that another one hides. Notices that let fingers through are in nobody's way. */
function openWindows(): UISkinBase[] {
  const { Ins: windows } = UIMgr;
  const counts = (host: UISkinBase) => !COMPANIONS.includes(host.ID) && !windows.IsTopOrBlackWnd(host) && host.touchChildren;
  return [...windows.QuerySkinBuffer().values()].filter((host) => windows.IsOpen(host.ID) && counts(host));
}

/** Whether a battle hides the window, and not another one. It comes back with the running map. */
function isSetAside({ visible, uiZIndex }: UISkinBase): boolean {
  const screen = UIMgr.Ins.QuerySkin(UIMgr.Ins.mFullScrWndID);
  return !visible && !(screen && screen.uiZIndex < uiZIndex);
}

/** Leaves out the windows that are below a full-screen one of them. */
function notHidden(hosts: readonly UISkinBase[]): readonly UISkinBase[] {
  const [screen] = hosts.filter(({ ID }) => WND_INFO[ID]?.fullScr).sort((a, b) => a.uiZIndex - b.uiZIndex);
  return screen ? hosts.filter(({ uiZIndex }) => uiZIndex <= screen.uiZIndex) : hosts;
}
