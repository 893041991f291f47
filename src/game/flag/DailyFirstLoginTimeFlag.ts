import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { BitSet, BitTest } from '#game/model/bits';
import { daysSinceStamp } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { CSChatLimitMgr } from '#game/ui/social/chat/CSChatLimitMgr';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { VipPrivilegeFlag } from './shop/VipPrivilegeFlag';
import { ZXFlagBase } from './ZXFlagBase';

/** The number after the last `DailyFlag`. */
const END = DailyFlag.serviceChatCleared + 1;

const isKnown = (type: number): boolean => type >= 0 && type < END;

/** Things that are done or shown once a day. Each `DailyFlag` has a bit, which the server stores. A new day clears them. */
export class DailyFirstLoginTimeFlag extends ZXFlagBase {
  static get Ins(): DailyFirstLoginTimeFlag {
    return singleton(this);
  }

  /** The first goal of the day is announced once per run. */
  static readonly keptAtRelogin = ['mCache.2'];

  /** The bits that were set since the login. */
  private readonly mCache = new Map<number, boolean>();
  private mFlagAll = false;

  override Init(): boolean {
    Observer.addEventListener(Evt.newDay, this.DoUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  /** Whether a new day has begun in this run. */
  get FlagAll(): boolean {
    return this.mFlagAll;
  }

  /** Whether it was done today. */
  GetFirstLoginBit(type: number): boolean {
    return isKnown(type) && BitTest(UserDataMgr.Ins.GetData(UserData.dailyBits1), type);
  }

  SetFirstLoginBit(type: number, on: boolean): void {
    this.mCache.set(type, on);
    if (isKnown(type)) UserDataMgr.Ins.SetData(UserData.dailyBits1, BitSet(UserDataMgr.Ins.GetData(UserData.dailyBits1), type, on));
  }

  override DoUpdate(): void {
    if (daysSinceStamp(UserDataMgr.Ins.GetData(UserData.dailyBitsResetTime)) !== 0) this.beginDay();
    VipPrivilegeFlag.Ins.Notify();
  }

  /** Bits that were set since the login stay set. Only `growthVipGiftOpened` is cleared, for those who play past midnight. */
  private beginDay(): void {
    this.mFlagAll = true;
    let bits = 0;
    for (const [type, on] of this.mCache) if (isKnown(type) && type !== DailyFlag.growthVipGiftOpened) bits = BitSet(bits, type, on);
    UserDataMgr.Ins.SetData(UserData.dailyBitsResetTime, TimeSeviceGet.Ins.NowSec);
    UserDataMgr.Ins.SetData(UserData.dailyBits1, bits);
    CSChatLimitMgr.Ins.OnClear();
  }

  /** The cached bits belong to this player and must not get into the data of another one. */
  ReloginClearData(): void {
    this.mCache.clear();
  }
}
