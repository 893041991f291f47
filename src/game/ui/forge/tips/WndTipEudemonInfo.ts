import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of a eudemon. */
export class WndTipEudemonInfo {
  static get Ins(): WndTipEudemonInfo {
    return singleton(this);
  }

  Open(_eudemon: EudemonInfo): void {
    later('WndTipEudemonInfo.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipEudemonInfo);
  }
}

registerController('WndTipEudemonInfo', WndTipEudemonInfo);
