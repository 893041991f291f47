import { log } from '#core/host/log';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { ZXBuffMgr } from '../buff/ZXBuffMgr';
import { wirePos } from './places';
import type { BattleReportAttr, BattleReportBuff, BattleReportSkill } from './records';

/** Sums by place, as the report counts places. */
type ByPlace = number[];

/** What one fight comes to: who has dealt, healed and lost how much, and who is left with how many HP. */
export class BattleInfoResItem {
  private mTotalDmg: Record<number, number> = {};
  private mEndHp: ByPlace = [];
  private mCurHP: ByPlace = [];
  private mDmg: ByPlace = [];
  private mHeal: ByPlace = [];
  private mBear: ByPlace = [];
  /** By position: who last used each skill on it, and who put on the buffs that have worked there. */
  private mSkill: Map<number, number>[] = [];
  private mBuff: Map<number, number>[] = [];
  private lastCaster = 0;

  SetEndHP(camp: number, slot: number, hp: number): void {
    this.mEndHp[wirePos(camp, slot)] = hp;
  }

  GetEndHP(camp: number, slot: number): number {
    return this.mEndHp[wirePos(camp, slot)] ?? 0;
  }

  IsUnSetEndHP(camp: number, slot: number): boolean {
    return this.mEndHp[wirePos(camp, slot)] === undefined;
  }

  AddTotalDmg(camp: number, change: number): void {
    this.mTotalDmg[camp] = this.GetTotalDmg(camp) + change;
  }

  /** What the camp has lost: a negative number. */
  GetTotalDmg(camp: number): number {
    return this.mTotalDmg[camp] ?? 0;
  }

  SetBegHp(pos: number, hp: number): void {
    this.mCurHP[pos] = hp;
  }

  GetCastDmg(camp: number, slot: number): number {
    return this.mDmg[wirePos(camp, slot)] ?? 0;
  }

  GetCastHeal(camp: number, slot: number): number {
    return this.mHeal[wirePos(camp, slot)] ?? 0;
  }

  GetCastBear(camp: number, slot: number): number {
    return this.mBear[wirePos(camp, slot)] ?? 0;
  }

  AddSkill({ mSkillID, mTargetPos, mUserPos }: BattleReportSkill): void {
    (this.mSkill[mTargetPos] ??= new Map()).set(mSkillID, mUserPos);
    this.lastCaster = mUserPos;
  }

  AddBuff({ mnBuffId, mUserPos, u8Source }: BattleReportBuff): void {
    (this.mBuff[mUserPos] ??= new Map()).set(mnBuffId, u8Source);
  }

  AddAttr({ mUserPos, mVal, mChgVal, mTriggerId }: BattleReportAttr): void {
    if (!mTriggerId) {
      log.warn(`HP change without a trigger id, place ${mUserPos}`);
      return;
    }
    if (!mChgVal) return;
    if (mChgVal < 0) add(this.mBear, mUserPos, (this.mCurHP[mUserPos] ?? 0) - mVal);
    this.mCurHP[mUserPos] = mVal;
    const by = this.whoCaused(mTriggerId, mUserPos);
    if (by) add(mChgVal < 0 ? this.mDmg : this.mHeal, by, Math.abs(mChgVal));
  }

  private whoCaused(trigger: number, pos: number): number | undefined {
    if (!ZXBuffMgr.IsBuff(trigger)) return this.mSkill[pos]?.get(trigger);
    // Shared damage counts for the attacker, not for who has made them share it.
    return buff_special_type.Ins.IsShare(trigger) ? this.lastCaster : this.mBuff[pos]?.get(trigger);
  }

  Reset(): void {
    this.mTotalDmg = {};
    this.mEndHp = [];
    this.mCurHP = [];
    this.mDmg = [];
    this.mHeal = [];
    this.mBear = [];
    this.mSkill = [];
    this.mBuff = [];
    this.lastCaster = 0;
  }
}

function add(sums: ByPlace, pos: number, amount: number): void {
  sums[pos] = (sums[pos] ?? 0) + amount;
}
