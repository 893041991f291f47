import { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** The plain manager of a role. */
export class ZXRoleSkillMgr extends ZXRoleSkillMgrBase {
  override readonly Type: number = 0;
}
