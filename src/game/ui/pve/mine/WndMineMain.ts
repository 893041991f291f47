import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndMineMain {
  static get Ins(): WndMineMain {
    return singleton(this);
  }

  OpenFor(_fromCity: boolean): void {
    later('WndMineMain.OpenFor');
    UIMgr.Ins.OpenWindow(WND.WndMineMain);
  }

  /** Seconds for which the mine is still open. */
  GetDTime(_whole: boolean): number {
    later('WndMineMain.GetDTime');
    return 0;
  }
}

registerController('WndMineMain', WndMineMain);
