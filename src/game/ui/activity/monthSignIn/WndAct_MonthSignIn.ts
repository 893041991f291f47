import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndAct_MonthSignIn {
  static get Ins(): WndAct_MonthSignIn {
    return singleton(this);
  }

  Notify(): void {
    later('WndAct_MonthSignIn.Notify');
  }

  SetItemArr(_items: readonly ItemBase[]): void {
    later('WndAct_MonthSignIn.SetItemArr');
  }
}

registerController('WndAct_MonthSignIn', WndAct_MonthSignIn);
