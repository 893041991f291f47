import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndHeroList {
  static get Ins(): WndHeroList {
    return singleton(this);
  }

  Open(_tab: number): void {
    later('WndHeroList.Open');
    UIMgr.Ins.OpenWindow(WND.WndHeroList);
  }

  /** Asks whether to buy places for heroes. */
  OnBtnAdd(): void {
    later('WndHeroList.OnBtnAdd');
  }
}

registerController('WndHeroList', WndHeroList);
