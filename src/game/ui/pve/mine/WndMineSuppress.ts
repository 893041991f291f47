import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndMineSuppress {
  static get Ins(): WndMineSuppress {
    return singleton(this);
  }

  Open(_task: number): void {
    later('WndMineSuppress.Open');
    UIMgr.Ins.OpenWindow(WND.WndMineSuppress);
  }
}

registerController('WndMineSuppress', WndMineSuppress);
