import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class HeroSaintFlag extends ZXFlagBase {
  static get Ins(): HeroSaintFlag {
    return singleton(this);
  }

  GetAllFlag(): boolean {
    later('HeroSaintFlag.GetAllFlag');
    return false;
  }
}
