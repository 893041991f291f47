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

/** Red dots that depend on stored values at the login. */
const READERS: readonly [key: number, read: () => void][] = [
  [UserData.heroDotChoice1, () => HeroFlag.Ins.NotifyMain()],
  [UserData.heroDotChoice2, () => HeroFlag.Ins.NotifyMain()],
  [UserData.voyageLevelSeen, () => VoyageFlag.Ins.OnInitMOrgLev()],
  [UserData.voyageLevel10Seen, () => VoyageFlag.Ins.OnInitTen()],
];

/**
 * Data that the server stores for the player: numbers under keys (`UserData`), which the client sets itself, and records of the server's
 * features (`UserRecord`), which the client only reads.
 */
export class UserDataMgr {
  static get Ins(): UserDataMgr {
    return singleton(this);
  }

  /** One of the daily bits (`mDiyData.91`) tells that the first goal of the day has been announced, which happens once per run. */
  static readonly keptAtRelogin = ['mDiyData.91'];

  private readonly mDiyData = new Map<number, number>();
  private readonly mUserData = new Map<number, UserDataInfo>();
  private readonly mNullUserDataInfo = new UserDataInfo();

  GetData(key: number, fallback = 0): number {
    return this.mDiyData.get(key) ?? fallback;
  }

  /** Returns whether the value has changed. Only then is it sent. */
  SetData(key: number, value: number, send = true): boolean {
    if (this.mDiyData.get(key) === value) return false;
    this.mDiyData.set(key, value);
    if (send) Msgh5new.CreateSetDIYDataReq(key, value).send();
    return true;
  }

  /** Adds to a counter that starts again each day. `dayKey` is the key of the day to which the counter belongs. */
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

  /** An empty record if none of this type has arrived. */
  GetUserDataInfo(type: number): UserDataInfo {
    return this.mUserData.get(type) ?? this.mNullUserDataInfo;
  }

  /** Replaces all values. */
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

  /** Changes the known record itself, so that everybody who holds it sees the new values. */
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
