/*
 * Hands the name of `Init` to `later` when called.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class NativeNotifyMgr {
  static get Ins(): NativeNotifyMgr {
    return singleton(this);
  }

  Init(): void {
    later('NativeNotifyMgr.Init');
  }
}
