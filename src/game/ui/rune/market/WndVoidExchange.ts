import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndVoidExchange {
  static get Ins(): WndVoidExchange {
    return singleton(this);
  }

  Open(): void {
    later('WndVoidExchange.Open');
    UIMgr.Ins.OpenWindow(WND.WndVoidExchange);
  }
}

registerController('WndVoidExchange', WndVoidExchange);
