import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapType as Ground, ground } from '#game/map/ground';
import { MapMgr } from '#game/map/MapMgr';
import { RunMapDataMgr } from '#game/map/run/RunMapDataMgr';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { Greetings } from '#game/ui/Greetings';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import type { GameEvent } from '#platform/events/GameEvent';
import { onReset } from '#platform/reset';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { RoleMgr } from '../role/RoleMgr';
import { SkillRunMgr } from '../skill/SkillRunMgr';
import type { BattleEventMgr } from './BattleEventMgr';
import { BtlKind } from './BtlKind';
import { BtlTaskMgr } from './BtlTaskMgr';
import type { BtlTypeBase } from './BtlTypeBase';
import { Slot } from './BtlTypeData';
import { BtlTypeMgr } from './BtlTypeMgr';
import { E_BATTLE_EVENT_EVENT } from './E_BATTLE_EVENT_EVENT';
import { BattleStep, BtlPha, FightPha } from './phases';

/** How the battle on screen was started. */
export enum BtlStartType {
  none = 0,
  fresh = 1,
  /** The battle comes back from the background. */
  back = 2,
  // The same in place of another battle, which goes on in the background.
  freshInstead = 3,
  backInstead = 4,
}

export enum ShowEnd {
  normal = 0,
  skipped = 2,
}

/** Whether the player's data has arrived, and whether he is in the game. */
const entry = { gLoginEnd: false, gEnteredGame: false };

onReset(() => Object.assign(entry, { gLoginEnd: false, gEnteredGame: false }));

/** Shows one battle, from the run onto the field to the return to the running map. `BtlTypeMgr` has all other battles. */
export class BattleMgr {
  static get Ins(): BattleMgr {
    return singleton(this);
  }

  /** Set by the game's entry; runs when the main screens have been opened. */
  OnEnteredGame?: () => void;

  private step = BattleStep.none;
  private startType = BtlStartType.none;
  private endType = ShowEnd.normal;
  private battle?: BtlTypeBase;
  /** The battle whose fight is over; its award decides how it continues. */
  private awaited?: BtlTypeBase;
  private map?: s_sgmap_item;
  private preMap?: s_sgmap_item;
  private skipTimer = 0;

  constructor() {
    UIMgr.Ins.AddListener(UIEvent.ON_FULL_SCR_WND_UPDATE, this.OnFullScrUpdate, this);
  }

  GetCurStep(): BattleStep {
    return this.step;
  }

  GetEBtlStartType(): BtlStartType {
    return this.startType;
  }

  set EBtlStartType(type: BtlStartType) {
    this.startType = type;
  }

  GetEndType(): ShowEnd {
    return this.endType;
  }

  /** The battle on screen. */
  GetBtlType(): BtlTypeBase | undefined {
    return this.battle;
  }

  /** The battle's map; undefined for battles without a map of their own. */
  GetBtlMap(): s_sgmap_item | undefined {
    return this.map;
  }

  GetPreSGMAP(): s_sgmap_item | undefined {
    return this.preMap ?? this.map;
  }

  /** `includeEnd`: its end counts as well. */
  IsInBattle(includeEnd = true): boolean {
    return this.step !== BattleStep.none && (includeEnd || this.step <= BattleStep.fighting);
  }

  /** Whether a battle is being shown. To have a battle is not enough: a replay returns to the map before it is removed. */
  get hasScreen(): boolean {
    return !!this.GetBtlType() && this.IsInBattle();
  }

  IsWin(): boolean {
    return !!this.battle?.Data.Info.Win;
  }

  IsInRunMap(): boolean {
    return ground.type === Ground.run;
  }

  // ---- who is shown

  StartBtl(battle: BtlTypeBase): void {
    if (battle.GetEPha() !== BtlPha.fighting) {
      log.error('btlType 数据未返回不能使用，请调用BtlTypeMgr.ReqBtl');
      return;
    }
    const before = this.battle;
    if (before?.Data.GetData(Slot.serial) === battle.Data.GetData(Slot.serial)) return;
    const isPushed = !!before && isRunning(before);
    this.leave();
    this.battle = battle;
    this.forgetAwaited();
    if (isPushed) before?.GetPhaFight().BackGroud();
    this.bringToFront(battle, isPushed);
    this.UpdateSGMap();
    this.SetBattleStep(BattleStep.start);
    this.DoBattleStep();
  }

  private bringToFront(battle: BtlTypeBase, isPushing: boolean): void {
    const fight = battle.GetPhaFight();
    if (fight.GetEPha() === FightPha.background) {
      fight.ReFront();
      this.startType = isPushing ? BtlStartType.backInstead : BtlStartType.back;
    } else if (fight.GetEPha() === FightPha.notStarted) {
      fight.Start();
      this.startType = isPushing ? BtlStartType.freshInstead : BtlStartType.fresh;
    } else log.error('战斗阶段错误');
  }

  UpdateSGMap(): void {
    if (!this.battle) return;
    const hasMap = this.battle.Type === BtlKind.normal || this.battle.Type === BtlKind.report;
    this.preMap = this.map;
    this.map = hasMap ? s_sgmap.Ins.Query(this.battle.Data.GetData(Slot.map) ?? 0) : undefined;
  }

  /** The main-line battle comes back with the fight tab. */
  RefrontNormalBtl(backgroundOthers: boolean): void {
    const battle = BtlTypeMgr.Ins.GetBtlByType(MapType.mainLine, BtlKind.normal);
    if (battle?.GetPhaFight().IsBackGrounded()) this.StartBtl(battle);
    else if (!battle && backgroundOthers) this.BackGroundAllBtl();
  }

  BackGroundAllBtl(): void {
    if (!this.battle || !isRunning(this.battle) || this.battle.GetPhaFight().IsBackGrounded()) return;
    BtlTaskMgr.Ins.EndBtl2BackGD(() => {
      getWnd('WndBattleInfo').ShowPKMode(false);
      getWnd('WndBattleLineUp').SimpleClose();
    });
  }

  // ---- the show

  SetBattleStep(step: BattleStep): void {
    this.step = step;
    if (this.battle) this.battle.GetPhaFight().Step = step;
  }

  DoBattleStep(): void {
    const { battle } = this;
    switch (this.step) {
      case BattleStep.start:
        Observer.dispatchEvent(Evt.battleShowStarts, battle);
        this.endType = ShowEnd.normal;
        this.listen(true);
        this.open();
        break;
      case BattleStep.prepare:
        Observer.dispatchEvent(Evt.battlePrepared);
        this.SetBattleStep(BattleStep.fighting);
        battle?.GetPhaFight().DoOneUnitBtl();
        break;
      case BattleStep.end:
        this.SetBattleStep(BattleStep.cleanUp);
        this.DoBattleStep();
        break;
      case BattleStep.cleanUp:
        this.SetBattleStep(BattleStep.none);
        Observer.dispatchEvent(Evt.battleShowCleanedUp, battle);
        this.awaitAward(battle);
        this.OnClearUp();
        break;
    }
  }

  /** The run onto the field, and everything else before the first turn of a fight. */
  private open(): void {
    BtlTaskMgr.Ins.Start2Btl(() => {
      this.SetBattleStep(BattleStep.prepare);
      this.DoBattleStep();
    });
  }

  /** Until the award is here the screen stays as it is. */
  private awaitAward(battle: BtlTypeBase | undefined): void {
    if (!BtlTypeMgr.Ins.ReqRes(battle)) BtlTaskMgr.Ins.EndBtl2Run();
    else if (!battle?.Data.GetData(Slot.quit)) {
      this.awaited = battle;
      Observer.addEventListener(Evt.battleAwardHandled, this.OnGiftGeted, this);
    }
  }

  private get player(): BattleEventMgr | undefined {
    return this.battle?.GetPhaFight().EvtMgr;
  }

  private listen(on: boolean): void {
    if (on) this.player?.addEventListener(E_BATTLE_EVENT_EVENT.END, this.OnBattleUnitEnd, this);
    else this.player?.removeEventListener(E_BATTLE_EVENT_EVENT.END, this.OnBattleUnitEnd, this);
  }

  /**
   * Called when the battle leaves the screen. Skills that still wait for running roles are dropped, or they would hit roles of the next
   * battle.
   */
  private leave(): void {
    this.listen(false);
    SkillRunMgr.Ins.Reset();
  }

  /** Called when the current fight has been played. */
  OnBattleUnitEnd(event: GameEvent): void {
    const { battle } = this;
    if (!battle || event.target !== this.player) return;
    this.listen(false);
    const isSkipped = battle.GetEPha() === BtlPha.skipping;
    if (!isSkipped && battle.Data.Info.NextUnit()) {
      this.listen(true);
      if (battle.GetEPha() === BtlPha.fighting) {
        this.SetBattleStep(BattleStep.start);
        this.open();
      }
      Observer.dispatchEvent(Evt.battleNextUnit);
      return;
    }
    if (!isSkipped) this.DoEndShowImm2Clean(false);
    else {
      const end = () => this.battle === battle && this.DoEndShowImm2Clean(true);
      this.skipTimer = setTimeOut(end, this, ZX_GLOBAL.SKIP_BTL_DELAY_RES_TIME);
    }
  }

  DoEndShowImm2Clean(skipped: boolean): void {
    this.endType = skipped ? ShowEnd.skipped : ShowEnd.normal;
    this.SetBattleStep(BattleStep.end);
    this.DoBattleStep();
  }

  /** Called when the award of a battle has been handled. If that battle was the last one on screen, the running map returns. */
  OnGiftGeted(event: GameEvent): void {
    if (!this.awaited || event.data !== this.awaited) return;
    this.forgetAwaited();
    BtlTaskMgr.Ins.EndBtl2Run();
  }

  private forgetAwaited(): void {
    Observer.removeEventListener(Evt.battleAwardHandled, this.OnGiftGeted, this);
    this.awaited = undefined;
  }

  OnClearUp(): void {
    this.leave();
    this.battle = undefined;
    getWnd('WndBattleRage').SimpleClose();
  }

  /** Stops everything that is shown. The callbacks that wait for its end are not called. */
  ClearBattle(): void {
    this.leave();
    clearTimeOut(this.skipTimer);
    this.battle?.ClearBtl();
    this.forgetAwaited();
    RoleMgr.Ins.DestroyBattle();
    BtlTaskMgr.Ins.End(false);
  }

  /** Shows the map of the battle, or the running map again. */
  ShowBattleMap(show: boolean): void {
    if (show) {
      MapMgr.Ins.CreateBattleMap(this.map?.sk_battle_bg ?? ZX_GLOBAL.PK_BTL_MAP);
      return;
    }
    ZXMapMgr.Ins.StartRunMap();
    Observer.dispatchEvent(Evt.backOnRunningMap);
  }

  // ---- the game around it

  IsLoginEnd(): boolean {
    return entry.gLoginEnd;
  }

  SetLoginEnd(isEnd: boolean): void {
    entry.gLoginEnd = isEnd;
  }

  IsEnteredGame(): boolean {
    return entry.gEnteredGame;
  }

  /** Called when the login's data is complete: opens the main screen. */
  EnterGame(): void {
    this.EnterGameOpenWnd();
  }

  EnterGameOpenWnd(): void {
    entry.gEnteredGame = true;
    RunMapDataMgr.Ins.StartRunMap();
    for (const id of [WND.WndBattleInfo, WND.WndBattle, WND.WndWorldMap]) UIMgr.Ins.OpenWindow(id);
    this.OnEnteredGame?.();
    Observer.dispatchEvent(Evt.gameEntered);
    Greetings.Ins.Add(
      () => getWnd('WndOfflineIncome').CheckOpen(undefined, true),
      () => getWnd('WndServerBattleGo').CheckPush(true, ZX_GLOBAL.IS_HIDE_SERVERBATTLE_PUSH),
      () => getWnd('WndAct_Push').IsPushPage(),
    );
  }

  /** The event brings the id of the window that covers the screen. */
  OnFullScrUpdate(event: GameEvent): void {
    if (UIMgr.Ins.IsWndVisible(WND.WndWorldMap)) RunMapMgr.Ins.OnFullScrWndUpdate(Number(event.data));
  }

  /** Battles end when the connection is lost. There is no award then. */
  OnConnectClose(): void {
    if (!this.battle && !this.awaited) return;
    this.ClearBattle();
    this.SetBattleStep(BattleStep.none);
    // The windows around the battle close as well.
    if (this.battle) Observer.dispatchEvent(Evt.battleShowCleanedUp, this.battle);
    this.OnClearUp();
    BtlTaskMgr.Ins.EndBtl2Run();
  }

  ReloginClearData(): void {
    this.SetBattleStep(BattleStep.none);
    this.startType = BtlStartType.none;
    entry.gLoginEnd = entry.gEnteredGame = false;
    this.ClearBattle();
    this.ShowBattleMap(false);
  }
}

/** A battle that was removed from `BtlTypeMgr`, such as that of the player before a relogin, does not go on in the background. */
const isRunning = (battle: BtlTypeBase): boolean =>
  (battle.GetEPha() === BtlPha.fighting || battle.GetEPha() === BtlPha.skipping) && BtlTypeMgr.Ins.Has(battle);
