import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of a gem. */
export class WndTipGem {
  static get Ins(): WndTipGem {
    return singleton(this);
  }

  Open(_param: ItemParam, _idCard = 0): void {
    later('WndTipGem.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipGem);
  }
}

registerController('WndTipGem', WndTipGem);
