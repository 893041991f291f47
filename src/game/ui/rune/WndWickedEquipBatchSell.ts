import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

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
