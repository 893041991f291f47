import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { HOUR_S } from '#platform/time/durations';
import { showPiece, showType } from '../wicked/wickedViews';
import { type CardFace, GOODS_CARD_SKIN, goodsCardParts, showGoodsCard } from './goodsCard';
import { type MarketEntry, type WickedAuctionGoods, WickedEquipGood } from './marketEntries';
import {
  GOODS_SALE_AUCTION_GOODS_STATE as AuctionState,
  GOODS_SALE_GOODS_STATE as GoodsState,
  WICKED_GOODS_LIST_TYPE as ListType,
} from './marketTypes';

const NOT_YET_LISTED = 30000000608;
const HOURS_LEFT = 30000000609;
const LAST_HOUR = 31000000057;
const ENDING = 31000000071;
const SOLD = 30000000610;
const BOUGHT = 30000000611;
const RETURNED = 30000000612;

export interface MarketRow {
  /** Undefined in the empty place where the player can make a new offer. */
  readonly entry?: MarketEntry;
  readonly list: ListType;
}

/** An entry in any list of the market. */
export class WndVoidExchange_tbl extends BaseItemRenderer<typeof goodsCardParts, MarketRow> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_add, () => getWnd('WndVoidWareHouse').Open(this.data.list));
    this.tap(this.ui.g_content, () => this.OnBtnEntry());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { entry, list } = this.data;
    if (entry instanceof WickedEquipGood) {
      showGoodsCard(ui, faceOfGoods(entry, list));
      showPiece(ui.item, ui.item_name, entry.WickEquipInfo);
    } else {
      showGoodsCard(ui, entry && faceOfAuction(entry, list));
      if (entry) showType(ui.item, ui.item_name, entry.ItemType);
    }
  }

  private OnBtnEntry(): void {
    const { entry, list } = this.data;
    const inscriptionTip = getWnd('WndTipInscription');
    // For these goods, the numbers of lists and tabs are the same, so `list` can be passed as the tab.
    if (entry instanceof WickedEquipGood) getWnd('WndTipWickedEquip').OpenExchange(entry, list);
    else if (entry && list === ListType.auction) inscriptionTip.OpenAuctionSelGoods(entry.ItemType, entry);
    else if (entry) inscriptionTip.OpenTip(entry.ItemType);
  }
}

function hoursUntil(end: number): string {
  const hours = Math.floor(Math.max(0, end - TimeSeviceGet.Ins.NowSec) / HOUR_S);
  return strFormat(hours > 0 ? HOURS_LEFT : LAST_HOUR, hours);
}

function faceOfGoods({ Price: price, State, StateTime, IdUser }: WickedEquipGood, list: ListType): CardFace {
  if (list === ListType.goods) return { price, isNamed: true };
  if (list === ListType.sell) return { price, time: State === GoodsState.eMGSGS_READY ? strGet(NOT_YET_LISTED) : hoursUntil(StateTime) };
  const trade = IsMe(IdUser) ? SOLD : BOUGHT;
  return { price, state: strGet(State === GoodsState.eMGSGS_BUY ? trade : RETURNED), isNew: ExchangeFlag.Ins.IsUnseen(StateTime) };
}

function faceOfAuction({ CurPrice, SellPrice, IdCurUser, State, StateTime, endTime }: WickedAuctionGoods, list: ListType): CardFace {
  const leads = IsMe(IdCurUser);
  if (list === ListType.auction_sell)
    return { price: SellPrice, time: State === AuctionState.CS_AUCTION_INIT ? strGet(NOT_YET_LISTED) : hoursUntil(endTime) };
  if (list === ListType.auction_log) {
    const trade = leads ? BOUGHT : SOLD;
    const state = strGet(State === AuctionState.CS_AUCTION_OVERDUE ? RETURNED : trade);
    return { price: CurPrice, state, isNew: ExchangeFlag.Ins.IsUnseen(StateTime) };
  }
  const time = endTime > TimeSeviceGet.Ins.NowSec ? hoursUntil(endTime) : strGet(ENDING);
  const leader = leads ? 'own' : 'other';
  return { price: CurPrice || SellPrice, isNamed: true, time, leader: IdCurUser ? leader : undefined };
}

registerView('WndVoidExchange_tbl', WndVoidExchange_tbl, goodsCardParts, GOODS_CARD_SKIN);
