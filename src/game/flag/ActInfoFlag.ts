/*
 * Passes each `Notify` on to `later` under its own name.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ActInfoFlag {
  static get Ins(): ActInfoFlag {
    return singleton(this);
  }

  Notify(): void {
    later('ActInfoFlag.Notify');
  }
}
