import { later } from '#core/host/later';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { Evt } from '#wire/Evt';

/** The banner that opens a battle. */
export class WndBattleBegin {
  static get Ins(): WndBattleBegin {
    return singleton(this);
  }

  /** Battles wait for its end. */
  Open(): void {
    later('WndBattleBegin.Open');
    Observer.dispatchEvent(Evt.battleBannerOver);
  }
}
