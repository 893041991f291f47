import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndHeroicBiographyLevel {
  static get Ins(): WndHeroicBiographyLevel {
    return singleton(this);
  }

  Open(_chapter: number): void {
    later('WndHeroicBiographyLevel.Open');
    UIMgr.Ins.OpenWindow(WND.WndHeroicBiographyLevel);
  }

  OpenEnd(): void {
    later('WndHeroicBiographyLevel.OpenEnd');
    UIMgr.Ins.OpenWindow(WND.WndHeroicBiographyLevel);
  }
}

registerController('WndHeroicBiographyLevel', WndHeroicBiographyLevel);
