import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** An offer that follows a breakthrough. */
export class WndLimitedTimeBreach {
  static get Ins(): WndLimitedTimeBreach {
    return singleton(this);
  }

  OpenTmp(): void {
    later('WndLimitedTimeBreach.OpenTmp');
  }
}

registerController('WndLimitedTimeBreach', WndLimitedTimeBreach);
