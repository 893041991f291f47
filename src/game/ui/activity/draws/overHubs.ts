import type { WindowOptions } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';

const ABOVE_TABS = WND.WndShopSingleActivity;

/** Options for a page's dialog whose id would put it below the tabs of the hubs: a tap on a tab would leave it lying over another page. */
export const OVER_HUBS: WindowOptions = { need_black: ABOVE_TABS, uiZIndex: ABOVE_TABS, ani: true };
