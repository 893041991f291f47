import { registerView } from '#core/ui/views';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleBar } from './RoleBar';

/** A picture under a role's feet, which only consists of its skin. */
export class ZXRoleUIFoot extends RoleBar {
  showType = 0;

  Create(role: MapRoleBase, showType: number): void {
    this.Release();
    this.showType = showType;
    this.bind(role);
  }

  OnRoleRelease(): void {}

  OnUpdateUI(): void {}

  UpdatePos(): void {
    this.anchorOffsetX = this.width / 2;
    this.x = this.y = 0;
  }
}
registerView('ZXRoleUIFoot', ZXRoleUIFoot, {}, 'RunRoleName');
