import { UIMgr } from '#core/window/UIMgr';
import { getWndAs } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import type { WndActMainBase } from './WndActMainBase';

const HUBS = ['WndActMainFestival', 'WndActMainCombo_En', 'WndActMainSpring', 'WndActMainNormal', 'Wnd_Cyclic_ActMainEnter'] as const;

/** The windows on the screen that show a page under their tabs. */
export const shownHubs = (): Pick<WndActMainBase, 'dropTabOf'>[] =>
  HUBS.filter((name) => UIMgr.Ins.IsWndVisible(WND[name])).map((name) => getWndAs<WndActMainBase>(name));

/** Every window that holds pages: what a jump to another part of the game closes. */
export const PAGE_HOLDERS: readonly number[] = [...HUBS.map((name) => WND[name]), WND.Wnd_En_ActMainEnter];
