import { s_config } from '#game/data/tables/s_config';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXVoidVoyageMgr } from '#game/ui/pve/voidVoyage/ZXVoidVoyageMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { MapType } from '#wire/MapType';

/** Whether the player has something to do in the voyages of the void. They open with a certain map of the void tower. */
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
