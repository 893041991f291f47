import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { SetSkillTarget, s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { s_skill_convert_show, type s_skill_convert_show_item } from '#game/data/tables/s_skill_convert_show';
import { s_skill_spskill_show, type s_skill_spskill_show_item } from '#game/data/tables/s_skill_spskill_show';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { heroSkill } from '#game/ui/hub/tips/heroSkills';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { HeroPanel } from './HeroPanel';
import { IN_CRYSTAL } from './heroStats';
import { skillsAt } from './levelSteps';

const PLAIN = { textColor: 0xffffff, strokeColor: 0x5e301e };

const parts = {
  g_skill: each(Group, 0, 3),
  img_skill: each(Image, 0, 3),
  lbl_skill: each(Label, 0, 3),
  skill_target: each(Component, 0, 3),
  /** The slot for a combined or special skill, the part of it that turns grey, and the picture of its kind. */
  g_skill_comb: Group,
  g_skill_comb2: Group,
  img_comb: Image,
  img_skill_comb: Image,
  lbl_skill_comb: Label,
  skill_target_comb: Component,
};

/** A hero's four skills, and an extra slot. It shows a skill that he has only together with other heroes, or a special skill. */
export class HeroSkillPanel extends HeroPanel<typeof parts> {
  /** The ids of the combined and of the special skill; one of them, or both, are 0. */
  private combSkill = 0;
  private mSpSkill = 0;
  /** The level and position of the hero on whom the combined skill depends. */
  private mainCardLev = 1;
  private mainCardPos = 0;

  /** His position in the main formation; 0 if he is not in it. */
  private get position(): number {
    return ZxFormMgr.Ins.GetFormPos(this.mCard.idCard);
  }

  override OnCreate(): void {
    this.tap(this.ui.g_skill, (slot) => this.OnBtnSkillTip(slot));
    this.tap(this.ui.g_skill_comb, () => this.OnBtnCombSKill());
  }

  OnUpdateUI(): void {
    this.PartUI_SkillInfo();
    this.PartUI_FristSkill();
  }

  private PartUI_SkillInfo(): void {
    const { ui } = this;
    const { idCard, idCardType, CrystalLev } = this.mCard;
    for (const [slot, group] of ui.g_skill.entries()) {
      const known = heroSkill(idCardType, CrystalLev, slot);
      visible(group, !!known);
      if (!known) continue;
      const skill = s_skill.Ins.QueryItem(known.skill);
      ui.img_skill[slot].source = skill?.picture;
      showLevel(ui.lbl_skill[slot], skill?.sk_lev ?? 0, idCard);
      SetSkillTarget(ui.skill_target[slot], s_skill.Ins.QueryItem(known.first), this.position);
      MainCommon.setComponentGray(group, !known.isLearned);
    }
  }

  private PartUI_FristSkill(): void {
    const { idCardType } = this.mCard;
    const combination = s_skill_convert_show.Ins.QueryByCard(idCardType);
    const special = s_skill_spskill_show.Ins.QueryCard(idCardType);
    this.combSkill = this.mSpSkill = 0;
    visible(this.ui.g_skill_comb, !!(combination ?? special));
    if (combination) this.PartUI_CombSkill(combination);
    else if (special) this.PartUI_SpSkill(special);
  }

  /** The combined skill has the same level as the first skill of the hero on whom it depends. */
  private PartUI_CombSkill({ sk_comb_card1: mainType, sk_comb_skill, all_card }: s_skill_convert_show_item): void {
    const { ui, mCard: hero } = this;
    const forms = ZxFormMgr.Ins;
    const main = hero.idCardType === mainType ? hero : forms.GetCardInfo(mainType);
    const leading = main && skillsAt(mainType, main.CrystalLev)?.[0];
    const level = leading === undefined ? 1 : s_skill.getSkillLevel(leading);
    this.mainCardLev = main?.CrystalLev ?? 1;
    this.mainCardPos = forms.GetFormPos(main?.idCard ?? 0);
    this.combSkill = sk_comb_skill * 1000 + level;
    ui.img_comb.source = 'ywtywd002_png';
    this.showExtra(s_skill.Ins.QueryItem(this.combSkill), this.mainCardPos, !forms.CheckCardTypeListInForm(all_card));
    showLevel(ui.lbl_skill_comb, level, main?.idCard);
  }

  private PartUI_SpSkill({ sk_type, sk_skill_id }: s_skill_spskill_show_item): void {
    const id = s_skill.getSkillFirstId(sk_skill_id);
    const skill = s_skill.Ins.QueryItem(id);
    this.ui.img_comb.source = `ywtywd002_${sk_type}_png`;
    if (!skill) return;
    this.mSpSkill = id;
    this.showExtra(skill, this.position, false);
    showLevel(this.ui.lbl_skill_comb, skill.sk_lev);
  }

  private showExtra(skill: s_skill_item | undefined, caster: number, isGrey: boolean): void {
    const { ui } = this;
    ui.img_skill_comb.source = skill?.picture;
    SetSkillTarget(ui.skill_target_comb, skill, caster);
    MainCommon.setComponentGray(ui.g_skill_comb2, isGrey);
  }

  private OnBtnSkillTip(slot: number): void {
    getWnd('WndTipSkill').OpenCardSkill(this.mCard.idCardType, this.mCard.CrystalLev, slot, this.position);
  }

  private OnBtnCombSKill(): void {
    const tip = getWnd('WndTipSkill');
    if (this.combSkill) tip.OpenComb(this.mCard, this.mainCardLev, this.combSkill, this.mainCardPos);
    else if (this.mSpSkill) tip.OpenSkill(this.mSpSkill);
  }
}

/** Uses the crystal's colours if the level comes from hero `idCard` and he is in the crystal. */
function showLevel(label: Label, level: number, idCard = 0): void {
  Object.assign(label, { text: String(level) }, idCard && ZxCrystalSlotMgr.Ins.IsIntSlot(idCard) ? IN_CRYSTAL : PLAIN);
}

registerView('HeroSkillPanel', HeroSkillPanel, parts, 'HeroSkillPanelSkin');
