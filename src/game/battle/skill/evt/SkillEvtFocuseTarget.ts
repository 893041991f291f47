import type { MapRoleBase } from '../../role/MapRoleBase';
import { RoleMgr } from '../../role/RoleMgr';
import { ZXConvertSkillMgr } from '../ZXConvertSkillMgr';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Which roles are faded. */
enum Kind {
  others = 0,
  ownCamp = 1,
  both = 2,
  /** Both camps, except the partners of a combination. */
  butPartners = 3,
}

/** Fades the roles that take no part in the skill out, and in again. */
export class SkillEvtFocuseTarget extends ZXSkillEvtBase<'focuseTarget'> {
  private passed = 0;

  override Beg(): boolean {
    this.passed = 0;
    return super.Beg();
  }

  override OnUpdate(dt: number): void {
    const { out, stay, in: back } = this.param;
    this.passed += dt;
    const returned = this.passed - out - stay;
    this.isEnd = returned >= back;
    if (this.passed < out) this.SetAlpha(1 - this.passed / out);
    else this.SetAlpha(returned < 0 ? 0 : this.isEnd ? 1 : returned / back);
  }

  SetAlpha(alpha: number): void {
    const { kind } = this.param;
    if (kind !== Kind.ownCamp) this.SetNoneTargetsAlpha(alpha);
    if (kind === Kind.butPartners) this.SetCombPartnerAlpha(alpha);
    else if (kind !== Kind.others) this.SetOwnerCampsAlpha(alpha);
  }

  /** Fades the other side except the targets. */
  private SetNoneTargetsAlpha(alpha: number): void {
    const struck = this.targets.flatMap((target) => target.GetMapRole() ?? []);
    const camp = struck[struck.length - 1]?.Camp;
    if (camp) this.fade(camp, alpha, (role) => !struck.includes(role));
  }

  private SetOwnerCampsAlpha(alpha: number, partners: readonly number[] = []): void {
    this.fade(this.roleOwner?.Camp ?? 0, alpha, (role) => !partners.includes(role.CampPos));
  }

  private SetCombPartnerAlpha(alpha: number): void {
    const mgr = this.roleOwner?.SkillMgr;
    this.SetOwnerCampsAlpha(alpha, mgr instanceof ZXConvertSkillMgr ? mgr.GetCombRole() : []);
  }

  /** Fades the roles for which `isMeant` is true. Those that have fallen are left out, because they fade by themselves. */
  private fade(camp: number, alpha: number, isMeant: (role: MapRoleBase) => boolean): void {
    for (const role of Object.values(RoleMgr.Ins.GetRoleCamp(camp) ?? {}))
      if (role?.IsInBattle() && role !== this.roleOwner && isMeant(role)) role.alpha = alpha;
  }

  override Stop(): void {
    this.SetAlpha(1);
  }

  /** Shows everybody again, even if the step ends early. */
  override OnRelease(): void {
    this.SetAlpha(1);
    super.OnRelease();
  }
}
