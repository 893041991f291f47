import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopBase } from '../base/WndShopBase';
import { ShopType } from '../goods/ShopType';

/** The shop beside the forge of wicked equipment. */
export class WndShopWickedEquip extends WndShopBase {
  static get Ins(): WndShopWickedEquip {
    return singleton(this);
  }

  protected override mCurShop: number = ShopType.wickedEquip;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShopWickedEquip);
  }
}

registerWindow('WndShopWickedEquip', WndShopWickedEquip, {}, SHOP_PAGE);
