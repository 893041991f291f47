import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndMistIllusionMain {
  static get Ins(): WndMistIllusionMain {
    return singleton(this);
  }

  Open(): void {
    later('WndMistIllusionMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndMistIllusionMain);
  }
}

registerController('WndMistIllusionMain', WndMistIllusionMain);
