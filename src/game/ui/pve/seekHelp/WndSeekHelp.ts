import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Help from friends. */
export class WndSeekHelp {
  static get Ins(): WndSeekHelp {
    return singleton(this);
  }

  Open(_tab = 0): void {
    later('WndSeekHelp.Open');
    UIMgr.Ins.OpenWindow(WND.WndSeekHelp);
  }
}

registerController('WndSeekHelp', WndSeekHelp);
