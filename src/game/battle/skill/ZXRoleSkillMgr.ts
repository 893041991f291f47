import { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** The ordinary skill manager of a role. */
export class ZXRoleSkillMgr extends ZXRoleSkillMgrBase {
  override readonly Type: number = 0;
}
