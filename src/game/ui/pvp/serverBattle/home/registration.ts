/** The list of registered players is a ranking of the player's own server by battle power. */
import { Ranking } from '#wire/Ranking';
import { ZXToptenzMgr } from '../../rankings/ZXToptenzMgr';

export const NEEDED_REGISTRANTS = 5;
export const LISTED_REGISTRANTS = 10;

export const askForRegistrants = (): void => ZXToptenzMgr.Ins.UpdateData(Ranking.serverBattleRegistered, 0, LISTED_REGISTRANTS - 1, true);

export const isRegistered = (): boolean => ZXToptenzMgr.Ins.GetMyPos(Ranking.serverBattleRegistered) > 0;
