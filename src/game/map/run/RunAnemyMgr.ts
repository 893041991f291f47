import { CacheMgr } from '#core/base/CacheMgr';
import type { IUpdate } from '#core/base/RhythmMgr';
import { RandGet, RandRange, random_shuffle } from '#core/base/random';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { Events } from '#platform/events/GameEvent';
import { random } from '#platform/random';
import { Evt } from '#wire/Evt';
import { ground, MapType } from '../ground';
import { MapRunAnemy } from './MapRunAnemy';
import { RunMapMgr } from './RunMapMgr';
import { ZXMapMgr } from './ZXMapMgr';

/** The shortest and the longest pause in milliseconds, between two groups and between two enemies of a group. */
const GROUP_GAP = [1000, 2000] as const;
const MEMBER_GAP = [300, 600] as const;
/** While there are more enemies than this, no new group comes. */
const CROWD = 3;
const WHOLE_FRONT = 3;
/** Within this many pixels a leader can attack. */
const REACH = 230;
/** How many pixels farther than this the heroes look ahead. */
const LOOK_AHEAD = 50;
const REST_MS = 1200;
const IDS_A_GROUP = 100;

/** The number of enemies in the next group. After a group in all rows there is never another one right away. */
export function groupSize(rows: number, lastSize: number, chance: number): number {
  if (rows < 2) return rows;
  if (rows === 2 || lastSize === WHOLE_FRONT) return chance < 0.45 ? 2 : 1;
  return chance < 0.4 ? 1 : chance < 0.75 ? 2 : WHOLE_FRONT;
}

/** Picks monsters for a group, as indexes of the list. If there are several, neighbours differ. */
export function pickMonsters(count: number, size: number): number[] {
  const pool = Array.from({ length: count }, (_, i) => i);
  const draw = () => pool.splice(RandGet(pool.length), 1)[0];
  const picked: number[] = [];
  let current = draw();
  for (let i = 0; i < size; i++) {
    picked.push(current);
    if (!pool.length) continue;
    const next = draw();
    pool.push(current);
    current = next;
  }
  return picked;
}

/**
 * The enemies of the running map. They come in small groups, each enemy in its own row, and the leader of that row strikes them down. If a
 * group fills all rows, the eudemon does it. They are only shown: the server knows nothing of them.
 */
export class RunAnemyMgr implements IUpdate {
  /** Enemies that have not appeared yet, by the time of their appearance. */
  private mPrepareAnemys: MapRunAnemy[] = [];
  private mLoadedAnemys: MapRunAnemy[] = [];
  /** Enemies that are being attacked and have not fallen yet. */
  private mWillBeenHitedAnemys: MapRunAnemy[] = [];
  private mElapseTime = 0;
  /** When the next enemy appears, on the clock of `mElapseTime`. */
  private mLastCrtTime = 0;
  private mGroup = 1;
  private mLastCrtNum = 0;
  private mHasRole = false;
  private mEudemonAtk = false;
  /** After an attack, the next group comes only when this has ended. */
  private readonly mTimerWait = new ZXTimer(REST_MS, 1);

  constructor() {
    this.mTimerWait.addEventListener(Events.TIMER_COMPLETE, this.Generate, this);
    Observer.addEventListener(Evt.battleGroundCreated, this.Stop, this);
    Observer.addEventListener(Evt.runningGroundCreated, this.Run, this);
    Observer.addEventListener(Evt.relogin, this.End, this);
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, () => {
      for (const enemy of [...this.mPrepareAnemys, ...this.running]) enemy.UpdatePos();
    });
  }

  private get running(): MapRunAnemy[] {
    return [...this.mLoadedAnemys, ...this.mWillBeenHitedAnemys];
  }

  // ---- life

  Begin(_map: number, isNew: boolean): boolean {
    if (isNew) this.End();
    return true;
  }

  End(): void {
    this.mLastCrtTime = this.mLastCrtNum = this.mElapseTime = 0;
    this.mGroup = 1;
    this.mEudemonAtk = false;
    this.DelRoles();
  }

  DelRoles(): void {
    const unborn = this.mPrepareAnemys;
    this.mPrepareAnemys = [];
    giveBack(unborn);
    this.DelAnemys();
  }

  /** Removes the enemies that are visible. */
  DelAnemys(): void {
    const seen = this.running;
    this.mLoadedAnemys = [];
    this.mWillBeenHitedAnemys = [];
    giveBack(seen);
  }

  Run(): void {
    if (ground.type === MapType.run) for (const enemy of this.running) enemy.Run();
  }

  Stop(): void {
    for (const enemy of this.running) enemy.StopRun();
  }

  /** Enemies whose row has lost its heroes move to another one. */
  OnHeroFormationChg(): void {
    const rows = RunMapMgr.Ins.Team.ValidedRows;
    if (!rows.length) return;
    for (const enemy of [...this.mPrepareAnemys, ...this.mLoadedAnemys]) {
      if (rows.includes(enemy.Row)) continue;
      enemy.SetRow(rows[0]);
      enemy.UpdatePos();
    }
  }

  // ---- who comes

  /** Prepares the next group, if it is time for one. */
  Generate(): void {
    if (this.mTimerWait.running || this.mHasRole || gRemoteGameCfg.quenta_sh) return;
    if (this.mPrepareAnemys.length + this.mLoadedAnemys.length > CROWD) return;
    const monsters = ZXMapMgr.Ins.GetRecordData();
    const { Team } = RunMapMgr.Ins;
    const rows = Team.ValidedRows;
    const count = monsters?.arrayMonsterTypeID.length;
    if (!monsters || !count || !rows.length) return;
    const size = groupSize(rows.length, this.mLastCrtNum, random());
    random_shuffle(rows);
    // A group that is late begins at once, but its enemies still come one by one.
    this.mLastCrtTime = Math.max(this.mLastCrtTime, this.mElapseTime);
    for (const [i, monster] of pickMonsters(count, size).entries()) {
      if (i) this.mLastCrtTime += RandRange(...MEMBER_GAP);
      this.prepare(monsters.arrayMonsterTypeID[monster], monsters.arrMonsterStar[RandGet(count)] ?? 0, rows[i], i);
    }
    this.mLastCrtTime += RandRange(...GROUP_GAP);
    this.mGroup++;
    this.mEudemonAtk = size === WHOLE_FRONT && Team.HasEudemon();
    this.mHasRole = true;
    this.mLastCrtNum = size;
  }

  /** A monster of type 0 is an empty slot, for which nobody comes. */
  private prepare(type: number, star: number, row: number, index: number): void {
    if (!type) return;
    const enemy = CacheMgr.Ins.New(MapRunAnemy);
    enemy.CreateByType(type, star, row);
    enemy
      .SetGroup(this.mGroup)
      .SetBornTime(this.mLastCrtTime)
      .SetID(IDS_A_GROUP * this.mGroup + index);
    this.mPrepareAnemys.push(enemy);
  }

  // ---- a step

  OnUpdate(dt: number): void {
    this.mElapseTime += dt;
    this.Generate();
    this.bear();
    const struck = this.planStrikes();
    this.fellThosePast();
    this.mHasRole = this.mPrepareAnemys.length + this.running.length > 0;
    if (struck.size) this.strike(struck);
  }

  private bear(): void {
    while (this.mPrepareAnemys.length && this.mPrepareAnemys[0].BornTime <= this.mElapseTime) {
      const [enemy] = this.mPrepareAnemys.splice(0, 1);
      enemy.LoadAndRun();
      this.mLoadedAnemys.push(enemy);
    }
  }

  /** For each row, the enemies that are attacked now. */
  private planStrikes(): Map<number, MapRunAnemy[]> {
    const { Team } = RunMapMgr.Ins;
    const struck = new Map<number, MapRunAnemy[]>();
    for (const enemy of [...this.mLoadedAnemys]) {
      const { Row: row, worldX: x } = enemy;
      const companions = struck.get(row);
      const isWithThem = companions?.[0].Group === enemy.Group;
      if (!isWithThem && !this.mEudemonAtk) {
        if (this.isOutOfSight(enemy)) break;
        const leader = Team.GetLeaderPos(row);
        if (x < leader.x || x < 0) {
          this.AnemyWillBeenHited(enemy, false);
          enemy.BeenHited();
          continue;
        }
        if (x >= leader.x + REACH) continue;
      }
      if (companions) companions.push(enemy);
      else struck.set(row, [enemy]);
      this.AnemyWillBeenHited(enemy);
    }
    return struck;
  }

  private isOutOfSight({ worldX: x }: MapRunAnemy): boolean {
    return x > RunMapMgr.Ins.Team.HeadedLeaderPos.x + REACH + LOOK_AHEAD;
  }

  /** Strikes down enemies that have passed the heroes because an attack came too late. */
  private fellThosePast(): void {
    for (const enemy of [...this.mWillBeenHitedAnemys]) {
      if (this.isOutOfSight(enemy)) return;
      const { worldX: x } = enemy;
      if (x >= RunMapMgr.Ins.Team.GetLeaderPos(enemy.Row).x && x >= 0) continue;
      this.mWillBeenHitedAnemys = this.mWillBeenHitedAnemys.filter((other) => other !== enemy);
      enemy.BeenHited();
    }
  }

  private strike(struck: ReadonlyMap<number, MapRunAnemy[]>): void {
    const { Team } = RunMapMgr.Ins;
    const rows = [...struck].sort(([a], [b]) => a - b);
    if (this.mEudemonAtk) Team.KillAnemysByDragon(rows.flatMap(([, enemies]) => enemies));
    else for (const [row, enemies] of rows) Team.KillAnemys(enemies, row);
    this.mTimerWait.reset();
    this.mTimerWait.start();
  }

  AnemyWillBeenHited(enemy: MapRunAnemy, target = true): void {
    this.mLoadedAnemys = this.mLoadedAnemys.filter((other) => other !== enemy);
    if (target) this.mWillBeenHitedAnemys.push(enemy);
  }

  GetWillBeHitedAnemy(id: number): MapRunAnemy | undefined {
    return this.mWillBeenHitedAnemys.find((enemy) => enemy.GetID() === id);
  }

  /** Called when the death of an enemy has been shown. */
  OnDiedEnd(enemy: MapRunAnemy): void {
    if (!this.mWillBeenHitedAnemys.includes(enemy)) return;
    this.mWillBeenHitedAnemys = this.mWillBeenHitedAnemys.filter((other) => other !== enemy);
    if (!this.mWillBeenHitedAnemys.length) this.mEudemonAtk = false;
  }
}

function giveBack(enemies: readonly MapRunAnemy[]): void {
  for (const enemy of enemies) {
    enemy.Release();
    CacheMgr.Ins.Delete(enemy);
  }
}
