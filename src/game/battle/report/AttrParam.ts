import type { ICacheAble } from '#core/base/CacheMgr';

/** One change of a role's number. Copies of a cast share it, so that what it does once is done once. */
export class AttrParam implements ICacheAble {
  /** One of `RoleAttr`. */
  private mType = 0;
  private mRewrite = false;
  private mVal = 0;
  private mChg = 0;
  private mFromEvt = 0;
  private mTirggerID = 0;
  private mExData = 0;

  get(): this {
    this.Reset();
    return this;
  }

  Reset(): void {
    this.SetType(0).SetRewrite(false).SetVal(0).SetChg(0).SetFromEvt(0).SetTriggerID(0).SetEx(0);
  }

  get Type(): number {
    return this.mType;
  }
  SetType(type: number): this {
    this.mType = type;
    return this;
  }

  /** Whether a later change decides the value, so that this one is only shown. */
  get Rewrite(): boolean {
    return this.mRewrite;
  }
  SetRewrite(rewrite: boolean): this {
    this.mRewrite = rewrite;
    return this;
  }

  /** The value after it. */
  get Val(): number {
    return this.mVal;
  }
  SetVal(val: number): this {
    this.mVal = val;
    return this;
  }

  /** Negative for a loss. */
  get Chg(): number {
    return this.mChg;
  }
  SetChg(change: number): this {
    this.mChg = change;
    return this;
  }

  /** The event of the report that it comes from; 0 for none. */
  get FromEvt(): number {
    return this.mFromEvt;
  }
  SetFromEvt(event: number): this {
    this.mFromEvt = event;
    return this;
  }

  /** The skill or buff that caused it; for a power ball the place of the eudemon. */
  get TriggerID(): number {
    return this.mTirggerID;
  }
  SetTriggerID(id: number): this {
    this.mTirggerID = id;
    return this;
  }

  /** 0 until it has been applied; for phantom points the percent applied so far. */
  get ExData(): number {
    return this.mExData;
  }
  SetEx(data: number): this {
    this.mExData = data;
    return this;
  }

  CAOnRelease(): void {
    this.Reset();
  }
}
