import { CacheMgr } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { log } from '#core/host/log';
import { s_skill } from '#game/data/tables/s_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import type { BattleInfoMgr } from '../report/BattleInfoMgr';
import { type BattleReportPosInfo, BattleReportPosInfoCallee, BtlReportPosInfoEudemon } from '../report/BattleReportPosInfo';
import { FTRolePos } from '../report/FTRolePos';
import { FTTurnInfo } from '../report/FTTurnInfo';
import { feedTurn } from '../report/feedTurn';
import type { IBattleReport } from '../report/IBattleReport';
import { FORMATION_EUDEMON_POS } from '../report/places';
import { BattleReportRound, BattleReportRoundExit, BattleReportSkill, BattleReportTurn } from '../report/records';
import { BattleFunc } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleMgr } from '../role/RoleMgr';
import { loadEffects } from '../skill/loadEffects';
import { SkillCastParam } from '../skill/SkillCastParam';
import { SkillRunMgr } from '../skill/SkillRunMgr';
import { BattleMgr } from './BattleMgr';
import type { BtlTypePha_Fight } from './BtlTypePha_Fight';
import { E_BATTLE_EVENT_EVENT } from './E_BATTLE_EVENT_EVENT';

/** The largest number of records in a turn. The rest goes into the next turn. */
const MAX_RECORDS = 2999;
/** The largest number of casts that start in one step. */
const MAX_CASTS = 99;
const MAX_TURNS = 10000;
/** Stands for the end of the fight. */
const ALL_TURNS = 9999;

/**
 * Plays the report of one battle, turn by turn: puts the records of a turn together, has its skills cast, waits until nobody is
 * busy showing anything, sends everybody back to his place, and goes on to the next turn. One `Start` plays one fight.
 *
 * In the background it only keeps up with the report; `PlayToTurnIndex` then makes the roles catch up without shows.
 */
export class BattleEventMgr extends EventDispatcher implements IUpdate {
  private mPassTime = 0;
  private mLastTurnDataPassTime = Number.POSITIVE_INFINITY;
  /** The turns that are being shown. A counterattack comes before the turn that has caused it. */
  private mPlayTurnsInfo: FTTurnInfo[] = [];
  /** Whether skills were cast since all roles last returned to their places. */
  private mNeedRunBack = false;
  private mLastRoundNO = 1;
  private mRoundBeg = false;
  private mRoundExit = false;
  /** Whether something is shown that belongs to no cast of the turn. */
  private mHasOtherShow = false;
  private mIsEnded = true;
  /** Whether the fight has no further records. */
  private mTurnDataEnded = true;
  private mIsStarted = false;
  private mCurRound = 1;
  private mCurTurn = 0;
  private readonly mOldOwner = new FTRolePos();

  constructor(private readonly mFightPha: BtlTypePha_Fight) {
    super();
  }

  GetFightPha(): BtlTypePha_Fight {
    return this.mFightPha;
  }

  private get info(): BattleInfoMgr {
    return this.mFightPha.BtlType.Data.Info;
  }

  Raise(event: E_BATTLE_EVENT_EVENT, data?: unknown): void {
    this.emit(event, data);
  }

  // ---- the course of a fight

  Start(): boolean {
    this.ClearCache();
    this.mPassTime = 0;
    this.mIsEnded = this.mTurnDataEnded = this.mRoundBeg = this.mRoundExit = this.mNeedRunBack = false;
    this.mCurRound = 1;
    this.mCurTurn = 0;
    this.mIsStarted = true;
    const skills = this.info.GetCurUnitReports().flatMap((record) => (record instanceof BattleReportSkill ? record.mSkillID : []));
    if (this.isOnScreen) loadEffects(skills);
    this.Raise(E_BATTLE_EVENT_EVENT.BEGIN);
    return true;
  }

  /** Called when the report has gone on to the next fight. Its opening already shows the first round. */
  OnNextUnit(): void {
    this.mCurRound = 1;
    this.Raise(E_BATTLE_EVENT_EVENT.UNIT_NEXT);
  }

  ClearCache(): void {
    this.mIsEnded = this.mTurnDataEnded = true;
    this.mIsStarted = false;
    this.mLastRoundNO = 1;
    this.mLastTurnDataPassTime = Number.POSITIVE_INFINITY;
    CacheMgr.Ins.Clear(this.mPlayTurnsInfo);
    this.mOldOwner.Clear();
    // A battle in the background must not stop the runners of the one on screen.
    if (this.isOnScreen) SkillRunMgr.Ins.Reset();
  }

  ClearBattle(): void {
    this.ClearCache();
  }

  IsStarted(): boolean {
    return this.mIsStarted && !this.mIsEnded;
  }

  IsBackGrounded(): boolean {
    return this.mFightPha.IsBackGrounded();
  }

  private get isOnScreen(): boolean {
    return BattleMgr.Ins.GetBtlType() === this.mFightPha.BtlType;
  }

  GetCurRound(): number {
    return this.mCurRound;
  }

  /** How many turns of the fight have been put together. */
  GetCurTurn(): number {
    return this.mCurTurn;
  }

  /** Whether a round has begun. */
  get RoundBeg(): boolean {
    return this.mRoundBeg;
  }

  /** Whether the round is in its closing phase. */
  get RoundExit(): boolean {
    return this.mRoundExit;
  }

  CheckBattleRage(): boolean {
    return getWnd('WndBattleRage').IsPlayingRage;
  }

  /** One frame of a battle that is shown. */
  OnUpdate(elapsed: number): void {
    if (this.mIsEnded) return;
    const passed = elapsed * BattleFunc.getFR_STD_TimePassRate();
    this.mPassTime += passed;
    if (this.mPassTime < ZX_GLOBAL.BTL_EVENT_INTERVAL) return;
    this.mPassTime -= ZX_GLOBAL.BTL_EVENT_INTERVAL;
    // At the end even those who have left the battle may finish what they show.
    if (RoleMgr.Ins.IsAnyRoleInBusy(!this.mTurnDataEnded)) this.mPassTime = 0;
    else if (this.castWaiting()) this.mNeedRunBack = true;
    else if (this.mNeedRunBack) this.endTurn();
    else if (this.mTurnDataEnded) this.end();
    else if ((this.mLastTurnDataPassTime += passed) >= ZX_GLOBAL.BTL_EVENT_PASSTIME) this.nextTurn();
  }

  /** Starts what the turns in play have not cast yet. Returns whether anything was started. */
  private castWaiting(): boolean {
    this.mHasOtherShow = false;
    let hasCast = false;
    let mustWait = false;
    for (const turn of [...this.mPlayTurnsInfo]) {
      hasCast ||= !turn.IsAllSkillCast();
      mustWait = this.castSkills(turn, mustWait || this.mHasOtherShow ? 1 : MAX_CASTS) || mustWait;
    }
    return hasCast;
  }

  /** Returns whether a cast has to be waited for. */
  private castSkills(turn: FTTurnInfo, most: number): boolean {
    for (let n = 0; n < most && !turn.IsAllSkillCast(); n++) {
      // Several skills of one caster queue up by themselves. Any other skill has to wait, or it would take effect too early.
      if (!turn.IsNextOfSameCaster() && RoleMgr.Ins.IsAnyRoleInBusy()) return true;
      if (turn.CastNextSkill()) return true;
      if (this.mHasOtherShow) break;
    }
    return false;
  }

  private endTurn(): void {
    this.mNeedRunBack = false;
    this.mLastTurnDataPassTime = 0;
    RoleMgr.Ins.AllRunBack();
    this.Raise(E_BATTLE_EVENT_EVENT.TURN_END);
  }

  private end(): void {
    this.mIsEnded = true;
    this.mLastTurnDataPassTime = 0;
    this.Raise(E_BATTLE_EVENT_EVENT.END);
  }

  private nextTurn(): void {
    this.mLastTurnDataPassTime = 0;
    CacheMgr.Ins.Clear(this.mPlayTurnsInfo);
    const turn = this.NextTurnInfo();
    if (!turn) {
      this.mTurnDataEnded = true;
      return;
    }
    this.mPlayTurnsInfo.push(turn);
    this.Raise(E_BATTLE_EVENT_EVENT.TURN_BEGIN);
    this.ActiveTurnInfo(turn);
  }

  // ---- putting turns together

  /** Reads the next turn from the report. With `silent`, or in the background, it only skips the turn and returns undefined. */
  NextTurnInfo(silent = false): FTTurnInfo | undefined {
    const isSilent = silent || this.IsBackGrounded();
    const turn = CacheMgr.Ins.New(FTTurnInfo);
    turn.SetBtlEvtMgr(this);
    for (let n = 0; n < MAX_RECORDS; n++) {
      const record = this.info.GetCurReport();
      if (!record) {
        turn.mIsLastTurn = true;
        break;
      }
      if (!this.collect(turn, record, isSilent)) break;
      this.info.ToNextReport();
    }
    if (turn.mTurnOwner.IsInited()) {
      this.mCurTurn++;
      if (turn.mRoundNO < 1) turn.mRoundNO = this.mLastRoundNO;
      if (!isSilent) {
        turn.OnCreateDone();
        return turn;
      }
    }
    CacheMgr.Ins.Delete(turn);
    return undefined;
  }

  /** Adds a record to the turn. Returns false if the record belongs to the next turn. */
  private collect(turn: FTTurnInfo, record: IBattleReport, isSilent: boolean): boolean {
    const { mTurnOwner: owner } = turn;
    if (record instanceof BattleReportTurn) {
      const { UserCamp: camp, UserPos: pos } = record;
      if (owner.IsInited() && !owner.EqualTo(camp, pos)) return false;
      turn.mIsTurnNew = true;
      if (!isSilent) this.OnBuffDec(camp, pos);
      this.mOldOwner.SetTo(camp, pos);
      turn.SetTurnOwner(camp, pos);
    } else if (record instanceof BattleReportRound) {
      if (owner.IsInited()) return false;
      this.mRoundBeg = true;
      this.mRoundExit = false;
      turn.mRoundNO = this.mLastRoundNO = record.mRoundNO;
    } else if (record instanceof BattleReportRoundExit) this.mRoundExit = true;
    else if (!isSilent) feedTurn(turn, record);
    return true;
  }

  /** Called when a role's turn begins. If another role had the turn before, its buffs have lasted one round more. */
  OnBuffDec(camp: number, pos: number): void {
    const { mOldOwner: before } = this;
    if (before.IsInited() && !before.EqualTo(camp, pos)) RoleMgr.Ins.GetRole(before.Camp, before.CampPos)?.OnBuffRoundDec();
  }

  // ---- playing them

  ActiveTurnInfo(turn: FTTurnInfo, immediate = false): void {
    this.DispatchRound(turn.mRoundNO);
    const isEntered = this.CheckNewRole(turn.mNewRoles, immediate);
    if (immediate) while (!turn.IsAllSkillCast()) turn.CastNextSkill(true);
    else if (!isEntered) {
      this.castSkills(turn, MAX_CASTS);
      this.mNeedRunBack = true;
    }
    // Otherwise the casts start when the new fighters are in their places.
  }

  /** Counterattacks have the round -1, which changes nothing. */
  DispatchRound(round: number): void {
    const map = BattleMgr.Ins.GetBtlMap();
    const rage = map ? ZX_GLOBAL.GetBattleRageBeginRound(map.sk_activity_type) : 0;
    if (rage && round === rage - 1) getWnd('WndBattleRage').Open(true);
    if (rage && round === rage) getWnd('WndBattleRage').ResetState(false);
    if (round === -1 || round === this.mCurRound) return;
    this.Raise(E_BATTLE_EVENT_EVENT.ROUND_END, this.mCurRound);
    this.mCurRound = round;
    this.Raise(E_BATTLE_EVENT_EVENT.ROUND_BEGIN, round);
  }

  /** Plays a counterattack. Returns whether `turn` is kept and released here from now on. */
  TryAtkBack(turn: FTTurnInfo | undefined, immediate = false): boolean {
    if (!turn) return false;
    turn.AtkBack2RunBack();
    if (immediate) {
      this.ActiveTurnInfo(turn, true);
      CacheMgr.Ins.Delete(turn);
      return true;
    }
    this.mPlayTurnsInfo.unshift(turn);
    this.ActiveTurnInfo(turn);
    this.mHasOtherShow = true;
    return true;
  }

  /** Brings new fighters into the battle. Returns whether there are any. */
  CheckNewRole(records: readonly BattleReportPosInfo[], immediate = false): boolean {
    for (const record of records) {
      let role: MapRoleBase | undefined;
      if (record instanceof BtlReportPosInfoEudemon) role = this.enterEudemon(record, immediate);
      else if (record instanceof BattleReportPosInfoCallee) role = this.enterCallee(record);
      if (role && !immediate) this.mHasOtherShow = true;
      // Their skills take effect even if nobody can be shown.
      for (const skill of [record._data, record._skill]) if (skill) SkillRunMgr.Ins.CastSkill(skill, role, immediate);
      record._data = record._skill = undefined;
    }
    return records.length > 0;
  }

  private enterEudemon(record: BtlReportPosInfoEudemon, immediate: boolean): MapRoleBase | undefined {
    const { UserCamp: camp, UserPos: pos } = record;
    const eudemon = this.info.GetECamp(camp)[pos - FORMATION_EUDEMON_POS];
    if (!eudemon) return undefined;
    eudemon.skillPoint = record.mSkillPoint;
    eudemon.maxSkillPoint = record.mMaxSkillPoint;
    const role = RoleMgr.Ins.CreateEudemon(camp, eudemon, this.mFightPha.BtlType);
    if (!role) return undefined;
    role.mPreBtlSkill = false;
    if (immediate) return role;
    if (role.SkillMgr.CastEudemonInit(true, record._data)) record._data = undefined;
    const { _skill: skill } = record;
    if (!skill) return role;
    const show = new SkillCastParam().SetData(skill).SetQueue(true).SetShowData(true);
    if (role.SkillMgr.CastSkillEx(s_skill.getSkillType(skill.mSkillID), show)) record._skill = undefined;
    return role;
  }

  private enterCallee({ UserCamp: camp, UserPos: pos, CallerCamp, CallerPos, mMaxHP }: BattleReportPosInfoCallee): MapRoleBase | undefined {
    const card = this.info.AddCallee(CallerCamp, CallerPos, pos, mMaxHP);
    return card && RoleMgr.Ins.CreateRole(camp, card, this.mFightPha.BtlType);
  }

  // ---- without shows

  /** Plays a turn without showing it. Returns whether it was the last one of the fight. */
  ImmPlayTurnInfo(turn: FTTurnInfo, ended?: () => void): boolean {
    turn.mImmTurn = true;
    this.Raise(E_BATTLE_EVENT_EVENT.TURN_BEGIN);
    this.ActiveTurnInfo(turn, true);
    this.Raise(E_BATTLE_EVENT_EVENT.TURN_END);
    const { mIsLastTurn: isLast } = turn;
    CacheMgr.Ins.Delete(turn);
    if (isLast) {
      ended?.();
      this.end();
    }
    return isLast;
  }

  /** Plays without shows until this many turns are over. A negative number stands for all. */
  PlayToTurnIndex(index: number, ended?: () => void): void {
    const last = index < 0 ? ALL_TURNS : index;
    for (let n = 0; this.mCurTurn < last; n++) {
      if (n >= MAX_TURNS) {
        log.error('????round count > 9999');
        break;
      }
      // The last turn ends the loop, because a listener may already have started the next fight.
      const turn = this.NextTurnInfo();
      if (!turn || this.ImmPlayTurnInfo(turn, ended)) break;
    }
    this.mPassTime = -ZX_GLOBAL.BTL_TOFRONT_WAITTIME;
  }

  /** Goes to the end of the battle. The roles already have their final HP. */
  Skip(): void {
    this.mIsEnded = true;
    for (let unit = this.info.GetCurUnitIdx(); unit < this.info.GetTotalUnit(); unit++)
      if (!this.info.NextUnit()) {
        this.Raise(E_BATTLE_EVENT_EVENT.UNIT_NEXT);
        break;
      }
    this.mCurRound = this.info.GetTotalRound();
    this.Raise(E_BATTLE_EVENT_EVENT.ROUND_BEGIN, this.mCurRound);
    this.Raise(E_BATTLE_EVENT_EVENT.END);
  }
}
