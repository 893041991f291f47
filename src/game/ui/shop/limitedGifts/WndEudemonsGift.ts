import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndEudemonsGift {
  static get Ins(): WndEudemonsGift {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndEudemonsGift.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndEudemonsGift);
  }
}

registerController('WndEudemonsGift', WndEudemonsGift);
