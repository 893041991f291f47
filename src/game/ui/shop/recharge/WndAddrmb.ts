import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev, type s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { MsgRMBThread } from '#game/msg/MsgRMBThread';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { UIFlyGetItemMgr } from '#game/ui/hub/gains/UIFlyGetItemMgr';
import { checkNeeded } from '#game/ui/shop/goods/needless';
import { WND } from '#game/ui/windows';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Long } from '#wire/Long';
import { PayLockMgr } from '../pay/PayLockMgr';
import { PurchasePrompt } from '../pay/PurchasePrompt';
import { inCurrency, mayPay } from '../pay/purchase';
import { VipBrowser, vipBrowserParts } from '../vip/VipBrowser';
import { levelOfClaimableGift, vipLevel } from '../vip/vipLadder';
import { showVipProgress } from '../vip/vipProgress';
import { listedPackages, PACKAGE_EVENTS } from './PackageRow';
import { RechargeMgr } from './RechargeMgr';
import { WndAddrmbTbl_rmb } from './WndAddrmbTbl_rmb';

const PURCHASE_ARRIVED = 30000005;
const NO_DAILY_GIFT = 800000002;
const DAILY_GIFT_TAKEN = 30000002;

const HIGHEST_LEVEL = 15;
const DAILY_GIFT_PRIVILEGE = 23;
const GIFT_SLOTS = 4;
const ORDER_CHECK_MS = 5000;

enum Tab {
  packages = 0,
  vip = 1,
}

const parts = {
  ...vipBrowserParts,
  btnAddrmb: ToggleButton,
  btnIntro: ToggleButton,
  g_rmb: UIComponent,
  list_rmb: rows(WndAddrmbTbl_rmb),
  g_intro: UIComponent,
  achi_item: each(Component, 0, GIFT_SLOTS - 1),
  btnDailyGift: Button,
  flag_daily_gift: UIComponent,
};

/** The recharge window, with packages of diamonds and the VIP levels. Its functions serve all purchases for money, even while it is closed. */
export class WndAddrmb extends VipBrowser<typeof parts> {
  static get Ins(): WndAddrmb {
    return singleton(this);
  }

  private mTab = Tab.packages;
  private readonly mListRmb = new ArrayCollection<number>();

  private readonly prompt = new PurchasePrompt();
  private readonly timer = new ZXTimer(ORDER_CHECK_MS);
  private u64ProductOrder = new Long();
  /** Items that are shown when the player has closed the dialog about his purchase. */
  private _firstRechargeItems?: readonly ItemBase[];

  // ---- the window

  OpenAddrmb(): void {
    this.open(Tab.packages, vipLevel());
  }

  /** Opens the tab of the VIP levels. Without a level, it shows the one whose gift can be claimed, or the player's own. */
  OpenIntro(level = -1): void {
    this.open(Tab.vip, level < 0 ? (levelOfClaimableGift() ?? vipLevel()) : level);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnAddrmb, () => this.OnBtnTab(Tab.packages));
    this.tap(this.ui.btnIntro, () => this.OnBtnTab(Tab.vip));
    this.tap(this.ui.btnDailyGift, () => errorTip_strGet(s_vip2.Ins.QueryVipNum(DAILY_GIFT_PRIVILEGE) ? DAILY_GIFT_TAKEN : NO_DAILY_GIFT));
    this.ui.list_rmb.dataProvider = this.mListRmb;
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.rechargeProgressRedraw, ({ data }) => void (data && this.PartUI_Progress()));
    for (const event of PACKAGE_EVENTS) this.AddObserver(event, this.PartUI_List);
  }

  override OnUpdateUI(): void {
    this.PartUI_Tabs();
    this.PartUI_Progress();
    this.PartUI_List();
    visible(this.ui.g_intro, this.mTab === Tab.vip);
    if (this.mTab === Tab.vip) this.PartUI_Intro();
  }

  override ReloginClearData(): void {
    super.ReloginClearData();
    this.mTab = Tab.packages;
    this.mListRmb.removeAll();
    this.timer.reset();
    this.u64ProductOrder = new Long();
    this._firstRechargeItems = undefined;
  }

  // ---- buying

  /** Asks the player before buying the package. */
  OnAddrmb(packageId: number): void {
    this.prompt.ask(packageId);
  }

  /** Requests an order for a package. Returns false if it cannot be bought now. */
  PrePareToBuy(packageId: number): boolean {
    const row = s_rmbpackage_lev.Ins.Query(packageId);
    if (!row || !mayPay() || !checkNeeded(s_gift.Ins.Query(row.sk_package)) || !PayLockMgr.Ins.AddLock(packageId)) return false;
    this.LogBuy2SDK(row);
    const isSent = MsgRMBThread.CreateQueryOrder(packageId, 1, row.sk_rmb, 0).send();
    if (!isSent) PayLockMgr.Ins.UnLock(packageId);
    return isSent;
  }

  LogBuy2SDK(row: s_rmbpackage_lev_item): void {
    page.zx_allsdk?.EventLog({
      eventName: 'pzt_initiated_purchase',
      sdkuid: ZXAccMgr.Ins.SDKUID,
      data: { goodsName: row.sk_emoney_desc, rmb: inCurrency(row.sk_lev_id, row.sk_rmb) },
    });
  }

  /** Called when the server has created an order. It is checked five seconds later; if there are several by then, only the last one is. */
  DelayCheckBegin(order: Long): void {
    this.u64ProductOrder = order;
    this.timer.addEventListener(Events.TIMER, this.DelayCheckEnd, this);
    this.timer.start();
  }

  /** While the link is down, it tries again every five seconds. */
  DelayCheckEnd(): void {
    if (MsgRMBThread.CreateCheckOrder(this.u64ProductOrder).send()) this.timer.stop();
  }

  SetFirstRechargeItems(items: readonly ItemBase[]): void {
    this._firstRechargeItems = items;
  }

  /** Called when the order is paid. The player is told so, unless a guide is running. */
  OrderSuc(): void {
    if (MainCommon.HasInGuide()) this._firstRechargeItems = undefined;
    else tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(PURCHASE_ARRIVED)).SetCbFunc(this.OnOrderSeen, this).OpenWnd();
  }

  protected PartUI_Progress(): void {
    showVipProgress(this.ui, HIGHEST_LEVEL);
    visible(this.ui.flag_daily_gift, RechargeMgr.Ins.CanGetVipDaily());
  }

  protected showGiftItems(items: readonly ItemBase[]): void {
    item.SetArrItemBase(items, 'achi_item', GIFT_SLOTS, this.curSkin);
  }

  private open(tab: Tab, level: number): void {
    this.mTab = tab;
    this.mIntroVip = level;
    if (UIMgr.Ins.IsWndVisible(WND.WndAddrmb)) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(WND.WndAddrmb);
  }

  private OnBtnTab(tab: Tab): void {
    if (tab === this.mTab) {
      this.PartUI_Tabs();
      return;
    }
    this.mTab = tab;
    if (tab === Tab.vip) {
      this.mIntroVip = vipLevel();
      this.NoAwardSetting();
    }
    this.OnUpdateUI();
  }

  private PartUI_Tabs(): void {
    this.ui.btnAddrmb.selected = this.mTab === Tab.packages;
    this.ui.btnIntro.selected = this.mTab === Tab.vip;
  }

  private PartUI_List(): void {
    visible(this.ui.g_rmb, this.mTab === Tab.packages);
    if (this.mTab === Tab.packages) this.mListRmb.replaceAll(listedPackages());
  }

  private OnOrderSeen(): void {
    void UIFlyGetItemMgr.Ins.AddItemArr(this._firstRechargeItems);
    this._firstRechargeItems = undefined;
    if (UIMgr.Ins.IsWndVisible(WND.WndHeavenTreasureHunt)) getWnd('WndHeavenTreasureHunt').OnRctRun();
  }
}

registerWindow('WndAddrmb', WndAddrmb, parts, DIALOG);
