import { UIMgr } from '#core/window/UIMgr';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { FuncOpen } from '#game/flag/check';
import { ZXLeagueMgr } from './ZXLeagueMgr';

/** Opens the window of a mode that the family fights together, or goes back into its battle while that runs. */
export function enterMode(func: number, mapType: number, window: number): void {
  if (!FuncOpen(func, true)) return;
  ZXLeagueMgr.Ins.EnsureJoined();
  const battle = BtlTypeMgr.Ins.GetBtlByType(mapType, BtlKind.normal);
  if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
  else UIMgr.Ins.OpenWindow(window);
}
