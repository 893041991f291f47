import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndFamilyJobBuff {
  static get Ins(): WndFamilyJobBuff {
    return singleton(this);
  }

  OpenByLev(_medalLev: number): void {
    later('WndFamilyJobBuff.OpenByLev');
    UIMgr.Ins.OpenWindow(WND.WndFamilyJobBuff);
  }
}

registerController('WndFamilyJobBuff', WndFamilyJobBuff);
