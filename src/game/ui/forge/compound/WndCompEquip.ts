import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndCompEquip {
  static get Ins(): WndCompEquip {
    return singleton(this);
  }

  SetCritical(_on: boolean): void {
    later('WndCompEquip.SetCritical');
  }
}

registerController('WndCompEquip', WndCompEquip);
