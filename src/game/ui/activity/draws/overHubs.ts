import type { WindowOptions } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';

const ABOVE_TABS = WND.WndShopSingleActivity;

/** For a dialog of a page whose id would put it below the tabs of the hubs. A tap on a tab would leave it lying over another page. */
export const OVER_HUBS: WindowOptions = { need_black: ABOVE_TABS, uiZIndex: ABOVE_TABS, ani: true };
