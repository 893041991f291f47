import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Vows for talents. */
export class WndMakeWishes {
  static get Ins(): WndMakeWishes {
    return singleton(this);
  }

  Open(): void {
    later('WndMakeWishes.Open');
    UIMgr.Ins.OpenWindow(WND.WndMakeWishes);
  }
}

registerController('WndMakeWishes', WndMakeWishes);
