import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class WishesFlag extends ZXFlagBase {
  static get Ins(): WishesFlag {
    return singleton(this);
  }

  get FlagCache(): boolean {
    later('WishesFlag.FlagCache');
    return false;
  }
}
