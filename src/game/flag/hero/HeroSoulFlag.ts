import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class HeroSoulFlag extends ZXFlagBase {
  static get Ins(): HeroSoulFlag {
    return singleton(this);
  }

  get GetFlag(): boolean {
    later('HeroSoulFlag.GetFlag');
    return false;
  }
}
