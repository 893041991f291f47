import { ZXRoleBuffSkillMgr } from './ZXRoleBuffSkillMgr';

/** Buff skills of a fighter with two bodies. */
export class ZXCollabBuffSkillMgr extends ZXRoleBuffSkillMgr {}
