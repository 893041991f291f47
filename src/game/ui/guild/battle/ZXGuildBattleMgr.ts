import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { FuncOpen } from '#game/flag/check';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { getTimeServer_HHMM } from '#game/model/packedTimes';
import type { PlainEvent } from '#game/msg/EventData';
import { MsgGuild } from '#game/msg/MsgGuild';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsMe } from '#game/ui/common/main/players';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import { MapType } from '#wire/MapType';
import { type evilDragon, parseDragonUserInfo, parseEvilDragonInfo, parseEvilDragonInfoList } from '#wire/MsgCommon';
import * as wire from '#wire/MsgGuild';
import { parseGuildBattleGroupLogList } from '#wire/MsgT7VQ2';
import { Ranking } from '#wire/Ranking';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import {
  dragonTopType,
  type EvilDragonInfo,
  GuildBattleFortRole,
  GuildBattleGroup,
  type GuildBattleGroupLogInfo,
  type GuildBattleLog,
  GuildBattleUser,
  IsAtk,
} from './battleRecords';
import { GuildBattlePhase, phaseAt } from './phases';

const COOLDOWN_CLEARED = 410000378;
const COOLDOWN_KEPT = 410000379;
const TAKEN_MEANWHILE = 410000394;

/** The guild battle as the server last told it: the pairing, forts, dragons, logs and the player's own share. */
export class ZXGuildBattleMgr {
  static get Ins(): ZXGuildBattleMgr {
    return singleton(this);
  }

  /** `mUnJoin` stays valid until the next pairing, and `mLastFort` until the next attack. */
  static readonly keptAtRelogin = ['mUnJoin', 'mLastFort'];

  private mGroupInfo?: GuildBattleGroup;
  private mUnJoin = false;
  private readonly mUserInfo = new GuildBattleUser();
  private readonly mFortObj = new Map<number, GuildBattleFortRole>();
  private readonly mDragonObj = new Map<number, EvilDragonInfo>();
  private mLogList: GuildBattleLog[] = [];
  private mGroupLogList: GuildBattleGroupLogInfo[] = [];
  private mLastFort?: GuildBattleFortRole;
  /** The empty fort that the player has just gone for; 0 for none. */
  private mWantedFort = 0;
  // Reading a log adds to its list, so each is asked for once at a time.
  private readonly readingFights = new ClaimGuard(Evt.guildFortLogArrived);
  private readonly readingResults = new ClaimGuard(Evt.guildBattleGroupLogArrived);

  /** The present phase. With `extended`, a battle that is over today is told from one that is still to come. */
  GetTimeState(extended = false): GuildBattlePhase {
    const days = s_activity_map.Ins.Query(MapType.guildBattleMap);
    if (!FuncOpen(Func.guildBattle) || !ZXGuildMgr.Ins.GetMyGuildInfo() || !days) return GuildBattlePhase.none;
    const phase = phaseAt(days, TimeSeviceGet.Ins.clock.weekday, getTimeServer_HHMM());
    return phase === GuildBattlePhase.over && !extended ? GuildBattlePhase.none : phase;
  }

  get GroupInfo(): GuildBattleGroup | undefined {
    return this.mGroupInfo;
  }

  /** Whether the player's guild takes no part this time. */
  get UnJoinFlag(): boolean {
    return this.mUnJoin;
  }

  GetUserInfo(): GuildBattleUser {
    return this.mUserInfo;
  }

  GetDragonInfo(type: number): EvilDragonInfo | undefined {
    return this.mDragonObj.get(type);
  }

  GetDragonInfoAll(): ReadonlyMap<number, EvilDragonInfo> {
    return this.mDragonObj;
  }

  // ---- forts

  get FortObj(): ReadonlyMap<number, GuildBattleFortRole> {
    return this.mFortObj;
  }

  GetFortRole(fortId: number): GuildBattleFortRole | undefined {
    return this.mFortObj.get(fortId);
  }

  /** The fort's record while somebody holds it. */
  heldFort(fortId: number): GuildBattleFortRole | undefined {
    const fort = this.GetFortRole(fortId);
    return fort?.IsNone ? undefined : fort;
  }

  GetMyFort(): GuildBattleFortRole | undefined {
    return [...this.mFortObj.values()].find((fort) => !fort.IsNone && IsMe(fort.user.idUser));
  }

  SetLastFort(fortId: number): void {
    this.mLastFort = this.GetFortRole(fortId) ?? this.mLastFort;
  }

  /** The fort that was attacked last, as it was before the attack. */
  GetLastFort(): GuildBattleFortRole | undefined {
    return this.mLastFort;
  }

  CheckFortNone(fortId: number): boolean {
    return !this.heldFort(fortId);
  }

  ChechFortMy(): boolean {
    return !!this.GetMyFort();
  }

  /** Whether somebody of the player's guild holds it. */
  CheckFortOwn(fortId: number): boolean {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    return !!guild && this.GetFortRole(fortId)?.user.idGuild === guild.idGuild;
  }

  /** Takes the fort if it is empty. If somebody holds it by now, `onHeld` runs instead, after a tip unless `quiet`. */
  CheckBattleFort(fortId: number, force = false, quiet = false, onHeld?: () => void, thisObj?: unknown): void {
    if (this.CheckFortNone(fortId)) {
      if (!Msgh5new.CreatePKReq(0, fortId + 1, Ranking.guildFort, Number(force)).send()) return;
      // Somebody else may be faster, and the server does not say so.
      this.mWantedFort = fortId;
      MsgGuild.CreateQueryGuildBattleFort().send();
      return;
    }
    if (!quiet) errorTip_strGet(TAKEN_MEANWHILE);
    onHeld?.call(thisObj);
  }

  // ---- logs

  SendLogMsg(): void {
    if (this.readingFights.busy) return;
    this.mLogList = [];
    this.readingFights.send(MsgGuild.CreateQueryGuildBattleLog());
  }

  /** The fights in which the player's guild attacked, or those in which it defended. */
  GetLogs(asAttacker: boolean): GuildBattleLog[] {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    return guild ? this.mLogList.filter((log) => IsAtk(log, guild.idGuild) === asAttacker) : [];
  }

  QueryGroupLog(): void {
    if (this.readingResults.busy) return;
    this.mGroupLogList = [];
    this.readingResults.send(MsgT7VQ2.CreateQueryGuildBattleGroupLog());
  }

  get GroupLogList(): readonly GuildBattleGroupLogInfo[] {
    return this.mGroupLogList;
  }

  // ---- what the server says

  parseGuildBattleInfo(buf: InBuffer): void {
    this.setPairing(new GuildBattleGroup(readRecord(buf, wire.parseGuildBattleInfo)));
  }

  parseUnJoin(_buf: InBuffer): void {
    this.setPairing(undefined);
  }

  parseGuildBattleForts(buf: InBuffer): void {
    for (const fort of readRecord(buf, wire.parseGuildBattleForts)) this.mFortObj.set(fort.nFortId, new GuildBattleFortRole(fort));
    const holder = this.heldFort(this.mWantedFort)?.user;
    this.mWantedFort = 0;
    if (holder && !IsMe(holder.idUser)) errorTip_strGet(TAKEN_MEANWHILE);
    announce(Evt.guildFortsArrived);
  }

  parseUpdateGuildBattleFort(buf: InBuffer): void {
    const fort = readRecord(buf, wire.parseUpdateGuildBattleFort);
    this.mFortObj.set(fort.nFortId, new GuildBattleFortRole(fort));
    announce(Evt.guildFortChanged);
  }

  parseGuildBattleLog(buf: InBuffer): void {
    for (const { players, u8Win, ...fight } of readRecord(buf, wire.parseGuildBattleLog))
      this.mLogList.push({ ...fight, u8Win: u8Win !== 0, atker: players[0], defender: players[1] });
    Observer.dispatchEvent(Evt.guildFortLogArrived);
  }

  parseUserGuildBattleInfo(buf: InBuffer): void {
    Object.assign(this.mUserInfo, readRecord(buf, wire.parseUserGuildBattleInfo));
    Observer.dispatchEvent(Evt.guildBattleScoreArrived);
  }

  parseUserInfo(buf: InBuffer): void {
    Object.assign(this.mUserInfo, readRecord(buf, parseDragonUserInfo));
    announce(Evt.dragonTriesArrived);
  }

  parseClearGuildBattleCDRet(buf: InBuffer): void {
    if (readRecord(buf, wire.parseClearGuildBattleCDRet).suc) successTip_strGet(COOLDOWN_CLEARED);
    else errorTip_strGet(COOLDOWN_KEPT);
    Observer.dispatchEvent(Evt.guildBattleCooldownAnswered);
  }

  parseEvilDragonInfo(buf: InBuffer): void {
    const dragon = readRecord(buf, parseEvilDragonInfo);
    this.setDragon(dragon);
    announce(Evt.evilDragonsChanged, dragon.nType);
  }

  parseEvilDragonInfoList(buf: InBuffer): void {
    for (const dragon of readRecord(buf, parseEvilDragonInfoList)) this.setDragon(dragon);
    announce(Evt.evilDragonsChanged);
  }

  parseGuildBattleGroupLogList(buf: InBuffer): void {
    this.mGroupLogList.push(...readRecord(buf, parseGuildBattleGroupLogList));
    Observer.dispatchEvent(Evt.guildBattleGroupLogArrived);
  }

  Clear(): void {
    this.mGroupInfo = undefined;
    this.mUserInfo.Rest();
    this.mFortObj.clear();
    this.mDragonObj.clear();
    this.mLogList = [];
    this.mGroupLogList = [];
    this.mWantedFort = 0;
  }

  ReloginClearData(): void {
    this.Clear();
  }

  private setPairing(pairing: GuildBattleGroup | undefined): void {
    this.mGroupInfo = pairing;
    this.mUnJoin = !pairing;
    Observer.dispatchEvent(Evt.guildBattlePairingChanged);
  }

  private setDragon(dragon: RecordOf<typeof evilDragon>): void {
    this.mDragonObj.set(dragon.nType, { ...dragon, topType: dragonTopType(dragon.nType) });
    if (!dragon.nCurHp) Observer.dispatchEvent(Evt.dragonDead);
  }
}

/** Raises an event and marks the battle's red dot. */
function announce(event: PlainEvent, data?: number): void {
  GuildFlag.Ins.NotifyBattle();
  Observer.dispatchEvent(event, data);
}
