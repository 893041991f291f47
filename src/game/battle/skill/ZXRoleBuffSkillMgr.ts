import type { MapRoleBase } from '../role/MapRoleBase';
import { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** Plays what belongs to a role's buffs, beside everything else that it shows. */
export class ZXRoleBuffSkillMgr extends ZXRoleSkillMgrBase {
  override readonly Type: number = 1;

  protected override tellRole(role: MapRoleBase, skillType: number): void {
    role.OnBuffSkillEnd(skillType);
  }

  /** Does nothing: it takes part in no queue. */
  protected override leave(): void {}
}
