import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndToptenzAll {
  static get Ins(): WndToptenzAll {
    return singleton(this);
  }

  OpenFor(_topType?: number): void {
    later('WndToptenzAll.OpenFor');
    UIMgr.Ins.OpenWindow(WND.WndToptenzAll);
  }

  OpenCardToptenz(): void {
    later('WndToptenzAll.OpenCardToptenz');
    UIMgr.Ins.OpenWindow(WND.WndToptenzAll);
  }
}

registerController('WndToptenzAll', WndToptenzAll);
