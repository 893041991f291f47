import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** A gift that is opened day by day. */
export class WndOptimizeLandBoxTip {
  static get Ins(): WndOptimizeLandBoxTip {
    return singleton(this);
  }

  Open(_item: ZXItemInfo): void {
    later('WndOptimizeLandBoxTip.Open');
    UIMgr.Ins.OpenWindow(WND.WndOptimizeLandBoxTip);
  }
}

registerController('WndOptimizeLandBoxTip', WndOptimizeLandBoxTip);
