import { s_config } from '#game/data/tables/s_config';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { ZxEudemonMgr } from './ZxEudemonMgr';

export const BAG_FULL = 410000517;

/** How often the player has bought more places. */
export const bagPurchases = (): number => ZXComAttrMgr.Ins.Query(Attr.eudemonBagExpansions, 0);

/** How many eudemons the player has room for. */
export function GetEudemonBagNum(): number {
  const { Ins: config } = s_config;
  const purchases = Math.min(bagPurchases(), config.QueryVal('EUDEMON_MAX_BUY_BACKPACK'));
  return config.QueryVal('EUDEMON_DEFAULT_BACKPACK') + purchases * config.QueryVal('EUDEMON_BUY_BACKPACK_ADD_NUM');
}

export const isBagFull = (): boolean => ZxEudemonMgr.Ins.GetMyEudemonNum() >= GetEudemonBagNum();
