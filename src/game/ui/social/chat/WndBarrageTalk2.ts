import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndBarrageTalk2 {
  static get Ins(): WndBarrageTalk2 {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndBarrageTalk2.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndBarrageTalk2);
  }
}

registerController('WndBarrageTalk2', WndBarrageTalk2);
