import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndOnLineGift {
  static get Ins(): WndOnLineGift {
    return singleton(this);
  }

  Open(): void {
    later('WndOnLineGift.Open');
    UIMgr.Ins.OpenWindow(WND.WndOnLineGift);
  }
}

registerController('WndOnLineGift', WndOnLineGift);
