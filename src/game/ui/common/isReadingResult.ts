import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** They follow each other after a battle, and close by themselves. */
const RESULTS = [WND.WndBattleRes, WND.WndTeamLevUp, WND.WndBattleProfitUp];

/** Whether the player is reading what a battle has brought. Nothing else should ask for his attention meanwhile. */
export const isReadingResult = (): boolean => RESULTS.some((id) => UIMgr.Ins.IsWndVisible(id));
