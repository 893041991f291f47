/*
 * Takes notices about the lottery and names them to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class LotteryFlag {
  static get Ins(): LotteryFlag {
    return singleton(this);
  }

  Notify(): void {
    later('LotteryFlag.Notify');
  }
}
