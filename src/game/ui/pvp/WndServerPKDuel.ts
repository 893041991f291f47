/*
 * `open` only passes its name to `later`; `_fight` has no effect.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndServerPKDuel {
  static get Ins(): WndServerPKDuel {
    return singleton(this);
  }

  open(_fight: boolean): void {
    later('WndServerPKDuel.open');
  }
}
