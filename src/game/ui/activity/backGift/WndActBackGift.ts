import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndActBackGift {
  static get Ins(): WndActBackGift {
    return singleton(this);
  }

  Open(): void {
    later('WndActBackGift.Open');
    UIMgr.Ins.OpenWindow(WND.WndActBackGift);
  }
}

registerController('WndActBackGift', WndActBackGift);
