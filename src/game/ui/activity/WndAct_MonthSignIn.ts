/*
 * A notification changes no state here and gives its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAct_MonthSignIn {
  static get Ins(): WndAct_MonthSignIn {
    return singleton(this);
  }

  Notify(): void {
    later('WndAct_MonthSignIn.Notify');
  }
}
