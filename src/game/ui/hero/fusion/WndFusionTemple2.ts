import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Heroes become stars. */
export class WndFusionTemple2 {
  static get Ins(): WndFusionTemple2 {
    return singleton(this);
  }

  OpenWindow(_tab = 0): void {
    later('WndFusionTemple2.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndFusionTemple2);
  }

  QueryActGift(): void {
    later('WndFusionTemple2.QueryActGift');
  }

  OnUpdateUI(): void {
    later('WndFusionTemple2.OnUpdateUI');
  }
}

registerController('WndFusionTemple2', WndFusionTemple2);
