import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { VoyageFlag } from '#game/flag/pve/VoyageFlag';
import { Msgh5new } from '#game/msg/Msgh5new';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { UserData } from '#wire/UserData';
import { GetSrvOpenDay, GetSrvWeek } from './time';
import { UserDataInfo } from './UserDataInfo';

/** Red dots that start from values of the player. */
const READERS: readonly [key: number, read: () => void][] = [
  [UserData.heroDotChoice1, () => HeroFlag.Ins.NotifyMain()],
  [UserData.heroDotChoice2, () => HeroFlag.Ins.NotifyMain()],
  [UserData.voyageLevelSeen, () => VoyageFlag.Ins.OnInitMOrgLev()],
  [UserData.voyageLevel10Seen, () => VoyageFlag.Ins.OnInitTen()],
];

/**
 * What the server keeps for the client: numbers under keys (`UserData`), which the client sets itself,
 * and the records of features on the server (`UserRecord`), which it only reads.
 */
export class UserDataMgr {
  static get Ins(): UserDataMgr {
    return singleton(this);
  }

  /** The daily bits hold that the first goal of the day is announced once a run. */
  static readonly keptAtRelogin = ['mDiyData.91'];

  private readonly mDiyData = new Map<number, number>();
  private readonly mUserData = new Map<number, UserDataInfo>();
  private readonly mNullUserDataInfo = new UserDataInfo();

  GetData(key: number, fallback = 0): number {
    return this.mDiyData.get(key) ?? fallback;
  }

  /** Returns whether the value is a new one; only then it is sent. */
  SetData(key: number, value: number, send = true): boolean {
    if (this.mDiyData.get(key) === value) return false;
    this.mDiyData.set(key, value);
    if (send) Msgh5new.CreateSetDIYDataReq(key, value).send();
    return true;
  }

  /** Counts on in a counter that begins anew each day; `dayKey` holds the day that it speaks of. */
  AddDayNum(counterKey: number, dayKey: number, n = 1): void {
    this.count(counterKey, dayKey, GetSrvOpenDay(), n);
  }

  AddWeekNum(counterKey: number, weekKey: number, n = 1): void {
    this.count(counterKey, weekKey, GetSrvWeek(), n);
  }

  private count(counterKey: number, periodKey: number, period: number, n: number): void {
    const goesOn = this.GetData(periodKey) === period;
    this.SetData(counterKey, goesOn ? this.GetData(counterKey) + n : n);
    if (!goesOn) this.SetData(periodKey, period);
  }

  /** An empty record for a type that never came. */
  GetUserDataInfo(type: number): UserDataInfo {
    return this.mUserData.get(type) ?? this.mNullUserDataInfo;
  }

  /** All values at once. */
  parseDiyData(buf: InBuffer): void {
    this.mDiyData.clear();
    for (const { key, value } of readRecord(buf, wire.parseDiyData)) this.mDiyData.set(key, value);
    for (const [key, read] of READERS) if (this.mDiyData.has(key)) read();
  }

  parseUserDataInfoList(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseUserDataInfoList);
    for (const record of records) this.store(record);
    for (const { nType } of records) Observer.dispatchEvent(Evt.userRecordArrived, nType);
  }

  parseUserDataInfo(buf: InBuffer): void {
    const record = readRecord(buf, wire.parseUserDataInfo);
    this.store(record);
    Observer.dispatchEvent(Evt.userRecordArrived, record.nType);
  }

  /** Whoever holds a record sees its new values. */
  private store({ nType, arrData }: RecordOf<typeof wire.userRecord>): void {
    let info = this.mUserData.get(nType);
    if (!info) this.mUserData.set(nType, (info = new UserDataInfo(nType)));
    info.arrData = arrData;
  }

  private OnClear(): void {
    this.mDiyData.clear();
    this.mUserData.clear();
  }

  ReloginClearData(): void {
    this.OnClear();
  }
}
