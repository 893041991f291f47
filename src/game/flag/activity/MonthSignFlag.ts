import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class MonthSignFlag extends ZXFlagBase {
  static get Ins(): MonthSignFlag {
    return singleton(this);
  }

  Notify(): void {
    later('MonthSignFlag.Notify');
  }
}
