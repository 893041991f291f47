import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { type ActUpdateInterface, knownActs } from '#game/ui/activity/frame/registry';
import { getWndAs } from '#game/ui/getWnd';
import { type WindowName, WND } from '#game/ui/windows';
import { isFoldedConsole, isMask } from '#world/game/testing/screen';
import { nameOf } from './looks';

/** Windows that cannot be opened by their ids, that cover or close the others, or that change by themselves. */
const LEFT_OUT =
  /^(Wnd)?\d+$|Login|Reconnect|WndPM$|WndDebug|WndGuide|WndSelSvr|WndBattle(LineUp|Begin|Res|Rage|Info)?$|WndVideoRes|WndConfirm|WndShowAllExmls|WndFlyGet|WndTop\d*$|WndMapEntrance|WndWorldMap|WndBarrage|WndTalkButton|WndRadio|WndPKMasterBarrage|WndActReturnGift|WndActWelcomeGift|WndActMain|Hero_challenge|Main(Normal|Spring|Combo)|ActMainEnter/;

export const canOpenById = (name: string): boolean => name in WND && !LEFT_OUT.test(name);

/** Opens windows by their ids, and the pages of activities for one that is running. */
export function openById(windows: Iterable<string>): void {
  const pages = new Map([...knownActs()].flatMap(([act, { page }]) => (page && ActInfoMgr.Ins.IsOpen(act) ? [[page as string, act]] : [])));
  for (const name of windows) {
    const act = pages.get(name);
    if (act) getWndAs<ActUpdateInterface>(name).OpenWnd(act);
    else UIMgr.Ins.OpenWindow(WND[name as WindowName]);
  }
}

/** The open windows, even those that a full-screen window hides. */
export const hostsById = (): UISkinBase[] =>
  [...UIMgr.Ins.QuerySkinBuffer().values()].filter(
    (host) => host.mControl.curSkin === host && host.$HasSkin() && !isMask(host) && !isFoldedConsole(host) && canOpenById(nameOf(host)),
  );
