import type { MapRunAnemy } from './MapRunAnemy';
import { MapRunRowRole } from './MapRunRowRole';
import { strike } from './strike';

/** One of the player's heroes, running. Whoever is in front of a row strikes for it, and keeps his place meanwhile. */
export class MapRunLeader extends MapRunRowRole {
  DoAtk(enemies: readonly MapRunAnemy[]): void {
    strike(this, enemies);
  }

  /** He has struck an enemy down. */
  OnTargetDied(_enemy: MapRunAnemy): void {}
}
