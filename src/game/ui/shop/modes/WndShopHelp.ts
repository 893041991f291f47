import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { shopItemBuy } from '#game/flag/sort';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopBase } from '../base/WndShopBase';
import { ShopType } from '../goods/ShopType';
import { weekLeftText } from '../goods/shopTimes';
import { ZXShopMgr } from '../goods/ZXShopMgr';

const RULES = 310400028;

/** Two shops for players who help others with their maps: one depends on all their help, the other on that of this week. */
export class WndShopHelp extends WndShopBase {
  static get Ins(): WndShopHelp {
    return singleton(this);
  }

  override readonly mShopList: readonly number[] = [ShopType.helpTotal, ShopType.helpWeekly];
  protected override mCurShop: number = ShopType.helpTotal;
  protected override mRuleStrID = RULES;
  protected override mShowTime = true;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShopHelp);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    ShopFlag.Ins.mShowOneFlag[ShopType.helpTotal] = true;
  }

  /** The red dot of a tab disappears when the player has looked at the tab. */
  override OnUpdateUI(): void {
    super.OnUpdateUI();
    if (!ShopFlag.Ins.GetFlag(this.mCurShop)) return;
    ShopFlag.Ins.mShowOneFlag[this.mCurShop] = true;
    ShopFlag.Ins.Notify(this.mCurShop);
  }

  protected override OnShowChange(): void {
    this.mRuleStrID = this.mCurShop === ShopType.helpTotal ? RULES : 0;
  }

  protected override PartUI_List(): void {
    this.mGoodsList.replaceAll(ZXShopMgr.Ins.goodsOf(this.mCurShop).sort(shopItemBuy));
    MoveListFocus(this.ui.list_goods, 0, 0);
  }

  protected override OnTimer(): void {
    this.ui.freshTime.text = weekLeftText(TimeSeviceGet.Ins.clock);
  }
}

registerWindow('WndShopHelp', WndShopHelp, {}, SHOP_PAGE);
registerEntrance(Func.helpShop, { open: () => WndShopHelp.Ins.Open() });
