import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndTowerRank {
  static get Ins(): WndTowerRank {
    return singleton(this);
  }

  Open(): void {
    later('WndTowerRank.Open');
    UIMgr.Ins.OpenWindow(WND.WndTowerRank);
  }
}

registerController('WndTowerRank', WndTowerRank);
