import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndTalentUpLev {
  static get Ins(): WndTalentUpLev {
    return singleton(this);
  }

  OnRctUpdate(_ok: boolean): void {
    later('WndTalentUpLev.OnRctUpdate');
  }
}

registerController('WndTalentUpLev', WndTalentUpLev);
