import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndVoyageList {
  static get Ins(): WndVoyageList {
    return singleton(this);
  }

  Open(): void {
    later('WndVoyageList.Open');
    UIMgr.Ins.OpenWindow(WND.WndVoyageList);
  }
}

registerController('WndVoyageList', WndVoyageList);
