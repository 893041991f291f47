import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndXYXRank {
  static get Ins(): WndXYXRank {
    return singleton(this);
  }

  Open(): void {
    later('WndXYXRank.Open');
    UIMgr.Ins.OpenWindow(WND.WndXYXRank);
  }
}

registerController('WndXYXRank', WndXYXRank);
