import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndSDKNotify {
  static get Ins(): WndSDKNotify {
    return singleton(this);
  }

  CheckOpen(): void {
    later('WndSDKNotify.CheckOpen');
  }
}
