/*
 * A shared instance whose one method passes its name to `later` and ignores the id.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndGodWeaponHeartComposeMain {
  static get Ins(): WndGodWeaponHeartComposeMain {
    return singleton(this);
  }

  SetSucId(_idHeart = 0): void {
    later('WndGodWeaponHeartComposeMain.SetSucId');
  }
}
