import { singleton } from '#core/host/singleton';
import type { MapRoleBase } from './MapRoleBase';

/** Knows the roles that have fallen and are about to be revived. Until they stand again, no other role begins a skill. */
export class ZXRoleRebornMgr {
  static get Ins(): ZXRoleRebornMgr {
    return singleton(this);
  }

  private readonly roles = new Set<MapRoleBase>();

  Register(role: MapRoleBase): void {
    this.roles.add(role);
  }

  UnRegister(role: MapRoleBase): void {
    this.roles.delete(role);
  }

  Clear(): void {
    this.roles.clear();
  }

  IsAnyReborning(): boolean {
    return this.roles.size > 0;
  }
}
