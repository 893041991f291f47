/*
 * Gives access to one shared object whose `Open` just calls `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAncientTempleBattle {
  static get Ins(): WndAncientTempleBattle {
    return singleton(this);
  }

  Open(): void {
    later('WndAncientTempleBattle.Open');
  }
}
