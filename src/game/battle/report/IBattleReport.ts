import { fillGiven } from '#core/host/given';
import { log } from '#core/host/log';
import type { InBuffer } from '#wire/InBuffer';
import type { BattleInfoUnit } from './BattleInfoUnit';
import { campOf, slotOf } from './places';

/** An object that can be restored from a stored report. */
export interface LocalBtlSet {
  /** Takes over the fields of a stored object; with its fight, also what the record means for its result. */
  SetRawData(raw: object, unit?: BattleInfoUnit): void;
}

/**
 * Something that happened in a fight, as the server reports it. A long battle has thousands.
 * Bases set their fields in constructors: as initializers, which many classes share, they would take most of the time of reading.
 */
export abstract class IBattleReport implements LocalBtlSet {
  /** The number of the event in the report. */
  declare mEvtType: number;
  /** Counts from 1 through all fights of the battle; 0 until the record has been read. */
  declare rIndex: number;

  constructor() {
    this.mEvtType = 0;
    this.rIndex = 0;
  }

  /** Reads the body; some records also count toward the result of their fight. */
  parse(_buf: InBuffer, _unit?: BattleInfoUnit): boolean {
    return false;
  }

  /** Adds to the result. */
  SetResData(_unit: BattleInfoUnit): void {}

  protected counted(unit: BattleInfoUnit | undefined): boolean {
    if (unit) this.SetResData(unit);
    else log.error('btlData必须设置');
    return true;
  }

  SetRawData(raw: object, unit?: BattleInfoUnit): void {
    fillGiven(this, new (this.constructor as new () => this)(), raw);
    if (unit) this.SetResData(unit);
  }
}

export abstract class BattlePreportPos extends IBattleReport {
  /** Place and camp in one number. */
  declare mUserPos: number;

  constructor() {
    super();
    this.mUserPos = 0;
  }

  get UserPos(): number {
    return slotOf(this.mUserPos);
  }
  get UserCamp(): number {
    return campOf(this.mUserPos);
  }
}

export abstract class BattlePreportPosT extends BattlePreportPos {
  declare mTargetPos: number;

  constructor() {
    super();
    this.mTargetPos = 0;
  }

  get TargetPos(): number {
    return slotOf(this.mTargetPos);
  }
  get TargetCamp(): number {
    return campOf(this.mTargetPos);
  }
}
