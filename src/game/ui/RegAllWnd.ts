import { baseWindows } from '#core/window/WND_BASEID';
import { enterWindow, WND_INFO } from '#core/window/WND_INFO';
import { type WindowName, WND, windowOptions } from './windows';

/** Enters every window of the game whose class is there, and the launcher's windows under the ids that they go on with. */
export function RegAllWnd(): void {
  for (const { cls, gameId, options } of Object.values(baseWindows)) enterWindow(gameId, cls, options);
  for (const [name, id] of Object.entries(WND)) enterWindow(id, name, windowOptions[name as WindowName]);
  WND_INFO.TopID = baseWindows.WND_TOP.gameId;
  WND_INFO.BlackID = baseWindows.WND_BLACK.gameId;
}
