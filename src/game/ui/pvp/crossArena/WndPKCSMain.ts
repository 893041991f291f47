import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndPKCSMain {
  static get Ins(): WndPKCSMain {
    return singleton(this);
  }

  Open(): void {
    later('WndPKCSMain.Open');
  }
}

registerController('WndPKCSMain', WndPKCSMain);
