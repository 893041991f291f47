import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';

export class WndBattleProfitUp {
  static get Ins(): WndBattleProfitUp {
    return singleton(this);
  }

  Open(_map: number): void {
    later('WndBattleProfitUp.Open');
    // The figure on the world map waits for this window to close.
    WndWorldMap.Ins.TimerStart();
  }
}

registerController('WndBattleProfitUp', WndBattleProfitUp);
