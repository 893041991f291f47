import { Observer } from '#core/host/Observer';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { RunMapDItemMgr } from '#game/map/run/RunMapDItemMgr';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import { getWnd } from '#game/ui/getWnd';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { RoleMgr } from '../role/RoleMgr';
import { BattleMgr } from './BattleMgr';
import type { BtlTypeBase } from './BtlTypeBase';
import { BattleStep } from './phases';
import type { ITask, TaskControllerBase } from './TaskControllerBase';

abstract class TaskBase implements ITask {
  constructor(protected readonly Mgr: TaskControllerBase) {}

  abstract Start(): void;

  /** Goes on to the next task. */
  End(): void {
    this.Mgr.DoNext();
  }

  Reset(): void {}

  Interupt(): void {
    this.Reset();
  }
}

/** The heroes of the running map stop, and everything around them is removed. */
export class TaskTeamStop extends TaskBase {
  Start(): void {
    const { Team, Anemys } = RunMapMgr.Ins;
    Team.AllStop();
    Anemys.DelAnemys();
    RunMapDItemMgr.Ins.Release();
    MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).removeChildren();
    this.End();
  }
}

/** Shows the battlefield, and everybody on it. */
function buildBattle(battle: BtlTypeBase, continuing: boolean): void {
  MapLayers.Ins.GetLayer(MapLayerName.Ground_BaseObj).visible = false;
  BattleMgr.Ins.ShowBattleMap(true);
  RoleMgr.Ins.InitBattle(battle, continuing);
}

/** The fighters run onto the field and the banner opens the battle; it begins when both are done. */
export class TaskPreBtlRun extends TaskBase {
  private running = 0;
  private isBannerOver = true;
  private bannerTimer = 0;

  Start(): void {
    const battle = BattleMgr.Ins.GetBtlType();
    if (!battle) {
      this.End();
      return;
    }
    buildBattle(battle, false);
    this.isBannerOver = false;
    Observer.addEventListener(Evt.preBattleRunFinished, this.onRunEnd, this);
    const runners = RoleMgr.Ins.AllPreBtlRun();
    // Some may have arrived already.
    this.running += runners;
    this.bannerTimer = setTimeOut(this.openBanner, this, ZX_GLOBAL.RUNMAP_BTL_BEGIN_TIMESOW);
    Observer.dispatchEvent(Evt.battleRolesCreated);
  }

  /** Listens from now on, because until now the banner of an interrupted battle may still have been open. */
  private openBanner(): void {
    Observer.addEventListener(Evt.battleBannerOver, this.onBannerEnd, this);
    getWnd('WndBattleBegin').Open();
  }

  private onRunEnd(): void {
    this.running--;
    this.check();
  }

  private onBannerEnd(): void {
    this.isBannerOver = true;
    this.check();
  }

  private check(): void {
    if (this.running > 0 || !this.isBannerOver) return;
    this.Reset();
    this.End();
  }

  override Reset(): void {
    Observer.removeEventListener(Evt.preBattleRunFinished, this.onRunEnd, this);
    Observer.removeEventListener(Evt.battleBannerOver, this.onBannerEnd, this);
    clearTimeOut(this.bannerTimer);
    this.running = 0;
    this.isBannerOver = true;
  }

  override Interupt(): void {
    RoleMgr.Ins.DestroyBattle();
    this.Reset();
  }
}

/** Shows a battle that was in the background. All roles are already in their places. */
export class TaskPreContinueBtl extends TaskBase {
  Start(): void {
    const battle = BattleMgr.Ins.GetBtlType();
    if (battle) {
      buildBattle(battle, true);
      Observer.dispatchEvent(Evt.battleRolesCreated);
    }
    this.End();
  }

  override Interupt(): void {
    RoleMgr.Ins.DestroyBattle();
  }
}

export class TaskPreBtlLastStep extends TaskBase {
  Start(): void {
    this.End();
  }
}

/** The field is emptied, and the running map is there again. */
export class TaskClearBtl extends TaskBase {
  Start(): void {
    this.Reset();
    this.End();
  }

  override Reset(): void {
    RoleMgr.Ins.DestroyBattle();
    BattleMgr.Ins.ShowBattleMap(false);
  }
}

export class TaskEndBtlLastStep extends TaskBase {
  Start(): void {
    this.Mgr.End(true);
  }
}

/** The battle leaves the screen. */
export class TaskBackBtlBackGD extends TaskBase {
  Start(): void {
    const battle = BattleMgr.Ins.GetBtlType();
    if (battle) {
      BattleMgr.Ins.SetBattleStep(BattleStep.none);
      BattleMgr.Ins.OnClearUp();
      battle.GetPhaFight().BackGroud();
    }
    this.End();
  }
}

export class TaskBackBtlLastStep extends TaskBase {
  Start(): void {
    BattleMgr.Ins.ShowBattleMap(false);
    this.End();
  }
}
