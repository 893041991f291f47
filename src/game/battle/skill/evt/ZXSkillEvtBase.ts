import type { ICacheAble } from '#core/base/CacheMgr';
import type { FTRoleTarget } from '../../report/FTRoleTarget';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { type EventName, type EventParams, readEvent } from '../data/eventForms';
import type { EventRecord } from '../data/SkillEventMgr';
import type { SC_Data } from '../SC_Data';

/**
 * One step of a show. The show makes it when its time has come, updates it until it has ended, and gives it back to its pool.
 *
 * ```ts
 * export class SkillEvtWait extends ZXSkillEvtBase<'wait'> {
 *   private passed = 0;
 *   override Beg(): boolean { this.passed = 0; return super.Beg(); }
 *   override IsBlocked(): boolean { return true; }
 *   override OnUpdate(dt: number): void { this.isEnd = (this.passed += dt) >= this.param.time; }
 * }
 * ```
 *
 * A step is used again and again, so `Beg` sets everything that it reads. It can be let go of before its end: `OnRelease`
 * leaves everybody as he should be, whenever that is.
 */
export abstract class ZXSkillEvtBase<N extends EventName = EventName> implements ICacheAble {
  protected scData?: SC_Data;
  /** The caster. */
  protected roleOwner?: MapRoleBase;
  protected data?: EventRecord;
  protected isEnd = false;

  Reset(show: SC_Data | undefined, caster: MapRoleBase | undefined, record: EventRecord): void {
    this.scData = show;
    this.roleOwner = caster;
    this.data = record;
    this.isEnd = false;
  }

  /** What its record says, by the names of `eventForms`. */
  protected get param(): EventParams<N> {
    return readEvent<N>(this.data ?? []);
  }

  /** A parameter by its position in the record. */
  GetParam(i: number): unknown {
    return this.data?.[i + 2];
  }

  /** The targets of the skill. Shows without a skill use those of their caster. */
  protected get targets(): readonly FTRoleTarget[] {
    return this.scData?.targets ?? this.roleOwner?.Targets ?? [];
  }

  /** The targets that the event aims at. A partner who strikes nobody himself aims at the targets of the others. */
  protected get aimedAt(): readonly FTRoleTarget[] {
    return this.scData?.TargetsToComb(this.targets) ?? [];
  }

  /** False when there is nothing to do. */
  Beg(): boolean {
    this.isEnd = false;
    return true;
  }

  /** Milliseconds as they pass in the battle. */
  OnUpdate(_dt: number): void {}

  IsEnd(): boolean {
    return this.isEnd;
  }

  /** Whether the show waits for its end. Never changes on the way. */
  IsBlocked(): boolean {
    return false;
  }

  /** What the skill does to those whom it does not strike happens now, if it has not yet. */
  TryActOthers(): void {
    this.scData?.TryActOthers(this.roleOwner);
  }

  /** Called when the show is broken off. */
  Stop(): void {}

  OnRelease(): void {
    this.scData = this.roleOwner = this.data = undefined;
  }

  Release(): void {
    this.OnRelease();
  }

  Destroy(): void {
    this.OnRelease();
  }

  CAOnRelease(): void {
    this.scData = this.roleOwner = this.data = undefined;
  }
}

const byPlace = (a: FTRoleTarget, b: FTRoleTarget): number => (a.GetMapRole() && b.GetMapRole() ? a.CampPos - b.CampPos : 0);

/** Orders of targets. Who has no role stays where he is. */
export const SkillEvtFront2BackSort = byPlace;
export const SkillEvtBack2FrontSort = (a: FTRoleTarget, b: FTRoleTarget): number => byPlace(b, a);
