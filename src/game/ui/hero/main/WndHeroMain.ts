import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { CardInfo } from '#game/model/CardInfo';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndHeroMain {
  static get Ins(): WndHeroMain {
    return singleton(this);
  }

  Open(_hero: CardInfo, _single: boolean): void {
    later('WndHeroMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndHeroMain);
  }
}

registerController('WndHeroMain', WndHeroMain);
