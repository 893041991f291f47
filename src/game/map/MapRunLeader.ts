import { later } from '#core/host/later';
import { MapRoleBase } from '#game/battle/role/MapRoleBase';
import type { MapRunAnemy } from './MapRunAnemy';

/** The hero in front of a row of the running team. */
export class MapRunLeader extends MapRoleBase {
  OnTargetDied(_enemy: MapRunAnemy): void {
    later('MapRunLeader.OnTargetDied');
  }
}
