import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndEudemonsList {
  static get Ins(): WndEudemonsList {
    return singleton(this);
  }

  Open(_func: number): void {
    later('WndEudemonsList.Open');
    UIMgr.Ins.OpenWindow(WND.WndEudemonsList);
  }
}

registerController('WndEudemonsList', WndEudemonsList);
