/**
 * How much of the item "information" a box or the current map brings. The player can hold only a limited amount of it, and is asked before
 * any is lost.
 */

import { IsOfflineBox } from '#game/data/itemKinds';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { MapType } from '#wire/MapType';

const INFORMATION_BOX = 56000;

/** What the current map brings in this many minutes. */
export function informationOf(minutes: number): number {
  const map = Math.max(s_sgmap.Ins.GetBeginMapId(MapType.mainLine), ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.mainLine));
  return (s_sgmap.Ins.Query(map)?.sk_offline_info_val ?? 0) * minutes;
}

export function informationIn(box: number, count: number): number {
  if (IsOfflineBox(box)) return informationOf(ZX_GLOBAL.GetOffineItem2Time(box)) * count;
  if (box !== INFORMATION_BOX) return 0;
  return (s_gift.Ins.QueryFirstItem(s_item_type.Ins.Query(box)?.sk_package_id ?? 0)?.itemNum ?? 0) * count;
}
