/*
 * Creates a temporary copy of the caster for each target and lets it cast the show `param.show` on
 * that target alone. Beg creates the copies, OnUpdate starts them one by one, and the step is over
 * when the last has ended. The status `dead` is the signal for that: onSkillEnd sets it after a
 * show, and begin sets it if the cast is refused. OnRelease then returns the roles to the cache.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import type { FTRoleTarget } from '../../report/FTRoleTarget';
import { FTSkillInfo } from '../../report/FTSkillInfo';
import { BTL_SPD } from '../../role/BattleFunc';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { RoleAttr } from '../../role/RoleAttr';
import { RoleStatus } from '../../role/roleConst';
import { type IRoleSkillCB, MapRoleSkill } from '../MapRoleSkill';
import { SkillCastParam } from '../SkillCastParam';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

const HP = 99999999;
const ANY_PLACE = 999;

interface Shadow {
  readonly role: MapRoleSkill;
  readonly target: FTRoleTarget;
  /** The skill that the shadow will cast; undefined once it has begun. */
  skill?: FTSkillInfo;
  hasEnded?: boolean;
}

/** Shadows of the caster hit the targets: one for each target, one after another. */
export class SkillEvtFSS extends ZXSkillEvtBase<'fss'> implements IRoleSkillCB {
  private shadows: readonly Shadow[] = [];
  private begun = 0;
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    const { scData: show, roleOwner: caster, param } = this;
    this.shadows = [];
    if (!show || !caster) return false;
    show.UpdateHitStatus();
    // Targets for which no shadow could be created are dropped here.
    this.shadows = this.targets.flatMap((target) => this.newShadow(caster, target) ?? []);
    if (!this.shadows.length) return false;
    this.begun = 0;
    // Starts with the full delay, so the first shadow begins on the first update: with delay 200
    // and dt 16, 216 is already past it. The next ones wait for the whole delay.
    this.passed = param.delay;
    caster.alpha = param.alpha;
    return true;
  }

  private newShadow(caster: MapRoleBase, target: FTRoleTarget): Shadow | undefined {
    const role = CacheMgr.Ins.New(MapRoleSkill);
    if (!role.Create(caster.BaseInfo, caster.Camp)) {
      CacheMgr.Ins.Delete(role);
      return undefined;
    }
    role.ROLE_DIR = caster.ROLE_DIR;
    role.AttrMgr.SetAttr(RoleAttr.speed, Math.floor(BTL_SPD * this.param.speed));
    role.AttrMgr.SetAttr(RoleAttr.hp, HP);
    // The attribute is in percent: a scale of 1.5 becomes 150.
    role.AttrMgr.SetAttr(RoleAttr.modelScale, caster.Scale * 100);
    role.CopyAction(caster);
    role.UpdDmgReRole(caster);
    role.SetParam(this, this.param.alpha);
    role.Born(caster.worldX, caster.worldY, caster.AttrMgr.GetAttr(RoleAttr.posShow, ANY_PLACE));
    const skill = CacheMgr.Ins.New(FTSkillInfo);
    skill.mSkillID = this.scData?.Data?.mSkillID ?? 0;
    skill.mIsCopy = true;
    // The clone gets a SkillInfo of its own, while the reported target keeps the one it has.
    const own = target.Clone();
    own.SkillInfo = skill;
    skill.mTargets = [own];
    return { role, target, skill };
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    if (this.begun < this.shadows.length && this.passed > this.param.delay) {
      this.passed = 0;
      this.begin(this.shadows[this.begun++]);
    }
    for (const shadow of this.shadows)
      if (!shadow.hasEnded && shadow.role.CheckStatus(RoleStatus.dead)) {
        // Ensures that a shadow is released once, since OnUpdate keeps going through the whole
        // list and OnRelease checks it too.
        shadow.hasEnded = true;
        shadow.role.Release();
        // If the shadow has played its show, the target has got the reported HP, and this show must not add anything.
        if (this.scData && !shadow.skill) shadow.target.GetMapRole()?.GetHPParam().SetRate(this.scData.idCast);
      }
    this.isEnd = this.shadows.every(({ hasEnded }) => hasEnded);
  }

  private begin(shadow: Shadow): void {
    const { role, skill } = shadow;
    role.Load();
    const request = new SkillCastParam().SetData(skill).SetShowData(true);
    // A successful cast takes the skill over, so the shadow lets go of it. After a refusal it
    // stays here, and OnRelease gives it back.
    if (role.SkillMgr.CastSkillEx(this.param.show, request)) shadow.skill = undefined;
    else role.SetStatus(RoleStatus.dead, true);
  }

  onSkillEnd(role: MapRoleSkill): void {
    // Only marks the shadow; OnUpdate releases it later, outside this callback.
    role.SetStatus(RoleStatus.dead, true);
  }

  override OnRelease(): void {
    for (const { role, skill, hasEnded } of this.shadows) {
      if (!hasEnded) role.Release();
      CacheMgr.Ins.Delete(role);
      CacheMgr.Ins.Delete(skill);
    }
    this.shadows = [];
    if (this.roleOwner) this.roleOwner.alpha = 1;
    this.TryActOthers();
    super.OnRelease();
  }
}
