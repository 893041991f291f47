import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Help from friends. */
export class WndSeekHelp {
  static get Ins(): WndSeekHelp {
    return singleton(this);
  }

  Open(_tab = 0): void {
    later('WndSeekHelp.Open');
  }
}
