/*
 * Gives 0 as the running activity; even reading this property gives its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class Wnd_LevelSingleCharge {
  static get Ins(): Wnd_LevelSingleCharge {
    return singleton(this);
  }

  /** The activity that runs. */
  get ActType(): number {
    later('Wnd_LevelSingleCharge.ActType');
    return 0;
  }
}
