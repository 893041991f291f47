import type { ICacheAble } from '#core/base/CacheMgr';
import { s_skill } from '#game/data/tables/s_skill';
import type { MapRoleBase } from '../role/MapRoleBase';

/** One number over a role's head. */
export class NumParam implements ICacheAble {
  /** The show that it belongs to; -1 for none. */
  CastId = 0;
  /** Positive is damage. */
  ChgNum = 0;
  /** How the blow has landed: one of `AtkResult`. */
  AtkType = 0;
  /** Chooses font and sign. */
  Type = 15;
  /** The event of the report behind it; 0 for a miss. */
  FromEvt = 0;
  /** Percent of the change that it shows. */
  ARate = 100;
  /** The skill or buff behind it. */
  TriggerId = 0;
  /** Of a combination, the main one first. */
  CombCastIds: number[] = [];
  Atker?: MapRoleBase;

  get MainCastId(): number {
    return this.CombCastIds[0] ?? this.CastId;
  }

  /** Of the skill that only the first of a side has. */
  get IsGodKing(): boolean {
    return s_skill.IsGodKingSkill(s_skill.getSkillType(this.TriggerId));
  }

  SetCastId(id: number): this {
    this.CastId = id;
    return this;
  }

  SetChgNum(change: number): this {
    this.ChgNum = change;
    return this;
  }

  SetAtkType(type: number): this {
    this.AtkType = type;
    return this;
  }

  SetType(type: number): this {
    this.Type = type;
    return this;
  }

  SetFromEvt(event: number): this {
    this.FromEvt = event;
    return this;
  }

  SetARate(percent: number): this {
    this.ARate = percent;
    return this;
  }

  SetTriggerId(id: number): this {
    this.TriggerId = id;
    return this;
  }

  /** Adds to those that are there; none empties the list. */
  SetCombCastIds(ids?: readonly number[]): this {
    this.CombCastIds = ids?.length ? [...this.CombCastIds, ...ids] : [];
    return this;
  }

  SetAtker(role: MapRoleBase | undefined): this {
    this.Atker = role;
    return this;
  }

  Reset(): void {
    Object.assign(this, new NumParam());
  }

  CAOnRelease(): void {
    this.Reset();
  }
}
