/*
 * Asking for the activity's information just gives the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAct_Looting {
  static get Ins(): WndAct_Looting {
    return singleton(this);
  }

  QueryActInfo(): void {
    later('WndAct_Looting.QueryActInfo');
  }
}
