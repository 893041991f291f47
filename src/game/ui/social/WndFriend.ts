/*
 * Passes its name to `later` and answers 0 as the selected type.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndFriend {
  static get Ins(): WndFriend {
    return singleton(this);
  }

  GetSelType(): number {
    later('WndFriend.GetSelType');
    return 0;
  }
}
