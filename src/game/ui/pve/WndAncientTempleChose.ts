/*
 * Gives access to one shared object whose `Open` only reports to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAncientTempleChose {
  static get Ins(): WndAncientTempleChose {
    return singleton(this);
  }

  Open(): void {
    later('WndAncientTempleChose.Open');
  }
}
