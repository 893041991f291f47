import { UIMgr } from '#core/window/UIMgr';
import { getWnd } from '../getWnd';
import { WND } from '../windows';

/** They follow each other after a battle, and close by themselves. */
export const RESULTS: readonly number[] = [WND.WndBattleRes, WND.WndTeamLevUp, WND.WndBattleProfitUp];

/** Whether the player is reading what a battle has brought, or is about to. Nothing else should ask for his attention meanwhile. */
export const isReadingResult = (): boolean => RESULTS.some(isTaken) || !!getWnd('WndTeamLevUp').IsAboutToOpen();

/** Whether a window is visible, or still loading its skin. */
export function isTaken(id: number): boolean {
  return UIMgr.Ins.IsWndVisible(id) || !!UIMgr.Ins.QuerySkin(id)?.$IsLoadingSkin();
}
