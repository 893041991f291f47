import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Item } from '#wire/Item';
import { OnOreShopBuyRet } from '#wire/MsgShop2';
import { SHOP_PAGE } from '../base/ShopWindow';
import { WndShopBase } from '../base/WndShopBase';
import { confirmRefresh, refreshCostOf, showPrice, showRefreshCost } from '../goods/prices';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';

const RULES = 20010421;
const FREE_REFRESHES_LEFT = 20010422;
const REALLY_BUY_ALL = 20010425;
const BUY_ALL = 20010430;
const FREE_REFRESH = 20010432;
/** Shown in place of the countdown while the shop is unknown. */
const UNKNOWN_TIME = '8:00:00';

const parts = {
  price_icon1: Image,
  price_num1: Label,
  btnAddCost1: Button,
  btnRule1: Button,
  freshTime1: Label,
  ore_refresh: Button,
  ore_refresh_flag: Image,
  btnItemAllBuy: Button,
};

/** The shop of the ore mine. Everything that it has for ore can be bought at once. */
export class WndShopMine extends WndShopBase<typeof parts> {
  static get Ins(): WndShopMine {
    return singleton(this);
  }

  override readonly mShopList: readonly number[] = [ShopType.ore];
  protected override mCurShop: number = ShopType.ore;
  protected override mCostItem = Item.ore;
  protected override mRuleStrID = RULES;
  protected override mShowTime = true;
  protected override readonly topItems = [Item.diamonds, Item.gold, Item.ore];
  private readonly buyingAll = new RequestGuard(OnOreShopBuyRet);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShopMine);
  }

  GetIsHaveFreeNum(): boolean {
    return ZXShopMgr.Ins.freeRefreshesOf(ShopType.ore) > 0;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    const { ui } = this;
    this.tap(ui.ore_refresh, () => this.OnBtnRefresh());
    this.tap(ui.btnItemAllBuy, () => this.OnBtnBuyAll());
    this.tap(ui.btnAddCost1, () => this.OnBtnAdd());
    this.tap(ui.btnRule1, () => this.OnBtnRule());
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    visible(this.ui.btnRule, false);
    this.PartUI_BuyAll();
  }

  protected override PartUI_Init(): void {
    super.PartUI_Init();
    visible(this.ui.g_ore, true);
    visible(this.ui.g_normal, false);
  }

  protected override PartUI_List(): void {
    super.PartUI_List();
    this.PartUI_BuyAll();
  }

  protected override PartUI_ItemNum(): void {
    this.ui.price_icon1.source = IconInfoMgr.Ins.QueryItem(this.mCostItem);
    this.ui.price_num1.text = MoneyFormate(amountHeld(this.mCostItem));
  }

  protected override PartUI_BtnRefresh(): void {
    const { ore_refresh, ore_refresh_flag } = this.ui;
    visible(ore_refresh_flag, this.GetIsHaveFreeNum());
    if (this.GetIsHaveFreeNum()) showPrice(ore_refresh, strGet(FREE_REFRESH));
    else showRefreshCost(ore_refresh, refreshCostOf(ShopType.ore));
  }

  protected override OnTimer(): void {
    const info = ZXShopMgr.Ins.GetShopReFreshInfo(ShopType.ore);
    if (!info) return;
    const left = ZXShopMgr.Ins.GetShopByType(ShopType.ore) ? TimeSeviceGet.Ins.GetCurToNextDayTm() : 0;
    const countdown = left > 0 ? getTimeLeft2Str(left) : UNKNOWN_TIME;
    this.ui.freshTime1.text = info.nFreeNum > 0 ? strFormat(FREE_REFRESHES_LEFT, info.nFreeNum) : countdown;
  }

  protected override OnBtnRefresh(): void {
    const cost = refreshCostOf(ShopType.ore);
    if (this.mWaitMsg) return;
    if (this.GetIsHaveFreeNum()) this.refresh(ShopType.ore);
    else if (cost)
      confirmRefresh(cost, ConfirmKey.refreshOreShop, () => {
        if (CheckItemNum(cost.item, cost.num, true)) this.refresh(ShopType.ore);
      });
  }

  /** How much ore it costs to buy everything that is left and costs ore. */
  private get oreForAll(): number {
    const goods = this.mGoodsList.source.filter(({ PriceType1, hasBuysLeft }) => PriceType1 === Item.ore && hasBuysLeft);
    return goods.reduce((sum, { maxBuyNum, hasBuyNum, PriceNum1 }) => sum + (maxBuyNum - hasBuyNum) * PriceNum1, 0);
  }

  private PartUI_BuyAll(): void {
    const { oreForAll } = this;
    visible(this.ui.btnItemAllBuy, oreForAll > 0);
    showPrice(this.ui.btnItemAllBuy, strFormat(BUY_ALL, oreForAll), this.mCostItem);
  }

  private OnBtnBuyAll(): void {
    const { oreForAll } = this;
    // New goods that are on their way have another price.
    if (this.mWaitMsg || !CheckItemNum(this.mCostItem, oreForAll, true)) return;
    askThen(strFormat(REALLY_BUY_ALL, oreForAll), () => this.buyingAll.send(MsgShop2.CreateOreShopBuyReq(1)));
  }
}

registerWindow('WndShopMine', WndShopMine, parts, SHOP_PAGE);
