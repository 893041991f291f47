import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { MsgCommon } from '#game/msg/MsgCommon';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WndTop2 } from '#game/ui/hub/WndTop2';
import { WND } from '#game/ui/windows';
import { DAY_S, SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { MarketFilter } from './MarketFilter';
import { type MarketEntry, mostOffers } from './marketEntries';
import {
  GOODS_SALE_AUCTION_GOODS_STATE as AuctionState,
  GOODS_SALE_GOODS_STATE as GoodsState,
  WICKED_GOODS_LIST_TYPE as ListType,
  MarketQuality,
  Exchange_EntType as Tab,
  WICKED_EQUIP_GOODS_LIMIT_TYPE,
} from './marketTypes';
import { type MarketRow, WndVoidExchange_tbl } from './WndVoidExchange_tbl';
import { ZxWickedEquipGoodsMgr } from './ZxWickedEquipGoodsMgr';

const RULES = 31000000060;
const PAGE_OF_PAGES = 10000081;
const PAGE_SIZE = 6;
const LOG_PAGE_SIZE = 128;

/** For each tab: the list that is shown at first, and the background. */
const FIRST_LISTS = [ListType.goods, ListType.sell, ListType.log, ListType.auction];
const BACKDROPS = ['yw188_1_jpg', 'yw188_3_jpg', 'yw188_2_jpg', 'yw188_1_jpg'];
/** The list that each of the buttons `btn1` to `btn4` shows. */
const OWN_LISTS = [ListType.sell, ListType.auction_sell, ListType.log, ListType.auction_log];

const parts = {
  bg: Image,
  btnEnt: each(ToggleButton, Tab.bg, Tab.ed),
  flag2: Image,
  btn: each(ToggleButton, 1, 4),
  lMain: Group,
  mMain: Group,
  rMain: Group,
  AMain: Group,
  g_none: Group,
  noCard: each(Group, 0, 1),
  g_none1: Group,
  list: rows(WndVoidExchange_tbl),
  btnLeft: Button,
  btnRight: Button,
  page: Label,
  btnLimit0: ToggleButton,
  btnLimit5: ToggleButton,
  btnLimit: each(ToggleButton, WICKED_EQUIP_GOODS_LIMIT_TYPE.occ1, WICKED_EQUIP_GOODS_LIMIT_TYPE.occ4),
  btnPosLimit: each(ToggleButton, 1, 4),
  btnLimitQua: each(ToggleButton, MarketQuality.red, MarketQuality.dark),
  btnLimitQua2: each(ToggleButton, MarketQuality.red, MarketQuality.dark),
  btnCamp: each(ToggleButton, 1, 6),
  btnRule: Button,
};

const store = () => ZxWickedEquipGoodsMgr.Ins;

/** The void market: wicked equipment at fixed prices, auctions of inscriptions, and the player's own offers and trades. */
export class WndVoidExchange extends UIBase<typeof parts> {
  static get Ins(): WndVoidExchange {
    return singleton(this);
  }

  private mCurEnt = Tab.BUY;
  private mListType = ListType.goods;
  /** The shown page, from 1. It is kept when the window closes. */
  private mCurPage = 1;
  /** The number of entries on all pages together. */
  private mMaxListLength = 0;
  /** When the first of the shown goods leaves the market, in seconds of server time. */
  private mListExpirationTime?: number;
  /** Whether a page was requested and has not come yet. The store is empty meanwhile, so the list keeps what it shows. */
  private isWaiting = false;
  private readonly mList = new ArrayCollection<MarketRow>();
  private readonly subscriptions = new Subscriptions(this);
  private readonly mLimitType = new MarketFilter(() => {
    this.mCurPage = 1;
    this.QueryGoodsList();
  });

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndVoidExchange);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.btnEnt, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btn, (n) => this.OnBtnList(OWN_LISTS[n - 1]));
    this.tap(ui.btnLeft, () => this.OnBtnSwicthPage(-1));
    this.tap(ui.btnRight, () => this.OnBtnSwicthPage(1));
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.mLimitType.bind(
      this,
      [
        ['occ', ui.btnLimit],
        ['pos', ui.btnPosLimit],
        ['qua', ui.btnLimitQua],
        ['qua', ui.btnLimitQua2],
        ['attr', ui.btnCamp],
      ],
      [ui.btnLimit0, ui.btnLimit5],
    );
  }

  override OnInit(): void {
    this.mCurEnt = Tab.BUY;
    this.mListType = ListType.goods;
    this.mLimitType.clear();
    for (const event of [Evt.marketPurchaseAnswered, Evt.marketQueryAgain]) this.AddObserver(event, this.QueryGoodsList);
    for (const event of [Evt.marketRedraw1, Evt.marketAndWarehouseRedraw]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.marketRedraw2, () => this.OnPage(Tab.BUY));
    this.AddObserver(Evt.marketRedraw3, () => this.OnPage(Tab.AUCTION));
    this.AddObserver(Evt.wickedAuctionChanged, this.OnAuctionChanged);
    this.subscriptions.every(SECOND_MS, this.OnTimer);
  }

  override AskServer(): void {
    this.QueryGoodsList();
  }

  override OnUpdateUI(): void {
    const { ui, mCurEnt } = this;
    WndTop2.Ins.SetShowItem(this, [Item.voidCoins, Item.voidShard]);
    this.PartUI_List();
    this.UpdatePage();
    for (const [tab, panel] of [ui.lMain, ui.mMain, ui.rMain, ui.AMain].entries()) visible(panel, tab === mCurEnt);
    for (const [tab, note] of [ui.g_none, ...ui.noCard, ui.g_none1].entries())
      visible(note, tab === mCurEnt && !this.mList.length && !this.isWaiting);
    ui.bg.source = BACKDROPS[mCurEnt];
    visible(ui.flag2, ExchangeFlag.Ins.GetFlag());
    selectOnly(ui.btnEnt, mCurEnt);
    selectOnly(ui.btn, OWN_LISTS.indexOf(this.mListType) + 1);
  }

  override OnHideWindow(): void {
    WndTop2.Ins.RecoverShow(this);
    this.mList.removeAll();
  }

  ReloginClearData(): void {
    this.mCurEnt = Tab.BUY;
    this.mListType = ListType.goods;
    this.mCurPage = 1;
    this.mMaxListLength = 0;
    this.mListExpirationTime = undefined;
    this.isWaiting = false;
    this.mLimitType.clear();
  }

  private get MAX_SHOW(): number {
    return this.mCurEnt === Tab.LOG ? LOG_PAGE_SIZE : PAGE_SIZE;
  }

  private get pages(): number {
    return Math.max(1, Math.ceil(this.mMaxListLength / this.MAX_SHOW));
  }

  /** Whether the list contains the player's own entries. The client has all of those, while other lists are sent page by page. */
  private get showsOwn(): boolean {
    return this.mCurEnt === Tab.SELL || this.mCurEnt === Tab.LOG;
  }

  private QueryGoodsList(): void {
    const { occ, pos, qua, attr } = this.mLimitType.values;
    this.mCurPage = Math.min(this.mCurPage, this.pages);
    const first = (this.mCurPage - 1) * this.MAX_SHOW;
    const last = first + this.MAX_SHOW - 1;
    this.UpdatePage();
    this.isWaiting = !this.showsOwn;
    if (this.mCurEnt === Tab.AUCTION) {
      MsgCommon.WickedAuctionGoodsInfoListReq(attr, qua, first + 1, last + 1).send();
      store().ClearGoodsList();
    } else if (this.mCurEnt === Tab.BUY) {
      const ofSuit = qua === MarketQuality.green;
      store().SendQueryGoodsMsg(occ, pos, ofSuit ? MarketQuality.dark : qua, ofSuit, first, last);
    }
  }

  private PartUI_List(): void {
    if (this.isWaiting) return;
    const { mListType: list, mCurEnt, MAX_SHOW } = this;
    const all = store().GetList(list);
    const kept = all.filter((entry) => isCurrent(entry, list));
    const serversTotal = mCurEnt === Tab.BUY ? store().WickEquipListNum : store().InscriptionListNum;
    this.mMaxListLength = this.showsOwn ? all.length : serversTotal;
    this.mListExpirationTime = kept.length
      ? Math.min(TimeSeviceGet.Ins.NowSec + DAY_S, ...kept.map(({ StateTime }) => StateTime))
      : undefined;
    if (mCurEnt === Tab.LOG) kept.sort((a, b) => b.StateTime - a.StateTime);
    if (this.showsOwn) this.mCurPage = Math.min(this.mCurPage, this.pages);
    const shown = this.showsOwn ? kept.slice((this.mCurPage - 1) * MAX_SHOW, this.mCurPage * MAX_SHOW) : kept;
    const newOffer = mCurEnt === Tab.SELL && kept.length < mostOffers() ? [{ list }] : [];
    const subject = [mCurEnt, list, this.mCurPage, ...Object.values(this.mLimitType.values)].join();
    fillList(this.ui.list, [...shown.map((entry) => ({ entry, list })), ...newOffer], subject);
  }

  private UpdatePage(): void {
    const { ui, mCurPage, pages } = this;
    ui.page.text = strFormat(PAGE_OF_PAGES, mCurPage, pages);
    ui.btnLeft.visible = mCurPage > 1;
    ui.btnRight.visible = mCurPage < pages;
  }

  /** The server has sent a page. If there is no such page any more, because its last entry was sold, the one before it is requested. */
  private OnPage(tab: Tab): void {
    if (tab === this.mCurEnt) this.isWaiting = false;
    this.OnUpdateUI();
    if (tab === this.mCurEnt && this.mCurPage > this.pages) this.QueryGoodsList();
  }

  private OnTimer(): void {
    if (this.mCurEnt !== Tab.BUY || !this.mListExpirationTime || TimeSeviceGet.Ins.NowSec <= this.mListExpirationTime) return;
    this.mListExpirationTime = undefined;
    this.QueryGoodsList();
  }

  private OnAuctionChanged(): void {
    if (this.mListType === ListType.auction) this.QueryGoodsList();
  }

  private OnBtnTab(tab: Tab): void {
    selectOnly(this.ui.btnEnt, tab);
    if (tab === this.mCurEnt) return;
    if (this.mCurEnt === Tab.LOG) ExchangeFlag.Ins.SetData();
    this.mCurEnt = tab;
    this.mListType = FIRST_LISTS[tab];
    this.mCurPage = 1;
    this.mMaxListLength = 0;
    this.mList.removeAll();
    this.mLimitType.clear();
    if (this.showsOwn) MsgCommon.WickedAuctionUserGoodsInfoListReq().send();
    this.QueryGoodsList();
    this.OnUpdateUI();
  }

  private OnBtnList(list: ListType): void {
    this.mListType = list;
    this.OnUpdateUI();
  }

  private OnBtnSwicthPage(by: number): void {
    const page = this.mCurPage + by;
    if (page < 1 || page > this.pages) return;
    this.mCurPage = page;
    this.QueryGoodsList();
    if (this.showsOwn) this.OnUpdateUI();
  }
}

/** Whether an entry still belongs to a list. Goods that are sold or expired do not belong to the lists of current offers. */
function isCurrent({ State, StateTime }: MarketEntry, list: ListType): boolean {
  const isOnSale = State === GoodsState.eMGSGS_SELL && TimeSeviceGet.Ins.NowSec < StateTime;
  if (list === ListType.goods) return isOnSale;
  if (list === ListType.sell) return isOnSale || State === GoodsState.eMGSGS_READY;
  return list !== ListType.auction || State === AuctionState.CS_AUCTION_AUCTION;
}

registerWindow('WndVoidExchange', WndVoidExchange, parts, { showTop: true, needSkins: ['ItemSkin', 'Inscription_ItemSkin'] });
