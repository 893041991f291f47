import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** The activities that have a group of their own. */
export class Wnd_En_ActMainEnter {
  static get Ins(): Wnd_En_ActMainEnter {
    return singleton(this);
  }

  SimpleClose(): void {
    later('Wnd_En_ActMainEnter.SimpleClose');
  }
}
