/*
 * Holds what is known about one edition of the tournament and decides when its lists are
 * requested. StartProcess begins a check that a timer repeats every five seconds: OnProcess finds
 * the round and phase for the current time and sends queries only if one of them differs from the
 * check before. The list getters return the stored maps themselves, not copies, so whoever changes
 * one changes it for all readers. Clear empties the lists and builds the table of rounds again.
 */
import { ZXTimer } from '#core/base/ZXTimer';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgPWAE } from '#game/msg/MsgPWAE';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MsgVD } from '#game/msg/MsgVD';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Events } from '#platform/events/GameEvent';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { editionOf } from './editions';
import {
  GUESS_MADE,
  type PKMBattleInfo,
  type PKMChampionInfo,
  type PKMGuessInfo,
  type PKMGuessLogInfo,
  type PKMPosInfo,
  type PKMUserGuessInfo,
} from './records';
import { QUARTERFINALS, type RoundTime, roundTimeAt, type ScheduledRound, thisWeeksRounds } from './schedule';

const PROCESS_MS = 5000;
const NO_ROUND = -1;
const NO_FORM = -1;
/**
 * One object shared by all instances as their starting value. New figures have to be assigned to
 * mUserInfo as a whole, because writing to its fields could change the zeros for every edition.
 */
const NO_FIGURES: PKMUserGuessInfo = { nGuessPoint: 0, nFlag: 0, nMaxPos: 0 };

enum Step {
  unknown,
  beforeRound,
  inRound,
}

/** The data of one edition of the tournament. When the round or its phase changes, it requests its lists again. */
export class PKMData {
  readonly eBattleForm = FormType.masterOpponent;
  mUserInfo = NO_FIGURES;

  private readonly mGInfoList = new Map<number, PKMGuessInfo>();
  private readonly mGLogList = new Map<number, PKMGuessLogInfo>();
  private readonly mBInfoList = new Map<number, PKMBattleInfo>();
  /** Round → group → match. */
  private readonly mCInfoList = new Map<number, Map<number, PKMChampionInfo>>();
  private readonly mPosList = new Map<number, PKMPosInfo>();

  private mTime?: readonly ScheduledRound[];
  private mRound = NO_ROUND;
  private mStep = Step.unknown;
  private readonly mTimer = new ZXTimer(PROCESS_MS);

  constructor(private readonly mTopType: number) {
    this.mTimer.addEventListener(Events.TIMER, this.OnProcess, this);
  }

  GetTopType(): number {
    return this.mTopType;
  }

  get eForm(): number {
    return editionOf(this.mTopType)?.form ?? NO_FORM;
  }

  get eChat(): number {
    return editionOf(this.mTopType)?.chat ?? E_CHAT_TYPE.eCT_NONE;
  }

  get pointIcon(): string {
    const edition = editionOf(this.mTopType);
    return (edition && IconInfoMgr.Ins.QueryItem(edition.points)) ?? '';
  }

  get guessPoint(): number {
    return this.mUserInfo.nGuessPoint;
  }

  get maxPos(): number {
    return this.mUserInfo.nMaxPos;
  }

  // ---- the lists

  GetUserInfo(): PKMUserGuessInfo {
    return this.mUserInfo;
  }

  GetAllGuessInfo(): Map<number, PKMGuessInfo> {
    return this.mGInfoList;
  }

  GetAllGuessLog(): Map<number, PKMGuessLogInfo> {
    return this.mGLogList;
  }

  GetAllBattleInfo(): Map<number, PKMBattleInfo> {
    return this.mBInfoList;
  }

  GetAllChampionInfo(): Map<number, Map<number, PKMChampionInfo>> {
    return this.mCInfoList;
  }

  GetAllPosInfo(): Map<number, PKMPosInfo> {
    return this.mPosList;
  }

  GetChamptionInfo(round: number, group: number): PKMChampionInfo | undefined {
    return this.mCInfoList.get(round)?.get(group);
  }

  /** The player's latest battle. */
  GetMyReadyInfo(): PKMBattleInfo | undefined {
    const own = [...this.mBInfoList.values()].filter(({ idFighter1, idFighter2 }) => IsMe(idFighter1) || IsMe(idFighter2));
    return own.sort((a, b) => b.nRound - a.nRound)[0];
  }

  GetCurGuessInfo(): PKMGuessInfo | undefined {
    // The entry with the highest key counts as the current one. For an empty list Math.max gives
    // -Infinity, which is not a key, so the result is undefined.
    return this.mGInfoList.get(Math.max(...this.mGInfoList.keys()));
  }

  CheckGuessDone(idGuess: number): boolean {
    // A guess without a log entry gives undefined here and so counts as not done.
    return [...this.mGLogList.values()].find((log) => log.idGuess === idGuess)?.nStatus === GUESS_MADE;
  }

  /** The report id of a battle; 0 if the battle is unknown or has not been fought. */
  reportOf(idBattle = 0): number {
    return this.mBInfoList.get(idBattle)?.idReport ?? 0;
  }

  /** Old details are used too. With `request`, missing ones are requested. */
  GetPlayerInfo(idUser: number, request = true): PlayerInfo | undefined {
    const known = ZXPlayerMgr.Ins.QueryPlayer(idUser, this.eForm, false);
    if (!known && request) this.askForPlayer(idUser);
    return known;
  }

  /**
   * Each edition has its own request, and the one for all servers also carries the player's own
   * role id. For any other type nothing is sent.
   */
  askForPlayer(idUser: number): void {
    if (this.mTopType === Ranking.masterServer) MsgT7VQ2.CreateUserDetailInfoReq(idUser, this.eForm, E_QUERY_INFO_TYPE.eQIT_USER).send();
    else if (this.mTopType === Ranking.masterCrossServer)
      MsgPWAE.CreateQueryMsUserInfo(ZXComAttrMgr.Ins.Query(Attr.roleId), idUser, this.eForm).send();
  }

  /**
   * The round and phase last seen are kept, so clearing does not by itself make OnProcess request
   * the lists again. StartProcess does, because it forgets both first.
   */
  Clear(): void {
    for (const list of [this.mGInfoList, this.mGLogList, this.mBInfoList, this.mCInfoList, this.mPosList]) list.clear();
    this.mUserInfo = NO_FIGURES;
    this.InitTime(true);
  }

  // ---- the rounds

  InitTime(force = false): readonly ScheduledRound[] {
    // The table is built on first use and then reused for each countdown and check. Only a call
    // with force replaces it.
    if (force || !this.mTime) this.mTime = thisWeeksRounds();
    return this.mTime;
  }

  GetRoundTime(): RoundTime {
    return roundTimeAt(this.InitTime(), TimeSeviceGet.Ins.now);
  }

  StartProcess(): void {
    // Resetting the round to NO_ROUND makes the following OnProcess see a change, so the lists are
    // requested at once instead of after the first five seconds. It must therefore come before
    // that call.
    this.EndProcess();
    this.OnProcess();
    this.mTimer.start();
  }

  EndProcess(): void {
    [this.mRound, this.mStep] = [NO_ROUND, Step.unknown];
    this.mTimer.reset();
  }

  OnProcess(): void {
    const { mRound: roundBefore, mStep: stepBefore, mTopType } = this;
    const [rounds, now] = [this.InitTime(), TimeSeviceGet.Ins.now];
    // A round stays current until its extra time is reached, so this relies on the rounds being in
    // order of time. With begin 1000 and extra 2000, a time of 900 is beforeRound and 1500 is
    // inRound, while 2000 already belongs to the next round.
    const current = rounds.find(({ extra }) => now < extra);
    this.mRound = (current ?? rounds.at(-1))?.round ?? NO_ROUND;
    // After the last round has passed, the round remains the last one and the phase is left as it
    // was, so the timer causes no further requests.
    if (current) this.mStep = now < current.begin ? Step.beforeRound : Step.inRound;

    // A new round usually brings a new phase too. The else keeps the match lists from being
    // requested twice, and the guess log is requested only when the round changes.
    if (this.mRound !== roundBefore) {
      this.askForMatches();
      MsgT7VQ2.CreatePKMasterQueryGuessLog(mTopType).send();
    } else if (this.mStep !== stepBefore) {
      ZXPlayerMgr.Ins.ClearData(this.eBattleForm);
      this.askForMatches();
    }
  }

  private askForMatches(): void {
    MsgVD.CreatePKMasterQueryBattleList(this.mTopType).send();
    // The champion list is requested only from QUARTERFINALS on. NO_ROUND is -1, the value that
    // mRound has if the table is empty.
    if (this.mRound >= QUARTERFINALS) MsgVD.CreatePKMasterQueryChampionList(this.mTopType).send();
  }
}
