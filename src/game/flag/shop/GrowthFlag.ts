import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class GrowthFlag extends ZXFlagBase {
  static get Ins(): GrowthFlag {
    return singleton(this);
  }

  Notify(): void {
    later('GrowthFlag.Notify');
  }
}
