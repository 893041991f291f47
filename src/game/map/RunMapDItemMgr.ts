import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** What enemies of the running map leave behind. */
export class RunMapDItemMgr {
  static get Ins(): RunMapDItemMgr {
    return singleton(this);
  }

  Release(): void {
    later('RunMapDItemMgr.Release');
  }
}
