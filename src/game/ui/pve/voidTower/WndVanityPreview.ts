import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndVanityPreview {
  static get Ins(): WndVanityPreview {
    return singleton(this);
  }

  Open(): void {
    later('WndVanityPreview.Open');
    UIMgr.Ins.OpenWindow(WND.WndVanityPreview);
  }
}

registerController('WndVanityPreview', WndVanityPreview);
