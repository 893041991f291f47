import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Which wicked equipment is to be sold. */
export class WndWickedEquipBatchSell {
  static get Ins(): WndWickedEquipBatchSell {
    return singleton(this);
  }

  Open(): void {
    later('WndWickedEquipBatchSell.Open');
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipBatchSell);
  }
}

registerController('WndWickedEquipBatchSell', WndWickedEquipBatchSell);
