/*
 * Gives callers a shared instance to close; `SimpleClose` passes its name to `later` and does not
 * go through `UIMgr`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** What lies over a battle. */
export class WndBattleLineUp {
  static get Ins(): WndBattleLineUp {
    return singleton(this);
  }

  SimpleClose(): void {
    later('WndBattleLineUp.SimpleClose');
  }
}
