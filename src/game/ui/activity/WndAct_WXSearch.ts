/*
 * Takes the flag without storing it, and gives the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAct_WXSearch {
  static get Ins(): WndAct_WXSearch {
    return singleton(this);
  }

  SetEnterBySearch(_bySearch: boolean): void {
    later('WndAct_WXSearch.SetEnterBySearch');
  }
}
