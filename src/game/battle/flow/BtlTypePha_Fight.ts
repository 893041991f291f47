import type { IUpdate } from '#core/base/RhythmMgr';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Evt } from '#wire/Evt';
import { BattleDmgRecordMgr } from '../report/BattleDmgRecordMgr';
import { BACKGRD_TURN_PASSTIME } from '../role/BattleFunc';
import { BattleEventMgr } from './BattleEventMgr';
import { BattleMgr } from './BattleMgr';
import { Slot } from './BtlTypeData';
import { BtlTypeMgr } from './BtlTypeMgr';
import { BtlTypePha } from './BtlTypePha';
import { BattleStep, BtlPha, FightPha } from './phases';

/** The fight of a battle. It is shown on screen turn by turn, or runs in the background, and can change between the two at any time. */
export class BtlTypePha_Fight extends BtlTypePha implements IUpdate {
  readonly EvtMgr = new BattleEventMgr(this);
  private readonly backGD = new BtlTypePha_Fight_BackGD(this);
  private pha = FightPha.notStarted;
  private endPha = FightPha.notStarted;
  private step = BattleStep.none;

  GetEPha(): FightPha {
    return this.pha;
  }

  SetEPha(pha: FightPha): void {
    if (this.pha === pha) return;
    this.pha = pha;
    Observer.dispatchEvent(Evt.fightPhaseChanged, this.BtlType);
  }

  /** The phase in which the fight ended. */
  GetEEndPha(): FightPha {
    return this.endPha;
  }

  /** The step of the show, while this battle is on screen. */
  set Step(step: BattleStep) {
    this.step = step;
  }

  Decide2Fight(): void {
    BattleMgr.Ins.StartBtl(this.BtlType);
  }

  HasStarted(): boolean {
    return this.pha !== FightPha.notStarted;
  }

  IsBackGrounded(): boolean {
    return this.pha === FightPha.background;
  }

  IsFightShowing(): boolean {
    return (this.pha === FightPha.front || this.pha === FightPha.frontAgain) && this.step === BattleStep.fighting;
  }

  /** Shows the fight from its beginning. */
  Start(): void {
    this.SetEPha(FightPha.front);
    this.showFromStart();
  }

  /** Shows the fight again after it was in the background. Its roles are created again, and then brought to the current state. */
  ReFront(): void {
    this.backGD.ToFrontCheckNextTurn();
    this.SetEPha(FightPha.frontAgain);
    this.BtlType.Data.Info.DropCallees();
    this.showFromStart();
  }

  private showFromStart(): void {
    BattleDmgRecordMgr.Ins.Begin(this.BtlType.Data.GetData(Slot.serial) ?? 0);
  }

  /** Plays the fight after its opening. */
  DoOneUnitBtl(): void {
    if (this.pha !== FightPha.front && this.pha !== FightPha.frontAgain) {
      log.error('DoStartj');
      return;
    }
    this.EvtMgr.Start();
    if (this.pha === FightPha.frontAgain) this.backGD.ToFront();
  }

  /** Goes on in the background. The battle has already left the screen, or was never on it. */
  BackGroud(): void {
    if (this.BtlType.GetEPha() === BtlPha.skipping) {
      // Its end was about to be shown.
      this.BtlType.SetEPha(BtlPha.ended);
      return;
    }
    if (this.BtlType.IsReport()) {
      // Nobody waits for the end of a replay.
      Observer.dispatchEvent(Evt.replaySkipped, this.BtlType);
      BtlTypeMgr.Ins.SkipBtl(this.BtlType);
      return;
    }
    if (!this.EvtMgr.IsStarted()) this.EvtMgr.Start();
    this.SetEPha(FightPha.background);
    this.backGD.ToBack();
  }

  OnUpdate(elapsed: number): void {
    if (this.IsFightShowing()) this.EvtMgr.OnUpdate(elapsed);
    else if (this.IsBackGrounded()) this.backGD.OnUpdate(elapsed);
  }

  /** Called when the battle has ended. */
  OnEnd(): void {
    this.endPha = this.pha;
    this.SetEPha(FightPha.ended);
    const result = this.BtlType.GetPhaRes();
    if (this.BtlType.Data.GetData(Slot.quit)) result.Quit();
    else result.ReqRes();
  }

  ClearBtl(): void {
    this.backGD.Clear();
    this.EvtMgr.ClearBattle();
    this.BtlType.Data.Info.ClearCache();
    this.BtlType.Data.ClearData();
  }
}

/** Lets a fight run in the background, one turn every 1.5 seconds, and counts its turns. */
export class BtlTypePha_Fight_BackGD implements IUpdate {
  private elapsed = 0;
  private isEnded = true;
  /** The turns of the fight that are over. The roles are later brought to this state. */
  private turns = 0;
  /** Set while the battle runs behind another screen. */
  private mustCatchUp = false;

  constructor(private readonly fight: BtlTypePha_Fight) {}

  ToBack(): void {
    this.elapsed = 0;
    this.isEnded = false;
    this.mustCatchUp = true;
    this.turns = this.fight.EvtMgr.GetCurTurn();
  }

  OnUpdate(elapsed: number): void {
    this.elapsed += elapsed;
    if (this.elapsed >= BACKGRD_TURN_PASSTIME && !this.isEnded && this.ToNextTurn()) this.OnBtlEnd();
  }

  /** Returns whether the battle has ended. */
  ToNextTurn(): boolean {
    const { EvtMgr: player, BtlType: battle } = this.fight;
    const { Info: info } = battle.Data;
    this.elapsed = 0;
    const before = player.GetCurTurn();
    player.NextTurnInfo(true);
    this.turns += player.GetCurTurn() - before;
    if (!info.GetCurReport()) {
      this.isEnded = !info.NextUnit();
      if (!this.isEnded) this.turns = 0;
    }
    return this.isEnded;
  }

  /** A player who returns after a while starts with the next turn. Returns whether that has ended the battle. */
  ToFrontCheckNextTurn(): boolean {
    return this.elapsed > ZX_GLOBAL.TURN_TOFRONT_NEXTTURN && this.ToNextTurn();
  }

  /** Plays at once what has happened in the background. Only the current fight counts: those before it are over. */
  ToFront(): void {
    if (!this.mustCatchUp) return;
    this.mustCatchUp = false;
    this.fight.BtlType.Data.Info.ResetReportIndex();
    this.fight.EvtMgr.PlayToTurnIndex(this.isEnded ? -1 : this.turns);
  }

  OnBtlEnd(): void {
    this.fight.BtlType.SetEPha(BtlPha.ended);
  }

  Clear(): void {
    this.elapsed = this.turns = 0;
    this.isEnded = true;
    this.mustCatchUp = false;
  }
}
