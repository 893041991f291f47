import { ZXRoleBuffSkillMgr } from './ZXRoleBuffSkillMgr';

/** The same for a fighter of two bodies. */
export class ZXCollabBuffSkillMgr extends ZXRoleBuffSkillMgr {}
