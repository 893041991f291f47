/*
 * Takes an activity id and just gives the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndPassMapGift {
  static get Ins(): WndPassMapGift {
    return singleton(this);
  }

  OpenWindow(_activity: number): void {
    later('WndPassMapGift.OpenWindow');
  }
}
