import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { hasVoidVoyages } from '#game/ui/pve/voidVoyage/exploration';
import { ZXVoidVoyageMgr } from '#game/ui/pve/voidVoyage/ZXVoidVoyageMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';

/** Whether the player has something to do in the voyages of the void. */
export function hasVoidVoyageDot(): boolean {
  return hasVoidVoyages() && (ZXVoidVoyageMgr.Ins.Check() || ZXVoidVoyageMgr.Ins.CheckPoint());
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
