import type { ICacheAble } from '#core/base/CacheMgr';

const LEVELS = 1000;

/** One change of a buff: it is added, triggered or removed. The buff's id is its type × 1000 + its level. */
export class BuffParam implements ICacheAble {
  private mBuffId = 0;
  private mResult = 0;
  private bShow = false;
  private mRound = 0;
  private mCount = 0;
  private mBtlStart = false;

  get idBuff(): number {
    return Math.floor(this.mBuffId / LEVELS);
  }

  get lev(): number {
    return this.mBuffId % LEVELS;
  }

  get IsAdd(): boolean {
    return this.mResult === 1;
  }

  get(): this {
    this.Reset();
    return this;
  }

  get BuffID(): number {
    return this.mBuffId;
  }
  SetID(id: number): this {
    this.mBuffId = id;
    return this;
  }

  /** 1 added, 2 triggered, 3 removed. */
  get Result(): number {
    return this.mResult;
  }
  SetResult(result: number): this {
    this.mResult = result;
    return this;
  }

  /** Whether the role has it already. */
  get ShowState(): boolean {
    return this.bShow;
  }
  SetShowState(isShown: boolean): this {
    this.bShow = isShown;
    return this;
  }

  get Round(): number {
    return this.mRound;
  }
  SetRound(rounds: number): this {
    this.mRound = rounds;
    return this;
  }

  /** How many stacks of it the role has. */
  get Count(): number {
    return this.mCount;
  }
  SetCount(count: number): this {
    this.mCount = count;
    return this;
  }

  /** Whether the buff was there before the first round. */
  get BtlStart(): boolean {
    return this.mBtlStart;
  }
  SetBtlStart(isStart: boolean): this {
    this.mBtlStart = isStart;
    return this;
  }

  CountChg(up: boolean): void {
    this.mCount += up ? 1 : -1;
  }

  Clone(into: BuffParam): BuffParam {
    return Object.assign(into, this);
  }

  Reset(): void {
    Object.assign(this, new BuffParam());
  }

  CAOnRelease(): void {
    this.Reset();
  }
}
