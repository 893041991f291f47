import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ShareFlag {
  static get Ins(): ShareFlag {
    return singleton(this);
  }

  Notify(_kind: number): void {
    later('ShareFlag.Notify');
  }
}
