import { MapRoleBase } from '../role/MapRoleBase';
import { RoleStatus } from '../role/roleConst';

export interface IRoleSkillCB {
  onSkillEnd(role: MapRoleSkill): void;
}

/** A shadow of a fighter. It plays one skill for him and does not take part in the battle. */
export class MapRoleSkill extends MapRoleBase {
  private listener?: IRoleSkillCB;

  SetParam(listener: IRoleSkillCB, alpha: number): void {
    this.listener = listener;
    this.alpha = alpha;
  }

  override ShowUIInfo(): void {}

  /** The shadow does not run back: it leaves as soon as its skill has ended. */
  override OnSkillEnd(): void {
    this.listener?.onSkillEnd(this);
  }

  override IsInBattle(): boolean {
    return !this.IsReleased && !this.CheckStatus(RoleStatus.dead);
  }

  override Release(): void {
    this.listener = undefined;
    super.Release();
  }
}
