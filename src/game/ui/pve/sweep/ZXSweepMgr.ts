import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class ZXSweepMgr {
  static get Ins(): ZXSweepMgr {
    return singleton(this);
  }

  /** A sweep is running. */
  InSweep = false;

  AddItem(_items: readonly ItemBase[], _group: number): void {
    later('ZXSweepMgr.AddItem');
  }
}
