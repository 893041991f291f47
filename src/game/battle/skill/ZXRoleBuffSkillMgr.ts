import type { MapRoleBase } from '../role/MapRoleBase';
import { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** Plays the shows of a role's buffs, beside all its other shows. */
export class ZXRoleBuffSkillMgr extends ZXRoleSkillMgrBase {
  override readonly Type: number = 1;

  protected override tellRole(role: MapRoleBase, skillType: number): void {
    role.OnBuffSkillEnd(skillType);
  }

  /** Does nothing, because this manager is in no queue. */
  protected override leave(): void {}
}
