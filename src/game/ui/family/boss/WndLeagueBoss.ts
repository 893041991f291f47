import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The family's bosses of the week. */
export class WndLeagueBoss {
  static get Ins(): WndLeagueBoss {
    return singleton(this);
  }

  Open(): void {
    later('WndLeagueBoss.Open');
    UIMgr.Ins.OpenWindow(WND.WndLeagueBoss);
  }
}

registerController('WndLeagueBoss', WndLeagueBoss);
