import { s_config } from '#game/data/tables/s_config';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXVoidVoyageMgr } from '#game/ui/pve/voidVoyage/ZXVoidVoyageMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { MapType } from '#wire/MapType';

/** The voyages of the void are open to those who have climbed so far, and one of them waits. */
export function hasVoidVoyageDot(): boolean {
  const hasClimbed = ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.voidTower) >= s_config.Ins.QueryVal('VOID_EXPLORE_OPEN_HOLY_MAP');
  return hasClimbed && (ZXVoidVoyageMgr.Ins.Check() || ZXVoidVoyageMgr.Ins.CheckPoint());
}

/** Whether something waits in the void realm. */
export function hasVoidDot(): boolean {
  return (
    ExchangeFlag.Ins.GetFlag() ||
    hasVoidVoyageDot() ||
    WickedEquipFlag.Ins.GetAnyMakeFlag() ||
    WickedEquipMgr.Ins.GetHistoryAllEquipDic().size > 0
  );
}
