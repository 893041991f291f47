import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndActSurprisedGiftMain {
  static get Ins(): WndActSurprisedGiftMain {
    return singleton(this);
  }

  OpenWnd(_offer?: { readonly nGiftId: number; readonly nEndTime: number }): void {
    later('WndActSurprisedGiftMain.OpenWnd');
    UIMgr.Ins.OpenWindow(WND.WndActSurprisedGiftMain);
  }
}

registerController('WndActSurprisedGiftMain', WndActSurprisedGiftMain);
