import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndActFourRecharge {
  static get Ins(): WndActFourRecharge {
    return singleton(this);
  }

  Open(): void {
    later('WndActFourRecharge.Open');
    UIMgr.Ins.OpenWindow(WND.WndActFourRecharge);
  }

  isOpenFour(_package: number): boolean {
    later('WndActFourRecharge.isOpenFour');
    return false;
  }
}

registerController('WndActFourRecharge', WndActFourRecharge);
