import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_EssenseDay {
  static get Ins(): WndAct_EssenseDay {
    return singleton(this);
  }

  CheckFlag(): boolean {
    later('WndAct_EssenseDay.CheckFlag');
    return false;
  }
}

registerController('WndAct_EssenseDay', WndAct_EssenseDay);
