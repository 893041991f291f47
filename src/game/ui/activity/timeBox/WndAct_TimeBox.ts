import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAct_TimeBox {
  static get Ins(): WndAct_TimeBox {
    return singleton(this);
  }

  Open(): void {
    later('WndAct_TimeBox.Open');
    UIMgr.Ins.OpenWindow(WND.WndAct_TimeBox);
  }
}

registerController('WndAct_TimeBox', WndAct_TimeBox);
