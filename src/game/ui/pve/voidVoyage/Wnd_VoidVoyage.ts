import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class Wnd_VoidVoyage {
  static get Ins(): Wnd_VoidVoyage {
    return singleton(this);
  }

  Open(): void {
    later('Wnd_VoidVoyage.Open');
    UIMgr.Ins.OpenWindow(WND.Wnd_VoidVoyage);
  }
}

registerController('Wnd_VoidVoyage', Wnd_VoidVoyage);
