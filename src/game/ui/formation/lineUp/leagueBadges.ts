import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';

/** The level of the player's medal; 0 without a family. */
export const ownMedalLev = (): number => ZXLeagueMgr.Ins.GetLeagueUserInfo()?.medalLev ?? 0;

/** Shows what a medal adds in battle. */
export function OnLeagueInfo(medalLev: number): void {
  getWnd('WndFamilyJobBuff').OpenByLev(medalLev);
}
