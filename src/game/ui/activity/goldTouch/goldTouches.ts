/** The gold touch turns hours of the map's idle gold into gold at once. */
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { goldOfTouch, TouchPrivilege } from '#wire/GoldTouch';

/**
 * How many touches the player has made today. Until the server has sent the number, one is assumed, so that no touch is offered for free.
 */
export const touchesMade = (): number => ZXComAttrMgr.Ins.Query(Attr.goldTouches, 1);

export const touchChests = (): readonly s_achieve_item[] => s_achieve.Ins.QueryAllAchiData(AchieveType.goldTouches);

export function goldPerTouch(): number {
  const perMinute = s_sgmap.Ins.Query(ZXMapMgr.Ins.GetNormalMapID())?.sk_offline_money ?? 0;
  return goldOfTouch(perMinute * ZX_GLOBAL.SACRIFICE_TIME, s_vip2.Ins.QueryGrowthVipVal(TouchPrivilege.growthBonus));
}
