import { s_config } from '#game/data/tables/s_config';
import { ExchangeFlag } from '#game/flag/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/WickedEquipFlag';
import { MapType } from '#wire/MapType';
import { ZXActivityMapMgr } from '../../pve/ZXActivityMapMgr';
import { ZXVoidVoyageMgr } from '../../pve/ZXVoidVoyageMgr';
import { WickedEquipMgr } from '../../rune/WickedEquipMgr';

/** The voyages of the void are open to those who have climbed so far, and one of them waits. */
export function hasVoidVoyageDot(): boolean {
  const hasClimbed = ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.voidTower) >= s_config.Ins.QueryVal('VOID_EXPLORE_OPEN_HOLY_MAP');
  return hasClimbed && (ZXVoidVoyageMgr.Ins.Check() || ZXVoidVoyageMgr.Ins.CheckPoint());
}

/** Something waits in the void realm. */
export function hasVoidDot(): boolean {
  return (
    ExchangeFlag.Ins.GetFlag() ||
    hasVoidVoyageDot() ||
    WickedEquipFlag.Ins.GetAnyMakeFlag() ||
    WickedEquipMgr.Ins.GetHistoryAllEquipDic().size > 0
  );
}
