import { ZXTimer } from '#core/base/ZXTimer';
import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import type { WindowOptions } from '#core/window/WND_INFO';
import type { Heard } from '#game/msg/EventData';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { confirmRefresh, refreshCostOf } from '../goods/prices';
import { RefreshKind } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';

/** The base of all shop windows. It waits for requested goods, has a countdown, and can refresh the goods. */
export abstract class ShopWindow<P extends Parts = NoParts> extends UIBase<P> {
  /** The id of the text with the rules; 0 hides its button. */
  protected mRuleStrID = 0;
  /** Whether the countdown runs. */
  protected mShowTime = false;
  /** The items that the bar above the window shows. Undefined for shops without that bar. */
  protected readonly topItems?: readonly number[];

  protected readonly mTimer = new ZXTimer(SECOND_MS);
  protected readonly subscriptions = new Subscriptions(this);
  /** The shops whose goods were requested and have not arrived yet. */
  protected readonly mReqingShops = new Set<number>();
  private readonly mMsgLock = new RequestGuard(Evt.shopRefreshAnswered);

  override OnInit(): void {
    this.mMsgLock.free();
    this.subscriptions.on(this.mTimer, Events.TIMER, this.OnTimer);
    this.AddObserver(Evt.shopGoodsChanged, this.CheckPartUI_list);
    this.AddObserver(Evt.shopGoodsEnded, this.OnShopDataRet);
    this.AddObserver(Evt.shopRefreshAnswered, this.OnRetRefresh);
    // A new list of shops clears the goods of all shops.
    this.AddObserver(Evt.shopListEnded, this.QueryShop);
    this.AddObserver(Evt.missedMessagesArrived, () => this.mReqingShops.clear());
    if (this.topItems) getWnd('WndTop2').SetShowItem(this, this.topItems);
  }

  override AskServer(): void {
    this.QueryShop();
  }

  override OnHideWindow(): void {
    this.mTimer.stop();
    this.mReqingShops.clear();
    if (this.topItems) getWnd('WndTop2').RecoverShow(this);
  }

  protected abstract QueryShop(): void;
  protected abstract PartUI_List(): void;

  /** Called every second while `mTimer` is running. */
  protected OnTimer(): void {}

  protected PartUI_BtnRefresh(): void {}

  /** If the request could not be sent, the window does not wait for the goods. */
  protected request(shopType: number): void {
    if (MsgShop2.CreateShopReq(shopType).send()) this.mReqingShops.add(shopType);
  }

  protected startTimer(): void {
    this.mTimer.reset();
    this.mTimer.start();
    this.OnTimer();
  }

  /** Whether a refresh is waiting for the server's answer. */
  protected get mWaitMsg(): boolean {
    return this.mMsgLock.busy;
  }

  /** Uses a free refresh first, also if it has come back while the player was asked whether he wants to pay. */
  protected refresh(shopType: number): void {
    const kind = ZXShopMgr.Ins.freeRefreshesOf(shopType) > 0 ? RefreshKind.free : RefreshKind.paid;
    this.mMsgLock.send(MsgShop2.CreateRefreshShopReq(shopType, kind));
  }

  /** Uses a free refresh immediately. If there is none, the player is asked whether he wants to pay, provided that he can. */
  protected refreshOrAsk(shopType: number, checkType: number, more = ''): void {
    const cost = refreshCostOf(shopType);
    if (ZXShopMgr.Ins.freeRefreshesOf(shopType) > 0) this.refresh(shopType);
    else if (cost && CheckItemNum(cost.item, cost.num, true)) confirmRefresh(cost, checkType, () => this.refresh(shopType), more);
  }

  protected CheckPartUI_list(): void {
    if (!this.mReqingShops.size) this.PartUI_List();
  }

  protected OnShopDataRet({ data: shopType }: Heard<'shopGoodsEnded'>): void {
    if (this.mReqingShops.delete(shopType ?? 0)) this.CheckPartUI_list();
  }

  protected OnRetRefresh({ data: isRefreshed }: Heard<'shopRefreshAnswered'>): void {
    if (!isRefreshed) return;
    this.CheckPartUI_list();
    this.OnTimer();
    this.PartUI_BtnRefresh();
  }

  protected OnBtnRule(): void {
    openRules(this.mRuleStrID);
  }
}

/** A shop that fills the screen. It lies above the bar of the main screens, and directly below `WndShopUnlockNext`. */
export const SHOP_PAGE: WindowOptions = { uiZIndex: WND.WndShopUnlockNext + 1, fullScr: { keepWnds: [] } };
