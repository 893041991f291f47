/*
 * Answers `ActionEnd` with true on every read, after passing the getter's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Reveals one hero. */
export class WndLotteryGet {
  static get Ins(): WndLotteryGet {
    return singleton(this);
  }

  get ActionEnd(): boolean {
    later('WndLotteryGet.ActionEnd');
    return true;
  }
}
