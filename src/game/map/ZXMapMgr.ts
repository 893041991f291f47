/*
 * Only passes its own name to `later` when a map is to start.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Knows which map runs. */
export class ZXMapMgr {
  static get Ins(): ZXMapMgr {
    return singleton(this);
  }

  StartRunMap(): void {
    later('ZXMapMgr.StartRunMap');
  }
}
