import { later } from '#core/host/later';
import { ComponentEx } from '#core/ui/ComponentEx';
import type { MapRoleBase } from '../role/MapRoleBase';

/** The bar under a role's feet. */
export class ZXRoleUIFoot extends ComponentEx {
  Create(_role: MapRoleBase, _showType: number): void {
    later('ZXRoleUIFoot.Create');
  }

  Release(): void {
    later('ZXRoleUIFoot.Release');
  }

  OnRoleRelease(): void {
    later('ZXRoleUIFoot.OnRoleRelease');
  }
}
