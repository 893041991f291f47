import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { s_skill } from '#game/data/tables/s_skill';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { onReset } from '#platform/reset';
import { guarded } from '#platform/time/Ticker';
import { type FTRoleDataActParam, tmpActParam } from '../report/FTRoleDataActParam';
import type { FTRoleTarget } from '../report/FTRoleTarget';
import type { FTSkillInfo } from '../report/FTSkillInfo';
import type { MapRoleBase } from '../role/MapRoleBase';
import { INVALID_COMB_INDEX } from '../role/RoleHpParam';
import { IsMapRole, type SkillTarget } from '../role/SkillEvtColRowHelper';
import { SkillEventMgr } from './data/SkillEventMgr';
import type { ShowEntry } from './data/SkillShowMgr';
import type { ZXSkillEvtBase } from './evt/ZXSkillEvtBase';
import type { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

const SKILL_END_INDEX = -1;
/** The style of damage numbers for changes that no hit shows. */
const OTHERS_HIT_TYPE = 3;
/** A step that takes longer than this waits for something that will not come, so it is ended. */
const LONGEST_STEP_MS = 20_000;

const ids = { next: 1 };
onReset(() => void (ids.next = 1));

interface Step {
  readonly event: ZXSkillEvtBase;
  readonly isBlocking: boolean;
  passed: number;
}

export interface ShowInit {
  readonly skillType: number;
  readonly data?: FTSkillInfo;
  readonly showData: readonly ShowEntry[];
  readonly collaSkType?: number;
  readonly updateLayer?: boolean;
}

/**
 * One show: steps that begin at certain times. What the report has recorded of the skill takes effect along with it: some of it at the
 * start, most with the hits, and the rest at the end. So everybody ends as reported, whatever was shown.
 *
 * A show has its own clock. It runs at the speed of the battle, and stands still while a step makes the show wait.
 */
export class SC_Data implements ICacheAble {
  idCast = 0;
  collaSkType = 0;
  beInterrupted = false;
  updateLayer = false;
  passtime = 0;
  /** Whether this is the opening show of a eudemon. */
  mIsEudemonInit = false;
  /** The number of hits so far. */
  hitStatus = 0;
  private mSkillType = 0;
  private _data?: FTSkillInfo;
  private showData?: readonly ShowEntry[];
  private mOwner?: MapRoleBase;
  /** The index of the next entry. */
  private preIndex = 0;
  /** The number of steps that make the show wait. */
  private blockRef = 0;
  private tryActOtherEnd = false;
  private isAnswered = false;
  private playingEvt: Step[] = [];
  private randTargets?: SkillTarget[];
  private randPos?: readonly number[];

  Reset({ skillType, data, showData, collaSkType = 0, updateLayer = false }: ShowInit): void {
    this.Clear();
    this.idCast = ids.next;
    ids.next = Math.max(1, (ids.next + 1) | 0);
    this.mSkillType = skillType;
    this._data = data;
    this.showData = showData;
    this.collaSkType = collaSkType;
    this.updateLayer = updateLayer;
    this.mIsEudemonInit = s_skill.IsEudemonInit(skillType);
  }

  // ---- what it shows

  get Data(): FTSkillInfo | undefined {
    return this._data;
  }

  get UpdateLayer(): boolean {
    return this.updateLayer;
  }

  /** The skill type as requested. */
  get RawSkillType(): number {
    return this.mSkillType;
  }

  get skillType(): number {
    return this.collaSkType || this.mSkillType;
  }

  get targets(): readonly FTRoleTarget[] | undefined {
    return this._data?.mTargets;
  }

  /** Roles that the skill changes without hitting them. */
  get uTargets(): readonly FTRoleTarget[] | undefined {
    return this._data?.mUTargets;
  }

  /** The given targets, or those of the combination if there are none. Its partners act on these though they hit nobody themselves. */
  TargetsToComb(list: readonly FTRoleTarget[]): readonly FTRoleTarget[] | undefined {
    if (list.length) return list;
    return this._data?.mCombTarget.length ? this._data.mCombTarget : undefined;
  }

  get CombRate(): number {
    return this._data?.ComboRate ?? 1;
  }

  get CombIndex(): number {
    return this._data?.ComboIndex ?? INVALID_COMB_INDEX;
  }

  get CombCampPoses(): readonly number[] {
    return this._data?.CombCampPoses ?? [];
  }

  get CombCastIds(): readonly number[] {
    return this._data?.CombCastIds ?? [];
  }

  /** False if only buffs change. */
  get NeedShow(): boolean {
    return !this._data?.mIsBuffSk;
  }

  SetOwner(role: MapRoleBase | undefined): void {
    this.mOwner = role;
  }

  GetOwner(): MapRoleBase | undefined {
    return this.mOwner;
  }

  /** Whether the skill is cast on the running map, where roles have other positions than in a battle. */
  get IsNormalBtlSkill(): boolean {
    return !!this.mOwner?.IsRunMap;
  }

  /** Keeps the random order in which a step has gone through the targets, for other steps. */
  SetRand(targets: readonly (SkillTarget | undefined)[], positions: readonly number[]): void {
    this.dropRand();
    this.randPos = [...positions];
    this.randTargets = targets.flatMap((target) =>
      target ? ['Clone' in target ? target.Clone(undefined, { atkBackInfo: true }) : target] : [],
    );
  }

  get RandTargets(): readonly SkillTarget[] | undefined {
    return this.randTargets;
  }

  get RandPos(): readonly number[] | undefined {
    return this.randPos;
  }

  private dropRand(): void {
    for (const target of this.randTargets ?? []) if (!IsMapRole(target)) CacheMgr.Ins.Delete(target);
    this.randTargets = this.randPos = undefined;
  }

  // ---- its course

  IsEmptySkill(): boolean {
    return this.showData?.length === 0;
  }

  /** Called at each update. It begins one entry at most, however many are due. */
  Process(dt: number, manager: ZXRoleSkillMgrBase): void {
    const { idCast, showData } = this;
    if (!showData || !this.NeedShow || (this.beInterrupted && !this.IsShowEnd())) {
      this.SimpleEndShow();
      manager.OnSkillEvtEnd(idCast);
      return;
    }
    if (!this.IsBlocked()) {
      this.passtime += dt;
      const entry = showData[this.preIndex];
      if (entry && entry[0] <= this.passtime) {
        this.preIndex++;
        this.begin(entry, manager);
      }
    }
    // Steps that end replace this list by a new one, so the loop is not disturbed.
    for (const step of this.playingEvt) if (this.playingEvt.includes(step)) this.update(step, dt);
    // A step may have ended the show, and this object may serve another one by now.
    if (this.idCast === idCast && this.IsWillShowEnd()) manager.OnSkillEvtEnd(idCast);
  }

  private begin([time, ...events]: ShowEntry, manager: ZXRoleSkillMgrBase): void {
    const { idCast } = this;
    for (const id of events) {
      const record = SkillEventMgr.Ins.Query(id);
      const event = record && manager.CreateEvt(this, record);
      if (event) this.beginStep(event, time);
      else log.error(`表现事件id没有: ${record ? record.join() : id}`);
      if (this.idCast !== idCast) return;
    }
  }

  private beginStep(event: ZXSkillEvtBase, time: number): void {
    const { idCast } = this;
    let hasBegun = false;
    guarded('step of a skill', () => {
      hasBegun = event.Beg() && !event.IsEnd();
    });
    // The step has ended its own show, and this object may serve another one by now.
    if (this.idCast !== idCast) event.Reset(undefined, undefined, []);
    if (!hasBegun || this.idCast !== idCast) {
      drop(event);
      return;
    }
    const isBlocking = event.IsBlocked();
    this.playingEvt.push({ event, isBlocking, passed: 0 });
    if (!isBlocking) return;
    this.passtime = time;
    this.GBlock();
  }

  private update(step: Step, dt: number): void {
    const { event } = step;
    step.passed += dt;
    let isOver = true;
    guarded('step of a skill', () => {
      event.OnUpdate(dt);
      isOver = event.IsEnd();
    });
    if (!isOver && step.passed > LONGEST_STEP_MS) {
      log.error(`skill ${this.skillType}: its step of type ${String(event.GetParam(-1))} does not end`);
      isOver = true;
    }
    if (!isOver || !this.playingEvt.includes(step)) return;
    this.playingEvt = this.playingEvt.filter((other) => other !== step);
    if (step.isBlocking) this.DBlock();
    drop(event);
  }

  IsBlocked(): boolean {
    return this.blockRef > 0;
  }

  GBlock(): void {
    this.blockRef++;
  }

  DBlock(): void {
    this.blockRef--;
  }

  /** Whether every step of the show has begun and ended. */
  IsWillShowEnd(): boolean {
    return !this.showData || (this.preIndex >= this.showData.length && !this.playingEvt.length);
  }

  /** Whether the end has taken effect. */
  IsShowEnd(): boolean {
    return this.preIndex === SKILL_END_INDEX;
  }

  /** Ends the show at its next update. */
  Interrupt(): void {
    this.beInterrupted = true;
  }

  Stop(): void {
    for (const { event } of [...this.playingEvt]) event.Stop();
  }

  /** Skips the steps that have not begun, and ends those that play. */
  SimpleEndShow(): void {
    this.preIndex = this.showData?.length ?? 0;
    this.dropSteps();
  }

  private dropSteps(): void {
    const steps = this.playingEvt;
    this.playingEvt = [];
    this.blockRef = 0;
    for (const { event } of steps) drop(event);
  }

  // ---- what the skill changes

  private act(): FTRoleDataActParam {
    return tmpActParam.get().SetRate(100).SetHitType(0).SetHitS(0).SetCastID(this.idCast);
  }

  /** The parameters of a hit with `rate` percent of the cast's damage. */
  GetHitParam(caster: MapRoleBase | undefined, rate: number, hitType = 0): FTRoleDataActParam {
    const param = this.act().SetAtker(caster).SetRate(rate).SetHitType(hitType).SetHitS(this.hitStatus);
    return param
      .SetCombRate(this.CombRate)
      .SetCombIndex(this.CombIndex)
      .SetCombCampPoses(this.CombCampPoses)
      .SetCombCastIds(this.CombCastIds);
  }

  /** Applies what comes before the skill. Copies leave that to the original. */
  ActPreAttr(caster: MapRoleBase): void {
    const { _data: skill } = this;
    if (!skill?.mCaster || skill.mIsCopy) return;
    skill.mCaster.ActPreAttr(this.act().SetTarget(caster));
    for (const role of [...skill.mTargets, ...skill.mUTargets]) role.ActPreAttr(this.act());
  }

  UpdateHitStatus(): void {
    this.hitStatus++;
  }

  /** Applies what happens to the caster, and to roles that the skill does not hit. This happens once, and not for each copy. */
  TryActOthers(caster: MapRoleBase | undefined): void {
    const { _data: skill } = this;
    if (!skill || !caster || this.tryActOtherEnd || skill.mIsCopy) return;
    this.tryActOtherEnd = true;
    skill.mCaster?.ActPostAttr(this.act().SetTarget(caster).SetHitType(OTHERS_HIT_TYPE));
    for (const role of [...skill.mUTargets]) role.ActPostAttr(this.act().SetAtker(caster).SetHitS(1));
  }

  /** Returns whether a counterattack follows. */
  EndShow(caster: MapRoleBase): boolean {
    this.preIndex = SKILL_END_INDEX;
    this.CheckActHitedAttr(caster);
    // Most shows have done this with their hits already.
    this.TryActOthers(caster);
    this.isAnswered = !!this._data && !this._data.mIsCopy && this._data.OnShowEnd();
    return this.isAnswered;
  }

  /** Whether a counterattack followed when the skill had ended. */
  get IsAnswered(): boolean {
    return this.isAnswered;
  }

  /** Brings the targets to the reported HP, however much of it the hits have shown. */
  CheckActHitedAttr(caster: MapRoleBase): void {
    const { _data: skill, hitStatus } = this;
    if (!skill || caster.IsRunMap || !skill.mTargets.length) return;
    const isAct = s_skill.Ins.IsActSkill(skill.mSkillID);
    const isSeen = hitStatus > 0 || skill.mIsBuffSk || !isAct;
    let rate = 100;
    for (const target of [...skill.mTargets]) {
      if (isSeen) {
        const shown = this.complete(target, caster, isAct);
        if (shown !== 100) rate = shown;
      } else {
        this.UpdateHitStatus();
        target.ActPostAttr(this.GetHitParam(caster, 100).SetHitS(2));
      }
    }
    if (!isSeen && !s_skill.IsGodKingSkill(this.skillType)) this.warn('未配置受击');
    if (rate !== 100 && isAct) this.warn(`倍率配置错误，当前倍率：${rate}`);
  }

  /** Returns the percentage of its HP change that the hits had shown; -1 for none at all. Only skills of somebody's turn show the rest. */
  private complete(target: FTRoleTarget, caster: MapRoleBase, isAct: boolean): number {
    const role = target.GetMapRole();
    if (!role) return 100;
    const hp = role.GetHPParam();
    const shown = hp.GetComHpParam(this.idCast)?.SkillRate ?? (hp.GetRateFlag(this.idCast) ? 100 : -1);
    if (shown === 100) return 100;
    const post = target.GetPostAttr();
    if (shown < 0 && post.Buffs.some((buff) => !buff.ShowState)) {
      // No hit has reached the target, so its buffs have not changed either.
      target.ActPostAttr(this.GetHitParam(caster, 100));
      return 100;
    }
    const rest = isAct ? Math.max(0, Math.min(100 - shown, 100)) : 0;
    const { idCast, CombRate, CombIndex, CombCampPoses, CombCastIds } = this;
    return post.AdjustActHPAttr(role, idCast, rest, CombRate, CombIndex, CombCampPoses, CombCastIds) ? shown : 100;
  }

  private warn(what: string): void {
    if (SDKProxy.Ins.IsNoneSDK) log.warn(`技能：${this.skillType}${what}`);
  }

  // ---- the pool

  /** Returns everything that it holds to the pool. */
  Clear(): void {
    this.dropSteps();
    const { _data: skill } = this;
    for (const entry of skill ? [...skill.mTargets, ...skill.mUTargets] : []) entry.GetMapRole()?.GetHPParam().DelIdCast(this.idCast);
    this.dropRand();
    CacheMgr.Ins.Delete(skill);
    this._data = this.showData = this.mOwner = undefined;
    this.idCast = this.passtime = this.preIndex = this.blockRef = this.hitStatus = this.collaSkType = this.mSkillType = 0;
    this.tryActOtherEnd = this.isAnswered = this.beInterrupted = this.updateLayer = this.mIsEudemonInit = false;
  }

  CAOnRelease(): void {
    this.Clear();
  }
}

function drop(event: ZXSkillEvtBase): void {
  guarded('step of a skill', () => event.Release());
  CacheMgr.Ins.Delete(event);
}
