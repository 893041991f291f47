import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndVoidLimitGift {
  static get Ins(): WndVoidLimitGift {
    return singleton(this);
  }

  Open(_kind: number): void {
    later('WndVoidLimitGift.Open');
    UIMgr.Ins.OpenWindow(WND.WndVoidLimitGift);
  }
}

registerController('WndVoidLimitGift', WndVoidLimitGift);
