/*
 * `Notify` gives its name to `later` and returns nothing.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class FriendFlag {
  static get Ins(): FriendFlag {
    return singleton(this);
  }

  Notify(): void {
    later('FriendFlag.Notify');
  }
}
