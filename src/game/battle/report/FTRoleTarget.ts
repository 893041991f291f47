import { CacheMgr } from '#core/base/CacheMgr';
import { s_skill } from '#game/data/tables/s_skill';
import type { MapRoleBase } from '../role/MapRoleBase';
import { IsAtkMiss } from './attacks';
import type { CloneOptions } from './FTBase';
import { FTRole } from './FTRole';
import type { FTRoleDataActParam } from './FTRoleDataActParam';
import type { FTTurnInfo } from './FTTurnInfo';

/** The skill that stands for the opening of the battle. */
const OPENING_SKILL = 27001;
/** Styles of damage numbers, by the kind of the skill that causes them. */
const HIT_TYPES: Readonly<Record<number, number>> = { 1: 0, 2: 1, 7: 1, 5: 17 };

/** A role that a cast touches. */
export class FTRoleTarget extends FTRole {
  /** The role's counterattack after the cast. Copies share the turn; only the one who plays it returns it to the pool. */
  AtkBackInfo?: FTTurnInfo;

  override Clear(): void {
    super.Clear();
    this.AtkBackInfo = undefined;
  }

  override Clone(into: FTRoleTarget = CacheMgr.Ins.New(FTRoleTarget), options: CloneOptions = {}): FTRoleTarget {
    super.Clone(into, options);
    into.AtkBackInfo = options.atkBackInfo ? this.AtkBackInfo : undefined;
    return into;
  }

  IsMissed(): boolean {
    return IsAtkMiss(this.AtkResult);
  }

  override ActPreAttr(param: FTRoleDataActParam): void {
    if (!param.CurTarget) param.SetTarget(this.GetMapRole());
    if (param.CurTarget) super.ActPreAttr(param);
  }

  override ActPostAttr(param: FTRoleDataActParam): number {
    const role = param.CurTarget ?? this.GetMapRole();
    if (!role) return 0;
    const { Atker: attacker } = param;
    param.SetTarget(role).SetAtkType(this.AtkResult);
    if (attacker) param.SetHitType(hitTypeOf(attacker) ?? param.HitType);
    role.UpdLastAtker(attacker);
    return super.ActPostAttr(param);
  }
}

/** Undefined for a skill that the tables don't know. */
function hitTypeOf(attacker: MapRoleBase): number | undefined {
  const skill = attacker.SkillMgr.GetCastSkillID();
  if (!skill || skill === OPENING_SKILL) return 0;
  const row = s_skill.Ins.Query(skill);
  return row && (HIT_TYPES[row.sk_type] ?? 0);
}
