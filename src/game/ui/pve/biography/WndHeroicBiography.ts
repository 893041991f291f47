import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndHeroicBiography {
  static get Ins(): WndHeroicBiography {
    return singleton(this);
  }

  Open(): void {
    later('WndHeroicBiography.Open');
  }
}

registerController('WndHeroicBiography', WndHeroicBiography);
