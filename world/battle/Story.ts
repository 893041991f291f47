import type { GivenOf, Tagged } from '#wire/layout';
import type { reportEvents } from '#wire/MsgVD';

export type ReportEvent = GivenOf<Tagged<'type', typeof reportEvents>>;

/** How a skill lands. */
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

/** Kinds of change of a fighter's numbers, as events. */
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
  /** The place of who has put it there. */
  readonly source: number;
}

/** What happened in a fight, event by event. Places are those of reports: 1 to 9, 22 to 26 for eudemons, 50 more for the enemy. */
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

  /** The next use of the skill is a cast of its own. */
  again(mUserPos: number, mSkillID: number): void {
    this.events.push({ type: 16, mUserPos, mSkillID });
  }

  protect(mUserPos: number, mTargetPos: number): void {
    this.events.push({ type: 9, mUserPos, mTargetPos });
  }

  /** `cause` is the skill or buff behind it. */
  change(type: Change, mUserPos: number, mVal: number, mChgVal: number, cause: number): void {
    this.events.push({ type, mUserPos, mVal, mChgVal, mTriggerId: cause });
  }

  /** `by` is the place of who has made it happen; 0 when nobody has. */
  buff(mUserPos: number, mBuffRes: BuffEvent, { id, left, source }: ToldBuff, by = 0): void {
    this.events.push({ type: 4, mUserPos, mBuffRes, mnBuffId: id, nRound: left, u8Source: source, u8TriggerPos: by });
  }

  /** A shield gains, or loses when the amount is negative. */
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

  /** Somebody is back in his place. */
  returned(mCardType: number, mUserPos: number, mHp: number, mMaxHP: number): void {
    this.events.push({ type: 7, mCardType, mUserPos, mHp, mMaxHP });
  }
}
