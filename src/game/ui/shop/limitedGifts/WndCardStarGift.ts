import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndCardStarGift {
  static get Ins(): WndCardStarGift {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndCardStarGift.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndCardStarGift);
  }
}

registerController('WndCardStarGift', WndCardStarGift);
