import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndHeroicBiographyLevelReady {
  static get Ins(): WndHeroicBiographyLevelReady {
    return singleton(this);
  }

  Open(_map: number): void {
    later('WndHeroicBiographyLevelReady.Open');
  }

  get MapID(): number {
    later('WndHeroicBiographyLevelReady.MapID');
    return 0;
  }
}

registerController('WndHeroicBiographyLevelReady', WndHeroicBiographyLevelReady);
