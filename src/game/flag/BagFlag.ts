import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class BagFlag {
  static get Ins(): BagFlag {
    return singleton(this);
  }

  Notify(): void {
    later('BagFlag.Notify');
  }
}
