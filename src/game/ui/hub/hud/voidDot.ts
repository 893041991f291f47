import { FuncOpen } from '#game/flag/check';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { hasVoidVoyages } from '#game/ui/pve/voidVoyage/exploration';
import { ZXVoidVoyageMgr } from '#game/ui/pve/voidVoyage/ZXVoidVoyageMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Func } from '#wire/Func';

/** Whether the player has something to do in the voyages of the void. */
export function hasVoidVoyageDot(): boolean {
  return hasVoidVoyages() && (ZXVoidVoyageMgr.Ins.Check() || ZXVoidVoyageMgr.Ins.CheckPoint());
}

/** Whether something waits in the void realm, and the player can go there. */
export function hasVoidDot(): boolean {
  return (
    FuncOpen(Func.voidTower) &&
    (ExchangeFlag.Ins.GetFlag() ||
      hasVoidVoyageDot() ||
      WickedEquipFlag.Ins.GetAnyMakeFlag() ||
      WickedEquipMgr.Ins.GetHistoryAllEquipDic().size > 0)
  );
}
