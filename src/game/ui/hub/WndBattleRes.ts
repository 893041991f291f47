import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';

export class WndBattleRes {
  static get Ins(): WndBattleRes {
    return singleton(this);
  }

  NotifyFuncOpen(): void {
    later('WndBattleRes.NotifyFuncOpen');
  }

  /** Answers whether it shows the result, now or when its turn comes. */
  Open(battle: BtlTypeBase): boolean {
    later('WndBattleRes.Open');
    // Whoever shows a result lets go of its battle in the end.
    BtlTypeMgr.Ins.DelType(battle);
    return false;
  }
}
