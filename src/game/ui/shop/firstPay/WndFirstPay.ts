import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndFirstPay {
  static get Ins(): WndFirstPay {
    return singleton(this);
  }

  Open(): void {
    later('WndFirstPay.Open');
    UIMgr.Ins.OpenWindow(WND.WndFirstPay);
  }

  /** The player has looked at it in this run. */
  IsVisite(): boolean {
    later('WndFirstPay.IsVisite');
    return false;
  }
}

registerController('WndFirstPay', WndFirstPay);
