import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { SECOND_MS } from '#platform/time/durations';
import { Act } from '#wire/Act';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { DRAWING_S, RaffleState, secondsToDraw } from './raffle';

export type Joiner = RecordOf<typeof wire.parseNationalTreasure.body>['joiners'][number];

/** A round of the treasure raffle. */
export class NationalTreasureInfo {
  /** All places of the round, also empty ones. A player who has joined twice has two. */
  joiners: readonly Joiner[] = [];
  /** Today's current round, from 0. */
  curRound = 0;
  curCheckFlag = 0;
  /** When the last draw was, in seconds. */
  realAwardTime = 0;
  /** The last winner. */
  lastName = '';
  growthVip = 0;
  u32CurActGift = 0;

  get JoinerNum(): number {
    return this.joiners.filter(({ idJoiner }) => idJoiner).length;
  }

  get MyCount(): number {
    return this.joiners.filter(({ idJoiner }) => idJoiner && IsMe(idJoiner)).length;
  }
}

/** The treasure raffle as the server last told it. */
export class TreasureMgr {
  static get Ins(): TreasureMgr {
    return singleton(this);
  }

  private mNationalTreasureInfo?: NationalTreasureInfo;
  private mJoinRecvFlag = 0;

  get TreasureInfo(): NationalTreasureInfo {
    return this.mNationalTreasureInfo ?? new NationalTreasureInfo();
  }

  /** The count of joins of the last milestone that the player has received in this round. */
  get JoinRecvFlag(): number {
    return this.mJoinRecvFlag;
  }

  get TreasureState(): RaffleState {
    const round = this.mNationalTreasureInfo;
    if (!round) return RaffleState.joining;
    const sinceDraw = TimeSeviceGet.Ins.NowSec - round.realAwardTime;
    if (sinceDraw >= 0 && sinceDraw < DRAWING_S) return RaffleState.drawing;
    const roundsADay = ActInfoMgr.Ins.QueryActInfo(Act.treasureRaffle)?.u32Param4 ?? Number.POSITIVE_INFINITY;
    return round.curRound >= roundsADay ? RaffleState.finished : RaffleState.joining;
  }

  /** The next draw, to be compared with `now`; 0 when the day has no more. */
  get EndTime(): number {
    if (this.TreasureState === RaffleState.finished) return 0;
    const { now, clock } = TimeSeviceGet.Ins;
    return (
      now +
      SECOND_MS *
        secondsToDraw(clock.secondOfDay, s_config.Ins.QueryVal('NATIONAL_AWARD_TIME1'), s_config.Ins.QueryVal('NATIONAL_AWARD_TIME2'))
    );
  }

  /** Whether the player can claim the milestone for this many joins. */
  isReady(joins: number): boolean {
    const { MyCount, JoinerNum } = this.TreasureInfo;
    return this.TreasureState === RaffleState.joining && MyCount > 0 && joins > this.mJoinRecvFlag && joins <= JoinerNum;
  }

  parseNationalTreasure(buf: InBuffer): void {
    this.mNationalTreasureInfo = Object.assign(new NationalTreasureInfo(), readRecord(buf, wire.parseNationalTreasure));
    Observer.dispatchEvent(Evt.treasureRoundArrived);
  }

  parseUserTreasureInfo(buf: InBuffer): void {
    this.mJoinRecvFlag = readRecord(buf, wire.parseUserTreasureInfo).mJoinRecvFlag;
    Observer.dispatchEvent(Evt.treasureJoinArrived);
  }

  ReloginClearData(): void {
    this.mNationalTreasureInfo = undefined;
    this.mJoinRecvFlag = 0;
  }
}

/** Lines 2 to 4 of the activity; the first one is no milestone. */
export const milestonesOf = (info: ActInfo): ActItem[] => info.ArrActItem.slice(1, 4);
