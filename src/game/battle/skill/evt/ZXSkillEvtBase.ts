import type { ICacheAble } from '#core/base/CacheMgr';
import type { FTRoleTarget } from '../../report/FTRoleTarget';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { type EventName, type EventParams, readEvent } from '../data/eventForms';
import type { EventRecord } from '../data/SkillEventMgr';
import type { SC_Data } from '../SC_Data';

/**
 * One step of a show. The show creates it when its time has come, updates it until it has ended, and returns it to its pool.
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
 * A step is used again and again, so `Beg` has to set everything that the step reads. It can be released before its end, so `OnRelease` has
 * to undo whatever must not stay.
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

  /** The values of its record, by the names in `eventForms`. */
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

  /** The targets that the event aims at. A partner who has no targets of his own aims at those of the others. */
  protected get aimedAt(): readonly FTRoleTarget[] {
    return this.scData?.TargetsToComb(this.targets) ?? [];
  }

  /** Returns false if there is nothing to do. */
  Beg(): boolean {
    this.isEnd = false;
    return true;
  }

  /** `dt`: milliseconds of battle time. */
  OnUpdate(_dt: number): void {}

  IsEnd(): boolean {
    return this.isEnd;
  }

  /** Whether the show waits for the end of the step. This must not change while the step runs. */
  IsBlocked(): boolean {
    return false;
  }

  /** Applies what the skill does to roles that it does not hit, unless that has happened already. */
  TryActOthers(): void {
    this.scData?.TryActOthers(this.roleOwner);
  }

  /** Called when the show is stopped. */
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

/** Orders of targets. Those without a role keep their places. */
export const SkillEvtFront2BackSort = byPlace;
export const SkillEvtBack2FrontSort = (a: FTRoleTarget, b: FTRoleTarget): number => byPlace(b, a);
