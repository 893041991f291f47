import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class EudemonFlag {
  static get Ins(): EudemonFlag {
    return singleton(this);
  }

  Notify(): void {
    later('EudemonFlag.Notify');
  }
}
