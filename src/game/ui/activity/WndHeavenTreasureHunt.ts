import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndHeavenTreasureHunt {
  static get Ins(): WndHeavenTreasureHunt {
    return singleton(this);
  }

  IsOpen(): boolean {
    later('WndHeavenTreasureHunt.IsOpen');
    return false;
  }
}
