import { singleton } from '#core/host/singleton';
import { s_guild_fight_order_task, type s_guild_fight_order_task_item } from '#game/data/tables/s_guild_fight_order_task';
import { BitTest } from '#game/model/bits';
import type { OrderState } from '#game/model/RewardOrderMgr';
import { beginOfSrvDay, thisWeekAt } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { UserRecord } from '#wire/UserRecord';
import { isDue, stateOfStep } from '../ladder/steps';

export enum GuildTrack {
  /** Activated with diamonds. */
  elite = 1,
  /** Bought with money. */
  advance = 2,
}

export interface GuildOrderInfo {
  readonly stage: number;
  /** The highest threshold that was taken on each track. */
  readonly getValElite: number;
  readonly getValAdvance: number;
  readonly isBuyElite: boolean;
  readonly isBuyAdvance: boolean;
}

const TRACKS = [GuildTrack.elite, GuildTrack.advance];
const TUESDAY = 2;
const SUNDAY = 7;

const inSeconds = (ms: number) => Math.floor(ms / SECOND_MS);

/** The weekly pass on guild activity points. Its tracks are sold on Mondays only. Times are seconds, to be compared with `NowSec`. */
export class ZXGuildOrderMgr {
  static get Ins(): ZXGuildOrderMgr {
    return singleton(this);
  }

  private mOpenTime = 0;
  private mActiveEndTime = 0;
  private mRewardEndTime = 0;

  GetInfo(): GuildOrderInfo {
    const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.guildFightOrder);
    const [stage, unlocked, getValElite, getValAdvance] = [0, 1, 2, 3].map((slot) => record.GetData(slot));
    return { stage: stage || 1, getValElite, getValAdvance, isBuyElite: BitTest(unlocked, 0), isBuyAdvance: BitTest(unlocked, 1) };
  }

  get points(): number {
    return ZXComAttrMgr.Ins.Query(Attr.guildOrderPoints, 0);
  }

  /** The thresholds of the present stage. */
  get tasks(): readonly s_guild_fight_order_task_item[] {
    return s_guild_fight_order_task.Ins.QueryStage(this.GetInfo().stage);
  }

  get isAnyUnlocked(): boolean {
    return this.unlockedTracks.length > 0;
  }

  /** Whether it is Monday. */
  get isOnSale(): boolean {
    return TimeSeviceGet.Ins.NowSec < this.GetActiveEndTime();
  }

  isUnlocked(track: GuildTrack): boolean {
    return this.GetInfo()[track === GuildTrack.elite ? 'isBuyElite' : 'isBuyAdvance'];
  }

  /** How a step stands on a track, whether that is unlocked or not. */
  GetState(goal: number, track: GuildTrack): OrderState {
    return stateOfStep(this.points, this.takenOn(track), goal);
  }

  canClaim({ sk_task_val }: s_guild_fight_order_task_item): boolean {
    return TRACKS.some((track) => isDue({ isOpen: this.isUnlocked(track), state: this.GetState(sk_task_val, track) }));
  }

  CheckCanGet(): boolean {
    return this.tasks.some((task) => this.canClaim(task));
  }

  /** Whether the order is shown: on Mondays to everybody, afterwards only to players who have rewards left on an unlocked track. */
  CheckOpen(): boolean {
    if (TimeSeviceGet.Ins.NowSec < this.GetOpenTime()) return false;
    const lastGoal = this.tasks.at(-1)?.sk_task_val ?? 0;
    return this.isOnSale || this.unlockedTracks.some((track) => this.takenOn(track) < lastGoal);
  }

  /** The beginning of the Sunday of the server's first week. */
  GetOpenTime(): number {
    if (this.mOpenTime) return this.mOpenTime;
    const { calendar } = TimeSeviceGet.Ins;
    return (this.mOpenTime = inSeconds(calendar.midnight(calendar.monday(beginOfSrvDay(1)), SUNDAY - 1)));
  }

  GetActiveEndTime(): number {
    this.AdjustCloseTime();
    return this.mActiveEndTime;
  }

  /** When the order closes. For a player who has unlocked nothing it lies in the past from Tuesday on. */
  GetCloseTime(): number {
    this.AdjustCloseTime();
    if (TimeSeviceGet.Ins.NowSec >= this.mRewardEndTime) return 0;
    return this.isAnyUnlocked ? this.mRewardEndTime : this.mActiveEndTime;
  }

  AdjustCloseTime(): void {
    if (TimeSeviceGet.Ins.NowSec < this.mRewardEndTime) return;
    this.mActiveEndTime = inSeconds(thisWeekAt(TUESDAY));
    this.mRewardEndTime = inSeconds(thisWeekAt(SUNDAY + 1));
  }

  ReloginClearData(): void {
    this.mOpenTime = this.mActiveEndTime = this.mRewardEndTime = 0;
  }

  private get unlockedTracks(): GuildTrack[] {
    return TRACKS.filter((track) => this.isUnlocked(track));
  }

  private takenOn(track: GuildTrack): number {
    const { getValElite, getValAdvance } = this.GetInfo();
    return { [GuildTrack.elite]: getValElite, [GuildTrack.advance]: getValAdvance }[track] ?? 0;
  }
}
