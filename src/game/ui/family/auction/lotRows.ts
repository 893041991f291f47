import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { s_auction_goods, type s_auction_goods_item } from '#game/data/tables/s_auction_goods';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';

import { HOUR_S, MINUTE_S, SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { AuctionMgr, secondsLeftOf } from './AuctionMgr';
import { type AuctionGoodsInfo, type AuctionGoodsLogInfo, type AuctionUserRecordInfo, nextBidOf, RecordType } from './auctionRules';

const HOURS_LEFT = 410000201;
const MINUTES_LEFT = 410000202;
const SECONDS_LEFT = 410000203;
const ENDED = 410000237;
const LASTS_HOURS = 410000231;
const LASTS_MINUTES = 410000232;
const RAISE_OWN_BID = 410000224;

export const LOTS_A_PAGE = 6;

export function timeLeftText(seconds: number): string {
  if (seconds <= 0) return strGet(ENDED);
  if (seconds < MINUTE_S) return strFormat(SECONDS_LEFT, seconds);
  return seconds <= HOUR_S ? strFormat(MINUTES_LEFT, Math.floor(seconds / MINUTE_S)) : strFormat(HOURS_LEFT, Math.floor(seconds / HOUR_S));
}

function lengthText(seconds: number): string {
  if (seconds >= HOUR_S) return strFormat(LASTS_HOURS, Math.floor(seconds / HOUR_S));
  return seconds >= MINUTE_S ? strFormat(LASTS_MINUTES, Math.floor(seconds / MINUTE_S)) : '';
}

export const goodsParts = { item: Component, itemName: Label };

/** Shows the goods of a lot. Without goods, the slot is hidden and the name is empty. */
export function showGoods(ui: Ui<typeof goodsParts>, goods: Pick<s_auction_goods_item, 'sk_item_type' | 'sk_item_num'> | undefined): void {
  ui.item.visible = ui.itemName.visible = !!goods;
  if (!goods) return;
  item.SetType(ui.item, goods.sk_item_type, goods.sk_item_num);
  item.SetTypeName(ui.itemName, goods.sk_item_type);
}

const bidParts = { ...goodsParts, lbl_cur: Label, lbl_auto: Label, lbl_time: Label, btnAdd: Button, btnAuto: Button };

/** A row from which a lot can be bid on, or bought out. */
abstract class BidRow<P extends Parts, Data> extends BaseItemRenderer<P & typeof bidParts, Data> {
  /** Undefined for a preview, and for a lot that is gone. */
  protected abstract get lot(): AuctionGoodsInfo | undefined;

  abstract OnTimer(): void;

  protected bindButtons(ui: Ui<typeof bidParts>): void {
    this.tap(ui.btnAdd, () => this.OnBid(false));
    this.tap(ui.btnAuto, () => this.OnBid(true));
  }

  private OnBid(isBuyOut: boolean): void {
    const { lot } = this;
    if (!lot) return;
    const open = () => getWnd('WndAuctionConfirm').Open(lot.idAuction, isBuyOut, lot.auctionType);
    if (!isBuyOut && leadsOn(lot)) askThen(strGet(RAISE_OWN_BID), open);
    else open();
  }
}

const leadsOn = ({ idAuction }: AuctionGoodsInfo) => AuctionMgr.Ins.GetRecord(idAuction)?.nRecordType === RecordType.bidding;

/** Updates what changes on each row while the player reads it. */
export function tickRows(list: DataGroup): void {
  for (const row of list.children) if (row instanceof BidRow && row.data) row.OnTimer();
}

/** A lot of an auction, or the preview of one. */
export interface ListedLot {
  readonly GInfo?: AuctionGoodsInfo;
  readonly SAG?: s_auction_goods_item;
  readonly bPreview: boolean;
}

const listParts = { ...bidParts, img_join: UIComponent, img_state: UIComponent };

export class WndAuctionList_tbl extends BidRow<typeof listParts, ListedLot> {
  protected get lot(): AuctionGoodsInfo | undefined {
    return this.data.bPreview ? undefined : AuctionMgr.Ins.GetGoodsInfo(this.data.GInfo?.idAuction ?? 0);
  }

  override OnCreateTbl(): void {
    this.bindButtons(this.ui);
  }

  OnDataChg(): void {
    const { ui, lot } = this;
    const { GInfo, SAG: goods, bPreview } = this.data;
    showGoods(ui, goods);
    ui.lbl_cur.text = goods ? String(nextBidOf(goods, GInfo?.nCurPrice ?? 0)) : '';
    ui.lbl_auto.text = goods ? String(goods.sk_max_price) : '';
    ui.btnAdd.enabled = ui.btnAuto.enabled = !bPreview && !!goods;
    visible(ui.img_join, !!lot && leadsOn(lot));
    visible(ui.img_state, !!lot?.nCurPrice);
    if (bPreview) ui.lbl_time.text = lengthText(GInfo ? GInfo.nEndTime - GInfo.nBeginTime : (goods?.sk_duration_time ?? 0));
    this.OnTimer();
  }

  OnTimer(): void {
    if (!this.data.bPreview) this.ui.lbl_time.text = timeLeftText(secondsLeftOf(this.lot));
  }
}

const recordParts = { ...bidParts, g_done: UIComponent, lbl_done: Label, g_auction: UIComponent, g_cur: UIComponent, g_auto: UIComponent };

/** One of the player's own bids. */
export class WndAuctionLog_tbl extends BidRow<typeof recordParts, AuctionUserRecordInfo> {
  protected get lot(): AuctionGoodsInfo | undefined {
    return AuctionMgr.Ins.GetGoodsInfo(this.data.idAuction);
  }

  override OnCreateTbl(): void {
    this.bindButtons(this.ui);
  }

  OnDataChg(): void {
    const { ui, lot, data } = this;
    const isWon = data.nRecordType === RecordType.won;
    showGoods(ui, { sk_item_type: data.nItemtype, sk_item_num: data.nItemNum });
    visible(ui.g_done, isWon);
    for (const part of [ui.g_auction, ui.lbl_time]) visible(part, !isWon);
    for (const price of [ui.g_cur, ui.g_auto]) visible(price, !!lot);
    ui.btnAdd.enabled = ui.btnAuto.enabled = !!lot;
    ui.lbl_done.text = String(data.nPrice);
    ui.lbl_auto.text = String(s_auction_goods.Ins.Query(lot?.idGoods ?? 0)?.sk_max_price ?? 0);
    this.OnTimer();
  }

  OnTimer(): void {
    const { ui, lot } = this;
    ui.lbl_cur.text = String(lot?.nCurPrice ?? 0);
    ui.lbl_time.text = timeLeftText(secondsLeftOf(lot));
  }
}

const dealParts = {
  ...goodsParts,
  lbl_price: Label,
  ownerName: Label,
  overTime: Label,
  overTime1: Label,
  g_owner: UIComponent,
  g_none: UIComponent,
};

/** How an auction has ended. */
export class WndAuctionDeal_tbl extends BaseItemRenderer<typeof dealParts, { readonly LInfo: AuctionGoodsLogInfo }> {
  OnDataChg(): void {
    const { ui } = this;
    const { goodsId, transactionPrice, transactionUserName: buyer, growthVip, createTime } = this.data.LInfo;
    showGoods(ui, s_auction_goods.Ins.Query(goodsId));
    ui.lbl_price.text = String(transactionPrice);
    SetUserNameWithGrowthVip(ui.ownerName, buyer, growthVip);
    ui.overTime.text = ui.overTime1.text = getTimeStamp2Str(
      TimeSeviceGet.Ins.NowRel2Show(createTime * SECOND_MS),
      false,
      false,
      true,
      true,
      false,
    );
    visible(ui.g_owner, !!buyer);
    visible(ui.g_none, !buyer);
  }
}

export const DEAL_SKIN = 'auction_Lastlog_tblSkin';

registerView('WndAuctionList_tbl', WndAuctionList_tbl, listParts, 'auction_List_tblSkin');
registerView('WndAuctionLog_tbl', WndAuctionLog_tbl, recordParts, 'auction_Log_tblSkin');
registerView('WndAuctionDeal_tbl', WndAuctionDeal_tbl, dealParts, DEAL_SKIN);
