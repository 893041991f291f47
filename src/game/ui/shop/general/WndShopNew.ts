import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndShopNew {
  static get Ins(): WndShopNew {
    return singleton(this);
  }

  get mShopList(): readonly number[] {
    later('WndShopNew.mShopList');
    return [];
  }

  Open(_shopType: number): void {
    later('WndShopNew.Open');
    UIMgr.Ins.OpenWindow(WND.WndShopNew);
  }
}

registerController('WndShopNew', WndShopNew);
