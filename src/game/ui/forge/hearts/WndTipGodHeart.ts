import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of a god-weapon heart. */
export class WndTipGodHeart {
  static get Ins(): WndTipGodHeart {
    return singleton(this);
  }

  Open(_param: ItemParam, _idHeart = 0): void {
    later('WndTipGodHeart.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipGodHeart);
  }
}

registerController('WndTipGodHeart', WndTipGodHeart);
