/*
 * Takes notices about growth and names them to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class GrowthFlag {
  static get Ins(): GrowthFlag {
    return singleton(this);
  }

  Notify(): void {
    later('GrowthFlag.Notify');
  }
}
