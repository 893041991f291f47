/*
 * Hands the name of `Open` to `later` when called.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndEmpowerGift {
  static get Ins(): WndEmpowerGift {
    return singleton(this);
  }

  Open(): void {
    later('WndEmpowerGift.Open');
  }
}
