/*
 * Opens the window `WND.WndKnapsack` through `UIMgr` for a purchase. The caller has to describe it
 * in full, since no field of the record is optional, but the record is not passed to `UIMgr`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The question before a place is bought. */
export class WndKnapsack {
  static get Ins(): WndKnapsack {
    return singleton(this);
  }

  Open(_purchase: { content: string; costItem: number; costNum: number; sacType: number }): void {
    later('WndKnapsack.Open');
    UIMgr.Ins.OpenWindow(WND.WndKnapsack);
  }
}
