import { CacheMgr } from '#core/base/CacheMgr';
import type { InBuffer } from '#wire/InBuffer';
import type { FTSkillInfo } from './FTSkillInfo';
import { BattlePreportPos } from './IBattleReport';
import { campOf, slotOf } from './places';

/** A fighter on a position of a formation. */
export interface IBattleReportPos {
  pos: number;
}

/** What cards and entering units have in common. */
export interface BattleReportPosItem {
  mCardType: number;
  mHp: number;
  mMP: number;
  mMaxHP: number;
  mMaxMP: number;
  mCaptainType: number;
}

const NAME_SIZE = 24;

export class ElementInfo {
  u8Type = 0;
  u32Val = 0;
}

/** A unit enters a place, or comes back to it. */
export class BattleReportPosInfo extends BattlePreportPos implements BattleReportPosItem, IBattleReportPos {
  mCardType = 0;
  mHp = 0;
  mMP = 0;
  mMaxHP = 0;
  mMaxMP = 0;
  mCaptainType = 0;
  mFlag = 0;
  mElements: ElementInfo[] = [];
  mName = '';

  /** What the report puts on the unit while it enters, and what it does itself: they wait here until the unit is there. */
  _data?: FTSkillInfo;
  _skill?: FTSkillInfo;

  get pos(): number {
    return this.mUserPos;
  }
  set pos(pos: number) {
    this.mUserPos = pos;
  }

  override parse(buf: InBuffer): boolean {
    buf.popUint8(); // the unit's previous place, which is not needed
    this.mCardType = buf.popInt32();
    this.mUserPos = buf.popUint8();
    this.mHp = buf.popUint64();
    this.mMP = buf.popUint64();
    this.mMaxHP = buf.popUint64();
    this.mMaxMP = buf.popUint64();
    this.mCaptainType = buf.popInt32();
    this.mFlag = buf.popUint8();
    this.mElements = [0, 1].map(() => Object.assign(new ElementInfo(), { u8Type: buf.popUint8(), u32Val: buf.popUint32() }));
    this.mName = buf.popString(NAME_SIZE);
    return true;
  }

  CAOnRelease(): void {
    CacheMgr.Ins.Delete(this._data);
    CacheMgr.Ins.Delete(this._skill);
    this._data = this._skill = undefined;
  }
}

/** A eudemon that takes over. */
export class BtlReportPosInfoEudemon extends BattleReportPosInfo {
  mSkillPoint = 0;
  mMaxSkillPoint = 0;

  override CAOnRelease(): void {
    super.CAOnRelease();
    this.mSkillPoint = this.mMaxSkillPoint = 0;
  }
}

/** A unit that another one calls. */
export class BattleReportPosInfoCallee extends BattleReportPosInfo {
  nCaller = 0;

  get CallerPos(): number {
    return slotOf(this.nCaller);
  }
  get CallerCamp(): number {
    return campOf(this.nCaller);
  }

  override CAOnRelease(): void {
    super.CAOnRelease();
    this.nCaller = 0;
  }
}
