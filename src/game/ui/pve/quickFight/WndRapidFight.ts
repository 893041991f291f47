import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndRapidFight {
  static get Ins(): WndRapidFight {
    return singleton(this);
  }

  Open(): void {
    later('WndRapidFight.Open');
    UIMgr.Ins.OpenWindow(WND.WndRapidFight);
  }
}

registerController('WndRapidFight', WndRapidFight);
