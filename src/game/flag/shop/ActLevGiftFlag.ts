import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ActLevGiftFlag extends ZXFlagBase {
  static get Ins(): ActLevGiftFlag {
    return singleton(this);
  }

  CheckLevGiftShop(): void {
    later('ActLevGiftFlag.CheckLevGiftShop');
  }
}
