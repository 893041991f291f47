import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndVoidTower {
  static get Ins(): WndVoidTower {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndVoidTower.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndVoidTower);
  }
}

registerController('WndVoidTower', WndVoidTower);
