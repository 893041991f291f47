import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndAct_WeekEndPokerCardsGet {
  static get Ins(): WndAct_WeekEndPokerCardsGet {
    return singleton(this);
  }

  SetItem(_items: readonly ItemBase[]): void {
    later('WndAct_WeekEndPokerCardsGet.SetItem');
  }
}

registerController('WndAct_WeekEndPokerCardsGet', WndAct_WeekEndPokerCardsGet);
