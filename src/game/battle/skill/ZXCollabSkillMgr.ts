import { s_colla } from '#game/data/tables/s_colla';
import type { MapRoleBase } from '../role/MapRoleBase';
import type { SC_Data } from './SC_Data';
import type { SkillCastParam, SkillEnded } from './SkillCastParam';
import { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/**
 * The skills of a fighter with two bodies. Each body plays its own show, and the fighter plays one for both. The skill is over when the
 * last of them has ended.
 */
export class ZXCollabSkillMgr extends ZXRoleSkillMgrBase {
  override readonly Type: number = 2;
  /** The managers of the bodies, in their order. */
  private mMgrs: readonly ZXRoleSkillMgrBase[] = [];

  AddMgr(part: ZXRoleSkillMgrBase): void {
    if (!this.mMgrs.includes(part)) this.mMgrs = [...this.mMgrs, part];
  }

  get MgrsLength(): number {
    return this.mMgrs.length;
  }

  override SetSkillMgr(): void {
    for (const part of this.mMgrs) part.GetOwner()?.SetSkillMgr(part);
  }

  override IsCastSkill(): boolean {
    return super.IsCastSkill() || this.mMgrs.some((part) => part.IsCastSkill());
  }

  override CastSkillEx(skillType: number, request: SkillCastParam): boolean {
    const { roleOwner: role } = this;
    if (!role) return false;
    const { Data: skill, EndCallBack: ended } = request;
    const id = role.BaseInfo?.id ?? role.CardType;
    const striker = s_colla.Ins.GetCardCollaActDataRole(id, skillType);
    let playing = 0;
    let hasAnswer = false;
    const count: SkillEnded = (show, mgr) => {
      hasAnswer ||= !!show?.IsAnswered;
      if (--playing) return;
      ended?.(show, mgr);
      this.OnAllSkillEnd(show, skillType, hasAnswer);
    };
    const shows = s_colla.Ins.GetCardCollaSk(id, skillType);
    let hasStriker = false;
    for (const [i, part] of this.mMgrs.entries()) {
      if (!shows[i]) continue;
      const isStriker = i === striker;
      // Only the body that hits gets the targets and the counterattack. The others play copies without them.
      const copy = skill?.Clone(undefined, { targets: isStriker, atkBackInfo: isStriker });
      const asked = request.Clone().SetData(copy).SetShowData(true).SetEndCallBack(count);
      if (!part.CastSkillEx(shows[i], asked)) continue;
      playing++;
      hasStriker ||= isStriker;
    }
    if (hasStriker && skill) {
      skill.SetActTargets(false);
      skill.mIsCopy = true;
    }
    const own = request.Clone().SetShowData(true).SetEndCallBack(count);
    own.SetCollaType(s_colla.Ins.GetCardMainCollaSk(id, skillType));
    if (super.CastSkillEx(skillType, own)) playing++;
    request.SetRetSCID(own.RetSCID);
    return playing > 0;
  }

  /** Does nothing, because the fighter is told only when all shows have ended. */
  protected override tellRole(): void {}

  OnAllSkillEnd(show?: SC_Data, skillType = show?.skillType ?? 0, hasAnswer = false): void {
    const role: MapRoleBase | undefined = this.roleOwner;
    role?.OnSkillEnd(skillType, hasAnswer);
    role?.SkillManager.OnSkillEnd(this);
  }

  override Interrupt(): void {
    for (const part of this.mMgrs) part.Interrupt();
    super.Interrupt();
  }

  override Stop(): void {
    for (const part of this.mMgrs) part.Stop();
    super.Stop();
  }

  override $Clear(): void {
    super.$Clear();
    this.mMgrs = [];
  }
}
