import type { ICacheAble } from '#core/base/CacheMgr';

const LEVELS = 1000;

/** One change of a buff: it comes, works or goes. Its id is its type × 1000 + its level. */
export class BuffParam implements ICacheAble {
  BuffID = 0;
  /** 1 added, 2 triggered, 3 removed. */
  Result = 0;
  /** The role has it already. */
  ShowState = false;
  Round = 0;
  /** How often the role wears it. */
  Count = 0;
  /** It was there before the first round. */
  BtlStart = false;

  get idBuff(): number {
    return Math.floor(this.BuffID / LEVELS);
  }

  get lev(): number {
    return this.BuffID % LEVELS;
  }

  get IsAdd(): boolean {
    return this.Result === 1;
  }

  get(): this {
    this.Reset();
    return this;
  }

  SetID(id: number): this {
    this.BuffID = id;
    return this;
  }

  SetResult(result: number): this {
    this.Result = result;
    return this;
  }

  SetShowState(isShown: boolean): this {
    this.ShowState = isShown;
    return this;
  }

  SetRound(rounds: number): this {
    this.Round = rounds;
    return this;
  }

  SetCount(count: number): this {
    this.Count = count;
    return this;
  }

  SetBtlStart(isStart: boolean): this {
    this.BtlStart = isStart;
    return this;
  }

  CountChg(up: boolean): void {
    this.Count += up ? 1 : -1;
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
