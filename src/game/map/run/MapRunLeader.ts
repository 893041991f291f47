import type { MapRunAnemy } from './MapRunAnemy';
import { MapRunRowRole } from './MapRunRowRole';
import { strike } from './strike';

/** One of the player's heroes on the running map. The first hero of a row attacks for it, without leaving his place. */
export class MapRunLeader extends MapRunRowRole {
  DoAtk(enemies: readonly MapRunAnemy[]): void {
    strike(this, enemies);
  }

  /** Called when he has struck an enemy down. */
  OnTargetDied(_enemy: MapRunAnemy): void {}
}
