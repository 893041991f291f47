import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { LocalAct } from '#wire/LocalAct';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgLottery';
import { BitTest } from './bits';

/** The player's state on a board. Bit p of `i64GiftFlag` tells whether position p is open; positions count from 1. */
export type ActLotteryInfo = ValueOf<typeof wire.parseALInfo.body>;
/** Times in server seconds. */
export type ActLotteryTime = ValueOf<typeof wire.parseALTime.body>[number];

/** The lotteries that are listed as activities, by activity. */
export const LOTTERY_OF_ACT: Readonly<Record<number, number | undefined>> = { [LocalAct.lottery205]: 205, [LocalAct.lottery206]: 206 };

/** The lotteries that count their draws. For all others, the number of open positions counts. */
const COUNTED: readonly number[] = [156, 205, 206];
const COUNTABLE_POSITIONS = 32;
const FAILED = 510000403;

/** Activities with a board, whose positions are opened one by one or all at once. */
export class ZXActLotteryMgr {
  static get Ins(): ZXActLotteryMgr {
    return singleton(this);
  }

  /** The next draw and the next log replace these, and nobody reads them before. */
  static readonly keptAtRelogin = ['_itemCache', '_Lock'];

  private readonly _InfoList = new Map<number, ActLotteryInfo>();
  private readonly _TimeList = new Map<number, ActLotteryTime>();
  /** Lottery → position → the reward that was found there. */
  private readonly _LogList = new Map<number, Map<number, ItemBase>>();
  /** The lottery whose log is being received; 0 for none. */
  private _Lock = 0;
  private _itemCache: ItemBase[] = [];

  /** The remaining time in seconds; negative when the lottery is over. */
  GetLeftTime(id: number): number {
    const end = this.GetEndTime(id);
    return end && end - TimeSeviceGet.Ins.NowSec;
  }

  OpenLottery(id: number): boolean {
    return this.GetLeftTime(id) > 0;
  }

  InShowTime(id: number): boolean {
    return (this._TimeList.get(id)?.show_end_time ?? 0) > TimeSeviceGet.Ins.NowSec;
  }

  GetEndTime(id: number): number {
    return this._TimeList.get(id)?.end_time ?? 0;
  }

  GetLog(id: number, position: number): ItemBase | undefined {
    return this._LogList.get(id)?.get(position);
  }

  GetALInfo_FreeNum(id: number): number {
    return this._InfoList.get(id)?.LeftFreeNum ?? 0;
  }

  GetALInfo_Point(id: number): number {
    return this._InfoList.get(id)?.point ?? 0;
  }

  GetALInfo_LotteryNum(id: number): number {
    const info = this._InfoList.get(id);
    if (!info) return 0;
    return COUNTED.includes(id) ? info.LotteryNum : opened(info.i64GiftFlag, COUNTABLE_POSITIONS).length;
  }

  GetALInfo_IsOpen(id: number, position: number): boolean {
    return BitTest(this._InfoList.get(id)?.i64GiftFlag ?? 0, position);
  }

  /** The rewards of the last draw. */
  GetItemArr(): ItemBase[] {
    return this._itemCache;
  }

  parseALInfo(buf: InBuffer): void {
    const info = readRecord(buf, wire.parseALInfo);
    this._InfoList.set(info.lotteryId, info);
    Observer.dispatchEvent(Evt.actLotteryInfoReplaced);
  }

  parseALTime(buf: InBuffer): void {
    for (const times of readRecord(buf, wire.parseALTime)) {
      times.show_end_time ||= times.end_time;
      this._TimeList.set(times.lotteryId, times);
    }
    Observer.dispatchEvent(Evt.actLotteryTimesArrived);
  }

  parseLogListBegin(buf: InBuffer): void {
    this._Lock = readRecord(buf, wire.parseActLotteryLogBegin).lotteryId;
    this._LogList.set(this._Lock, new Map());
  }

  parseLog(buf: InBuffer): void {
    const log = this.logOf(this._Lock);
    for (const { pos, itemType, itemNum } of readRecord(buf, wire.parseActLotteryLog)) log.set(pos, new ItemBase(itemType, itemNum));
  }

  parseLogListEnd(_buf: InBuffer): void {
    this._Lock = 0;
  }

  parseLog_GetOne(buf: InBuffer): void {
    const { suc, lotteryId, pos, itemType, itemNum } = readRecord(buf, wire.parseLog_GetOne);
    if (!suc) {
      errorTip_strGet(FAILED);
      return;
    }
    const item = new ItemBase(itemType, itemNum);
    this._itemCache = [item];
    this.LogUpdate(lotteryId, pos, item);
    Observer.dispatchEvent(Evt.actLotteryDrawn, { pos, type: lotteryId });
  }

  parseLog_GetALL(buf: InBuffer): void {
    const { suc, lotteryId, flag, items = [] } = readRecord(buf, wire.parseLog_GetALL);
    if (!suc) {
      errorTip_strGet(FAILED);
      return;
    }
    const poses = opened(flag, ZX_GLOBAL.EGG_TIME_MAX);
    this._itemCache = items.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum));
    for (const [i, item] of this._itemCache.entries()) this.LogUpdate(lotteryId, poses[i] ?? 0, item);
    Observer.dispatchEvent(Evt.actLotteryAllDrawn, { flag, poses });
  }

  /** Changes the record of an entry that is known. */
  private LogUpdate(id: number, position: number, item: ItemBase): void {
    const log = this.logOf(id);
    const known = log.get(position);
    if (known) Object.assign(known, { itemType: item.itemType, itemNum: item.itemNum });
    else log.set(position, item);
  }

  private logOf(id: number): Map<number, ItemBase> {
    let log = this._LogList.get(id);
    if (!log) this._LogList.set(id, (log = new Map()));
    return log;
  }

  ReloginClearData(): void {
    this._InfoList.clear();
    this._TimeList.clear();
    this._LogList.clear();
  }
}

/** The positions that are set, in ascending order. */
function opened(flag: number, last: number): number[] {
  return Array.from({ length: last }, (_, i) => i + 1).filter((position) => BitTest(flag, position));
}
