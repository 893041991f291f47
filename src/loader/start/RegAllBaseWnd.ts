import { type BaseWindow, baseWindows, WND_BASEID } from '#core/window/WND_BASEID';
import { enterWindow, WND_INFO } from '#core/window/WND_INFO';
import '#core/window/WndConfirm';
import '../login/smallWindows';
import '../login/WndAgreenments';
import '../login/WndLogin';
import '../login/WndNoneLogin';
import '../login/WndPublicNotice';
import '../login/WndRegister';
import '../login/WndSelSvr';

/** Adds the launcher's windows to the registry. */
export function RegAllBaseWnd(): boolean {
  for (const [name, { cls, options }] of Object.entries(baseWindows)) enterWindow(WND_BASEID[name as BaseWindow], cls, options);
  WND_INFO.TopID = WND_BASEID.WND_TOP;
  WND_INFO.BlackID = WND_BASEID.WND_BLACK;
  return true;
}
