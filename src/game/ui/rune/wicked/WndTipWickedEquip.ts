import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import type { Heard } from '#game/msg/EventData';
import type { Message } from '#game/msg/Message';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { playOnce } from '#game/ui/common/playOnce';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { WndInscriptionChoice } from '../inscriptions/WndInscriptionChoice';
import {
  checkRoomForOffer,
  marketCurrency,
  tellGone,
  type WickedEquipGood,
  type WickedEquipGoodConfigParam,
} from '../market/marketEntries';
import { Exchange_EntType, GOODS_SALE_GOODS_TYPE, WICKED_GOODS_LIST_TYPE } from '../market/marketTypes';
import { ZXStatisticMgr } from '../market/ZXStatisticMgr';
import { ZxWickedEquipGoodsMgr } from '../market/ZxWickedEquipGoodsMgr';
import { PieceRequests } from './PieceRequests';
import { sheetParts, showSheet } from './pieceSheet';
import type { WickedEquipInfo } from './WickedEquipInfo';
import { WickedEquipMgr } from './WickedEquipMgr';
import { WndWickedEquipDecompose } from './WndWickedEquipDecompose';
import { WndWickedEquipList } from './WndWickedEquipList';
import { WIECKED_EQUIP_WORD, WndWickedEquipWord } from './WndWickedEquipWord';
import { onSuccess, POPUP_WITH_ITEMS } from './wickedWindows';

export enum TIP_WICKED_EQUIP {
  tip,
  show,
  exchange,
  sell,
}

const parts = {
  ...sheetParts,
  score_eft: Group,
  btnAttrWord: Button,
  btnSuitWord: Button,
  g_btn: Group,
  g_equiped: Group,
  btnEquip: Button,
  btnUninstall: Button,
  btnEquipList: Button,
  btnDecompose: Button,
  g_buy: Group,
  buy_price_icon: Image,
  buy_price_num: Label,
  btnBuy: Button,
  g_sell: Group,
  sell_price_icon: Image,
  sell_price_num: Label,
  btnSellDec: Button,
  btnSellAdd: Button,
  btnSell: Button,
};

/** The tip of a piece of wicked equipment. What the player can do here depends on where it was opened: bag, hero or market. */
export class WndTipWickedEquip extends UIBase<typeof parts> {
  static get Ins(): WndTipWickedEquip {
    return singleton(this);
  }

  private mTab = TIP_WICKED_EQUIP.tip;
  private mItemType = 0;
  private mIDEquip = 0;
  private mIDCard = 0;
  private mGoods?: WickedEquipGood;
  private mExchangeType?: number;
  private mGoodsParam?: WickedEquipGoodConfigParam;
  private mPricetype = 0;
  /** The price. It need not be a whole number, and is rounded down when it is shown or sent. */
  private mPriceNum = 0;
  private readonly trading = new RequestGuard(Evt.marketOperationAnswered, Evt.marketPurchaseAnswered);

  /** Shows a type of wicked equipment. */
  OpenTip(itemType: number): void {
    this.begin(TIP_WICKED_EQUIP.tip);
    this.mItemType = itemType;
    UIMgr.Ins.OpenWindow(WND.WndTipWickedEquip);
  }

  /** Shows a piece that the player owns. If it was opened for a hero, `idCard` is his id. */
  OpenShow(idEquip: number, idCard = 0): void {
    this.begin(TIP_WICKED_EQUIP.show);
    this.mIDEquip = idEquip;
    this.mIDCard = idCard;
    UIMgr.Ins.OpenWindow(WND.WndTipWickedEquip);
  }

  /** Shows a piece on the market. `exchangeType`: the market's tab in which it was tapped. */
  OpenExchange(goods: WickedEquipGood, exchangeType: number): void {
    this.begin(TIP_WICKED_EQUIP.exchange);
    this.mGoods = goods;
    this.mExchangeType = exchangeType;
    this.mPricetype = marketCurrency();
    this.mPriceNum = goods.Price;
    UIMgr.Ins.OpenWindow(WND.WndTipWickedEquip);
  }

  OpenSell(piece: WickedEquipInfo | undefined): void {
    if (!piece) return;
    this.begin(TIP_WICKED_EQUIP.sell);
    this.mGoodsParam = ZxWickedEquipGoodsMgr.Ins.GetConfigParam(piece);
    this.mPricetype = this.mGoodsParam.priceType;
    this.mPriceNum = this.mGoodsParam.priceNum;
    UIMgr.Ins.OpenWindow(WND.WndTipWickedEquip);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    const withPiece = (act: (piece: WickedEquipInfo) => void) => () => this.mWEInfo && act(this.mWEInfo);
    this.tap(ui.btnAttrWord, () => this.OnBtnWord(WIECKED_EQUIP_WORD.attr));
    this.tap(ui.btnSuitWord, () => this.OnBtnWord(WIECKED_EQUIP_WORD.suit));
    this.tap(ui.insSlot, (slot) => this.withFree((idEquip) => WndInscriptionChoice.Ins.Open(idEquip, slot)));
    this.tap(
      ui.btnEquip,
      withPiece((piece) => PieceRequests.Ins.wear(piece, this.mIDCard, this.thenClose(WndWickedEquipList.Ins))),
    );
    this.tap(
      ui.btnUninstall,
      withPiece((piece) => PieceRequests.Ins.takeOff(piece, this.thenClose())),
    );
    this.tap(
      ui.btnEquipList,
      withPiece((piece) => this.OnBtnEquipList(piece)),
    );
    this.tap(ui.btnDecompose, () => this.withFree((idEquip) => WndWickedEquipDecompose.Ins.Open([idEquip])));
    this.tap(ui.btnSellDec, () => this.OnBtnPrice(-1));
    this.tap(ui.btnSellAdd, () => this.OnBtnPrice(1));
    this.tap(
      ui.btnSell,
      withPiece((piece) => this.OnBtnSell(piece)),
    );
    this.tap(ui.btnBuy, () => this.OnBtnBuy());
  }

  override OnInit(): void {
    onSuccess(this, Evt.wickedEquipDecomposed, () => this.OnDecomposed());
    onSuccess(this, Evt.wickedEquipWornAnswered, () => this.OnUpdateUI());
    this.AddObserver(Evt.inscriptionSetAnswered, this.OnInscribed);
  }

  override OnUpdateUI(): void {
    const row = s_wicked_equip.Ins.Query(this.shownType);
    if (row) showSheet(this.ui, row, this.mWEInfo);
    this.PartUI_Btn();
  }

  override OnHideWindow(): void {
    this.begin(TIP_WICKED_EQUIP.tip);
  }

  private get mWEInfo(): WickedEquipInfo | undefined {
    return this.mGoods?.WickEquipInfo ?? this.mGoodsParam?.WEInfo ?? WickedEquipMgr.Ins.GetWEInfo(this.mIDEquip);
  }

  private get shownType(): number {
    return this.mWEInfo?.itemType ?? this.mItemType;
  }

  private begin(tab: TIP_WICKED_EQUIP): void {
    this.mTab = tab;
    this.mItemType = this.mIDEquip = this.mIDCard = this.mPricetype = this.mPriceNum = 0;
    this.mGoods = this.mGoodsParam = this.mExchangeType = undefined;
  }

  private PartUI_Btn(): void {
    const { ui, mWEInfo: piece } = this;
    const isOwn = this.mTab === TIP_WICKED_EQUIP.show;
    const isOffered = this.mExchangeType === Exchange_EntType.BUY;
    const isToSell = this.mTab === TIP_WICKED_EQUIP.sell;
    visible(ui.g_equiped, isOwn);
    visible(ui.g_buy, isOffered);
    visible(ui.g_sell, isToSell);
    visible(ui.g_btn, isOwn || isOffered || isToSell);
    if (isOffered || isToSell) {
      ui.buy_price_icon.source = ui.sell_price_icon.source = IconInfoMgr.Ins.QueryItem(this.mPricetype);
      ui.buy_price_num.text = ui.sell_price_num.text = String(Math.floor(this.mPriceNum));
    }
    if (!isOwn || !piece) return;
    visible(ui.btnEquip, !!this.mIDCard && !piece.idOwner);
    visible(ui.btnUninstall, !!piece.idOwner);
    visible(ui.btnEquipList, !!this.mIDCard && !!piece.idOwner);
    visible(ui.btnDecompose, !piece.idOwner);
  }

  private OnInscribed({ data: ok }: Heard<'inscriptionSetAnswered'>): void {
    if (ok) playOnce(this.ui.score_eft, 'pfzj', { onEnd: () => this.OnUpdateUI() });
  }

  /** For a piece of the player's own that is not on sale. */
  private withFree(act: (idEquip: number) => void): void {
    if (this.mIDEquip && WickedEquipMgr.Ins.CheckFree(this.mIDEquip)) act(this.mIDEquip);
  }

  private OnBtnWord(tab: WIECKED_EQUIP_WORD): void {
    WndWickedEquipWord.Ins.Open(tab, 0, this.shownType, this.mWEInfo?.idSuit ?? 0);
  }

  private OnBtnEquipList({ row, idEquip }: WickedEquipInfo): void {
    if (!row) return;
    WndWickedEquipList.Ins.Open(this.mIDCard, row.sk_pos, idEquip);
    this.SimpleClose();
  }

  private OnBtnPrice(steps: number): void {
    if (!this.mGoodsParam) return;
    const { priceChange, priceNumMin, priceNumMax } = this.mGoodsParam;
    this.mPriceNum = Math.min(Math.max(this.mPriceNum + steps * priceChange, priceNumMin), priceNumMax);
    this.PartUI_Btn();
  }

  private OnBtnSell({ idEquip }: WickedEquipInfo): void {
    const type = GOODS_SALE_GOODS_TYPE.eMGSGT_WICKED_EQUIP;
    if (
      WickedEquipMgr.Ins.CheckFree(idEquip) &&
      checkRoomForOffer(ZxWickedEquipGoodsMgr.Ins.GetList(WICKED_GOODS_LIST_TYPE.sell, type).length)
    ) {
      ZXStatisticMgr.Ins.WEquipSellLock(true);
      this.trade(MsgCommon.OpcodeCsGoodsSaleSellReq(idEquip, type, Math.floor(this.mPriceNum)));
    }
  }

  private OnBtnBuy(): void {
    if (!this.mGoods || !WickedEquipMgr.Ins.CheckBag(1, true)) return;
    if (!MainCommon.CheckItemNum(this.mPricetype, Math.floor(this.mPriceNum), true)) return;
    ZXStatisticMgr.Ins.WEquipBuyLock(true);
    this.trade(MsgCommon.OpcodCsGoodsSaleBuyReq(this.mGoods.Id), tellGone);
  }

  private trade(request: Message, onRefused?: () => void): void {
    const close = this.whileShown(() => this.SimpleClose());
    this.trading.send(request, (ok) => {
      if (!ok) onRefused?.();
      close();
    });
  }

  /** A piece of the player's own stays on the screen if others were decomposed. */
  private OnDecomposed(): void {
    if (!this.mIDEquip || WndWickedEquipDecompose.Ins.requested.includes(this.mIDEquip)) this.SimpleClose();
  }
}

registerWindow('WndTipWickedEquip', WndTipWickedEquip, parts, POPUP_WITH_ITEMS);
