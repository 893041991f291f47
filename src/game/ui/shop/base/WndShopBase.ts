/*
 * Draws a shop window with up to four tabs and keeps it up to date when goods, the bag or the team
 * level change. Drawing, refreshing and tab changes share `mCurShop`: a tap on a tab sets it, and
 * `OnUpdateUI` then redraws the window from it. Goods are requested through `ShopWindow`, and
 * `CheckPartUI_list` holds back the list until no requested shop is outstanding. Subclasses adapt
 * the window by setting its fields and overriding its hooks.
 */
import { strGet } from '#core/base/strings';
import { MoveListFocus } from '#core/ui/listFocus';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { each, optional, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { setComponentGray } from '#game/ui/common/main/colours';
import { openWaysTo } from '#game/ui/common/openTips';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ConfirmKey } from '#wire/ConfirmKey';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { refreshCostOf, showPrice, showRefreshCost } from '../goods/prices';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import { ShopWindow } from './ShopWindow';
import { WndShopBase_tbl } from './WndShopBase_tbl';

const FREE_REFRESH = 21000305;
const HERO_SHOP_REFRESH_NOTE = 20007998;

/** The function that must be open for a shop. Shops that are not listed have no condition. */
const FUNCTIONS: Readonly<Record<number, number | undefined>> = {
  [ShopType.treasure]: Func.shop24,
  [ShopType.talents]: Func.talentShop,
  [ShopType.ore]: Func.talentShop,
  [ShopType.league]: Func.leagueShop,
  [ShopType.eudemons]: Func.eudemonShop,
};

const parts = {
  list_goods: rows(WndShopBase_tbl),
  img_bg: Image,
  g_tab: each(Group, 0, 3),
  btnTab: each(ToggleButton, 0, 3),
  img_flag: each(Image, 0, 3),
  g_camp: optional(Group),
  btnCamp: each(optional(Button), 0, 5),
  g_ore: optional(Group),
  g_normal: Group,
  price_icon0: Image,
  price_num0: Label,
  btnAddCost: Button,
  btnRefresh: Button,
  refresh_flag: Image,
  g_time: Group,
  freshTime: Label,
  btnRule: Button,
};

/**
 * Up to four shops behind tabs. A plain shop only names its type and opens its window; its skin is a `<t:Shop/>`.
 *
 * ```ts
 * export class WndShopEudemon extends WndShopBase {
 *   protected override mCurShop: number = ShopType.eudemons;
 *   Open(): void { UIMgr.Ins.OpenWindow(WND.WndShopEudemon); }
 * }
 * registerWindow('WndShopEudemon', WndShopEudemon, {}, SHOP_PAGE);
 * ```
 */
export class WndShopBase<P extends Parts = NoParts> extends ShopWindow<P> {
  /** The shop of each tab. Empty for a window with only one shop. */
  readonly mShopList: readonly number[] = [];
  /**
   * With 0 and no tabs, `QueryShop` requests nothing.
   */
  protected mCurShop = 0;
  /** The currency that the window shows. */
  protected mCostItem: number = Item.diamonds;
  /**
   * While this is false, the refresh button is hidden and `OnBtnRefresh` does nothing.
   */
  protected mShowRefresh = false;
  protected readonly mGoodsList = new ArrayCollection<S_SHOP_ITEM>();

  /**
   * Only the type changes: it adds the parts of this base to those of the subclass. The object is
   * the one from `super.ui`.
   */
  override get ui(): Ui<P> & Ui<typeof parts> {
    return super.ui as Ui<P> & Ui<typeof parts>;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (n) => this.OnBtnTab(n));
    this.tap(ui.btnCamp, (camp) => this.OnBtnCamp(camp));
    this.tap(ui.btnAddCost, () => this.OnBtnAdd());
    this.tap(ui.btnRefresh, () => this.OnBtnRefresh());
    this.tap(ui.btnRule, () => this.OnBtnRule());
  }

  override OnInit(): void {
    this.InitItemRender();
    super.OnInit();
    // `ShopWindow` answers this event with `QueryShop`. Drawing here covers the case that no
    // request was needed, because then no arriving goods would lead to a drawing. While requests
    // are outstanding, this call does nothing.
    this.AddObserver(Evt.shopListEnded, this.CheckPartUI_list);
    this.AddObserver(Evt.shopPurchaseDone, this.OnShopBuyRet);
    this.AddObserver(Evt.bagRecordChanged, this.UpdateItemNum);
    this.AddObserver(Evt.teamLevelChanged, this.OnRetLev);
    this.AddObserver(Evt.shopRefreshInfoArrived, this.PartUI_BtnRefresh);
    this.subscriptions.onFlag(ShopFlag.Ins, this.OnFlag);
    this.PartUI_Init();
  }

  override OnUpdateUI(): void {
    // `PartUI_Tab` must come first. It hides `refresh_flag`, and `PartUI_BtnRefresh` then shows
    // the flag again if a free refresh is left.
    this.PartUI_Tab();
    this.PartUI_BtnRefresh();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mGoodsList.removeAll();
  }

  // ---- for subclasses to fill

  protected OnShowChange(): void {}

  protected OnBtnCamp(_camp: number): void {}

  // ---- drawing

  /** A subclass with other rows declares `list_goods` with them. */
  protected InitItemRender(): void {
    this.ui.list_goods.dataProvider = this.mGoodsList;
  }

  protected PartUI_Init(): void {
    const { ui } = this;
    MoveListFocus(ui.list_goods, 0, 0);
    visible(ui.g_camp, false);
    visible(ui.g_ore, false);
    visible(ui.g_normal, true);
    for (const [n, tab] of ui.btnTab.entries()) {
      const shopType = this.mShopList[n];
      // A tab can be visible and still grey: `PreShow` decides whether it is seen, `CheckLev`
      // whether it can be opened. With two shops in the list, tabs 2 and 3 have no type and are
      // hidden.
      visible(ui.g_tab[n], !!shopType && this.PreShow(shopType));
      if (!shopType) continue;
      tab.icon = `Nywwd004_${shopType}_png`;
      setComponentGray(tab, !this.CheckLev(shopType));
    }
  }

  protected PartUI_Tab(): void {
    const { ui, mCurShop } = this;
    ui.img_bg.source = `yw205_${mCurShop}_jpg`;
    this.mCostItem = ZX_GLOBAL.GetShopCostItemtype(mCurShop);
    ui.price_icon0.source = IconInfoMgr.Ins.QueryItem(this.mCostItem);
    visible(ui.btnRefresh, this.mShowRefresh);
    visible(ui.refresh_flag, false);
    visible(ui.btnRule, this.mRuleStrID > 0);
    visible(ui.g_time, this.mShowTime);
    // `startTimer` also calls `OnTimer` at once, so the countdown does not wait a second for its
    // first text. The other branch ends a countdown that an earlier tab has started.
    if (this.mShowTime) this.startTimer();
    else this.mTimer.stop();
    this.SelTab();
    this.PartUI_ItemNum();
    this.CheckPartUI_list();
    if (mCurShop === ShopType.heroes) DailyFirstLoginTimeFlag.Ins.SetFirstLoginBit(DailyFlag.heroShopSeen, true);
  }

  protected SelTab(): void {
    for (const [n, tab] of this.ui.btnTab.entries()) tab.selected = this.mShopList[n] === this.mCurShop;
  }

  protected PartUI_List(): void {
    const goods = ZXShopMgr.Ins.goodsOf(this.mCurShop);
    // The goods are marked before they go into the list, so that rows drawn from them find the
    // mark.
    for (const one of goods) one.IsShowTips2 = this.mCurShop === ShopType.league;
    this.mGoodsList.replaceAll(goods);
  }

  protected PartUI_ItemNum(): void {
    this.ui.price_num0.text = MoneyFormate(amountHeld(this.mCostItem));
  }

  protected override PartUI_BtnRefresh(): void {
    if (!this.mShowRefresh) return;
    const { btnRefresh, refresh_flag } = this.ui;
    const isFree = ZXShopMgr.Ins.freeRefreshesOf(this.mCurShop) > 0;
    visible(refresh_flag, isFree);
    if (isFree) showPrice(btnRefresh, strGet(FREE_REFRESH));
    else showRefreshCost(btnRefresh, refreshCostOf(this.mCurShop));
  }

  protected OnFlag(): void {
    for (const [n, dot] of this.ui.img_flag.entries()) visible(dot, ShopFlag.Ins.GetFlag(this.mShopList[n]));
  }

  // ---- the server

  protected QueryShop(): void {
    // Forgets earlier requests, so that one without an answer cannot hold back the list for good.
    this.mReqingShops.clear();
    // A window without tabs asks for its shop even if the goods are loaded. With tabs, all shops
    // that are not loaded are requested together, so a tab change needs no request: for tabs [3,
    // 5] with 3 loaded, only 5 is sent.
    if (!this.mShopList.length && this.mCurShop) this.request(this.mCurShop);
    for (const shopType of this.mShopList) if (shopType && !ZXShopMgr.Ins.isLoaded(shopType)) this.request(shopType);
  }

  protected OnShopBuyRet(): void {
    this.PartUI_ItemNum();
  }

  protected override OnRetRefresh(answer: Heard<'shopRefreshAnswered'>): void {
    super.OnRetRefresh(answer);
    // The amount is drawn again after a refused refresh too, although the base method returns
    // early in that case.
    this.PartUI_ItemNum();
  }

  protected UpdateItemNum({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (itemType === this.mCostItem) this.PartUI_ItemNum();
  }

  protected OnRetLev(): void {
    // One open shop is enough to set up all tabs again, which also moves the list back to its
    // start. Without tabs, `some` is false and nothing happens.
    if (this.mShopList.some((shopType) => this.CheckLev(shopType))) this.PartUI_Init();
  }

  // ---- taps

  protected CheckLev(shopType: number, tip = false): boolean {
    // Shops that are missing from `FUNCTIONS` pass 0. `tip` stays false while drawing; only a tap
    // on a tab sets it.
    return FuncOpen(FUNCTIONS[shopType] ?? 0, tip);
  }

  protected PreShow(shopType: number): boolean {
    return FuncPreShow(FUNCTIONS[shopType] ?? 0);
  }

  protected OnBtnTab(n: number): void {
    const shopType = this.mShopList[n];
    if (!shopType || shopType === this.mCurShop || !this.CheckLev(shopType, true)) {
      // The tap may already have toggled the button, so the selection is set back to the tab of
      // `mCurShop`.
      this.SelTab();
      return;
    }
    this.mCurShop = shopType;
    // The hook runs after the new shop is set and before the drawing, so a subclass can still
    // change `mShowTime`, `mShowRefresh` or `mRuleStrID` for this shop.
    this.OnShowChange();
    this.OnUpdateUI();
    MoveListFocus(this.ui.list_goods, 0, 0);
  }

  protected OnBtnRefresh(): void {
    const { mCurShop } = this;
    const more = mCurShop === ShopType.heroes ? strGet(HERO_SHOP_REFRESH_NOTE) : '';
    // The index of the tab is added to the key, so each tab has its own confirmation: the first
    // uses `refreshShopTab1` itself, the third that key plus 2.
    if (this.mShowRefresh) this.refreshOrAsk(mCurShop, ConfirmKey.refreshShopTab1 + this.mShopList.indexOf(mCurShop), more);
  }

  protected OnBtnAdd(): void {
    openWaysTo(this.mCostItem);
  }
}

registerView('WndShopBase', WndShopBase, parts);
