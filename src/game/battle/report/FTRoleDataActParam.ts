import type { MapRoleBase } from '../role/MapRoleBase';
import { INVALID_COMB_INDEX } from '../role/RoleHpParam';

/** How changes are applied to a role. */
export class FTRoleDataActParam {
  private curTarget?: MapRoleBase;
  private atker?: MapRoleBase;
  private rate = 1;
  private hitType = 15;
  private atkType = 2;
  private hitS = 0;
  private idCast = -1;
  private isReles = false;
  private bImm = false;
  private combRate = 1;
  private combIndex = INVALID_COMB_INDEX;
  private combCampPoses: readonly number[] = [];
  private combCastIds: readonly number[] = [];

  get(): this {
    return Object.assign(this, defaults);
  }

  Clone(): FTRoleDataActParam {
    return Object.assign(new FTRoleDataActParam(), this);
  }

  get CurTarget(): MapRoleBase | undefined {
    return this.curTarget;
  }
  SetTarget(role: MapRoleBase | undefined): this {
    this.curTarget = role;
    return this;
  }

  get Atker(): MapRoleBase | undefined {
    return this.atker;
  }
  SetAtker(role: MapRoleBase | undefined): this {
    this.atker = role;
    return this;
  }

  /** The share of the changes that is shown now, in percent. */
  get Rate(): number {
    return this.rate;
  }
  SetRate(rate: number): this {
    this.rate = rate;
    return this;
  }

  /** The style of damage numbers. */
  get HitType(): number {
    return this.hitType;
  }
  SetHitType(type: number): this {
    this.hitType = type;
    return this;
  }

  /** How the skill has landed. */
  get AtkType(): number {
    return this.atkType;
  }
  SetAtkType(type: number): this {
    this.atkType = type;
    return this;
  }

  /** 1: a miss shows. */
  get HitS(): number {
    return this.hitS;
  }
  SetHitS(stage: number): this {
    this.hitS = stage;
    return this;
  }

  /** The number of the show; -1 without one. */
  get IDCast(): number {
    return this.idCast;
  }
  SetCastID(id: number): this {
    this.idCast = id;
    return this;
  }

  get IsReles(): boolean {
    return this.isReles;
  }
  SetIsReles(releases: boolean): this {
    this.isReles = releases;
    return this;
  }

  /** Applies the final values at once, without showing anything. */
  get IsImm(): boolean {
    return this.bImm;
  }
  SetImm(immediate: boolean): this {
    this.bImm = immediate;
    return this;
  }

  // A combination's part in the changes.

  get CombRate(): number {
    return this.combRate;
  }
  SetCombRate(rate: number): this {
    this.combRate = rate;
    return this;
  }

  get CombIndex(): number {
    return this.combIndex;
  }
  SetCombIndex(index: number): this {
    this.combIndex = index;
    return this;
  }

  get CombCampPoses(): readonly number[] {
    return this.combCampPoses;
  }
  SetCombCampPoses(poses: readonly number[]): this {
    this.combCampPoses = [...poses];
    return this;
  }

  get CombCastIds(): readonly number[] {
    return this.combCastIds;
  }
  SetCombCastIds(ids: readonly number[]): this {
    this.combCastIds = [...ids];
    return this;
  }
}

const defaults = new FTRoleDataActParam();

/** Serves all callers; each begins with `get`. Applying changes can lead to further calls, which use it again. */
export const tmpActParam = new FTRoleDataActParam();
