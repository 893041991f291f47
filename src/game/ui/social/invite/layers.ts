/** Some invite windows must lie above those that open them, but their ids would place them below. Smaller numbers lie higher. */
import type { WindowOptions } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';

const at = (layer: number): WindowOptions => ({ uiZIndex: layer, need_black: layer });

/** Places a window above the bar of the main screens and below the preview of a chest. */
export const SHARE_PAGE = at(WND.WndPreViewItem + 0.5);
export const OVER_INVITE_WINDOW = { ...at(WND.WndActInvite - 0.5), ani: true };
/** Places a window above all windows that have an invite button. */
export const OVER_INVITE_BUTTONS = { ...at(WND.WndQQWithdrawal_CheckPoint - 0.5), ani: true };
