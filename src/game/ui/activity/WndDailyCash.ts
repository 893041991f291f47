/*
 * Gives 0 as the open activity, after handing its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndDailyCash {
  static get Ins(): WndDailyCash {
    return singleton(this);
  }

  GetOpenActID(): number {
    later('WndDailyCash.GetOpenActID');
    return 0;
  }
}
