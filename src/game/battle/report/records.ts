import type { InBuffer } from '#wire/InBuffer';
import { RoleAttr } from '../role/RoleAttr';
import type { BattleInfoUnit } from './BattleInfoUnit';
import { BattlePreportPos, BattlePreportPosT, IBattleReport } from './IBattleReport';
import { campOf, slotOf } from './places';
import { ReportEvt } from './ReportEvt';

/** A round begins. */
export class BattleReportRound extends IBattleReport {
  mRoundNO = 0;

  override parse(buf: InBuffer): boolean {
    this.mRoundNO = buf.popUint8();
    return true;
  }
}

/** Begins the closing phase of the round. */
export class BattleReportRoundExit extends IBattleReport {
  mRoundNO = 0;

  override parse(buf: InBuffer): boolean {
    this.mRoundNO = buf.popUint8();
    return true;
  }
}

/** The turn of a role begins. */
export class BattleReportTurn extends BattlePreportPos {
  override parse(buf: InBuffer): boolean {
    this.mUserPos = buf.popUint8();
    return true;
  }
}

/** A skill reaches one of its targets. */
export class BattleReportSkill extends BattlePreportPosT {
  mSkillID = 0;
  /** 1 miss, 2 hit, 3 critical, 5 avoided, 6 resisted. */
  mSkillRes = 0;

  override parse(buf: InBuffer, unit?: BattleInfoUnit): boolean {
    this.mUserPos = buf.popUint8();
    this.mSkillID = buf.popInt32();
    this.mTargetPos = buf.popUint8();
    this.mSkillRes = buf.popUint8();
    return this.counted(unit);
  }

  override SetResData({ mResItem }: BattleInfoUnit): void {
    mResItem.AddSkill(this);
  }
}

export enum BuffResult {
  added = 1,
  triggered = 2,
  removed = 3,
}

/** A buff is added, triggered or removed. */
export class BattleReportBuff extends BattlePreportPos {
  /** One of `BuffResult`. */
  mBuffRes = 0;
  mnBuffId = 0;
  /** How long it lasts. */
  nRound = 0;
  /** The place of the role that has added the buff. What the buff does counts for that role. */
  u8Source = 0;
  /** The place of the role whose skill has caused this. */
  u8TriggerPos = 0;

  override parse(buf: InBuffer, unit?: BattleInfoUnit): boolean {
    this.mUserPos = buf.popUint8();
    this.mBuffRes = buf.popUint8();
    this.mnBuffId = buf.popInt32();
    this.nRound = buf.popUint8();
    this.u8Source = buf.popUint8();
    this.u8TriggerPos = buf.popUint8();
    return this.counted(unit);
  }

  override SetResData({ mResItem }: BattleInfoUnit): void {
    if (this.mBuffRes === BuffResult.triggered && this.u8Source) mResItem.AddBuff(this);
  }
}

/** An attribute of a fighter changes. */
export class BattleReportAttr extends BattlePreportPos {
  /** One of `RoleAttr`. */
  mAttrType = 0;
  /** The value after it. */
  mVal = 0;
  /** Negative for a loss. */
  mChgVal = 0;
  /** The skill or buff that caused it. */
  mTriggerId = 0;
  /** Whether the report called an ordinary heal a revival. */
  mAttrTypeChg = false;

  override parse(buf: InBuffer, unit?: BattleInfoUnit): boolean {
    this.mUserPos = buf.popUint8();
    this.mVal = buf.popUint64();
    this.mChgVal = buf.popInt32();
    this.mTriggerId = buf.popInt32();
    if (this.mEvtType === ReportEvt.restored && this.mVal - this.mChgVal > 0) {
      this.mAttrType = RoleAttr.hp;
      this.mAttrTypeChg = true;
    }
    return this.counted(unit);
  }

  override SetResData({ mResItem }: BattleInfoUnit): void {
    if (this.mAttrType === RoleAttr.hp) {
      if (this.mChgVal < 0) mResItem.AddTotalDmg(this.UserCamp, this.mChgVal);
    } else if (this.mAttrType !== RoleAttr.reborn || !this.mVal) return;
    mResItem.AddAttr(this);
    mResItem.SetEndHP(this.UserCamp, this.UserPos, this.mVal);
  }
}

/** A fighter takes the hit that is meant for another one. */
export class BattleReportProtect extends BattlePreportPosT {
  override parse(buf: InBuffer): boolean {
    this.mUserPos = buf.popUint8();
    this.mTargetPos = buf.popUint8();
    return true;
  }
}

/** The next use of the skill is a cast of its own, not a further target of the last one. */
export class BattleReportCombo extends BattlePreportPos {
  mSkillID = 0;

  override parse(buf: InBuffer): boolean {
    this.mUserPos = buf.popUint8();
    this.mSkillID = buf.popInt32();
    return true;
  }
}

/** A shield gains or loses strength. */
export class BattleReportShield extends BattlePreportPos {
  /** 17 against damage, 18 the healing one. */
  mShieldType = 0;
  /** 1 adds, 2 takes off. */
  mOpt = 0;
  mnBuffId = 0;
  mnVal = 0;
  u8TriggerPos = 0;

  override parse(buf: InBuffer): boolean {
    this.mUserPos = buf.popUint8();
    this.mOpt = buf.popUint8();
    this.mnBuffId = buf.popInt32();
    this.mnVal = buf.popUint64();
    this.u8TriggerPos = buf.popUint8();
    return true;
  }
}

/** A eudemon enters. */
export class BattleReportNewEudemon extends BattlePreportPos {
  mEudemonType = 0;
  mSkillPoint = 0;
  nMaxSkillPoint = 0;

  override parse(buf: InBuffer): boolean {
    this.mEudemonType = buf.popInt32();
    this.mUserPos = buf.popUint8();
    this.mSkillPoint = buf.popUint16();
    this.nMaxSkillPoint = buf.popUint16();
    return true;
  }
}

/** A fighter calls another one. */
export class BattleReportCalleeOut extends IBattleReport {
  nOutPos = 0;
  nCallerPos = 0;
  i64MaxHp = 0;

  get CallerPos(): number {
    return slotOf(this.nCallerPos);
  }
  get CallerCamp(): number {
    return campOf(this.nCallerPos);
  }

  override parse(buf: InBuffer, unit?: BattleInfoUnit): boolean {
    this.nOutPos = buf.popUint8();
    this.nCallerPos = buf.popUint8();
    this.i64MaxHp = buf.popUint64();
    return this.counted(unit);
  }

  /** Sets the initial HP, since no earlier record has told of this fighter. */
  override SetResData({ mResItem }: BattleInfoUnit): void {
    mResItem.SetBegHp(this.nOutPos, this.i64MaxHp);
    mResItem.SetEndHP(campOf(this.nOutPos), slotOf(this.nOutPos), this.i64MaxHp);
  }
}

/** The called one leaves. */
export class BattleReportCalleeDown extends IBattleReport {
  nDownPos = 0;

  get DownCamp(): number {
    return campOf(this.nDownPos);
  }

  override parse(buf: InBuffer, unit?: BattleInfoUnit): boolean {
    this.nDownPos = buf.popUint8();
    return this.counted(unit);
  }

  override SetResData({ mResItem }: BattleInfoUnit): void {
    mResItem.SetEndHP(this.DownCamp, slotOf(this.nDownPos), 0);
  }
}
