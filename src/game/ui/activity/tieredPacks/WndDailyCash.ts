import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndDailyCash {
  static get Ins(): WndDailyCash {
    return singleton(this);
  }

  GetOpenActID(): number {
    later('WndDailyCash.GetOpenActID');
    return 0;
  }

  Open(): void {
    later('WndDailyCash.Open');
    UIMgr.Ins.OpenWindow(WND.WndDailyCash);
  }
}

registerController('WndDailyCash', WndDailyCash);
