import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import type { InBuffer } from '#wire/InBuffer';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { CupTab } from '../guessing/CupTab';
import { ForwardClock } from '../guessing/weekTimes';
import {
  NO_BACKERS,
  NO_GUESS,
  NO_GUESS_STATE,
  ROUNDS,
  ServerPKMatchInfo,
  type ServerPKUserInfo,
  type ServerPkGuessNumInfo,
  type UserServerPkGuessInfo,
  type UserServerPkGuessLogInfo,
} from './records';
import { replayMatch } from './replay';
import { endedRoundAt, type RoundTime, roundTimeAt, Step, stepAt, thisWeeksTable, type WeekTable } from './steps';
import { placingName } from './words';

const FORMATION_CLOSED = 420000513;
/** The text id of a round's short name is this number plus the round. */
const SHORT_ROUND_NAME = 30000000300;
/** A low priority: at the end of a replay, other listeners first bring the player back, which closes all windows. */
const AFTER_THE_WAY_BACK = -1;

const isShown = (window: number) => UIMgr.Ins.IsWndVisible(window);
const mainWindow = () => getWnd('WndServerPKMain');
const duelWindow = () => getWnd('WndServerPKDuel');

/**
 * The tournament of sixteen players from two servers, each Saturday. The step is read from the clock each second; the server sends the
 * rest.
 */
export class ZXServerPKMgr {
  static get Ins(): ZXServerPKMgr {
    return singleton(this);
  }

  /** A new clock for each login, but it soon holds the current time. */
  static readonly keptAtRelogin = ['clock'];

  private readonly mTimer = new ZXTimer(SECOND_MS);
  private clock = new ForwardClock();
  private mTime?: WeekTable;
  private mRound = 0;
  private mStep = Step.betweenRounds;

  private mQualification = false;
  /** Place in the family ladder → player. */
  private mSvrPkUser = new Map<number, ServerPKUserInfo>();
  /** Round → number of the match in the round → match. */
  private readonly mSvrPkMatch = new Map<number, Map<number, ServerPKMatchInfo>>();
  /** Round → the number of the player's own match, and of the match on which he can bet. */
  private readonly mMyMatch = new Map<number, number>();
  private readonly mGuessMatch = new Map<number, number>();
  private mMatchMsg = false;

  /** Round → the player's guess. */
  private readonly mGLogList = new Map<number, UserServerPkGuessLogInfo>();
  private mUserInfo?: UserServerPkGuessInfo;
  private mGLogInfo?: UserServerPkGuessLogInfo;
  private mGNumInfo = NO_BACKERS;

  /** The match on which the player has bet, if it shall be replayed as soon as its report arrives. */
  private awaitedReplay?: Pick<ServerPKMatchInfo, 'nRound' | 'nOrder'>;
  /** Whether to show the result of the guess when the current replay ends. */
  private mIsOpenRecord = false;

  constructor() {
    this.mTimer.addEventListener(Events.TIMER, this.OnProcess, this);
    Observer.addEventListener(Evt.newWeek, this.OnWeekPass, this);
    Observer.addEventListener(Evt.replayEnded, () => this.OpenGuessDuel(true), this, AFTER_THE_WAY_BACK);
  }

  // ---- the week

  GetRound(): number {
    return this.mRound;
  }

  GetStep(): Step {
    return this.mStep;
  }

  /** Whether the players who fight are known. */
  IsLock(): boolean {
    return this.mStep >= Step.matched && this.mStep <= Step.decided;
  }

  GetRoundTime(): RoundTime {
    return roundTimeAt(this.InitTime(), TimeSeviceGet.Ins.now, this.mStep, this.mRound);
  }

  /** The player's guess in the round that has ended last, once its match is decided. */
  get decidedGuess(): UserServerPkGuessLogInfo | undefined {
    const log = this.GetGuessLogInfo(endedRoundAt(this.InitTime(), TimeSeviceGet.Ins.now));
    return log?.idWinner ? log : undefined;
  }

  Round2Str(round: number): string {
    return ROUNDS.includes(round) ? strGet(SHORT_ROUND_NAME + round) : '';
  }

  // ---- fighters and matches

  GetQualification(): boolean {
    return this.mQualification;
  }

  GetSvrPkUser(): ReadonlyMap<number, ServerPKUserInfo> {
    return this.mSvrPkUser;
  }

  IsJoin(): boolean {
    return [...this.mSvrPkUser.values()].some(({ idRole }) => IsMe(idRole));
  }

  /** Whether the player can change his line-up now. */
  ShowForm(): boolean {
    return this.mStep === Step.preparing && !!this.GetMyMatchInfo(this.mRound);
  }

  GetMatchInfo(round: number, order = 0): ServerPKMatchInfo | undefined {
    return this.mSvrPkMatch.get(round)?.get(order);
  }

  GetMyMatchInfo(round: number): ServerPKMatchInfo | undefined {
    return this.GetMatchInfo(round, this.mMyMatch.get(round));
  }

  GetGuessMatch(round: number): ServerPKMatchInfo | undefined {
    return this.GetMatchInfo(round, this.mGuessMatch.get(round));
  }

  /** The player's latest match or, if `isOwn` is false, the latest match on which he could bet. */
  GetBatterInfo(isOwn: boolean): ServerPKMatchInfo | undefined {
    return ROUNDS.map((round) => (isOwn ? this.GetMyMatchInfo(round) : this.GetGuessMatch(round))).find((match) => match);
  }

  /** How far the player has come: 1 if he is the champion, otherwise 2, 4, 8 or 16; 0 if he has no match. */
  GetMyPosNum(): number {
    const match = this.GetBatterInfo(true);
    return match ? 2 ** (match.nRound - Number(IsMe(match.nWinUser))) : 0;
  }

  /** The name of the player's placing. Until the final is decided, a finalist is only among the best four. */
  GetMyPos(): string {
    if (this.mStep <= Step.matched) return placingName(0);
    const place = this.GetMyPosNum();
    const isInFinal = place === 2 && !this.GetMyMatchInfo(1)?.nWinUser;
    return placingName(isInFinal ? 4 : place);
  }

  GetHistoryPos(): string {
    return placingName(ZXComAttrMgr.Ins.Query(Attr.serverPkBestPlace));
  }

  // ---- guesses

  get pointIcon(): string | undefined {
    return IconInfoMgr.Ins.QueryItem(Item.guessPoints);
  }

  /** What a right guess pays, in ten-thousandths of the stake. */
  get winRate(): number {
    return s_config.Ins.QueryVal('SERVER_PK_GUESS_WIN_RATE');
  }

  GetGuessUserData(): UserServerPkGuessInfo {
    return (this.mUserInfo ??= NO_GUESS_STATE);
  }

  /** The player's latest guess. */
  GetPKGuessLogInfo(): UserServerPkGuessLogInfo {
    return (this.mGLogInfo ??= NO_GUESS);
  }

  GetGuessNumInfo(): ServerPkGuessNumInfo {
    return this.mGNumInfo;
  }

  GetGuessLogInfo(round: number): UserServerPkGuessLogInfo | undefined {
    return this.mGLogList.get(round);
  }

  /** The player's guesses, beginning with the final. */
  GetPKGuessLogList(): UserServerPkGuessLogInfo[] {
    return ROUNDS.flatMap((round) => this.GetGuessLogInfo(round) ?? []);
  }

  /** Whether bets are accepted, and the player has points but has placed none. */
  get canGuess(): boolean {
    const { mStep, mUserInfo: own } = this;
    return mStep === Step.guessing && !!own?.u32PossessNum && !own.u32BetsNum;
  }

  /** Whether the guess is on the match for which bets are still accepted. */
  isStillOpen({ nRound, nBetsNum }: UserServerPkGuessLogInfo): boolean {
    return nRound === this.mRound && nBetsNum > 0 && this.mStep === Step.guessing;
  }

  /** Shows whether the player's guess was right: after the replay of the match, or without a replay. */
  OpenGuessDuel(isAfterReplay: boolean): void {
    if (!this.mUserInfo) return;
    const isDue = isAfterReplay ? this.mIsOpenRecord : this.mUserInfo.u32BetsNum || this.mGLogInfo?.idBetUser;
    if (isAfterReplay) this.mIsOpenRecord = false;
    if (isDue) duelWindow().open(false);
  }

  // ---- requests; none is sent once the week's tournament is closed

  ServerPKMatchInfo(): void {
    if (this.mStep === Step.closed) return;
    this.mMatchMsg = true;
    MsgCommon.CreateServerPkQueryMatchInfoReq().send();
  }

  QueryPkGuessNumInfo(): void {
    if (this.mStep !== Step.closed) MsgCommon.CreateQueryServerPkGuessNumInfo().send();
  }

  QueryPKGuessLogInfo(): void {
    if (this.mStep !== Step.closed) MsgCommon.CreateQueryUserServerPKGuessLogReq().send();
  }

  // ---- what the server sends

  parseServerPkQueryQualificationInfoRet(buf: InBuffer): void {
    const { qualified, players } = readRecord(buf, wire.parseServerPkQueryQualificationInfoRet);
    if (this.mQualification && !qualified) return;
    this.mQualification = qualified !== 0;
    this.mSvrPkUser = new Map(players.map((player) => [player.nToptenzPos, player]));
    this.OnProcess();
    Observer.dispatchEvent(Evt.serverPkQualificationArrived);
  }

  parseServerPkMatchInfoList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseServerPkMatchInfoList)) this.storeMatch(new ServerPKMatchInfo(record));
    this.OnProcess();
    Observer.dispatchEvent(Evt.serverPkMatchesArrived);
  }

  parseServerPkGuessLogList(buf: InBuffer): void {
    const logs = readRecord(buf, wire.parseServerPkGuessLogList);
    for (const log of logs) this.mGLogList.set(log.nRound, log);
    if (logs.length) Observer.dispatchEvent(Evt.serverPkGuessLogArrived);
  }

  parsePKGuessInfo(buf: InBuffer): void {
    this.mUserInfo = readRecord(buf, wire.parsePKGuessInfo);
    Observer.dispatchEvent(Evt.serverPkGuessArrived);
  }

  parsePKGuessNumInfo(buf: InBuffer): void {
    this.mGNumInfo = readRecord(buf, wire.parsePKGuessNumInfo);
    Observer.dispatchEvent(Evt.serverPkGuessCountsArrived);
  }

  parsePKGuessLogInfo(buf: InBuffer): void {
    this.mGLogInfo = readRecord(buf, wire.guessLog);
    Observer.dispatchEvent(Evt.serverPkLatestGuess, this.mGLogInfo);
  }

  private storeMatch(match: ServerPKMatchInfo): void {
    const { nRound, nOrder } = match;
    this.mSvrPkMatch.set(nRound, (this.mSvrPkMatch.get(nRound) ?? new Map()).set(nOrder, match));
    if (match.HasMe()) this.mMyMatch.set(nRound, nOrder);
    if (match.bGuessMatch) this.mGuessMatch.set(nRound, nOrder);
    if (match.idReport && this.awaitedReplay?.nRound === nRound && this.awaitedReplay.nOrder === nOrder) {
      this.awaitedReplay = undefined;
      replayMatch(match);
    }
  }

  // ---- the process that follows the clock

  StartProcess(): void {
    this.EndProcess();
    this.OnProcess();
    if (!this.mMatchMsg) this.ServerPKMatchInfo();
    this.mTimer.start();
  }

  EndProcess(): void {
    [this.mRound, this.mStep] = [0, Step.betweenRounds];
    this.mTimer.reset();
  }

  OnProcess(): void {
    const { mRound: roundBefore, mStep: stepBefore } = this;
    this.SetStep();
    if (this.mStep === Step.closed && stepBefore !== Step.closed && stepBefore !== Step.betweenRounds) {
      this.OnWeekPass();
      return;
    }
    if (this.mStep !== stepBefore) this.OnStepChanged(stepBefore, roundBefore);
    if (isShown(WND.WndServerPKEnd)) getWnd('WndServerPKEnd').OnTimer();
    if (isShown(WND.WndServerPKBatter)) getWnd('WndServerPKBatter').OnTimer();
    if (isShown(WND.WndServerPKDuel)) duelWindow().OnTimer();
  }

  /** The process continues. Players who are still logged in see the new week without a relogin. */
  OnWeekPass(): void {
    this.OnRelogin();
    this.StartProcess();
    if (isShown(WND.WndServerPKMain)) mainWindow().OnRestTab();
  }

  OnRelogin(): void {
    this.mMatchMsg = false;
    this.OnClear();
  }

  ReloginClearData(): void {
    this.OnRelogin();
    this.clock = new ForwardClock();
  }

  OnClear(): void {
    this.EndProcess();
    for (const list of [this.mSvrPkUser, this.mSvrPkMatch, this.mMyMatch, this.mGuessMatch, this.mGLogList]) list.clear();
    this.mTime = this.mUserInfo = this.mGLogInfo = this.awaitedReplay = undefined;
    this.mQualification = this.mIsOpenRecord = false;
    this.mGNumInfo = NO_BACKERS;
  }

  /** Closes the editor of the line-up, which cannot be changed once betting has begun. */
  CloseForm(): void {
    const editor = getWnd('WndForm');
    if (!isShown(WND.WndForm) || editor.mForm !== FormType.serverPk) return;
    UIMgr.Ins.CloseWindow(WND.WndForm);
    errorTip_strGet(FORMATION_CLOSED);
  }

  private InitTime(): WeekTable {
    return (this.mTime ??= thisWeeksTable());
  }

  private SetStep(): void {
    const { step, round = this.mRound } = stepAt(this.InitTime(), this.clock.read(), this.mQualification);
    const isNew = step !== this.mStep;
    [this.mStep, this.mRound] = [step, round];
    if (isNew && [Step.betweenRounds, Step.preparing, Step.guessing].includes(step)) Observer.dispatchEvent(Evt.serverPkStepChanged);
  }

  private OnStepChanged(stepBefore: Step, roundBefore: number): void {
    if (this.mStep !== Step.closed) MsgCommon.CreateServerPkQueryQualificationInfoReq().send();
    if (stepBefore === Step.preparing) this.CloseForm();
    this.mIsOpenRecord = false;
    if (stepBefore === Step.guessing && (this.mUserInfo?.u32BetsNum || this.mGLogInfo)) this.showOutcome(roundBefore);
    if (stepBefore === Step.preparing && this.canGuess) Observer.dispatchEvent(Evt.serverPkGuessResult);
    this.QueryPkGuessNumInfo();
  }

  /** Replays the match for players who are looking at it. All others are only told whether their guess was right. */
  private showOutcome(round: number): void {
    const isWatching = isShown(WND.WndServerPKBatter) && mainWindow().GetTab() === CupTab.guess;
    const match = isWatching ? this.GetGuessMatch(round) : undefined;
    if (!match) {
      this.OpenGuessDuel(false);
      return;
    }
    this.mIsOpenRecord = true;
    if (match.idReport) replayMatch(match);
    else this.awaitedReplay = match;
  }
}
