import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgVD } from '#game/msg/MsgVD';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgVD';
import { ZXComAttrMgr } from './ZXComAttrMgr';

/** What a player has gained. Usually `param1` is the item type and `param2` the amount. */
export type EMoneyBoxLog = RecordOf<typeof wire.logLine>;

/** Logs with fixed numbers. Activities have numbers of their own. */
export const LogType = { diamondBox: 1, warehouse1: 2, warehouse2: 3, familyHall: 4, luckTurntable: 5, turntable: 6 } as const;

/** The diamond box, and the public logs of what players have gained there and elsewhere. */
export class ZXEMoneyBox {
  static get Ins(): ZXEMoneyBox {
    return singleton(this);
  }

  /** In the order in which the lines arrived. */
  private readonly _logList = new Map<number, EMoneyBoxLog[]>();
  /** The logs of which a part has arrived, but not the end. */
  private readonly arriving = new Set<number>();

  constructor() {
    Observer.addEventListener(Evt.missedMessagesArrived, () => this.arriving.clear());
  }

  /** Undefined until a log was requested, which its window does. */
  GetLogList(logType: number = LogType.diamondBox): readonly EMoneyBoxLog[] | undefined {
    return this._logList.get(logType);
  }

  /** Requests a log again. */
  UpdateLog(logType: number = LogType.diamondBox): void {
    this._logList.set(logType, []);
    this.arriving.delete(logType);
    MsgVD.CreateEMoneyBoxLog(logType).send();
  }

  GetTodayNum(): number {
    return ZXComAttrMgr.Ins.Query(Attr.diamondBoxUses, 0);
  }

  /** The cost of the next use; undefined if there is no next one. */
  GetCost(usesToday: number): ItemBase | undefined {
    const cost = ZX_GLOBAL.GetEmoneyBoxCost(usesToday + 1);
    return cost?.type && cost.num ? new ItemBase(cost.type, cost.num) : undefined;
  }

  /** Reads one new line. */
  parseLogOne(buf: InBuffer): void {
    const { logType, ...line } = readRecord(buf, wire.parseEMoneyBoxLogOne);
    this.add(logType, [line]);
    Observer.dispatchEvent(Evt.recordLogChanged);
  }

  /** A log may arrive in several lists. The first one replaces what is known. Windows are told at the end. */
  parseLogList(buf: InBuffer): void {
    const { logType, lines } = readRecord(buf, wire.parseEMoneyBoxLogList);
    if (!this.arriving.has(logType)) this._logList.delete(logType);
    this.arriving.add(logType);
    this.add(logType, lines);
  }

  parseLogListEnd(buf: InBuffer): void {
    this.arriving.clear();
    if (readRecord(buf, wire.parseEMoneyBoxLogListEnd).flag) Observer.dispatchEvent(Evt.recordLogChanged);
  }

  private add(logType: number, lines: readonly EMoneyBoxLog[]): void {
    this._logList.set(logType, [...(this._logList.get(logType) ?? []), ...lines]);
  }

  Clear(): void {
    this._logList.clear();
    this.arriving.clear();
  }

  ReloginClearData(): void {
    this.Clear();
  }
}
