import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Equipment that can be made. */
export class WndTipCompEquip {
  static get Ins(): WndTipCompEquip {
    return singleton(this);
  }

  Open(_star: number, _pos: number): void {
    later('WndTipCompEquip.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipCompEquip);
  }
}

registerController('WndTipCompEquip', WndTipCompEquip);
