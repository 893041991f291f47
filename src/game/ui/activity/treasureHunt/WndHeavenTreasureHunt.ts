import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndHeavenTreasureHunt {
  static get Ins(): WndHeavenTreasureHunt {
    return singleton(this);
  }

  IsOpen(): boolean {
    later('WndHeavenTreasureHunt.IsOpen');
    return false;
  }

  /** The activity that it belongs to now. */
  GetTmpActType(): number {
    later('WndHeavenTreasureHunt.GetTmpActType');
    return 0;
  }

  GetFlag(): boolean {
    later('WndHeavenTreasureHunt.GetFlag');
    return false;
  }

  /** In milliseconds. */
  GetEndTime(): number {
    later('WndHeavenTreasureHunt.GetEndTime');
    return 0;
  }

  QueryActInfo(): void {
    later('WndHeavenTreasureHunt.QueryActInfo');
  }

  Open(): void {
    later('WndHeavenTreasureHunt.Open');
    UIMgr.Ins.OpenWindow(WND.WndHeavenTreasureHunt);
  }

  OnRctRun(): void {
    later('WndHeavenTreasureHunt.OnRctRun');
  }
}

registerController('WndHeavenTreasureHunt', WndHeavenTreasureHunt);
