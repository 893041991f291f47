/*
 * A call of `Notify` ends in `later`, with no result.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class AddMoneyFlag {
  static get Ins(): AddMoneyFlag {
    return singleton(this);
  }

  Notify(): void {
    later('AddMoneyFlag.Notify');
  }
}
