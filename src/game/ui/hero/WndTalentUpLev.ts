/*
 * Takes the `OnRctUpdate` call and passes the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndTalentUpLev {
  static get Ins(): WndTalentUpLev {
    return singleton(this);
  }

  OnRctUpdate(_ok: boolean): void {
    later('WndTalentUpLev.OnRctUpdate');
  }
}
