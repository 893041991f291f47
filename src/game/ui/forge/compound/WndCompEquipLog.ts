import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The steps of the last automatic compound. */
export class WndCompEquipLog {
  static get Ins(): WndCompEquipLog {
    return singleton(this);
  }

  Open(): void {
    later('WndCompEquipLog.Open');
    UIMgr.Ins.OpenWindow(WND.WndCompEquipLog);
  }
}

registerController('WndCompEquipLog', WndCompEquipLog);
