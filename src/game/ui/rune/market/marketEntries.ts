import { errorTip_strGet } from '#core/base/tips';
import { s_config } from '#game/data/tables/s_config';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { HOUR_S } from '#platform/time/durations';
import type { RecordOf } from '#wire/layout';
import type * as wire from '#wire/MsgCommon';
import { WickedEquipInfo } from '../wicked/WickedEquipInfo';
import { GOODS_SALE_AUCTION_GOODS_STATE, type GOODS_SALE_GOODS_STATE } from './marketTypes';

const WHOLE = 10_000;
const TOO_MANY_OFFERS = 31000000058;
const NO_LONGER_ON_SALE = 31000000072;

export const marketCurrency = (): number => s_config.Ins.QueryVal('CS_GOODS_SALE_MONEY_ITEM_TYPE');
export const mostOffers = (): number => s_config.Ins.QueryVal('CS_GOODS_SALE_SELL_GOODS_NUM');

/** Whether the player may make another offer. `offers` is the number of those he has. If he may not, he is told so. */
export function checkRoomForOffer(offers: number): boolean {
  if (offers >= mostOffers()) errorTip_strGet(TOO_MANY_OFFERS);
  return offers < mostOffers();
}

/** Somebody else was faster, or the time of the sale is over. */
export const tellGone = (): void => errorTip_strGet(NO_LONGER_ON_SALE);

/** A piece of wicked equipment that is offered at a fixed price, or was sold or withdrawn. */
export class WickedEquipGood {
  /** The id of the entry, which is also that of the piece. */
  readonly Id: number;
  /** The seller. */
  readonly IdUser: number;
  readonly IdBuyUser: number;
  readonly Type: number;
  readonly ItemType: number;
  readonly Price: number;
  readonly State: GOODS_SALE_GOODS_STATE;
  /** Seconds of server time. While the piece is offered, when that will end; afterwards, when it has ended. */
  readonly StateTime: number;
  readonly WickEquipInfo: WickedEquipInfo;

  constructor({ Id, IdUser, IdBuyUser, Type, ItemType, Price, State, StateTime, ...piece }: RecordOf<typeof wire.marketGoods>) {
    this.Id = Id;
    this.IdUser = IdUser;
    this.IdBuyUser = IdBuyUser;
    this.Type = Type;
    this.ItemType = ItemType;
    this.Price = Price;
    this.State = State;
    this.StateTime = StateTime;
    this.WickEquipInfo = Object.assign(new WickedEquipInfo(), piece, { idEquip: Id });
  }

  GetProfession(): number {
    return s_wicked_equip.Ins.Query(this.ItemType)?.sk_profession ?? 0;
  }

  GetQua(): number {
    return s_item_type.Ins.Query(this.ItemType)?.sk_quantity ?? 0;
  }
}

/** An inscription in an auction, which may be over. */
export class WickedAuctionGoods {
  readonly Id: number = 0;
  readonly ItemType: number = 0;
  /** The starting price. */
  readonly SellPrice: number = 0;
  /** The highest bid and who has made it. Both are 0 if there is none. */
  readonly CurPrice: number = 0;
  readonly IdCurUser: number = 0;
  readonly State: GOODS_SALE_AUCTION_GOODS_STATE = GOODS_SALE_AUCTION_GOODS_STATE.CS_AUCTION_INIT;
  /** Seconds of server time. While the auction is running, when it has begun; afterwards, when it has ended. */
  readonly StateTime: number = 0;

  constructor(record: RecordOf<typeof wire.wickedAuction>) {
    Object.assign(this, record);
  }

  /** When the auction ends if nobody pays the buy-out price. */
  get endTime(): number {
    return this.StateTime + s_config.Ins.QueryVal('CS_GOODS_SALE_SELL_LAST_TIME') * HOUR_S;
  }

  GetQua(): number {
    return s_item_type.Ins.Query(this.ItemType)?.sk_quantity ?? 0;
  }
}

export type MarketEntry = WickedEquipGood | WickedAuctionGoods;

/** The prices at which a piece can be offered. They need not be whole numbers. */
export class WickedEquipGoodConfigParam {
  readonly MaxSellNum = mostOffers();
  readonly priceType = marketCurrency();
  /** The price that is set at first. */
  readonly priceNum: number;
  readonly priceNumMax: number;
  readonly priceNumMin: number;
  /** By how much one tap changes the price. */
  readonly priceChange: number;

  constructor(readonly WEInfo: WickedEquipInfo) {
    const scorePerCoin = s_config.Ins.QueryVal('CS_GOODS_SALE_SCORE_CONVERT_PRICE_TIMES');
    this.priceNum = scorePerCoin ? WEInfo.score / scorePerCoin : 0;
    this.priceNumMax = (this.priceNum * s_config.Ins.QueryVal('CS_GOODS_SALE_PRICE_UPPER_LIMIT_PERCENT')) / WHOLE;
    this.priceNumMin = (this.priceNum * s_config.Ins.QueryVal('CS_GOODS_SALE_PRICE_LOWER_LIMIT_PERCENT')) / WHOLE;
    this.priceChange = (this.priceNum * s_config.Ins.QueryVal('CS_GOODS_SALE_PRICE_CHANGE_LIMIT_PERCENT')) / WHOLE;
  }
}
