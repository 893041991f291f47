import { FpsMgr } from '#core/base/FpsMgr';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { BtlTaskMgr } from '#game/battle/flow/BtlTaskMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ticker } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { ground, MapType } from '../ground';
import { MapMgr } from '../MapMgr';
import { RunAnemyMgr } from './RunAnemyMgr';
import { RunMapOthersMgr } from './RunMapOthersMgr';
import { RunTeams } from './RunTeams';

const LONGEST_STEP_MS = 1000;
/** Frames that follow each other faster than this are skipped. */
const SHORTEST_STEP_MS = 8;
/** The enemies' plans are updated only this often. Their runs are smooth all the same. */
const ENEMY_STEP_MS = 90;

/** Lets the heroes run: the ground scrolls below them, and enemies come. Its clock stops during battles. */
export class RunMapMgr {
  static get Ins(): RunMapMgr {
    return singleton(this);
  }

  readonly Team = new RunTeams();
  readonly Others = RunMapOthersMgr.Ins;
  readonly Anemys = new RunAnemyMgr();
  /** The map on which the heroes run; 0 for none. */
  private mRunMapId = 0;
  private mLastTime?: number;
  private mUpdateElapseTime = 0;
  private mFullScrShow = false;

  constructor() {
    ticker.add(this.tick, this);
    Observer.addEventListener(Evt.battleGroundCreated, this.OnBattleGround, this);
  }

  /** Begins to run on a map. It counts as new after a battle, too. */
  Begin(map: number): boolean {
    const row = s_sgmap.Ins.Query(map);
    if (!row) return false;
    MapMgr.Ins.CreateRunMap(row.sk_battle_bg);
    const isNew = this.mRunMapId !== map;
    this.mRunMapId = map;
    this.Team.Begin(map, isNew);
    this.Others.Begin(map, isNew);
    this.Anemys.Begin(map, isNew);
    return true;
  }

  /** `topId`: the window that covers the map; 0 for none. */
  OnFullScrWndUpdate(topId: number): void {
    this.mFullScrShow = topId !== 0;
    if (this.mFullScrShow) this.Anemys.Stop();
    else this.Anemys.Run();
  }

  CanDoUpdate(): boolean {
    return this.mRunMapId !== 0 && !this.mFullScrShow && !BtlTaskMgr.Ins.IsDoing() && ground.type === MapType.run;
  }

  private tick(now: number): undefined {
    const passed = now - (this.mLastTime ?? now);
    this.mLastTime = now;
    FpsMgr.Ins.Update();
    if (passed < SHORTEST_STEP_MS) return;
    this.update(Math.min(passed, LONGEST_STEP_MS));
  }

  private update(ms: number): void {
    const road = MapMgr.Ins.RunMapLayer;
    if (!this.CanDoUpdate()) {
      road.OnBtl_Update(ms);
      return;
    }
    this.mUpdateElapseTime += ms;
    if (this.mUpdateElapseTime >= ENEMY_STEP_MS) {
      this.Anemys.OnUpdate(Math.min(this.mUpdateElapseTime, LONGEST_STEP_MS));
      this.mUpdateElapseTime = 0;
    }
    road.OnRun_Update(ms);
  }

  private OnBattleGround(): void {
    this.mRunMapId = 0;
    this.Others.StopRun();
  }

  /** The windows close after this. `BattleMgr` no longer tells of them then, because the map's own window closes first. */
  ReloginClearData(): void {
    this.mRunMapId = 0;
    this.mFullScrShow = false;
    this.Others.End();
  }
}
