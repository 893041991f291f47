import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndGodKingTemple {
  static get Ins(): WndGodKingTemple {
    return singleton(this);
  }

  Open(_tab = 0): void {
    later('WndGodKingTemple.Open');
    UIMgr.Ins.OpenWindow(WND.WndGodKingTemple);
  }
}

registerController('WndGodKingTemple', WndGodKingTemple);
