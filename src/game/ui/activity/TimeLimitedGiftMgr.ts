/*
 * Takes an activity id, stores nothing, and gives the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class TimeLimitedGiftMgr {
  static get Ins(): TimeLimitedGiftMgr {
    return singleton(this);
  }

  AddActID(_activity: number): void {
    later('TimeLimitedGiftMgr.AddActID');
  }
}
