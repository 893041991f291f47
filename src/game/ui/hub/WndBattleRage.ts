/*
 * Answers for the banner through a shared instance without state. `IsPlayingRage` is false whether
 * or not `Open` was called before, and the other calls only pass their names to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** The banner of the rounds in which everybody rages. */
export class WndBattleRage {
  static get Ins(): WndBattleRage {
    return singleton(this);
  }

  get IsPlayingRage(): boolean {
    later('WndBattleRage.IsPlayingRage');
    return false;
  }

  Open(_isBefore = false): void {
    later('WndBattleRage.Open');
  }

  ResetState(_isBefore = false): void {
    later('WndBattleRage.ResetState');
  }

  SimpleClose(): void {
    later('WndBattleRage.SimpleClose');
  }
}
