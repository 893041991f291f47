import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndAct_DiceGame {
  static get Ins(): WndAct_DiceGame {
    return singleton(this);
  }

  SetStepItem(_items: readonly ItemBase[]): void {
    later('WndAct_DiceGame.SetStepItem');
  }

  SetEvevtItem(_items: readonly ItemBase[]): void {
    later('WndAct_DiceGame.SetEvevtItem');
  }
}

registerController('WndAct_DiceGame', WndAct_DiceGame);
