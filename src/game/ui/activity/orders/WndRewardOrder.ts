/*
 * Runs the window in which a player views one pass at a time, switches between passes and starts a
 * purchase. The selected config, mData, is the shared state: drawing, countdown, server requests
 * and purchases all read it, and what differs between passes is delegated to the kind that kindOf
 * returns for it. Openings set mData and mEntry before the window is opened, because drawing
 * depends on both. Later changes of the selection go through SetSelData, which also asks the
 * server, or through onExpired when time runs out. The end registers the window, its dot and the
 * entrance for the guild order.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { RewardOrderFlag } from '#game/flag/activity/RewardOrderFlag';
import { FuncOpen } from '#game/flag/check';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import type { Heard } from '#game/msg/EventData';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { configOf, GUILD_ORDER, LOGIN_ORDER, MAIN_LINE_ORDER, ORDER_CONFIGS, type OrderConfig } from './orderConfigs';
import { introParts, kindOf, type OrderKind } from './orderKinds';
import { RenderFunc, WndRewardOrder_tbl1 } from './orderRows';
import { WndRewardOrder_tbl_Bg } from './WndRewardOrder_tbl_Bg';
import { WndRewardOrderBuy } from './WndRewardOrderBuy';
import { GuildTrack, ZXGuildOrderMgr } from './ZXGuildOrderMgr';

const UNLOCK = 320000478;
const SALE_IS_OVER = 320000479;
const ENDED = 31999900001;

/** What a hub passes to have the guild order shown. */
const GUILD_ORDER_PARAM = 3;
const ROW_HEIGHT = 132;

const parts = {
  ...introParts,
  g_order: UIComponent,
  order: each(UIComponent, 0, 3),
  btnTab: each(ToggleButton, 0, 3),
  flag: each(UIComponent, 0, 3),
  TypeList: rows(WndRewardOrder_tbl_Bg),
  list: rows(WndRewardOrder_tbl1),
  /** Shown with the list of orders. If the window was opened for a single order, it shows a head with `btnReturn` instead. */
  btnClose: Button,
  btnReturn: UIComponent,
  btnRule: Button,
  btnRule2: Button,
  g_time: UIComponent,
  time: Label,
};

/** The passes that are part of the game itself: of the main line, the trial tower, the guild and the logins. It shows one at a time. */
export class WndRewardOrder extends ActPage<typeof parts> {
  static get Ins(): WndRewardOrder {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndRewardOrder,
    countdown: {
      // These callbacks read kind afresh at each call, so the countdown follows the selection when
      // SetSelData changes it.
      to: () => this.kind.msLeft(),
      label: 'time',
      form: (left) => strFormat(this.kind.timeText(), getTimeLeft2Str(left)),
      onTick: (left) => this.OnTimer(left),
      onEnd: () => this.onExpired(),
    },
    atEnd: 'stay',
    redraw: { amounts: [Attr.guildOrderPoints] },
  };

  private mData = MAIN_LINE_ORDER;
  /** Whether all open orders have tabs. If not, the window was opened for one of them. */
  private mEntry = false;
  private readonly mListBg = new ArrayCollection<OrderConfig>();
  private readonly mListContent = new ArrayCollection<object>();
  private hasOfferedOthers = false;

  Open(orderType: number): void {
    this.openFor(configOf(orderType), false);
  }

  OpenGuildOrder(): void {
    this.openFor(GUILD_ORDER, true);
  }

  /** Opens the login order on a page of its own. */
  OpenCycleOrder(): void {
    // Does not go through openFor: a different window is opened, and mEntry keeps its value.
    this.mData = LOGIN_ORDER;
    UIMgr.Ins.OpenWindow(WND.WndCycleFight);
  }

  override OpenWnd(_actId?: number, _flag?: boolean, param?: unknown): void {
    // A param of 3 opens the guild order and a missing or zero one the first open order. Any other
    // param opens nothing. If no order is open, openOrders[0] is undefined and openFor returns
    // without opening.
    if (param === GUILD_ORDER_PARAM) this.OpenGuildOrder();
    else if (!param) this.openFor(this.openOrders[0], true);
  }

  CheckOpen(config: OrderConfig): boolean {
    // Both conditions must hold: the function has to be unlocked for the player, and the kind
    // itself has to be open.
    return FuncOpen(config.openWay) && kindOf(config).isOpen();
  }

  CheckOpenAll(): boolean {
    return this.openOrders.length > 0;
  }

  GetSelData(): OrderConfig {
    return this.mData;
  }

  SetSelData(config: OrderConfig): void {
    // Configs are compared by identity, so callers have to pass the shared objects from
    // orderConfigs, not copies. Choosing the present tab again sends no request.
    if (config === this.mData) return;
    this.mData = config;
    this.AskServer();
    this.redraw();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.itemRendererFunction = RenderFunc;
    ui.list.dataProvider = this.mListContent;
    ui.TypeList.dataProvider = this.mListBg;
    // The position of a tab is its index in ORDER_CONFIGS; PartUI_Tab relies on the same pairing.
    // Reordering the configs moves the passes to other tabs.
    this.tap(ui.order, (n) => this.SetSelData(ORDER_CONFIGS[n]));
    this.tap(ui.btnBuy, () => this.OnBtnBuy());
    this.tap(ui.btnGuildElite, () => this.buyGuildTrack(GuildTrack.elite));
    this.tap(ui.btnGuildAdvance, () => this.buyGuildTrack(GuildTrack.advance));
    // The rule is looked up at the tap, so both buttons explain the order that is selected then.
    for (const button of [ui.btnRule, ui.btnRule2]) this.tap(button, () => openRules(this.mData.ruleID));
  }

  override OnInit(): void {
    this.AddObserver(Evt.userRecordArrived, this.onRecordChanged);
    this.AddObserver(Evt.fightOrderChanged, this.onOrdersChanged);
    this.AddObserver(Evt.fightOrderRewardAnswered, this.onRewarded);
  }

  override AskServer(): void {
    // An order whose orderType is 0 has no task list to ask for by type, so nothing is sent.
    if (this.mData.orderType) MsgT7VQ2.CreateQueryFightOrderTaskListReq(this.mData.orderType).send();
  }

  override OnUpdateUI(): void {
    this.PartUI_ListBg();
    this.PartUI_ListContent();
    this.PartUI_Intro();
    this.PartUI_Tab();
    // Each redraw hides the time first; OnTimer decides whether it is shown again for the selected
    // order.
    visible(this.ui.g_time, false);
  }

  override OnHideWindow(): void {
    this.mListBg.removeAll();
    this.mListContent.removeAll();
    // Allows the other activities to be offered once more at the next showing.
    this.hasOfferedOthers = false;
  }

  ReloginClearData(): void {
    // Drops the previous session's selection, so that a new login starts from the main line
    // without tabs.
    this.mData = MAIN_LINE_ORDER;
    this.mEntry = false;
  }

  private get kind(): OrderKind {
    return kindOf(this.mData);
  }

  private get openOrders(): OrderConfig[] {
    return ORDER_CONFIGS.filter((config) => this.CheckOpen(config));
  }

  private get listedOrders(): OrderConfig[] {
    // Without tabs this is empty even if orders are open. For onExpired that means there is no
    // order to fall back on.
    return this.mEntry ? this.openOrders : [];
  }

  private openFor(config: OrderConfig | undefined, withTabs: boolean): void {
    if (!config) return;
    this.mData = config;
    this.mEntry = withTabs;
    UIMgr.Ins.OpenWindow(WND.WndRewardOrder);
  }

  // ---- drawing

  private PartUI_ListBg(): void {
    this.mListBg.replaceAll(this.listedOrders);
  }

  private PartUI_ListContent(): void {
    const { items, focus } = this.kind.ladder();
    this.mListContent.replaceAll([...items]);
    // A focus below zero, such as -1, becomes row 0; a focus of 5 stays 5. ROW_HEIGHT has to match
    // the height of the rows for the scroll position to fit.
    MoveListFocus(this.ui.list, Math.max(0, focus), ROW_HEIGHT);
    visible(this.ui.btnClose, this.mEntry);
    visible(this.ui.btnReturn, !this.mEntry);
  }

  private PartUI_Intro(): void {
    this.kind.showIntro(this.ui);
  }

  private PartUI_Tab(): void {
    const { ui } = this;
    visible(ui.g_order, this.mEntry);
    for (const [n, config] of ORDER_CONFIGS.entries()) {
      visible(ui.order[n], this.CheckOpen(config));
      visible(ui.flag[n], kindOf(config).hasDot());
      ui.btnTab[n].selected = config === this.mData;
    }
  }

  // ---- time

  private OnTimer(left: number): void {
    const { ui } = this;
    // An order with an orderType loses its time display at 0 left. One without keeps it, so that a
    // text such as the one set below can still be seen.
    visible(ui.g_time, left > 0 || !this.mData.orderType);
    if (this.mData === LOGIN_ORDER && left <= 0) ui.time.text = strGet(ENDED);
    // The advance button exists for the guild order alone. Checking on each tick lets it turn to
    // the sale-over label while the window stays open.
    if (this.mData !== GUILD_ORDER) return;
    ui.btnGuildAdvance.enabled = ZXGuildOrderMgr.Ins.isOnSale;
    ui.btnGuildAdvance.label = strGet(ui.btnGuildAdvance.enabled ? UNLOCK : SALE_IS_OVER);
  }

  /** An order that can no longer be bought stays selected while it is listed for its free rewards. */
  private onExpired(): void {
    const listed = this.listedOrders;
    // A selected order that is still listed is left alone. Otherwise the first listed one takes
    // over; with none listed, the login order offers other activities and any other order closes
    // the window.
    if (listed.includes(this.mData)) return;
    if (listed.length) {
      this.mData = listed[0];
      this.redraw();
    } else if (this.mData === LOGIN_ORDER) this.offerOtherActivities();
    else this.CloseWnd();
  }

  private offerOtherActivities(): void {
    // The flag is set before the other window opens, so a repeated end of the countdown does not
    // open it again during the same showing.
    if (this.hasOfferedOthers) return;
    this.hasOfferedOthers = true;
    this.PartUI_ListBg();
    getWnd('Wnd_En_ActMainEnter').Open();
  }

  // ---- taps and events

  private OnBtnBuy(): void {
    const { orderType, orderType2 } = this.mData;
    // orderType2 takes precedence: an order that has one is sold as a cycle order, whatever its
    // orderType is.
    if (orderType2) WndRewardOrderBuy.Ins.OpenCycleOrder(orderType2);
    else WndRewardOrderBuy.Ins.Open(orderType);
  }

  private buyGuildTrack(track: GuildTrack): void {
    if (!this.mData.userDataType) return;
    // Checked again at the tap because OnTimer disables just the advance button; a tap on the
    // elite button after the sale gets the tip instead.
    if (ZXGuildOrderMgr.Ins.isOnSale) WndRewardOrderBuy.Ins.OpenGuildOrder(track);
    else errorTip_strGet(SALE_IS_OVER);
  }

  private onRecordChanged({ data: type }: Heard<'userRecordArrived'>): void {
    if (type === this.mData.userDataType) this.redraw();
  }

  private onOrdersChanged({ data: orderTypes }: Heard<'fightOrderChanged'>): void {
    // An event without a list of types causes no redraw, nor does one that does not name the
    // selected order.
    if (orderTypes?.includes(this.mData.orderType)) this.redraw();
  }

  private onRewarded({ data: ok }: Heard<'fightOrderRewardAnswered'>): void {
    if (ok) this.redraw();
  }
}

registerWindow('WndRewardOrder', WndRewardOrder, parts, { needSkins: ['Reward_order_tbl2Skin'] });

registerActs(LocalAct.rewardOrders, {
  page: 'WndRewardOrder',
  // The login order is left out, so its rewards alone do not light this dot.
  onlyDot: () => ORDER_CONFIGS.some((config) => config !== LOGIN_ORDER && kindOf(config).hasDot()),
});

registerEntrance(Func.guildFightOrder, {
  open: () => WndRewardOrder.Ins.OpenGuildOrder(),
  shown: (func) => FuncOpen(func) && ZXGuildOrderMgr.Ins.CheckOpen(),
  dot: () => RewardOrderFlag.Ins.FlagGuild,
  // GetCloseTime counts in seconds, while this entrance is given milliseconds. A close time of 0
  // stays 0.
  end: () => SECOND_MS * ZXGuildOrderMgr.Ins.GetCloseTime(),
});
