import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import type { MapRoleBase } from './MapRoleBase';
import { RoleAttr } from './RoleAttr';

/** The index of a cast that belongs to no combination. */
export const INVALID_COMB_INDEX = -1;

/** The cast number of changes that belong to no cast. Each of them is handled separately. */
const NO_CAST = -1;

/** One HP change of a cast, as the report has it. */
interface HpChange {
  readonly index: number;
  /** A heal is negative. */
  readonly loss: number;
  /** The HP after it. */
  readonly val: number;
  /** Percent of it that have been shown. */
  rate: number;
}

/** What one cast does to a role's HP, shown hit by hit. */
export class RoleComboHpParam implements ICacheAble {
  private mHpPar?: RoleHpParam;
  private changes: HpChange[] = [];
  private mCombIndex = INVALID_COMB_INDEX;
  /** All casts of the combination. */
  private mCombCastIds: number[] = [];

  SetHpPar(par: RoleHpParam | undefined): void {
    this.mHpPar = par;
  }

  /** The HP that the cast ends with. */
  get EndVal(): number {
    return this.changes[this.changes.length - 1]?.val ?? 0;
  }

  GetLastVal(): number {
    return this.EndVal;
  }

  /** The share of the first change that is not shown in full; 100 when all are. */
  get SkillRate(): number {
    return this.changes.find(({ rate }) => rate !== 100)?.rate ?? 100;
  }

  /** `exact`: no change may have been shown with more than 100 percent. */
  IsCompleted(exact: boolean): boolean {
    return this.changes.every(({ rate }) => (exact ? rate === 100 : rate >= 100));
  }

  AddRate(rate: number, change: number, val: number, index: number, combIndex: number, combCastIds?: readonly number[]): void {
    let entry = this.changes.find((known) => known.index === index);
    if (!entry) {
      this.changes.push((entry = { index, loss: -change, val, rate: 0 }));
      this.mCombIndex = combIndex;
      this.mCombCastIds = combCastIds ? [...this.mCombCastIds, ...combCastIds] : [];
    }
    entry.rate += rate;
    this.step(entry, rate);
  }

  private step({ loss, rate: shown }: HpChange, rate: number): void {
    const role = this.mHpPar?.Owner;
    if (!role) return;
    // Shares beyond 100 percent do not count.
    const share = shown > 100 ? 100 - Math.min(shown - rate, 100) : rate;
    const end = this.EndVal;
    const hp = role.AttrMgr.GetAttr(RoleAttr.hp) - Math.ceil((loss * share) / 100);
    const next = loss < 0 ? Math.min(hp, end) : loss > 0 ? Math.max(hp, end) : hp;
    // A role does not fall before the last hit was shown.
    const isFatal = next <= 0;
    role.SetHP(isFatal ? 1 : next);
    if (!this.IsCompleted(false)) return;
    if (isFatal && !this.isCombinationOpen()) role.SetHP(0);
    if (this.mCombIndex === INVALID_COMB_INDEX) this.mHpPar?.SetOwnerHP(end);
  }

  /** Whether another cast of the combination still has hits to show on this role. */
  private isCombinationOpen(): boolean {
    if (this.mCombIndex === INVALID_COMB_INDEX) return false;
    return this.mCombCastIds.some((id) => {
      const other = this.mHpPar?.GetComHpParam(id);
      return other && other !== this && !other.IsCompleted(false);
    });
  }

  Clear(): void {
    this.mHpPar = undefined;
    this.changes = [];
    this.mCombIndex = INVALID_COMB_INDEX;
    this.mCombCastIds = [];
  }

  Release(): void {
    this.Clear();
  }

  CAOnRelease(): void {
    this.Clear();
  }
}

/**
 * Turns the HP changes of skills into steps: each hit shows its share, and the role stands on the reported value when all have been seen.
 */
export class RoleHpParam {
  private mOwner?: MapRoleBase;
  private readonly combHpParams = new Map<number, RoleComboHpParam>();
  /** Casts whose HP the replay writes itself. */
  private readonly setRateFlag = new Set<number>();

  get Owner(): MapRoleBase | undefined {
    return this.mOwner;
  }

  SetOwner(role: MapRoleBase | undefined): void {
    this.Release();
    this.mOwner = role;
  }

  Release(): void {
    this.setRateFlag.clear();
    for (const id of [...this.combHpParams.keys()]) this.DelIdCast(id);
  }

  /** One hit of a cast shows `rate` percent of a change, which leaves the role with `val` in the end. */
  AddRate(
    idCast: number,
    rate: number,
    change: number,
    index: number,
    val: number,
    combIndex = INVALID_COMB_INDEX,
    _combCampPoses?: readonly unknown[],
    combCastIds?: readonly number[],
  ): void {
    let cast = this.combHpParams.get(idCast);
    if (!cast) this.combHpParams.set(idCast, (cast = CacheMgr.Ins.New(RoleComboHpParam)));
    if (idCast === NO_CAST) cast.Clear();
    cast.SetHpPar(this);
    cast.AddRate(rate, change, val, index, combIndex, combCastIds);
  }

  SetRate(idCast: number): void {
    this.setRateFlag.add(idCast);
  }

  GetRateFlag(idCast: number): boolean {
    return this.setRateFlag.has(idCast);
  }

  GetComHpParam(idCast: number): RoleComboHpParam | undefined {
    return this.combHpParams.get(idCast);
  }

  SetOwnerHP(hp: number): void {
    if (this.mOwner && this.mOwner.AttrMgr.GetAttr(RoleAttr.hp) !== hp) this.mOwner.SetHP(hp);
  }

  /** Ends a cast with the reported HP, whatever has been shown of it. */
  Set2EndParam(idCast: number, hp: number): void {
    this.SetOwnerHP(hp);
    this.DelIdCast(idCast);
  }

  DelIdCast(idCast: number): void {
    const cast = this.combHpParams.get(idCast);
    if (!cast) return;
    this.combHpParams.delete(idCast);
    CacheMgr.Ins.Delete(cast);
  }
}
