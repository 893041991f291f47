/*
 * Opens the window WND.WndAct_ArtifactOrder through a controller registered under the name
 * 'WndAct_ArtifactOrder', after passing the name of its Open method to later.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAct_ArtifactOrder {
  static get Ins(): WndAct_ArtifactOrder {
    return singleton(this);
  }

  Open(): void {
    later('WndAct_ArtifactOrder.Open');
    UIMgr.Ins.OpenWindow(WND.WndAct_ArtifactOrder);
  }
}

registerController('WndAct_ArtifactOrder', WndAct_ArtifactOrder);
