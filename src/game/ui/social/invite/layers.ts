/** Where the invite windows lie whose ids would put them under those that they are opened from. A smaller number lies higher. */
import type { WindowOptions } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';

const at = (layer: number): WindowOptions => ({ uiZIndex: layer, need_black: layer });

/** Over the bar of the main screens, under the preview of a box. */
export const SHARE_PAGE = at(WND.WndPreViewItem + 0.5);
export const OVER_INVITE_WINDOW = { ...at(WND.WndActInvite - 0.5), ani: true };
/** The highest of the windows with an invite button is that of the cash tasks. */
export const OVER_INVITE_BUTTONS = { ...at(WND.WndQQWithdrawal_CheckPoint - 0.5), ani: true };
