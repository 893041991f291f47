/*
 * Runs a camp's eudemon as a role whose life is its skill points and shows its numbers in a bar
 * over its head. The setters write the attribute first and then pass it to the bar, which may not
 * exist until ShowUIInfo has made it. Casts pass through CastSkill, which may swap the skill for
 * its skin's version before the base class plays it. RoleMgr can use the same object again, so
 * BaseRelease undoes what a battle has left on it.
 */
import { ZXEudemonUIHead } from '#game/battle/buff/ZXEudemonUIHead';
import type { FTSkillInfo } from '#game/battle/report/FTSkillInfo';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_skill } from '#game/data/tables/s_skill';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import { MapRoleBase } from './MapRoleBase';
import { RoleAttr } from './RoleAttr';
import { ActionTag, ROLE_LAYERS, RoleAct, RoleStatus } from './roleConst';
import { SystemShow } from './systemShows';

/** The skill type of a eudemon with an evolution skin is this number plus the skin. */
const SKIN_SKILL_TYPE = 888000;
const LEVELS = 1000;

/** The pet of a camp. Its skill points are its life. */
export class MapRoleEudemon extends MapRoleBase {
  /** Set while it plays the skill that opens the battle. */
  mPreBtlSkill = false;
  /**
   * Stays set after a release, so the next ShowUIInfo fills the same bar again.
   */
  private m_uiEudemon?: ZXEudemonUIHead;

  override get EudemonUI(): ZXEudemonUIHead | undefined {
    return this.m_uiEudemon;
  }

  override ShowUIInfo(_mode: number): void {
    super.ShowUIInfo(1);
    this.m_uiEudemon ??= new ZXEudemonUIHead();
    this.m_uiEudemon.visible = true;
    this.m_uiEudemon.Create(this);
    this.UpdateUIScale();
  }

  override UpdateUIScale(): void {
    super.UpdateUIScale();
    this.m_uiEudemon?.Fit(this.GetUIScale());
  }

  override GetHeadUIH(): number {
    return this.m_uiEudemon?.parent ? this.m_uiEudemon.height : 0;
  }

  override SetSkillPoint(points: number, immediate = false): void {
    this.AttrMgr.SetAttr(RoleAttr.skillPoint, points);
    this.m_uiEudemon?.SetSkillPoint(points, immediate);
    this.AttrMgr.SetAttr(RoleAttr.hp, points);
    // A further 0 ends here once the role counts as dead, so its death is not played twice.
    if (points > 0 || this.IsDead()) return;
    this.SetStatus(RoleStatus.dead, true);
    this.PlayDie(false);
  }

  override SetMaxSkillPoint(maximum: number): void {
    if (this.AttrMgr.GetAttr(RoleAttr.maxSkillPoint) === maximum) return;
    this.AttrMgr.SetAttr(RoleAttr.maxSkillPoint, maximum);
    this.m_uiEudemon?.UpdMaxSp(maximum);
  }

  override SetPower(power: number, immediate = false): void {
    this.AttrMgr.SetAttr(RoleAttr.power, power);
    this.m_uiEudemon?.SetPower(power, immediate);
  }

  /** Plays a step of a show that happens in the bar over its head. */
  PlayShow(kind: number): void {
    if (kind === 3) this.m_uiEudemon?.PlayTw();
    else if (kind === 4) this.m_uiEudemon?.OnShowEnd();
    else if (kind === 5) this.m_uiEudemon?.AddEft();
  }

  override CastSkill(info: FTSkillInfo): boolean {
    const skin = this.AttrMgr.GetAttr(RoleAttr.evolutionSkin);
    // Keeps the level and replaces the type: with skin 2, a power skill 45003 becomes (888000 + 2)
    // * 1000 + 3 = 888002003. The report's own info is changed, so later readers see the new
    // number too.
    if (skin && s_eudemon.IsPowerSkill(info.mSkillID)) info.mSkillID = (SKIN_SKILL_TYPE + skin) * LEVELS + (info.mSkillID % LEVELS);
    const type = s_skill.getSkillType(info.mSkillID);
    this.UpdateSkillMgr(s_skill_convert_show.Ins.Query(type));
    if (s_skill.IsEudemonSkill(type)) this.LastSkillMgr?.Stop();
    return this.castOnLast(info, true);
  }

  override SetAction(action: string, times = -1): boolean {
    // No action means standing idle; `times` is ignored then.
    if (!action) return this.SetIdleAction(RoleAct.stand);
    return this.SetActionRel(action === ActionTag.appear ? RoleAct.appear : RoleAct.named, action, times);
  }

  /** It does not count as busy during its opening skill, because nothing waits for that. */
  override IsInBusy(): boolean {
    const shows = this.SkillMgr.GetDeqCastInfo();
    // Only a queue holding nothing but the opening skill is exempt; with a second cast the base
    // class decides.
    return !(shows.length === 1 && shows[0].mIsEudemonInit) && super.IsInBusy();
  }

  override OnSkillEnd(skillType: number, hasAnswer: boolean): void {
    if (skillType === SystemShow.eudemonEnter) this.mPreBtlSkill = false;
    super.OnSkillEnd(skillType, hasAnswer);
  }

  protected override BaseRelease(): void {
    // Needed when the role is released before its opening skill has ended.
    this.mPreBtlSkill = false;
    this.GetLayer(ROLE_LAYERS.action).alpha = this.GetLayer(ROLE_LAYERS.ui).alpha = 1;
    this.m_uiEudemon?.Release();
    super.BaseRelease();
  }
}
