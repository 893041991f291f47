/*
 * Gives 0 as the gift type, after handing the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class Wnd_Crazy_Ten {
  static get Ins(): Wnd_Crazy_Ten {
    return singleton(this);
  }

  GetGiftType(): number {
    later('Wnd_Crazy_Ten.GetGiftType');
    return 0;
  }
}
