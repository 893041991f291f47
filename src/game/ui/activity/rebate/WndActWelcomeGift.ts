import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndActWelcomeGift {
  static get Ins(): WndActWelcomeGift {
    return singleton(this);
  }

  Open(): void {
    later('WndActWelcomeGift.Open');
    UIMgr.Ins.OpenWindow(WND.WndActWelcomeGift);
  }
}

registerController('WndActWelcomeGift', WndActWelcomeGift);
