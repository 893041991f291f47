/*
 * Takes notices about the monthly sign-in and names them to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class MonthSignFlag {
  static get Ins(): MonthSignFlag {
    return singleton(this);
  }

  Notify(): void {
    later('MonthSignFlag.Notify');
  }
}
