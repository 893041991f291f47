/*
 * A query returns nothing and just gives the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndInvestigation {
  static get Ins(): WndInvestigation {
    return singleton(this);
  }

  QueryActInfo(): void {
    later('WndInvestigation.QueryActInfo');
  }
}
