import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WND } from '#game/ui/windows';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopBase } from '../base/WndShopBase';
import { ShopType } from '../goods/ShopType';

/** A shop for the fights between servers. Its purchase limits are reset each Monday. */
export class WndShopWeekReset extends WndShopBase {
  static get Ins(): WndShopWeekReset {
    return singleton(this);
  }

  protected override mCurShop: number = ShopType.serverPK;
  protected override mShowTime = true;

  Open(shopType: number): void {
    this.mCurShop = shopType;
    UIMgr.Ins.OpenWindow(WND.WndShopWeekReset);
  }

  protected override OnTimer(): void {
    this.ui.freshTime.text = getTimeLeft2Str(TimeSeviceGet.Ins.GetCurToNextWeekTm());
  }
}

registerWindow('WndShopWeekReset', WndShopWeekReset, {}, SHOP_PAGE);
