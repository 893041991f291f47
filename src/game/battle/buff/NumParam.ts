import type { ICacheAble } from '#core/base/CacheMgr';
import { s_skill } from '#game/data/tables/s_skill';
import type { MapRoleBase } from '../role/MapRoleBase';

/** One number over a role's head. */
export class NumParam implements ICacheAble {
  private castId = 0;
  private chgNum = 0;
  private eAtkType = 0;
  private eType = 15;
  private fromEvt = 0;
  private aRate = 100;
  private triggerId = 0;
  private combCastIds: number[] = [];
  private atker?: MapRoleBase;

  get MainCastId(): number {
    return this.combCastIds[0] ?? this.castId;
  }

  /** Whether a god king's skill has caused the number. */
  get IsGodKing(): boolean {
    return s_skill.IsGodKingSkill(s_skill.getSkillType(this.triggerId));
  }

  /** The show that it belongs to; -1 for none. */
  get CastId(): number {
    return this.castId;
  }
  SetCastId(id: number): this {
    this.castId = id;
    return this;
  }

  /** Positive is damage. */
  get ChgNum(): number {
    return this.chgNum;
  }
  SetChgNum(change: number): this {
    this.chgNum = change;
    return this;
  }

  /** How the blow has landed: one of `AtkResult`. */
  get AtkType(): number {
    return this.eAtkType;
  }
  SetAtkType(type: number): this {
    this.eAtkType = type;
    return this;
  }

  /** Chooses font and sign. */
  get Type(): number {
    return this.eType;
  }
  SetType(type: number): this {
    this.eType = type;
    return this;
  }

  /** The event of the report behind it; 0 for a miss. */
  get FromEvt(): number {
    return this.fromEvt;
  }
  SetFromEvt(event: number): this {
    this.fromEvt = event;
    return this;
  }

  /** Percent of the change that it shows. */
  get ARate(): number {
    return this.aRate;
  }
  SetARate(percent: number): this {
    this.aRate = percent;
    return this;
  }

  /** The skill or buff behind it. */
  get TriggerId(): number {
    return this.triggerId;
  }
  SetTriggerId(id: number): this {
    this.triggerId = id;
    return this;
  }

  /** The casters of a combination skill, the main one first. */
  get CombCastIds(): readonly number[] {
    return this.combCastIds;
  }
  /** Adds these casters. Without an argument it empties the list. */
  SetCombCastIds(ids?: readonly number[]): this {
    this.combCastIds = ids?.length ? [...this.combCastIds, ...ids] : [];
    return this;
  }

  get Atker(): MapRoleBase | undefined {
    return this.atker;
  }
  SetAtker(role: MapRoleBase | undefined): this {
    this.atker = role;
    return this;
  }

  Reset(): void {
    Object.assign(this, new NumParam());
  }

  CAOnRelease(): void {
    this.Reset();
  }
}
