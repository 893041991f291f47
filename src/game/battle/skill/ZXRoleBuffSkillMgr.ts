import type { MapRoleBase } from '../role/MapRoleBase';
import { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** Plays what belongs to a role's buffs, beside everything else that it shows. */
export class ZXRoleBuffSkillMgr extends ZXRoleSkillMgrBase {
  override readonly Type: number = 1;

  protected override tellRole(role: MapRoleBase, skillType: number): void {
    role.OnBuffSkillEnd(skillType);
  }

  /** It stands in no row with others. */
  protected override leave(): void {}
}
