import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of equipment. */
export class WndTipEquip {
  static get Ins(): WndTipEquip {
    return singleton(this);
  }

  Open(_param: ItemParam, _idCard = 0): void {
    later('WndTipEquip.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipEquip);
  }
}

registerController('WndTipEquip', WndTipEquip);
