import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndActivityQuickFight {
  static get Ins(): WndActivityQuickFight {
    return singleton(this);
  }

  Open(): void {
    later('WndActivityQuickFight.Open');
    UIMgr.Ins.OpenWindow(WND.WndActivityQuickFight);
  }
}

registerController('WndActivityQuickFight', WndActivityQuickFight);
