import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { RRecordInfo } from '#game/model/ZXRouletteRecordMgr';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgKVRE';

/** Lists of the server about who has obtained what. They are requested when they are needed and out of date. */
export class GlobalLogMgr {
  static get Ins(): GlobalLogMgr {
    return singleton(this);
  }

  private readonly logs = new Map<number, RRecordInfo[]>();
  /** The log types that were requested since their last change. */
  private readonly upToDate = new Set<number>();
  /** The log type whose list is just being received; 0 for none. */
  private filling = 0;

  constructor() {
    // A request may have been lost with the link.
    Observer.addEventListener(Evt.linkLost, () => this.upToDate.clear());
  }

  GetLogs(logType: number): readonly RRecordInfo[] {
    if (!this.upToDate.has(logType)) this.SendQueryLog(logType);
    return this.logs.get(logType) ?? [];
  }

  SendQueryLog(logType: number): void {
    if (MsgKVRE.CreateQueryGlobalLog(logType).send()) this.upToDate.add(logType);
  }

  /** Requests the list immediately if a window listens for it. Otherwise this waits for the next `GetLogs`. */
  SetLogChanged(logType: number): void {
    this.upToDate.delete(logType);
    if (Observer.hasEventListener(Evt.globalLogChanged)) this.SendQueryLog(logType);
  }

  Begin(logType: number): void {
    this.filling = logType;
    this.logs.set(logType, []);
  }

  parseLogList(buf: InBuffer): void {
    this.logs.get(this.filling)?.push(...readRecord(buf, wire.parseGlobalLogList));
  }

  End(): void {
    const logType = this.filling;
    this.filling = 0;
    if (logType) Observer.dispatchEvent(Evt.globalLogChanged, logType);
  }

  ReloginClearData(): void {
    this.logs.clear();
    this.upToDate.clear();
    this.filling = 0;
  }
}
