import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { CardParam } from '#game/ui/common/CardParam';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** All attributes of a hero. */
export class WndTipHeroAttr {
  static get Ins(): WndTipHeroAttr {
    return singleton(this);
  }

  Open(_hero: CardParam): void {
    later('WndTipHeroAttr.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipHeroAttr);
  }
}

registerController('WndTipHeroAttr', WndTipHeroAttr);
