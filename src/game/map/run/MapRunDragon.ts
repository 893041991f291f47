import type { MapRunAnemy } from './MapRunAnemy';
import { MapRunRoleBase } from './MapRunRoleBase';
import { strike } from './strike';

/** The eudemon that runs along. It attacks when enemies come in all rows at once. */
export class MapRunDragon extends MapRunRoleBase {
  DoAtk(enemies: readonly MapRunAnemy[]): void {
    strike(this, enemies);
  }
}
