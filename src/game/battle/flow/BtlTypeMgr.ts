import '#game/map/link';
import { E_RHY_TYPE, type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { errorTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetSrvOpenDay } from '#game/model/time';
import { getWnd } from '#game/ui/getWnd';
import { Evt } from '#wire/Evt';
import { ReportMgr } from '../ReportMgr';
import { BattleMgr } from './BattleMgr';
import { BtlKind } from './BtlKind';
import { BtlTaskMgr } from './BtlTaskMgr';
import { BtlTypeBase } from './BtlTypeBase';
import { Slot } from './BtlTypeData';
import { BtlTypeResMgr } from './BtlTypeResMgr';
import type { BtlTypeReqStartType } from './params';
import { BattleStep, BtlPha, FightPha, ReqPha, ResPha } from './phases';
import { showEndOfFight } from './showEndOfFight';

/** Another request is still open, or the same battle is running. */
const NOT_NOW = 550020915;
/** The battle has ended, and its result is on its way. */
const RESULT_PENDING = 550020916;
/** More turns than any battle has. */
const MAX_TURNS = 99999;

/** What `GetBtlByType` compares with its key, by the kind of battle. Kinds that are missing here are never found. */
const TYPE_OF: Readonly<Record<number, ((battle: BtlTypeBase) => number | undefined) | 'any'>> = {
  [BtlKind.normal]: ({ Data }) => s_sgmap.Ins.Query(Data.GetData(Slot.map) ?? 0)?.sk_activity_type,
  [BtlKind.pk]: ({ Data }) => Data.GetData(Slot.type),
  [BtlKind.talentRob]: ({ Data }) => Data.GetData(Slot.type),
  [BtlKind.mine]: ({ Data }) => Data.GetData(Slot.type),
  [BtlKind.report]: ({ Data }) => Data.GetData(Slot.report),
  [BtlKind.expedition]: ({ Data }) => Data.GetData(Slot.expeditionType),
  [BtlKind.localReport]: 'any',
  [BtlKind.pkCS]: 'any',
};

/** Reports with a number are for replays only. A replay without a number is that of the player's last contest. */
const isAnsweredBy = (battle: BtlTypeBase, idReport: number): boolean =>
  !idReport || (battle.IsReport() && [0, idReport].includes(battle.Data.GetData(Slot.report) ?? 0));

/** All battles from their request to their result. One of them may be on screen (`BattleMgr`); the others run in the background. */
export class BtlTypeMgr implements IUpdate {
  static get Ins(): BtlTypeMgr {
    return singleton(this);
  }

  private battles: readonly BtlTypeBase[] = [];

  constructor() {
    RhythmMgr.Ins.Register(this, E_RHY_TYPE.speed);
  }

  ReloginClearData(): void {
    this.battles = [];
  }

  /** Called when the connection is lost. The reports and awards of these battles will never arrive. */
  OnConnectClose(): void {
    this.battles = [];
    BtlTypeResMgr.Ins.OnConnectClose();
    BattleMgr.Ins.OnConnectClose();
    Observer.dispatchEvent(Evt.linkLost);
  }

  OnUpdate(elapsed: number): void {
    for (const battle of this.battles) if (this.Has(battle)) battle.OnUpdate(elapsed);
  }

  // ---- asking for battles

  /** Requests a battle, or shows it if it is already running. Returns undefined if it is refused. */
  ReqBtl(param: BtlTypeReqStartType): BtlTypeBase | undefined {
    const known = this.continueKnown(param);
    if (known) return known === 'pending' ? undefined : known;
    const battle = BtlTypeBase.GetBtl(param.btlType);
    if (!battle) return undefined;
    param.InitBtlData(battle);
    if (param.startType != null) battle.Data.SetData(Slot.startType, param.startType);
    return this.InnerReqBtl(battle) ? battle : undefined;
  }

  /** Called from the operators' console, which sends its own request to the server. */
  ReqBtlPM(param: BtlTypeReqStartType): void {
    if (this.continueKnown(param)) return;
    const battle = BtlTypeBase.GetBtl(BtlKind.normal);
    if (!battle) return;
    param.InitBtlData(battle);
    battle.Data.SetData(Slot.startType, 1);
    battle.GetPhaReq().SetEPha(ReqPha.sent);
    battle.SetEPha(BtlPha.requesting);
    this.battles = [...this.battles, battle];
  }

  private continueKnown(param: BtlTypeReqStartType): BtlTypeBase | 'pending' | undefined {
    const known = this.GetBtlByParam(param);
    if (!known || this.ContinueBtl(known)) return known;
    if (known.GetEPha() !== BtlPha.ended || known.GetPhaRes().GetEPha() !== ResPha.requested) return undefined;
    errorTip_strGet(RESULT_PENDING);
    return 'pending';
  }

  /** Brings a running battle onto the screen. */
  ContinueBtl(battle: BtlTypeBase): boolean {
    const fight = battle.GetPhaFight();
    if (fight.GetEPha() === FightPha.background) fight.Decide2Fight();
    else if (fight.GetEPha() === FightPha.front || fight.GetEPha() === FightPha.frontAgain) getWnd('WndBattleInfo').BackUpAllWnds();
    else return false;
    return true;
  }

  /** Returns false if the request is not possible now. A battle that has nothing to send counts as requested, but is dropped. */
  InnerReqBtl(battle: BtlTypeBase): boolean {
    if (!this.CanReq(battle)) {
      errorTip_strGet(NOT_NOW);
      return false;
    }
    if (battle.GetPhaReq().ReqBattle()) this.battles = [...this.battles, battle];
    return true;
  }

  /** Whether this battle can be requested. There is one request at a time, and no battle twice. */
  CanReq(battle: BtlTypeBase): boolean {
    return !this.battles.some((other) => other.GetPhaReq().GetEPha() === ReqPha.sent || other.GetPhaReq().RejectWith(battle));
  }

  DelType(battle: BtlTypeBase): void {
    this.battles = this.battles.filter((other) => other !== battle);
  }

  // ---- finding them

  Has(battle: BtlTypeBase): boolean {
    return this.battles.includes(battle);
  }

  HasBtl(): boolean {
    return this.battles.length > 0;
  }

  HasType(kind: BtlKind): boolean {
    return this.battles.some((battle) => battle.Type === kind);
  }

  GetBtlByParam(param: BtlTypeReqStartType): BtlTypeBase | undefined {
    return this.battles.find((battle) => param.Matches(battle));
  }

  /** A running battle of this kind. `TYPE_OF` says what the key is. */
  GetBtlByType(key: number, kind: BtlKind): BtlTypeBase | undefined {
    const typeOf = TYPE_OF[kind];
    return this.battles.find(
      (battle) => battle.Type === kind && battle.GetEPha() === BtlPha.fighting && typeOf && (typeOf === 'any' || typeOf(battle) === key),
    );
  }

  /** A running battle of this kind, even if it is a kind that `GetBtlByType` never finds. */
  GetBtlOfKind(kind: BtlKind): BtlTypeBase | undefined {
    return this.battles.find((battle) => battle.Type === kind && battle.GetEPha() === BtlPha.fighting);
  }

  IsBattling(key: number, kind: BtlKind): boolean {
    return !!this.GetBtlByType(key, kind);
  }

  GetBtlByAwardId(id: number): BtlTypeBase | undefined {
    return this.battles.find((battle) => battle.Data.GetData(Slot.awardId) === id);
  }

  /** The battle that the server still has to answer. */
  GetReqingBtl(): BtlTypeBase | undefined {
    const last = this.battles[this.battles.length - 1];
    const pha = last?.GetPhaReq().GetEPha();
    return pha === ReqPha.sent || pha === ReqPha.refused ? last : undefined;
  }

  /**
   * The battle that a report belongs to. A replay that was requested by its number is found by that number. 0 stands for a battle that was
   * just fought. After a reconnection, there can still be answers to requests that were given up. They belong to no battle.
   */
  GetParseBtl(idReport?: number): BtlTypeBase | undefined {
    const reports = ReportMgr.Ins;
    if (idReport && reports.IsAwaited(idReport)) return reports.GetBtl(idReport);
    const asked = this.GetReqingBtl();
    if (idReport === undefined) return asked ?? reports.GetQueBtl();
    return asked && isAnsweredBy(asked, idReport) ? asked : undefined;
  }

  GetBtlingBtl(): BtlTypeBase | undefined {
    return this.battles.findLast((battle) => battle.GetEPha() === BtlPha.fighting);
  }

  // ---- ending them

  /** Ends a battle, and so requests its result. */
  ReqRes(battle: BtlTypeBase | undefined): boolean {
    if (!battle || battle.GetPhaRes().GetEPha() !== ResPha.none) return false;
    battle.SetEPha(BtlPha.ended);
    return true;
  }

  /** Runs a battle to its end without showing the rest. */
  SkipBtl(battle: BtlTypeBase | undefined): boolean {
    if (battle?.GetEPha() !== BtlPha.fighting) return false;
    const isShown = BattleMgr.Ins.GetBtlType() === battle;
    if (isShown && BattleMgr.Ins.GetCurStep() !== BattleStep.fighting) BtlTaskMgr.Ins.Interrupt();
    battle.SetEPha(BtlPha.skipping);
    if (isShown) {
      showEndOfFight(battle);
      battle.GetPhaFight().EvtMgr.Skip();
      return true;
    }
    const { Info: info } = battle.Data;
    for (let n = 0; n < MAX_TURNS; n++) {
      battle.GetPhaFight().EvtMgr.NextTurnInfo(true);
      if (info.GetCurReport() || info.NextUnit()) continue;
      battle.SetEPha(BtlPha.ended);
      return true;
    }
    log.error('why btlType not end?');
    return false;
  }

  /** Whether the arena season is over. */
  IsSkipForSeason(season: number): boolean {
    const day = GetSrvOpenDay();
    return Math.floor((day > 0 ? day - 1 : day) / ZX_GLOBAL.PK_SEASON_DAY) + 1 > season;
  }
}
