import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ShareFlag extends ZXFlagBase {
  static get Ins(): ShareFlag {
    return singleton(this);
  }

  Notify(_kind: number): void {
    later('ShareFlag.Notify');
  }
}
