import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_config } from '#game/data/tables/s_config';
import { s_server_battle_extra_skill } from '#game/data/tables/s_server_battle_extra_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgCommon } from '#game/msg/MsgCommon';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCommon';
import { atWeekTime, ForwardClock } from '../guessing/weekTimes';
import {
  type ServerBattleCardBrief,
  type ServerBattleGroupRecord,
  type ServerBattleGuessCount,
  type ServerBattleLogRecord,
  type ServerBattlePosRecord,
  ServerBattleSelfRecord,
  ServerBattleSkillRecord,
  type ServerBattleSvrToptenz,
  type ServerBattleUserRecord,
  serversOf,
  UNLOCKING_TASK,
} from './records';
import { extraSkillsOf } from './skills';
import { type ServerBattleRoundTimes, Step, stepInRound, thisWeeksRounds } from './steps';

const CRESTS = 6;

const isShown = (window: number) => UIMgr.Ins.IsWndVisible(window);
const ascending = (a: number, b: number) => a - b;

/** The weekly battle between servers for a map. The round and the step are read from the clock each second; the server sends the rest. */
export class ServerBattleMgr {
  static get Ins(): ServerBattleMgr {
    return singleton(this);
  }

  /** A new clock for each login, but it soon holds the current time. */
  static readonly keptAtRelogin = ['clock'];

  /** The id of the holder whom the player has attacked last. */
  mDoBattleIDTatget = 0;

  private readonly mTimer = new ZXTimer(SECOND_MS);
  private clock = new ForwardClock();
  private mRound = 0;
  private mStep = Step.idle;
  private mTimeRegisterEnd = 0;
  /** The times of each round, in their order. */
  private mTimeData?: readonly ServerBattleRoundTimes[];

  private readonly mSelfInfo = new ServerBattleSelfRecord();
  private readonly mSkillInfo = new ServerBattleSkillRecord();
  private readonly mGroupInfo = new Map<number, ServerBattleGroupRecord>();
  /** Round → the ids of its groups, in ascending order. */
  private readonly mSchedule = new Map<number, number[]>();
  private readonly mUserInfo = new Map<number, ServerBattleUserRecord>();
  private readonly mUserDetail = new Map<number, readonly ServerBattleCardBrief[]>();
  private mToptenzInfo?: readonly ServerBattleSvrToptenz[];
  // Group → position → the holder, and the fights for the position.
  private readonly mPosInfo = new Map<number, Map<number, ServerBattlePosRecord>>();
  private readonly mPKLog = new Map<number, Map<number, readonly ServerBattleLogRecord[]>>();

  /** Group → server → the player's stake. */
  private readonly mUserGuessInfo = new Map<number, Map<number, number>>();
  private readonly mGuessInfo = new Map<number, ServerBattleGuessCount>();
  private mGuessItemNum = 0;

  constructor() {
    this.mTimer.addEventListener(Events.TIMER, this.OnProcess, this);
    Observer.addEventListener(Evt.newWeek, this.OnWeekPass, this);
    Observer.addEventListener(Evt.serverTasksChanged, this.OnRetSvrActiveTaskInfo, this);
  }

  // ---- the week

  IsLock(): boolean {
    return !ZXSvrActiveTaskMgr.Ins.TaskOver(UNLOCKING_TASK);
  }

  GetRound(): number {
    return this.mRound;
  }

  GetStep(): Step {
    return this.mStep;
  }

  GetTimeRegisterLeft(): number {
    return this.mTimeRegisterEnd - TimeSeviceGet.Ins.now;
  }

  GetTimeGuessLeft(): number {
    return this.timeUntil('battle');
  }

  GetTimeBattleLeft(): number {
    return this.timeUntil('end');
  }

  /** Whole seconds until the player may attack again. */
  GetTimeAckCD(): number {
    return Math.ceil(this.mSelfInfo.nBattleTime + s_config.Ins.QueryVal('SERVER_BATTLE_ATTACK_CD') - TimeSeviceGet.Ins.NowSec);
  }

  // ---- groups

  GetGroupAll(): ReadonlyMap<number, ServerBattleGroupRecord> {
    return this.mGroupInfo;
  }

  GetGroupInfo(idGroup: number): ServerBattleGroupRecord | undefined {
    return idGroup ? this.mGroupInfo.get(idGroup) : undefined;
  }

  GetSchedule(): ReadonlyMap<number, readonly number[]> {
    return this.mSchedule;
  }

  groupsOf(round = this.mRound): ServerBattleGroupRecord[] {
    return this.mSchedule.get(round)?.flatMap((idGroup) => this.GetGroupInfo(idGroup) ?? []) ?? [];
  }

  /** The group in which the player fights in the current round. */
  get ownGroup(): ServerBattleGroupRecord | undefined {
    return this.groupsOf().find((group) => serversOf(group).some((idSvr) => this.isOwnServer(idSvr)));
  }

  /** If any server has no opponent, the battle does not take place this week. */
  get lacksOpponent(): boolean {
    return [...this.mGroupInfo.values()].some(({ idSvr2 }) => !idSvr2);
  }

  IsCanBattle(idGroup?: number): boolean {
    const { ownGroup } = this;
    return !!ownGroup && (idGroup === undefined || idGroup === ownGroup.idGroup);
  }

  /** Players who do not take part have no server here. */
  isOwnServer(idSvr: number): boolean {
    return idSvr !== 0 && idSvr === this.mSelfInfo.nSvrID;
  }

  GetSvrIcon(idSvr: number): string {
    return `server_crest_${idSvr % CRESTS}_png`;
  }

  /** The best server first. */
  GetTopenAll(): readonly ServerBattleSvrToptenz[] {
    return this.mToptenzInfo ?? [];
  }

  /** Whether no server is ranked. False until the ranking has come. */
  get isNoServerRanked(): boolean {
    return this.mToptenzInfo?.length === 0;
  }

  // ---- participants

  GetSelfInfo(): ServerBattleSelfRecord {
    return this.mSelfInfo;
  }

  GetSkillnfo(): ServerBattleSkillRecord {
    return this.mSkillInfo;
  }

  get extraSkills(): number[] {
    return extraSkillsOf(this.mSkillInfo.nCollectSkillNum, (skill) => s_server_battle_extra_skill.Ins.Query(skill));
  }

  GetUserInfo(idUser: number): ServerBattleUserRecord | undefined {
    return this.mUserInfo.get(idUser);
  }

  teamOf(idSvr: number): ServerBattleUserRecord[] {
    return [...this.mUserInfo.values()].filter((user) => user.idSvr === idSvr);
  }

  GetSvrUserList(idSvr: number): number[] {
    return this.teamOf(idSvr).map(({ idUser }) => idUser);
  }

  powerOfTeam(idSvr: number): number {
    return this.teamOf(idSvr).reduce((sum, { nBattlePower }) => sum + nBattlePower, 0);
  }

  GetUserDetail(idUser: number): readonly ServerBattleCardBrief[] | undefined {
    return this.mUserDetail.get(idUser);
  }

  QueryAllUserInfo(): void {
    MsgCommon.QueryAllUserInfo().send();
  }

  // ---- positions

  GetPosGroup(idGroup: number): ReadonlyMap<number, ServerBattlePosRecord> | undefined {
    return this.mPosInfo.get(idGroup);
  }

  GetPosInfo(idGroup: number, pos: number): ServerBattlePosRecord | undefined {
    return this.GetPosGroup(idGroup)?.get(pos);
  }

  /** The positions that a server's participants hold. */
  positionsOf(idGroup: number, idSvr: number): number[] {
    const all = [...(this.GetPosGroup(idGroup)?.values() ?? [])];
    return all.filter(({ idTarget }) => this.GetUserInfo(idTarget)?.idSvr === idSvr).map(({ nPos }) => nPos);
  }

  GetPKLog(idGroup: number, pos: number): readonly ServerBattleLogRecord[] {
    return this.mPKLog.get(idGroup)?.get(pos) ?? [];
  }

  DoPlayReport({ idReport, idUserDefender, idGroup, pos }: ServerBattleLogRecord): void {
    ReportMgr.Ins.QueryServerBattleReport(idReport, idUserDefender, idGroup, pos);
  }

  // ---- guesses

  GetUserGuessAll(): ReadonlyMap<number, ReadonlyMap<number, number>> {
    return this.mUserGuessInfo;
  }

  GetUserGuessInfo(idGroup: number, idSvr: number): number {
    return this.mUserGuessInfo.get(idGroup)?.get(idSvr) ?? 0;
  }

  GetGuessInfo(idGroup: number): ServerBattleGuessCount | undefined {
    return this.mGuessInfo.get(idGroup);
  }

  GetUserGuessItem(): number {
    return this.mGuessItemNum;
  }

  // ---- what the server sends

  /** Groups that are not in the list keep their old data. */
  parseGroupInfoList(buf: InBuffer): void {
    for (const group of readRecord(buf, wire.parseGroupInfoList)) this.mGroupInfo.set(group.idGroup, group);
    this.mSchedule.clear();
    for (const { idGroup, nRound } of this.mGroupInfo.values())
      this.mSchedule.set(nRound, [...(this.mSchedule.get(nRound) ?? []), idGroup].sort(ascending));
    Observer.dispatchEvent(Evt.serverBattleGroupsRead);
  }

  parseUserSelfInfo(buf: InBuffer): void {
    this.mSelfInfo.Take(readRecord(buf, wire.parseUserSelfInfo));
    Observer.dispatchEvent(Evt.serverBattleOwnRecordRead);
  }

  parseSkillInfo(buf: InBuffer): void {
    Object.assign(this.mSkillInfo, readRecord(buf, wire.ServerBattleSkillRecord));
  }

  parseUserInfo(buf: InBuffer): void {
    for (const user of readRecord(buf, wire.ServerBattleUserRecord)) this.mUserInfo.set(user.idUser, user);
  }

  parseCardBrief(buf: InBuffer): void {
    const { idUser, cards } = readRecord(buf, wire.ServerBattleCardBrief);
    this.mUserDetail.set(idUser, cards);
  }

  parseSvrToptenz(buf: InBuffer): void {
    this.mToptenzInfo = readRecord(buf, wire.OnServerBattleSvrToptenzRet);
  }

  parsePosInfo(buf: InBuffer): void {
    for (const position of readRecord(buf, wire.ServerBattlePosRecord))
      ofGroup(this.mPosInfo, position.idGroup).set(position.nPos, position);
  }

  parsePosLog(buf: InBuffer): void {
    const { idGroup, pos, fights } = readRecord(buf, wire.ServerBattleLogRecord);
    const records = fights.map((one) => ({ ...one, idGroup, pos }));
    ofGroup(this.mPKLog, idGroup).set(pos, records);
  }

  parseUserGuess(buf: InBuffer): void {
    for (const { idGroup, idSvr, num } of readRecord(buf, wire.ServerBattleUserGuess))
      ofGroup(this.mUserGuessInfo, idGroup).set(idSvr, num);
  }

  parseGuessCount(buf: InBuffer): void {
    const counts = readRecord(buf, wire.ServerBattleGuessCount);
    for (const count of counts) this.mGuessInfo.set(count.idGroup, count);
    const groups = counts.map(({ idGroup }) => idGroup);
    Observer.dispatchEvent(Evt.serverBattleGuessCountsArrived, groups);
  }

  parseGuessItemNum(buf: InBuffer): void {
    this.mGuessItemNum = readRecord(buf, wire.ServerBattleGuessItemNum).mGuessItemNum;
  }

  // ---- the process that follows the clock

  /** Starts to follow the battle. The round and the step are set at once, so that they can be read immediately afterwards. */
  StartProcess(): void {
    this.InitTime();
    this.SetRoundStep();
    this.mTimer.start();
  }

  EndProcess(): void {
    this.mTimer.reset();
  }

  OnProcess(): void {
    const { mRound: roundBefore, mStep: stepBefore } = this;
    this.SetRoundStep();
    if (this.mRound !== roundBefore) this.forgetRound();
    if (this.mStep !== stepBefore) this.OnStepChanged(stepBefore);
    if (isShown(WND.WndServerBattleBase)) getWnd('WndServerBattleBase').OnTimer();
    if (isShown(WND.WndServerBattleMap)) getWnd('WndServerBattleMap').OnTimer();
    if (isShown(WND.WndServerBattlePos)) getWnd('WndServerBattlePos').OnTimer();
    if (isShown(WND.WndServerBattleRegisterList)) getWnd('WndServerBattleRegisterList').OnTimer();
  }

  OnClear(): void {
    this.EndProcess();
    this.forgetRound();
    this.mSelfInfo.Clear();
    this.mSkillInfo.Clear();
    for (const list of [this.mGroupInfo, this.mSchedule, this.mUserInfo, this.mUserGuessInfo, this.mGuessInfo]) list.clear();
    this.mGuessItemNum = this.mRound = this.mTimeRegisterEnd = this.mDoBattleIDTatget = 0;
    this.mStep = Step.idle;
    this.mTimeData = undefined;
  }

  ReloginClearData(): void {
    this.OnClear();
    this.clock = new ForwardClock();
  }

  /** The process continues. Players who are still logged in see the new week without a relogin. */
  private OnWeekPass(): void {
    const stepBefore = this.mStep;
    this.OnClear();
    if (stepBefore === Step.idle) return;
    this.StartProcess();
    this.OnStepChanged(stepBefore);
  }

  /** Once the battle is unlocked, this closes the window that waits for that. It then opens the home window by itself. */
  private OnRetSvrActiveTaskInfo(): void {
    if (isShown(WND.WndServerBattleUnlock) && !this.IsLock()) UIMgr.Ins.CloseWindow(WND.WndServerBattleUnlock);
  }

  private InitTime(): void {
    if (this.mTimeData) return;
    this.mTimeRegisterEnd = atWeekTime(ZX_GLOBAL.SERVER_BATTLE_REGISTER_END);
    this.mTimeData = thisWeeksRounds();
  }

  private SetRoundStep(): void {
    [this.mRound, this.mStep] = this.roundAndStepAt(this.clock.read());
  }

  private roundAndStepAt(now: number): [round: number, step: Step] {
    if (now < this.mTimeRegisterEnd) return [0, Step.registration];
    if (!this.mGroupInfo.size) return [0, Step.matching];
    if (this.lacksOpponent) return [0, Step.over];
    if (!this.mTimeData) return [this.mRound, this.mStep];
    const scheduled = this.mTimeData.filter(({ round }) => this.mSchedule.has(round));
    const current = scheduled.find(({ end }) => now < end) ?? scheduled.at(-1);
    return current ? [current.round, stepInRound(current, now)] : [this.mRound, Step.over];
  }

  private OnStepChanged(stepBefore: Step): void {
    if (stepBefore === Step.battle) for (const window of [WND.WndServerBattleMap, WND.WndServerBattlePos]) UIMgr.Ins.CloseWindow(window);
    if (isShown(WND.WndServerBattleBase)) getWnd('WndServerBattleBase').OnStepChanged();
    if (isShown(WND.WndServerBattleMap)) getWnd('WndServerBattleMap').OnUpdateUI();
    getWnd('WndServerBattleGo').CheckPush(false, ZX_GLOBAL.IS_HIDE_SERVERBATTLE_PUSH);
  }

  private forgetRound(): void {
    for (const list of [this.mUserDetail, this.mPosInfo, this.mPKLog]) list.clear();
    this.mToptenzInfo = undefined;
  }

  private timeUntil(mark: 'battle' | 'end'): number {
    const times = this.mTimeData?.find(({ round }) => round === this.mRound);
    return times ? times[mark] - TimeSeviceGet.Ins.now : 0;
  }
}

function ofGroup<T>(byGroup: Map<number, Map<number, T>>, idGroup: number): Map<number, T> {
  const entries = byGroup.get(idGroup) ?? new Map<number, T>();
  byGroup.set(idGroup, entries);
  return entries;
}
