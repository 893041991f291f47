import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class PVPFlag {
  static get Ins(): PVPFlag {
    return singleton(this);
  }

  Notify(): void {
    later('PVPFlag.Notify');
  }
}
