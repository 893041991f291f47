/*
 * Keeps a flag, off at first, on the shared instance, where different callers can read and set it.
 */
import { singleton } from '#core/host/singleton';

export class WndAchieve {
  static get Ins(): WndAchieve {
    return singleton(this);
  }

  showFly = false;
}
