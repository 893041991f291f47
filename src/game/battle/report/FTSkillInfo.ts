import { CacheMgr } from '#core/base/CacheMgr';
import { s_skill } from '#game/data/tables/s_skill';
import { above } from '#game/map/above';
import type { BuffParam } from '../buff/BuffParam';
import { INVALID_COMB_INDEX } from '../role/RoleHpParam';
import { AtkResult } from './attacks';
import type { BattleReportPosInfo } from './BattleReportPosInfo';
import { type CloneOptions, FTBase, type FTInterface } from './FTBase';
import { FTRole } from './FTRole';
import { FTRoleTarget } from './FTRoleTarget';
import type { FTRunInfo } from './FTRunInfo';
import type { FTTurnInfo } from './FTTurnInfo';

/** What `AddTarget` has found. */
export enum Joined {
  isNew = 0,
  known = 1,
  /** The cast has struck the role already: this is the next cast. */
  struckBefore = 2,
}

/** One cast of a skill: who casts it, and everything that it changes on anybody. */
export class FTSkillInfo extends FTBase implements FTInterface {
  mSkillID = 0;
  /** Holds changes of buffs only; there is nothing to show. */
  mIsBuffSk = false;
  /** Whether it is a copy for another show of the cast. Only the original handles what follows the cast. */
  mIsCopy = false;
  mCaster?: FTRole;
  mTurnInfo?: FTTurnInfo;
  /** The targets, in the order in which they are struck. */
  mTargets: FTRoleTarget[] = [];
  /** Everybody else on whom something changes. */
  mUTargets: FTRoleTarget[] = [];
  mRunData: FTRunInfo[] = [];
  /** Fighters who enter the battle through this cast. */
  mNewRoleInSkill: BattleReportPosInfo[] = [];
  /** The targets once more, for the partners of a combination. */
  mCombTarget: FTRoleTarget[] = [];
  /** 0 for an ordinary cast, 1 for the first part of a combination, 2 for the others. */
  SkillOwnerType = 0;
  ComboRate = 1;
  ComboIndex = INVALID_COMB_INDEX;
  private mCombCampPoses: readonly number[] = [];
  private mCombCastIds: readonly number[] = [];

  get CombCampPoses(): readonly number[] {
    return this.mCombCampPoses;
  }
  set CombCampPoses(poses: readonly number[]) {
    this.mCombCampPoses = [...poses];
  }

  get CombCastIds(): readonly number[] {
    return this.mCombCastIds;
  }
  set CombCastIds(ids: readonly number[]) {
    this.mCombCastIds = [...ids];
  }

  override CAOnNew(): void {
    this.mCaster = CacheMgr.Ins.New(FTRole);
    this.mCaster.SkillInfo = this;
  }

  override CAOnRelease(): void {
    this.Clear();
  }

  Clear(): void {
    const pool = CacheMgr.Ins;
    pool.Delete(this.mCaster);
    this.mCaster = this.mTurnInfo = undefined;
    for (const roles of [this.mTargets, this.mUTargets, this.mRunData]) pool.Clear(roles);
    // Another record of the same cast may still bring them in.
    this.mNewRoleInSkill = [];
    this.mCombTarget = [];
    this.mIsCopy = this.mIsBuffSk = false;
    this.mSkillID = this.SkillOwnerType = 0;
    this.ComboRate = 1;
    this.ComboIndex = INVALID_COMB_INDEX;
    this.mCombCampPoses = this.mCombCastIds = [];
  }

  // ---- putting it together

  SetTurnInfo(turn: FTTurnInfo | undefined): void {
    this.mTurnInfo = turn;
  }

  /** Whether its turn is applied at once, without being shown. */
  IsImm(): boolean {
    return !!this.mTurnInfo?.mImmTurn;
  }

  SetCaster(camp: number, pos: number): void {
    this.mCaster?.SetTo(camp, pos);
  }

  /** With `result` 0 the role is not hit. */
  NewTarget(camp: number, pos: number, result: number): FTRoleTarget {
    const role = CacheMgr.Ins.New(FTRoleTarget);
    role.SetTo(camp, pos);
    role.SkillInfo = this;
    (result ? this.mTargets : this.mUTargets).push(role);
    return role;
  }

  /** With `move` the role counts as hit from now on. */
  GetTarget(camp: number, pos: number, move = false): FTRoleTarget | undefined {
    const isIt = (role: FTRoleTarget) => role.EqualTo(camp, pos);
    const other = this.mUTargets.findLast(isIt);
    if (other && move) shift(this.mUTargets, this.mTargets, other);
    return other ?? this.mTargets.findLast(isIt);
  }

  /** Adds a role that the skill reaches. */
  AddTarget(camp: number, pos: number, result: number): Joined {
    this.mCaster?.OnActiveFlag(AtkResult.hit);
    const known = this.GetTarget(camp, pos, true);
    if (known && result && known.TurnPha && known.Added) return Joined.struckBefore;
    const role = known ?? this.NewTarget(camp, pos, result);
    role.Added = true;
    role.OnActiveFlag(result);
    return known ? Joined.known : Joined.isNew;
  }

  GetRole(camp: number, pos: number): FTRole | undefined {
    if (!this.mCaster) return undefined;
    return this.mCaster.EqualTo(camp, pos) ? this.mCaster : this.GetTarget(camp, pos);
  }

  /** The role's record. If there is none, a new one is made, which does not count as hit. */
  private roleAt(camp: number, pos: number): FTRole | undefined {
    const known = this.GetRole(camp, pos);
    if (known || !this.mCaster) return known;
    const role = this.NewTarget(camp, pos, AtkResult.none);
    role.TurnPha = this.mCaster.TurnPha;
    return role;
  }

  AddAttr(camp: number, pos: number, type: number, val: number, change: number, event: number, trigger: number): void {
    this.roleAt(camp, pos)?.AddAttr(type, val, change, event, trigger);
  }

  AddBuff(camp: number, pos: number, buff: BuffParam): void {
    this.roleAt(camp, pos)?.AddBuff(buff);
  }

  AddShield(camp: number, pos: number, option: number, buff: number, amount: number, shieldType: number): void {
    this.roleAt(camp, pos)?.AddShield(option, buff, amount, shieldType);
  }

  /** Called when the whole cast has been read. */
  OnEnding(): void {
    this.CheckRunInfo();
  }

  /** A fighter who runs to protect another is struck in his place. */
  private CheckRunInfo(): void {
    for (const { sCamp, sPos, tCamp, tPos } of this.mRunData) {
      const runner = this.mUTargets.findLast((role) => role.EqualTo(sCamp, sPos));
      const covered = this.mTargets.findLast((role) => role.EqualTo(tCamp, tPos));
      if (runner) shift(this.mUTargets, this.mTargets, runner);
      if (covered) shift(this.mTargets, this.mUTargets, covered);
    }
  }

  RoleHasPreRun(role: FTRole): boolean {
    return this.mRunData.some((run) => role.EqualTo(run.sCamp, run.sPos));
  }

  /** Without its targets the cast only has the changes on the caster; its copies show the rest. */
  SetActTargets(on: boolean): void {
    if (!on) [this.mTargets, this.mUTargets, this.mRunData] = [[], [], []];
  }

  // ---- playing it

  /** Whether the player has to wait after the cast. */
  HasSpShow(inBattleOnly = false): boolean {
    return (
      this.mNewRoleInSkill.length > 0 ||
      above().RoleMgr.Ins.IsAnyRoleInBusy(inBattleOnly) ||
      [...this.mTargets, ...this.mUTargets].some((role) => role.AtkBackInfo)
    );
  }

  /** Called after the cast was shown: new roles enter, and counterattacks begin. Returns whether there are any counterattacks. */
  OnShowEnd(immediate = false): boolean {
    const player = this.mTurnInfo?.EvtMgr;
    player?.CheckNewRole(this.mNewRoleInSkill, immediate);
    if (s_skill.IsEudemonSkill(s_skill.getSkillType(this.mSkillID))) this.mCaster?.GetMapRole(true)?.EudemonUI?.OnShowEnd();
    let isAnswered = false;
    for (const role of [...this.mUTargets, ...this.mTargets]) {
      const turn = role.AtkBackInfo;
      if (!turn) continue;
      turn.mImmTurn = immediate;
      if (!player?.TryAtkBack(turn, immediate)) continue;
      role.AtkBackInfo = undefined;
      isAnswered = true;
    }
    return isAnswered;
  }

  Clone(into: FTSkillInfo = CacheMgr.Ins.New(FTSkillInfo), options: CloneOptions = {}): FTSkillInfo {
    const copyOf = (role: FTRoleTarget) => {
      const copy = role.Clone(undefined, options);
      copy.SkillInfo = into;
      return copy;
    };
    into.mIsCopy = !options.atkBackInfo;
    into.mTurnInfo = this.mTurnInfo;
    into.mSkillID = this.mSkillID;
    into.mIsBuffSk = this.mIsBuffSk;
    if (this.mCaster && into.mCaster) this.mCaster.Clone(into.mCaster).SkillInfo = into;
    if (options.targets) {
      into.mTargets = this.mTargets.map(copyOf);
      into.mUTargets = this.mUTargets.map(copyOf);
    }
    if (!into.mIsCopy) into.mNewRoleInSkill = [...this.mNewRoleInSkill];
    if (options.combTargets) into.mCombTarget = this.mTargets.map(copyOf);
    into.ComboRate = this.ComboRate;
    into.ComboIndex = this.ComboIndex;
    into.SkillOwnerType = this.SkillOwnerType;
    into.CombCampPoses = this.mCombCampPoses;
    into.CombCastIds = this.mCombCastIds;
    return into;
  }
}

/** Moves an item to the end of another list. */
function shift<T>(from: T[], to: T[], item: T): void {
  from.splice(from.indexOf(item), 1);
  to.push(item);
}
