/*
 * Opens the window WND.WndAct_SurpriseOrder through a controller registered under the name
 * 'WndAct_SurpriseOrder', after passing the name of its Open method to later.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAct_SurpriseOrder {
  static get Ins(): WndAct_SurpriseOrder {
    return singleton(this);
  }

  Open(): void {
    later('WndAct_SurpriseOrder.Open');
    UIMgr.Ins.OpenWindow(WND.WndAct_SurpriseOrder);
  }
}

registerController('WndAct_SurpriseOrder', WndAct_SurpriseOrder);
