/*
 * A call to slip back just gives the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndActBack {
  static get Ins(): WndActBack {
    return singleton(this);
  }

  SlipBack(_show = true): void {
    later('WndActBack.SlipBack');
  }
}
