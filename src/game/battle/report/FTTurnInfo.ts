import { CacheMgr } from '#core/base/CacheMgr';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { s_skill } from '#game/data/tables/s_skill';
import { BuffParam } from '../buff/BuffParam';
import { ZXBuffMgr } from '../buff/ZXBuffMgr';
import type { BattleEventMgr } from '../flow/BattleEventMgr';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleMgr } from '../role/RoleMgr';
import { SkillRunMgr } from '../skill/SkillRunMgr';
import { AtkResult } from './attacks';
import { type BattleReportPosInfo, BattleReportPosInfoCallee, BtlReportPosInfoEudemon } from './BattleReportPosInfo';
import { type CloneOptions, FTBase, type FTInterface } from './FTBase';
import type { FTRole } from './FTRole';
import { FTRolePos } from './FTRolePos';
import { FTPosFlag, FTRunInfo } from './FTRunInfo';
import { FTSkillInfo, Joined } from './FTSkillInfo';
import { campOf, FORMATION_EUDEMON_POS_FIRST, slotOf, wirePos } from './places';
import { ReportEvt } from './ReportEvt';
import { type BattleReportCalleeOut, type BattleReportNewEudemon, BuffResult } from './records';

/** The skill for everything that changes before the first round. */
const OPENING_SKILL = 27001;
const OPENING_TYPE = 27;
/** The skill with which roles return to their places. */
const RUN_BACK_SKILL = 3001;
/** The buff of a unit that has called another one. */
const CALLER_BUFF = 228;

/**
 * One turn: the casts that are shown one after another, put together from the records of the report.
 *
 * The report only says what happens next, so for every record this decides which cast it belongs to. A role that strikes back
 * gets a turn of its own, which hangs on its record in the cast that it answers.
 */
export class FTTurnInfo extends FTBase implements FTInterface {
  /** Whether no cast has begun in the current role's turn. */
  mIsTurnNew = true;
  /** Whether the turn is played at once, without shows. */
  mImmTurn = false;
  /** Whether the fight has no further records. */
  mIsLastTurn = false;
  /** The next cast to start. */
  mSkillIndex = 0;
  mSkills: FTSkillInfo[] = [];
  /** Fighters who enter before the first cast. */
  mNewRoles: BattleReportPosInfo[] = [];
  /** Protectors who wait for the next cast. */
  mRunData: FTRunInfo[] = [];
  readonly mTurnOwner = new FTRolePos();
  readonly mPosFlag = new FTPosFlag();
  readonly mLastTarget = new FTRolePos();
  mLastSkill?: FTSkillInfo;
  /** -1 for none: counter-attacks belong to no round of their own. */
  mRoundNO = -1;
  /** The counterattack that is being read; the records that follow may belong to it. */
  mLastAtkBack?: FTTurnInfo;
  private mEvtMgr?: BattleEventMgr;
  /** The next use of this skill starts a new cast. */
  mNeedComboSkId = 0;
  private mIsAtkBackTurn = false;

  override CAOnRelease(): void {
    this.Clear();
  }

  /** The casts are not returned to the pool: shows may still be playing them. */
  Clear(): void {
    this.mIsTurnNew = true;
    this.mImmTurn = this.mIsLastTurn = this.mIsAtkBackTurn = false;
    this.mSkillIndex = this.mNeedComboSkId = 0;
    this.mRoundNO = -1;
    this.mSkills = [];
    CacheMgr.Ins.Clear(this.mNewRoles);
    CacheMgr.Ins.Clear(this.mRunData);
    this.mTurnOwner.Clear();
    this.mPosFlag.Clear();
    this.mLastTarget.Clear();
    this.mLastSkill = this.mLastAtkBack = this.mEvtMgr = undefined;
  }

  get EvtMgr(): BattleEventMgr | undefined {
    return this.mEvtMgr;
  }

  SetBtlEvtMgr(player: BattleEventMgr | undefined): void {
    this.mEvtMgr = player;
  }

  SetTurnOwner(camp: number, pos: number): void {
    this.mTurnOwner.SetTo(camp, pos);
    this.mPosFlag.SetPosFlag(camp, pos);
  }

  CheckCaster(camp: number, pos: number): boolean {
    return this.mTurnOwner.EqualTo(camp, pos);
  }

  SetAtkBackTurn(isOne: boolean): void {
    this.mIsAtkBackTurn = isOne;
  }

  get IsAtkBackTurn(): boolean {
    return this.mIsAtkBackTurn;
  }

  RoleHasPreRun(role: FTRole): boolean {
    return this.mRunData.some((run) => role.EqualTo(run.sCamp, run.sPos));
  }

  // ---- finding the cast that something belongs to; the latest wins

  /** The current cast, or that of the counterattack if the change belongs to it. */
  GetLastSkillInfo(ownOnly = false, camp = 0, pos = 0, trigger = 0): FTSkillInfo | undefined {
    if (this.mIsTurnNew) return undefined;
    const back = ownOnly ? undefined : this.mLastAtkBack;
    if (back?.IsTargets(camp, pos, trigger)) return back.GetLastSkillInfo(ownOnly, camp, pos, trigger);
    return this.mSkills[this.mSkills.length - 1];
  }

  IsTargets(camp: number, pos: number, trigger: number): boolean {
    if (ZXBuffMgr.IsBuff(trigger)) return this.mSkills.some((skill) => skill.mCaster?.HasBuff(trigger));
    return this.mSkills.some((skill) => skill.GetTarget(camp, pos));
  }

  GetSkillInfoBySkill(skillId: number, camp: number, pos: number): FTSkillInfo | undefined {
    return this.mSkills.findLast((skill) => skill.mSkillID === skillId && skill.mTargets.some((role) => role.EqualTo(camp, pos)));
  }

  GetSkillInfoByBuff(buff: number, camp: number, pos: number): FTSkillInfo | undefined {
    const anywhere = !buff_special_type.Ins.NeedEqual(buff);
    return this.mSkills.findLast(
      (skill) =>
        (skill.mCaster?.EqualTo(camp, pos) && skill.mCaster.HasBuff(buff)) ||
        [...skill.mTargets, ...skill.mUTargets].some((role) => (anywhere || role.EqualTo(camp, pos)) && role.HasBuff(buff)),
    );
  }

  GetSkillInfoByBuffType(camp: number, special: number, result: number): FTSkillInfo | undefined {
    return this.mSkills.findLast(
      (skill) =>
        (skill.mCaster?.Camp === camp && skill.mCaster.HasBuffType(special, result)) ||
        [...skill.mTargets, ...skill.mUTargets].some((role) => role.Camp !== camp && role.HasBuffType(special, result)),
    );
  }

  /** The cast by the caster's position in the report; 0 finds the last cast. */
  GetSkillInfoByCaster(trigger: number): FTSkillInfo | undefined {
    if (!trigger) return this.mSkills[this.mSkills.length - 1];
    return this.mSkills.findLast((skill) => skill.mCaster?.EqualTo(campOf(trigger), slotOf(trigger)));
  }

  /** What has caused a change: a buff that has worked, or a skill that has struck the role. */
  private causeOf(trigger: number, camp: number, pos: number): FTSkillInfo | undefined {
    return ZXBuffMgr.IsBuff(trigger) ? this.GetSkillInfoByBuff(trigger, camp, pos) : this.GetSkillInfoBySkill(trigger, camp, pos);
  }

  /** Begins a cast; the turn's owner casts it unless somebody else is named. */
  NewSkillData(skillId: number, isBuffSk: boolean, camp = 0, pos = 0): FTSkillInfo {
    this.mIsTurnNew = false;
    this.mLastAtkBack = undefined;
    const skill = newCast(skillId, isBuffSk, this);
    if (camp || pos) skill.SetCaster(camp, pos);
    else skill.SetCaster(this.mTurnOwner.Camp, this.mTurnOwner.CampPos);
    skill.mRunData.push(...this.mRunData.splice(0));
    this.mSkills.push(skill);
    return skill;
  }

  // ---- what the report tells

  /** The turn's owner uses a skill on a target. If a fighter whom he has summoned does so, `casterCamp` and `casterPos` name that one. */
  AddTarget(skillId: number, camp: number, pos: number, result: number, casterCamp = 0, casterPos = 0): FTSkillInfo {
    const begin = () => {
      this.mNeedComboSkId = 0;
      return this.NewSkillData(skillId, false, casterCamp, casterPos);
    };
    let skill = this.GetLastSkillInfo(true);
    if (skill) skill.mIsBuffSk = false;
    const isOther = casterCamp > 0 && !skill?.mCaster?.EqualTo(casterCamp, casterPos);
    if (!skill || isOther || skill.mSkillID !== skillId || (skillId && skillId === this.mNeedComboSkId)) skill = begin();
    if (skill.AddTarget(camp, pos, result) === Joined.struckBefore) {
      skill = begin();
      skill.AddTarget(camp, pos, result);
    }
    this.mPosFlag.SetPosFlag(camp, pos);
    this.mLastTarget.SetTo(camp, pos);
    this.mLastSkill = skill;
    return skill;
  }

  /** Another role uses a skill on a target: it strikes back, or comes to help. */
  TargetAtkBack(skillId: number, camp: number, pos: number, targetCamp: number, targetPos: number, result: number): void {
    const skill = this.GetLastSkillInfo(false, targetCamp, targetPos, skillId);
    if (!skill) return;
    let struck: FTSkillInfo | undefined;
    if (skill.mCaster?.EqualTo(camp, pos)) {
      // The role is already casting.
      struck = skill.mTurnInfo?.AddTarget(skillId, targetCamp, targetPos, result, camp, pos);
    } else {
      let striker = skill.GetTarget(camp, pos);
      if (!striker) {
        const entering = skill.mNewRoleInSkill.findLast((record) => record.pos === wirePos(camp, pos));
        if (entering) {
          entering._skill ??= newCast(skillId, false, this, entering);
          entering._skill.AddTarget(targetCamp, targetPos, result);
          return;
        }
        if (s_skill.IsEudemonSkill(s_skill.getSkillType(skillId))) {
          skill.AddTarget(camp, pos, AtkResult.none);
          striker = skill.GetTarget(camp, pos);
        }
      }
      if (striker) {
        striker.AtkBackInfo ??= this.newAtkBack(camp, pos);
        struck = striker.AtkBackInfo.AddTarget(skillId, targetCamp, targetPos, result);
        this.mLastAtkBack = striker.AtkBackInfo;
      } else if (RoleMgr.Ins.GetRole(camp, pos)?.AttrMgr.GetAttr(RoleAttr.callee))
        this.AddTarget(skillId, targetCamp, targetPos, result, camp, pos);
    }
    this.mPosFlag.SetPosFlag(camp, pos);
    this.mLastTarget.SetTo(targetCamp, targetPos);
    this.mLastSkill = struck;
  }

  private newAtkBack(camp: number, pos: number): FTTurnInfo {
    const turn = CacheMgr.Ins.New(FTTurnInfo);
    turn.SetBtlEvtMgr(this.mEvtMgr);
    turn.SetAtkBackTurn(true);
    turn.SetTurnOwner(camp, pos);
    return turn;
  }

  /** An attribute of a role changes. */
  AddAttr(camp: number, pos: number, type: number, val: number, change: number, event: number, trigger: number): void {
    const back = this.mLastAtkBack;
    let skill: FTSkillInfo | undefined;
    if (back && type === RoleAttr.skillPoint && back.CheckCaster(camp, pos)) skill = back.GetLastSkillInfo(true);
    skill ??= back?.causeOf(trigger, camp, pos);
    if (!skill) {
      skill = this.causeOf(trigger, camp, pos);
      // Earlier changes by the counterattack no longer decide the value.
      if (skill) for (const answer of back?.mSkills ?? []) answer.GetRole(camp, pos)?.SetPostAttrTypeRewrite(type);
    }
    skill ??= this.GetLastSkillInfo(false, camp, pos, trigger);
    if (!skill) return;
    const entering = skill.mNewRoleInSkill.findLast((record) => record._skill?.mSkillID === trigger);
    if (entering) {
      entering._skill?.AddAttr(camp, pos, type, val, change, event, trigger);
      return;
    }
    const role = type === RoleAttr.hp ? skill.GetRole(camp, pos) : undefined;
    if (role?.HasPostAttrType(RoleAttr.reborn)) {
      if (!val) {
        skill.AddAttr(camp, pos, RoleAttr.diedAfterReborn, 1, change, event, trigger);
        return;
      }
      role.SetPostAttrChg(RoleAttr.reborn, val);
    }
    skill.AddAttr(camp, pos, type, val, change, event, trigger);
  }

  /** A eudemon gains power, which flies over from the role that was hit last. */
  AddEudemonPower(camp: number, pos: number, val: number, trigger: number): void {
    const skill = this.GetLastSkillInfo(false, camp, pos, trigger);
    skill?.AddAttr(camp, pos, RoleAttr.power, val, 0, ReportEvt.power, trigger);
    const { mLastTarget: target } = this;
    if (skill && val && target.IsInited()) skill.AddAttr(target.Camp, target.CampPos, RoleAttr.powerBall, 1, 1, 0, pos);
  }

  AddBuff(camp: number, pos: number, result: number, id: number, rounds: number, trigger: number): void {
    const isStart = !this.mEvtMgr?.RoundBeg;
    const skill = this.castOfBuff(camp, pos, trigger) ?? this.buffCast(isStart);
    const buff = new BuffParam().SetID(id).SetResult(result).SetRound(rounds).SetBtlStart(isStart);
    const entering = trigger ? skill.mNewRoleInSkill.findLast((record) => record.pos === trigger) : undefined;
    if (entering) entering._data ??= newCast(0, false, this, entering);
    (entering?._data ?? skill).AddBuff(camp, pos, buff);
  }

  private castOfBuff(camp: number, pos: number, trigger: number): FTSkillInfo | undefined {
    if (this.mEvtMgr?.RoundExit) {
      const last = this.GetLastSkillInfo(true);
      return last?.mSkillID ? undefined : last;
    }
    return this.causedBy(camp, pos, trigger);
  }

  private causedBy(camp: number, pos: number, trigger: number): FTSkillInfo | undefined {
    return (
      this.GetSkillInfoByCaster(trigger) ?? this.mLastAtkBack?.GetSkillInfoByCaster(trigger) ?? this.GetLastSkillInfo(false, camp, pos)
    );
  }

  /** The cast for buffs that do not come from a skill. */
  private buffCast(isStart: boolean): FTSkillInfo {
    this.mNeedComboSkId = 0;
    return isStart ? this.NewSkillData(OPENING_SKILL, false) : this.NewSkillData(0, true);
  }

  AddShield(camp: number, pos: number, option: number, buff: number, amount: number, trigger: number, shieldType: number): void {
    this.causedBy(camp, pos, trigger)?.AddShield(camp, pos, option, buff, amount, shieldType);
  }

  /** A role runs to protect another one. */
  SetRunPos(camp: number, pos: number, coveredCamp: number, coveredPos: number): void {
    const run = CacheMgr.Ins.New(FTRunInfo);
    Object.assign(run, { sCamp: camp, sPos: pos, tCamp: coveredCamp, tPos: coveredPos, bProtect: true });
    const skill = this.GetLastSkillInfo(false, camp, pos);
    if (!skill) {
      this.mRunData.push(run);
      return;
    }
    skill.AddTarget(camp, pos, skill.GetTarget(coveredCamp, coveredPos)?.AtkResult ?? AtkResult.none);
    skill.mRunData.push(run);
  }

  // ---- who enters and leaves

  AddNewRole(record: BattleReportPosInfo): boolean {
    this.enter(record, record.pos);
    return true;
  }

  /** `by`: the place of the role whose cast brings the new fighter. */
  private enter(record: BattleReportPosInfo, by: number): void {
    const roles = this.GetLastSkillInfo(false, campOf(by), slotOf(by))?.mNewRoleInSkill ?? this.mNewRoles;
    const before = roles.findIndex((other) => other.pos === record.pos);
    if (before >= 0) roles.splice(before, 1);
    roles.push(record);
  }

  AddNewEudemon(record: BattleReportNewEudemon): void {
    const { UserCamp: camp, UserPos: pos, mSkillPoint: points, nMaxSkillPoint: maximum } = record;
    if (pos === FORMATION_EUDEMON_POS_FIRST) {
      // The first one has stood there from the start; only its points are news.
      if (!this.GetLastSkillInfo()) this.NewSkillData(OPENING_SKILL, false);
      this.AddAttr(camp, pos, RoleAttr.maxSkillPoint, maximum, maximum, ReportEvt.skillPoints, 0);
      this.AddAttr(camp, pos, RoleAttr.skillPoint, points, points, ReportEvt.skillPoints, 0);
      return;
    }
    const eudemon = CacheMgr.Ins.New(BtlReportPosInfoEudemon);
    eudemon.mCardType = record.mEudemonType;
    eudemon.pos = record.mUserPos;
    eudemon.mSkillPoint = points;
    eudemon.mMaxSkillPoint = maximum;
    this.enter(eudemon, eudemon.pos);
  }

  AddNewCallee(record: BattleReportCalleeOut): boolean {
    const callee = CacheMgr.Ins.New(BattleReportPosInfoCallee);
    callee.mEvtType = ReportEvt.calleeOut;
    callee.pos = record.nOutPos;
    callee.mMaxHP = record.i64MaxHp;
    callee.nCaller = record.nCallerPos;
    this.enter(callee, callee.nCaller);
    return true;
  }

  /** A summoned fighter leaves with the buff of the fighter who called him. */
  DownCallee(camp: number, pos: number): void {
    const skill =
      this.mLastAtkBack?.GetSkillInfoByBuffType(camp, CALLER_BUFF, BuffResult.removed) ??
      this.GetSkillInfoByBuffType(camp, CALLER_BUFF, BuffResult.removed) ??
      this.mSkills[this.mSkills.length - 1];
    skill?.AddAttr(camp, pos, RoleAttr.hp, 0, 0, ReportEvt.calleeDown, 0);
  }

  // ---- playing it

  /** Called when all records of the turn are in. */
  OnCreateDone(): void {
    for (let i = this.mSkills.length - 1; i >= 0; i--) this.mSkills[i].OnEnding();
  }

  /** Fighters return to their positions after a counterattack. */
  AtkBack2RunBack(): void {
    this.NewSkillData(RUN_BACK_SKILL, false);
  }

  IsAllSkillCast(): boolean {
    return this.mSkillIndex >= this.mSkills.length;
  }

  /** Whether the next cast has the same caster as the last one. The first cast of a turn counts as such. */
  IsNextOfSameCaster(): boolean {
    const before = this.mSkills[this.mSkillIndex - 1]?.mCaster;
    const next = this.mSkills[this.mSkillIndex];
    return !before || (next?.mSkillID > 0 && !!next.mCaster?.EqualTo(before.Camp, before.CampPos));
  }

  ResetSkillIndex(): void {
    this.mSkillIndex = 0;
  }

  /** Returns whether the next cast has to wait for this one. */
  CastNextSkill(immediate = false): boolean {
    if (this.IsAllSkillCast()) return false;
    const skill = this.mSkills[this.mSkillIndex++];
    const { Camp: camp, CampPos: pos } = this.mTurnOwner;
    const { mCaster: caster } = skill;
    const helper = caster && !caster.EqualTo(camp, pos) ? caster.GetMapRole() : undefined;
    let role = helper?.AttrMgr.GetAttr(RoleAttr.callee) ? helper : RoleMgr.Ins.GetRole(camp, pos, false);
    if (!role) {
      role = this.GetRoleBySkill(skill.mSkillID);
      if (role) skill.SetCaster(role.Camp, role.CampPos);
    }
    return SkillRunMgr.Ins.CheckCastSkill(skill, role, immediate);
  }

  /** The caster of a skill for which the report names nobody. */
  GetRoleBySkill(skillId: number): MapRoleBase | undefined {
    const type = s_skill.getSkillType(skillId);
    if (type === OPENING_TYPE) return firstOf(1) ?? firstOf(2);
    return s_skill.IsGodKingSkill(type) ? firstOf(this.mTurnOwner.Camp) : undefined;
  }

  Clone(into: FTTurnInfo = CacheMgr.Ins.New(FTTurnInfo), options: CloneOptions = {}): FTTurnInfo {
    into.mIsTurnNew = this.mIsTurnNew;
    into.mImmTurn = this.mImmTurn;
    into.mIsLastTurn = this.mIsLastTurn;
    into.mSkillIndex = this.mSkillIndex;
    into.mRoundNO = this.mRoundNO;
    into.mEvtMgr = this.mEvtMgr;
    into.mNeedComboSkId = this.mNeedComboSkId;
    into.mIsAtkBackTurn = this.mIsAtkBackTurn;
    this.mTurnOwner.Clone(into.mTurnOwner);
    this.mPosFlag.Clone(into.mPosFlag);
    into.mSkills = this.mSkills.map((skill) => {
      const copy = skill.Clone(undefined, options);
      copy.SetTurnInfo(into);
      return copy;
    });
    return into;
  }
}

function newCast(skillId: number, isBuffSk: boolean, turn: FTTurnInfo, caster?: BattleReportPosInfo): FTSkillInfo {
  const skill = CacheMgr.Ins.New(FTSkillInfo);
  skill.mSkillID = skillId;
  skill.mIsBuffSk = isBuffSk;
  skill.SetTurnInfo(turn);
  if (caster) skill.SetCaster(caster.UserCamp, caster.UserPos);
  return skill;
}

/** The first role of a camp that is in the battle. */
function firstOf(camp: number): MapRoleBase | undefined {
  return Object.values(RoleMgr.Ins.GetRoleCamp(camp) ?? {}).find((role) => role?.IsInBattle());
}
