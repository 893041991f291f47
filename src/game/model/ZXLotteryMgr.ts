import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { s_crazy_lottery } from '#game/data/tables/s_crazy_lottery';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { LotteryFlag } from '#game/flag/hero/LotteryFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { Item } from '#wire/Item';
import type { RecordOf } from '#wire/layout';
import * as wishes from '#wire/Msgh5new';
import * as wire from '#wire/MsgLottery';
import { UserData } from '#wire/UserData';
import { UserRecord } from '#wire/UserRecord';
import { UserDataMgr } from './UserDataMgr';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/** The number of heroes for which a player may wish in each camp. */
export const LOTTERY_WISH_CAMP_MAX_NUM = 5;

/** A drawn reward. */
export class LotteryInfo extends ItemBase {
  constructor(
    itemType: number,
    itemNum: number,
    /** Whether the reward is a hero. */
    readonly bIsCard: boolean,
    /** Whether a hero was drawn, even if the player got something else for him. */
    readonly bOrgIsCard: boolean,
  ) {
    super(itemType, itemNum);
  }
}

/** The attributes with the number of free draws of a draw type, and with the time of the next one. */
const FREE_DRAWS: { readonly [drawType: number]: readonly [draws: number, next: number] | undefined } = {
  1: [Attr.freeDraws1, Attr.nextFreeDraw1],
  10: [Attr.freeDraws10, Attr.nextFreeDraw10],
  13: [Attr.freeDraws13, Attr.nextFreeDraw13],
  14: [Attr.freeDraws14, Attr.nextFreeDraw14],
  15: [Attr.freeDraws15, Attr.nextFreeDraw15],
  16: [Attr.freeDraws16, Attr.nextFreeDraw16],
};
/** This draw type has no counter. A free draw is available from a certain time on. */
const TIMED = 2;

/** The channel that counts its players' first ten-draws. */
const REPORTING_CHANNEL = 9502;
const LAST_CRAZY_ROUND = 5;

/** Hero draws: the results of the last one, the numbers of draws, and the heroes for which the player wishes. */
export class ZXLotteryMgr {
  static get Ins(): ZXLotteryMgr {
    return singleton(this);
  }

  /** Sends the draws of all windows. An answer does not tell to which request it belongs, so there is only one at a time. */
  readonly drawing = new RequestGuard(Evt.drawResultArrived);

  private mPickType = 0;
  private mLInfoList: LotteryInfo[] = [];
  private readonly mTotal = new Map<number, number>();
  private readonly mToday = new Map<number, number>();
  /** Camp → hero types; 0 for an empty place. */
  private readonly mWishList = new Map<number, readonly number[]>();

  // ---- the last draw

  GetPickType(): number {
    return this.mPickType;
  }

  /** If there was no draw, the list gets a preview of the crazy ten-draw. */
  GetLInfoList(): LotteryInfo[] {
    if (!this.mLInfoList.length) this.preview();
    return this.mLInfoList;
  }

  /** The item types of the last draw, in its order. */
  get drawnTypes(): number[] {
    return this.mLInfoList.map(({ itemType }) => itemType);
  }

  private preview(): void {
    const round = UserDataMgr.Ins.GetUserDataInfo(UserRecord.crazyLottery).GetData(0) + 1;
    const rows = s_crazy_lottery.Ins.QueryByRound(Math.min(round, LAST_CRAZY_ROUND));
    if (!rows?.length) return;
    const gift = rows.find(({ sk_type }) => sk_type === getWnd('Wnd_Crazy_Ten').GetGiftType())?.sk_package ?? 0;
    for (const { itemType } of s_gift.Ins.Query(gift)) this.mLInfoList.push(new LotteryInfo(itemType, 1, false, false));
    getWnd('WndActBack').SlipBack(false);
  }

  ClsMLInfoList(): void {
    this.mLInfoList = [];
  }

  showLotteryGiftWnd(): void {
    const items = this.mLInfoList.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum));
    if (items.length) getWnd('WndFlyGetItem2').AddItem(items);
  }

  parsePickCard(buf: InBuffer): void {
    const { kind, show, items } = readRecord(buf, wire.parsePickCard);
    this.mPickType = kind;
    this.mLInfoList = items.map((item) => new LotteryInfo(item.itemType, item.itemNum, item.bIsCard !== 0, item.bOrgIsCard !== 0));
    // The window with the results shows new heroes, so they need no window of their own.
    for (const { itemType, bOrgIsCard } of this.mLInfoList) if (bOrgIsCard) GetCardTypeFirstTimeFlag.Ins.SetBePickingCard(itemType, true);
    if (items.length === 10) reportTenDraw();
    LotteryFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.drawResultArrived, show ? kind : 0);
  }

  // ---- numbers of draws

  GetTotalNum(drawType: number): number {
    return this.mTotal.get(drawType) ?? 0;
  }

  GetTodayNum(drawType: number): number {
    return this.mToday.get(drawType) ?? 0;
  }

  GetFreeNum(drawType: number): number {
    if (drawType === TIMED) return Number(TimeSeviceGet.Ins.NowSec >= this.GetFreeTime(TIMED));
    const draws = FREE_DRAWS[drawType]?.[0];
    return draws ? ZXComAttrMgr.Ins.Query(draws, 0) : 0;
  }

  /** The time of the next free draw, in server seconds. */
  GetFreeTime(drawType: number): number {
    const next = drawType === TIMED ? Attr.nextFreeDraw2 : FREE_DRAWS[drawType]?.[1];
    return next ? ZXComAttrMgr.Ins.Query(next, 0) : 0;
  }

  parseLotteryNum(buf: InBuffer): void {
    const { kind, total, today } = readRecord(buf, wire.parseLotteryNum);
    this.mTotal.set(kind, total);
    this.mToday.set(kind, today);
    LotteryFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.drawCountsChanged, kind);
  }

  // ---- wishes

  GetWishList(): ReadonlyMap<number, readonly number[]> {
    return this.mWishList;
  }

  SetWish(camp: number, cardTypes?: readonly number[]): void {
    if (camp && cardTypes)
      this.mWishList.set(
        camp,
        Array.from({ length: LOTTERY_WISH_CAMP_MAX_NUM }, (_, i) => cardTypes[i] ?? 0),
      );
  }

  parseWishInfo(buf: InBuffer): void {
    this.storeWish(readRecord(buf, wishes.parseWishInfo));
  }

  parseWishList(buf: InBuffer): void {
    for (const wish of readRecord(buf, wishes.parseWishList)) this.storeWish(wish);
  }

  private storeWish({ camp, cardType }: RecordOf<typeof wishes.wish>): void {
    this.mWishList.set(camp, cardType);
  }

  // ---- luck points, which can be exchanged at rising prices

  /** The price of the next exchange. */
  GetCurMaxVal(exchanged = 0): number {
    return s_sacrifice_price.Ins.QueryPrice(BuyType.luckBox, exchanged || amountHeld(Attr.luckBoxesBought));
  }

  GetCanBuyNum(): number {
    const exchanged = amountHeld(Attr.luckBoxesBought);
    const lastPrice = s_sacrifice_price.Ins.QueryMaxCount(BuyType.luckBox);
    let points = amountHeld(Item.luckPoints);
    let n = 0;
    for (;;) {
      const price = s_sacrifice_price.Ins.QueryPrice(BuyType.luckBox, exchanged + n);
      if (!price || points < price) return n;
      if (exchanged + n >= lastPrice) return n + Math.floor(points / price);
      points -= price;
      n++;
    }
  }

  ReloginClearData(): void {
    this.mPickType = 0;
    this.ClsMLInfoList();
    this.mTotal.clear();
    this.mToday.clear();
    this.mWishList.clear();
  }
}

/** Reports the first ten-draw of a player. */
function reportTenDraw(): void {
  if (gGameCfg.sdkType !== REPORTING_CHANNEL || UserDataMgr.Ins.GetData(UserData.lotteryStepReported)) return;
  page.PrintPT('ombrelisk_lottery_sign');
  UserDataMgr.Ins.SetData(UserData.lotteryStepReported, 1);
}
