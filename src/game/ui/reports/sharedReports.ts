/** The rules of the reports that players show each other. */

import type { BattleReportShareInfo } from '#game/battle/report/BattleReportShareInfo';
import { s_config } from '#game/data/tables/s_config';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';

/** In a contest of three fights, two have to be won. */
export const attackerWon = ({ mapType, winCount }: Pick<BattleReportShareInfo, 'mapType' | 'winCount'>): boolean =>
  winCount >= (mapType === MapType.contest3v3 ? 2 : 1);

/** How many reports a player may like. */
export const likeLimit = (): number => s_config.Ins.QueryVal('BATTLE_REPORT_LIKE_LIMIT');
export const likesGiven = (): number => ZXComAttrMgr.Ins.Query(Attr.battleReportsLiked, 0);
export const canLike = (): boolean => likesGiven() < likeLimit();
