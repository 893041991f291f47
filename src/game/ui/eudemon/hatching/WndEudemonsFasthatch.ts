import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Opens eggs at once, with a hammer. */
export class WndEudemonsFasthatch {
  static get Ins(): WndEudemonsFasthatch {
    return singleton(this);
  }

  Open(_hammer: number, _egg = 0): void {
    later('WndEudemonsFasthatch.Open');
    UIMgr.Ins.OpenWindow(WND.WndEudemonsFasthatch);
  }
}

registerController('WndEudemonsFasthatch', WndEudemonsFasthatch);
