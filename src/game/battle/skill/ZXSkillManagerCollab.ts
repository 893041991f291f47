/*
 * Gives the inherited queue a `ZXCollabSkillMgr` as its default manager; the base class creates it
 * on first need and keeps it.
 */
import { ZXCollabSkillMgr } from './ZXCollabSkillMgr';
import type { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';
import { ZXSkillManager } from './ZXSkillManager';

/** Skills of a fighter with two bodies. */
export class ZXSkillManagerCollab extends ZXSkillManager {
  override readonly bCollab: boolean = true;

  protected override newDefault(): ZXRoleSkillMgrBase {
    return new ZXCollabSkillMgr();
  }
}
