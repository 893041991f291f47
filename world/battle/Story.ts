import type { GivenOf, Tagged } from '#wire/layout';
import type { reportEvents } from '#wire/MsgVD';

export type ReportEvent = GivenOf<Tagged<'type', typeof reportEvents>>;

/** The results of a skill. */
export enum Result {
  miss = 1,
  hit = 2,
  critical = 3,
  avoided = 5,
  resisted = 6,
}

export enum BuffEvent {
  added = 1,
  triggered = 2,
  removed = 3,
}

/** The event types for changes of a fighter's values. */
export enum Change {
  hp = 5,
  mp = 6,
  revived = 8,
  mark = 10,
  maxHp = 11,
  mpDrained = 12,
  hpDrained = 13,
  hpLasting = 14,
  skillPoints = 19,
  eudemonPower = 20,
  hurt = 23,
  wave = 24,
  doubleCritical = 25,
  phantom = 26,
  rage = 27,
}

export interface ToldBuff {
  readonly id: number;
  readonly left: number;
  /** The position of the fighter who has added the buff. */
  readonly source: number;
}

/** The events of a fight. Positions are as in reports: 1 to 9, 22 to 26 for eudemons, and 50 more for the enemy. */
export class Story {
  readonly events: ReportEvent[] = [];

  round(mRoundNO: number): void {
    this.events.push({ type: 1, mRoundNO });
  }

  roundCloses(mRoundNO: number): void {
    this.events.push({ type: 22, mRoundNO });
  }

  turn(mUserPos: number): void {
    this.events.push({ type: 2, mUserPos });
  }

  skill(mUserPos: number, mSkillID: number, mTargetPos: number, mSkillRes: Result): void {
    this.events.push({ type: 3, mUserPos, mSkillID, mTargetPos, mSkillRes });
  }

  /** The next use of the skill counts as a new cast. */
  again(mUserPos: number, mSkillID: number): void {
    this.events.push({ type: 16, mUserPos, mSkillID });
  }

  protect(mUserPos: number, mTargetPos: number): void {
    this.events.push({ type: 9, mUserPos, mTargetPos });
  }

  /** `cause` is the skill or buff that has caused the change. */
  change(type: Change, mUserPos: number, mVal: number, mChgVal: number, cause: number): void {
    this.events.push({ type, mUserPos, mVal, mChgVal, mTriggerId: cause });
  }

  /** `by` is the position of the fighter who has caused the event; 0 for none. */
  buff(mUserPos: number, mBuffRes: BuffEvent, { id, left, source }: ToldBuff, by = 0): void {
    this.events.push({ type: 4, mUserPos, mBuffRes, mnBuffId: id, nRound: left, u8Source: source, u8TriggerPos: by });
  }

  /** The value of a shield changes. A negative amount reduces it. */
  shield(cure: boolean, mUserPos: number, mnBuffId: number, amount: number, by: number): void {
    this.events.push({
      type: cure ? 18 : 17,
      mUserPos,
      mOpt: amount > 0 ? 1 : 2,
      mnBuffId,
      mnVal: Math.abs(amount),
      u8TriggerPos: by,
    });
  }

  summoned(nOutPos: number, nCallerPos: number, i64MaxHp: number): void {
    this.events.push({ type: 28, nOutPos, nCallerPos, i64MaxHp });
  }

  dismissed(nDownPos: number): void {
    this.events.push({ type: 29, nDownPos });
  }

  eudemon(mEudemonType: number, mUserPos: number, points: number): void {
    this.events.push({ type: 21, mEudemonType, mUserPos, mSkillPoint: points, nMaxSkillPoint: points });
  }

  /** A fighter has returned to his position. */
  returned(mCardType: number, mUserPos: number, mHp: number, mMaxHP: number): void {
    this.events.push({ type: 7, mCardType, mUserPos, mHp, mMaxHP });
  }
}
