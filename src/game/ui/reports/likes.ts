import { s_config } from '#game/data/tables/s_config';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';

/** A player may like so many shared reports. */
export const likeLimit = (): number => s_config.Ins.QueryVal('BATTLE_REPORT_LIKE_LIMIT');
export const likesGiven = (): number => ZXComAttrMgr.Ins.Query(Attr.battleReportsLiked, 0);
export const canLike = (): boolean => likesGiven() < likeLimit();
