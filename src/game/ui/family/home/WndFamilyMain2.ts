import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The home of a family. */
export class WndFamilyMain2 {
  static get Ins(): WndFamilyMain2 {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndFamilyMain2.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndFamilyMain2);
  }
}

registerController('WndFamilyMain2', WndFamilyMain2);
