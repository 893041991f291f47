import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndSDKNotify {
  static get Ins(): WndSDKNotify {
    return singleton(this);
  }

  CheckOpen(): void {
    later('WndSDKNotify.CheckOpen');
  }
}

registerController('WndSDKNotify', WndSDKNotify);
