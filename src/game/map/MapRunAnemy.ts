import { later } from '#core/host/later';
import { MapRoleBase } from '#game/battle/role/MapRoleBase';

/** An enemy on the running map. */
export class MapRunAnemy extends MapRoleBase {
  BeenHited(): void {
    later('MapRunAnemy.BeenHited');
  }
}
