import { strFormat } from '#core/base/strings';
import { errorTip_str, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { UIEffect } from '#game/ui/common/UIEffect';
import { registerEntrance } from '#game/ui/entrances';
import { playSound } from '#game/ui/hub/playSound';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { SHOP_PAGE, ShopWindow } from '../base/ShopWindow';
import { showShopkeeper } from '../base/shopkeeper';
import { lockOf } from '../goods/goodsLocks';
import { refreshCostOf, showPrice, showRefreshCost } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { confirmPurchase, ShopTill, tellSoldOut } from '../goods/ShopTill';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import { TreasurePlace } from './TreasurePlace';

const SHOP = ShopType.treasure;
const REFRESHES_LEFT = 310000073;
const FREE_REFRESHES = 21000304;
const NO_REFRESH_LEFT = 20008005;

const parts = {
  goods: each(TreasurePlace, 0, 5),
  ani: Group,
  freshNum: Label,
  btnRefresh: Button,
  flag_refresh: Image,
  g_time: Group,
  freshTime: Label,
};

/** The treasure shop: six goods, which can be refreshed as often as the player's VIP levels allow. */
export class WndShop extends ShopWindow<typeof parts> {
  static get Ins(): WndShop {
    return singleton(this);
  }

  protected override readonly topItems = [Item.diamonds, Item.gold];
  private mGoodsList: readonly S_SHOP_ITEM[] = [];

  OpenWindow(): void {
    OpenNewFlag.Ins.SetFlag(Func.shop);
    UIMgr.Ins.OpenWindow(WND.WndShop);
  }

  override OnCreateWindow(): void {
    for (const [n, place] of this.ui.goods.entries()) this.tap(place.ui.btn, () => this.OnBtnBuy(n));
    this.tap(this.ui.btnRefresh, () => this.OnBtnRefresh());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.shopPurchaseDone, this.PartUI_Goods);
    this.AddObserver(Evt.shopRefreshInfoArrived, this.PartUI_FreshInfo);
    this.startTimer();
    playSound('shangdian_mp3', this);
    showShopkeeper(this.ui.ani);
  }

  override OnUpdateUI(): void {
    this.PartUI_Goods();
    this.PartUI_FreshInfo();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mGoodsList = [];
    UIEffect.DelSeqAni(this.ui.ani);
  }

  protected QueryShop(): void {
    if (!ZXShopMgr.Ins.isLoaded(SHOP)) this.request(SHOP);
  }

  protected PartUI_List(): void {
    this.PartUI_Goods();
  }

  private PartUI_Goods(): void {
    this.mGoodsList = ZXShopMgr.Ins.goodsOf(SHOP);
    for (const [n, place] of this.ui.goods.entries()) {
      const goods = this.mGoodsList[n];
      visible(place, !!goods);
      if (goods) place.show(goods);
    }
  }

  protected override OnTimer(): void {
    const shops = ZXShopMgr.Ins;
    const info = shops.GetShopReFreshInfo(SHOP);
    const shop = shops.GetShopByType(SHOP);
    const isFull = !!info && info.nFreeNum >= shops.GetRefreshTimes_Max(SHOP);
    const left = shop && !isFull ? msUntil(shop.mRefreshTime) : 0;
    visible(this.ui.g_time, left > 0);
    if (left > 0) this.ui.freshTime.text = getTimeLeft2Str(left);
  }

  private PartUI_FreshInfo(): void {
    const { ui } = this;
    const most = ZXShopMgr.Ins.GetRefreshTimes_Max(SHOP);
    const { nRefreshNum = 0, nFreeNum = 0 } = ZXShopMgr.Ins.GetShopReFreshInfo(SHOP) ?? {};
    ui.freshNum.text = strFormat(REFRESHES_LEFT, most - nRefreshNum, most);
    visible(ui.flag_refresh, nFreeNum > 0);
    if (nFreeNum > 0) showPrice(ui.btnRefresh, strFormat(FREE_REFRESHES, nFreeNum, ZX_GLOBAL.GetShopMaxFreeRefresh(SHOP)));
    else showRefreshCost(ui.btnRefresh, refreshCostOf(SHOP));
  }

  private OnBtnBuy(n: number): void {
    const goods = this.mGoodsList[n];
    if (!goods) return;
    const { bLock, strLock } = lockOf(goods);
    if (!goods.hasBuysLeft) tellSoldOut();
    else if (bLock) errorTip_str(strLock);
    else confirmPurchase(goods, () => buy(goods));
  }

  private OnBtnRefresh(): void {
    const info = ZXShopMgr.Ins.GetShopReFreshInfo(SHOP);
    const cost = refreshCostOf(SHOP);
    if (!info || this.mWaitMsg) return;
    if (info.nFreeNum > 0) this.refresh(SHOP);
    else if (info.nRefreshNum >= ZXShopMgr.Ins.GetRefreshTimes_Max(SHOP)) errorTip_strGet(NO_REFRESH_LEFT);
    else if (cost && CheckItemNum(cost.item, cost.num, true)) this.refresh(SHOP);
  }
}

/** Articles of this shop have only one price, and their requests need no serial number. */
function buy({ goodsID, PriceType1, PriceNum1, unItemAmount }: S_SHOP_ITEM): void {
  if (CheckItemNum(PriceType1, PriceNum1, true)) ShopTill.Ins.buy(SHOP, { goodsID, SN: 0 }, unItemAmount);
}

registerWindow('WndShop', WndShop, parts, { ...SHOP_PAGE, showTop: true });
registerEntrance(Func.shop, { inCity: true, open: () => WndShop.Ins.OpenWindow() });
