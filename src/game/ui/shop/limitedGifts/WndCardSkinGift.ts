import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndCardSkinGift {
  static get Ins(): WndCardSkinGift {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndCardSkinGift.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndCardSkinGift);
  }
}

registerController('WndCardSkinGift', WndCardSkinGift);
