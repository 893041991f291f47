import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class PVPFlag extends ZXFlagBase {
  static get Ins(): PVPFlag {
    return singleton(this);
  }

  Notify(): void {
    later('PVPFlag.Notify');
  }
}
