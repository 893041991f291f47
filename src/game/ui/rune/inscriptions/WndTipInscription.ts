import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_cs_auction, type s_cs_auction_item } from '#game/data/tables/s_cs_auction';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import { s_item_type } from '#game/data/tables/s_item_type';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { IsMe } from '#game/ui/common/main/players';
import { CountStepper } from '#game/ui/shop/buy/CountStepper';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { OnWickedAuctionAddPriceRet } from '#wire/MsgCommon';
import { checkRoomForOffer, type MarketEntry, marketCurrency, tellGone, WickedAuctionGoods } from '../market/marketEntries';
import { GOODS_SALE_AUCTION_GOODS_STATE as AuctionState, WICKED_GOODS_LIST_TYPE, WiCKED_AUCTION_GOODS_TYPE } from '../market/marketTypes';
import { ZxWickedEquipGoodsMgr } from '../market/ZxWickedEquipGoodsMgr';
import { showType } from '../wicked/wickedViews';
import { POPUP_WITH_ITEMS } from '../wicked/wickedWindows';
import { nextBid, startingPrice } from './inscriptionRules';

export enum TIP_INSCRIPTION {
  tip,
  choice,
  auction_sel,
  auction_goods,
}

const BID_PLACED = 31000000069;
const BOUGHT_OUT = 31000000070;
const RAISE_OWN_BID = 410000224;
const PRICE_HAS_RISEN = 410000234;

const parts = {
  item: Component,
  item_name: Label,
  score: Label,
  attr: Label,
  item_desc: Label,
  quality: Image,
  g_sel: Group,
  sel_num: Label,
  btnSub10: Button,
  btnSub1: Button,
  btnAdd1: Button,
  btnAdd10: Button,
  btnSel: Button,
  g_auction_sel: Group,
  sel_num0: Label,
  btnSub2: Button,
  btnAdd0: Button,
  btnSel0: Button,
  g_auction_good: Group,
  addNum: Label,
  priceNum: Label,
  btnAdd: Button,
  btnBuy: Button,
};

/** The tip of an inscription. Below it the player may choose a count, set the starting price of an auction, or bid. */
export class WndTipInscription extends UIBase<typeof parts> {
  static get Ins(): WndTipInscription {
    return singleton(this);
  }

  private mTab = TIP_INSCRIPTION.tip;
  private mItemType = 0;
  private mSelMax = 0;
  private mCbFunc?: (count: number) => void;
  private mCbObj?: unknown;
  /** The price that the seller has reached with the buttons. It can be one step outside the allowed range; see `startingPrice`. */
  private mAuctionSellNum = 0;
  private mStepPrice = 0;
  private mAuctionGoods?: WickedAuctionGoods;
  /** Set when the player's last bid was the buy-out price. */
  private mBtnSucCatch = false;
  /** Whether a bid was refused. The next list of auctions tells whether it was too low or too late. */
  private isRefused = false;
  private readonly stepper = new CountStepper(() => this.OnUpdateUI());
  private readonly bidding = new RequestGuard(Evt.wickedBidAccepted, OnWickedAuctionAddPriceRet);
  private readonly offering = new RequestGuard(Evt.marketAndWarehouseRedraw);

  OpenTip(itemType: number): void {
    this.open(TIP_INSCRIPTION.tip, itemType);
  }

  /** Lets the player choose a number of inscriptions. `count` is the highest number, and the one set at first. */
  OpenSel(itemType: number, count: number, onChosen: (count: number) => void, owner?: unknown): void {
    this.stepper.reset(count, { least: 0, most: count });
    this.mSelMax = count;
    this.mCbFunc = onChosen;
    this.mCbObj = owner;
    this.open(TIP_INSCRIPTION.choice, itemType);
  }

  OpenAuctionSel(itemType: number): void {
    const prices = s_cs_auction.Ins.Query(itemType);
    if (!prices) return;
    this.mAuctionSellNum = prices.sk_base_price;
    this.mStepPrice = prices.sk_buy_add_price;
    this.open(TIP_INSCRIPTION.auction_sel, itemType);
  }

  OpenAuctionSelGoods(itemType: number, auction: WickedAuctionGoods): void {
    this.mAuctionGoods = auction;
    this.open(TIP_INSCRIPTION.auction_goods, itemType);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.stepper.bind(this, [ui.btnSub10, ui.btnSub1, ui.btnAdd1, ui.btnAdd10]);
    this.tap(ui.btnSel, () => this.OnBtnSel());
    this.tap(ui.btnSub2, () => this.OnBtnPrice(-1));
    this.tap(ui.btnAdd0, () => this.OnBtnPrice(1));
    this.tap(ui.btnSel0, () => this.OnBtnAuction());
    this.tap(ui.btnAdd, () => this.OnBtnBid(false));
    this.tap(ui.btnBuy, () => this.OnBtnBid(true));
  }

  override OnInit(): void {
    this.AddObserver(Evt.wickedAuctionChanged, ({ data: auction }) => this.follow(auction));
    this.AddObserver(Evt.marketRedraw3, this.OnListed);
    this.AddObserver(Evt.marketQueryAgain, this.OnBidRefused);
  }

  override OnUpdateUI(): void {
    const { ui, mItemType: type } = this;
    visible(ui.g_sel, this.mTab === TIP_INSCRIPTION.choice);
    visible(ui.g_auction_sel, this.mTab === TIP_INSCRIPTION.auction_sel);
    visible(ui.g_auction_good, this.mTab === TIP_INSCRIPTION.auction_goods);
    const row = s_inscription_attr.Ins.Query(type);
    if (!row) return;
    const thing = s_item_type.Ins.Query(type);
    showType(ui.item, ui.item_name, type);
    ui.score.text = String(row.sk_score);
    ui.attr.text = row.desc;
    ui.item_desc.text = thing?.sk_desc ?? '';
    ui.quality.source = thing && `Nywbg090_${thing.sk_quantity}_png`;
    this.PartUI_Count();
    this.PartUI_Prices();
  }

  override OnHideWindow(): void {
    this.stepper.reset();
    this.mTab = TIP_INSCRIPTION.tip;
    this.mItemType = this.mSelMax = this.mAuctionSellNum = this.mStepPrice = 0;
    this.mCbFunc = this.mCbObj = this.mAuctionGoods = undefined;
    this.isRefused = false;
  }

  private get mSelNum(): number {
    return this.stepper.count;
  }

  private get prices(): s_cs_auction_item | undefined {
    return s_cs_auction.Ins.Query(this.mItemType);
  }

  private open(tab: TIP_INSCRIPTION, itemType: number): void {
    this.mTab = tab;
    this.mItemType = itemType;
    UIMgr.Ins.OpenWindow(WND.WndTipInscription);
  }

  private PartUI_Count(): void {
    const { ui, mSelNum: count } = this;
    ui.sel_num.text = String(count);
    for (const more of [ui.btnAdd1, ui.btnAdd10]) MainCommon.setComponentGray(more, count >= this.mSelMax);
    for (const less of [ui.btnSub1, ui.btnSub10]) MainCommon.setComponentGray(less, count <= 0);
  }

  private PartUI_Prices(): void {
    const { ui, prices, mAuctionSellNum: wanted } = this;
    if (!prices) return;
    ui.sel_num0.text = String(startingPrice(prices, wanted));
    ui.btnAdd0.visible = wanted < prices.sk_sell_max_price;
    ui.btnSub2.visible = wanted > prices.sk_sell_min_price;
    if (!this.mAuctionGoods) return;
    ui.addNum.text = String(nextBid(prices, this.mAuctionGoods));
    ui.priceNum.text = String(prices.sk_buy_max_price);
  }

  private OnBtnSel(): void {
    if (!this.mCbFunc) return;
    this.mCbFunc.call(this.mCbObj, this.mSelNum);
    this.SimpleClose();
  }

  private OnBtnPrice(steps: number): void {
    this.mAuctionSellNum += steps * this.mStepPrice;
    this.OnUpdateUI();
  }

  private OnBtnAuction(): void {
    const { prices } = this;
    if (!prices || !checkRoomForOffer(ownOffers().length)) return;
    const request = MsgCommon.WickedAuctionSellReq(this.mItemType, startingPrice(prices, this.mAuctionSellNum));
    // The answer is the list of the player's offers.
    if (this.offering.send(request)) this.SimpleClose();
  }

  /** Others bid, too: the price follows them, and the window closes when the auction is over. */
  private follow(auction: MarketEntry | undefined): void {
    if (!(auction instanceof WickedAuctionGoods) || auction.Id !== this.mAuctionGoods?.Id) return;
    this.mAuctionGoods = auction;
    this.OnUpdateUI();
    // The answer to the player's own bid tells how it has ended for him.
    if (isOver(auction) && !this.bidding.busy) this.leaveEnded();
  }

  private OnBidRefused(): void {
    this.isRefused = true;
    if (this.mAuctionGoods && isOver(this.mAuctionGoods)) this.leaveEnded();
    else errorTip_strGet(PRICE_HAS_RISEN);
  }

  /** An auction that is missing in the list may go on, on another page of the market. But if a bid on it was just refused, it is over. */
  private OnListed(): void {
    const auction = listedAuctions().find(({ Id }) => Id === this.mAuctionGoods?.Id);
    if (this.isRefused && !auction) this.leaveEnded();
    else this.follow(auction);
    this.isRefused = false;
  }

  private leaveEnded(): void {
    tellGone();
    this.SimpleClose();
  }

  private OnBtnBid(buyOut: boolean): void {
    const { prices, mAuctionGoods: auction } = this;
    if (!prices || !auction) return;
    const bid = buyOut ? prices.sk_buy_max_price : nextBid(prices, auction);
    if (!MainCommon.CheckItemNum(marketCurrency(), bid, true)) return;
    const isBuying = bid >= prices.sk_buy_max_price;
    const send = this.whileShown(() => this.sendBid(auction.Id, bid, isBuying));
    if (IsMe(auction.IdCurUser) && !isBuying) askThen(strGet(RAISE_OWN_BID), send);
    else send();
  }

  private sendBid(idAuction: number, bid: number, isBuying: boolean): void {
    const close = this.thenClose();
    const isSent = this.bidding.send(MsgCommon.WickedAuctionAddPriceReq(idAuction, bid), () => {
      successTip_strGet(this.mBtnSucCatch ? BOUGHT_OUT : BID_PLACED);
      close();
    });
    if (isSent) this.mBtnSucCatch = isBuying;
  }
}

const isOver = ({ State }: WickedAuctionGoods): boolean => State !== AuctionState.CS_AUCTION_AUCTION;

const listedAuctions = (): MarketEntry[] => ZxWickedEquipGoodsMgr.Ins.GetList(WICKED_GOODS_LIST_TYPE.auction);

const ownOffers = (): MarketEntry[] =>
  ZxWickedEquipGoodsMgr.Ins.GetList(WICKED_GOODS_LIST_TYPE.auction_sell, WiCKED_AUCTION_GOODS_TYPE.INSCRIPTION);

registerWindow('WndTipInscription', WndTipInscription, parts, POPUP_WITH_ITEMS);
