/*
 * Strikes an enemy of the running map, looked up by ID instead of by camp and place. The whole
 * blow happens in ActPostAttr, which applies no recorded attributes.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { MapRunAnemy } from '#game/map/run/MapRunAnemy';
import { MapRunLeader } from '#game/map/run/MapRunLeader';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import type { MapRoleBase } from '../role/MapRoleBase';
import { AtkResult } from './attacks';
import type { CloneOptions } from './FTBase';
import type { FTRoleDataActParam } from './FTRoleDataActParam';
import { FTRoleTarget } from './FTRoleTarget';

/** An enemy of the running map that a hero strikes down. No report tells of it. */
export class FTRunMapRoleTarget extends FTRoleTarget {
  private idAnemy = 0;

  SetID(id: number): void {
    this.idAnemy = id;
  }

  GetID(): number {
    return this.idAnemy;
  }

  override GetMapRole(): MapRoleBase | undefined {
    return RunMapMgr.Ins.Anemys.GetWillBeHitedAnemy(this.idAnemy);
  }

  override ActPreAttr(): void {}

  override ActPostAttr(param: FTRoleDataActParam): number {
    // ActPreAttr sets no target, so the enemy is looked up here unless the param already carries
    // one. If none is found, nobody is struck, yet the result is still a hit.
    const enemy = param.CurTarget ?? this.GetMapRole();
    if (enemy instanceof MapRunAnemy) {
      if (param.Atker instanceof MapRunLeader) param.Atker.OnTargetDied(enemy);
      enemy.BeenHited();
    }
    return AtkResult.hit;
  }

  override IsMissed(): boolean {
    return false;
  }

  override Clone(into: FTRunMapRoleTarget = CacheMgr.Ins.New(FTRunMapRoleTarget), options: CloneOptions = {}): FTRunMapRoleTarget {
    super.Clone(into, options);
    // Without the ID, the copy's GetMapRole would not look for the same enemy.
    into.idAnemy = this.idAnemy;
    return into;
  }
}
