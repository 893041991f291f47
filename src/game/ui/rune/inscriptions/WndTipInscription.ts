import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of an inscription. */
export class WndTipInscription {
  static get Ins(): WndTipInscription {
    return singleton(this);
  }

  OpenTip(_itemType: number): void {
    later('WndTipInscription.OpenTip');
    UIMgr.Ins.OpenWindow(WND.WndTipInscription);
  }
}

registerController('WndTipInscription', WndTipInscription);
