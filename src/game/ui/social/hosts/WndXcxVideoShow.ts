import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndXcxVideoShow {
  static get Ins(): WndXcxVideoShow {
    return singleton(this);
  }

  OnGameLive(): void {
    later('WndXcxVideoShow.OnGameLive');
  }
}

registerController('WndXcxVideoShow', WndXcxVideoShow);
