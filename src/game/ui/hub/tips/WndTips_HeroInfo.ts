import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { s_godking_skill } from '#game/data/tables/s_godking_skill';
import { s_skill } from '#game/data/tables/s_skill';
import { s_skill_spskill_show } from '#game/data/tables/s_skill_spskill_show';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { CardParam } from '../../common/CardParam';
import { hide } from '../../common/fill';
import { tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { WND } from '../../windows';
import { type Combination, combinationOf, heroSkill } from './heroSkills';
import { WndTipSkill } from './WndTipSkill';

const parts = {
  cardHead: Component,
  cardName: Label,
  nameBg: Image,
  power: Label,
  profession: Image,
  card_hp: Label,
  card_atk: Label,
  card_def: Label,
  card_spe: Label,
  btnTip: Button,

  g_skill: each(Group, 0, 3),
  imgSkill: each(Image, 0, 3),
  skillLev: each(Label, 0, 3),

  /** A combination skill, or a special skill of the hero. */
  g_skill_comb: Group,
  g_skill_comb2: UIComponent,
  compTag: Image,
  img_skill_comb: Image,
  lbl_skill_comb: Label,

  g_godKing: Group,
  gkCamp: Image,
  skillName: Label,
  skillDesc: Label,
  btnMore: Button,
};

const GOD_KINGS = 8;
const [PLAIN, IN_CRYSTAL] = [
  { textColor: 0xffffff, strokeColor: 0x5e301e },
  { textColor: 0x44f8ff, strokeColor: 0x004264 },
];

/** Shows the attributes and skills of a hero. */
export class WndTips_HeroInfo extends UIBase<typeof parts> {
  static get Ins(): WndTips_HeroInfo {
    return singleton(this);
  }

  private readonly mParam = new CardParam();
  private combination?: Combination;
  /** The hero's special skill; 0 for none. */
  private mSpSkill = 0;

  OpenParam(card: CardParam): void {
    this.mParam.get().CloneFrom(card);
    UIMgr.Ins.OpenWindow(WND.WndTips_HeroInfo);
  }

  /** Without a level and a star the hero is shown as he is at first. */
  OpenCardType(cardType: number, lev = 0, star = 0): void {
    const param = this.mParam.get().SetType(cardType).SetAttr_Init(false);
    if (lev && star) param.SetAttr(lev, star).SetQua(ZX_GLOBAL.GetCardQua(star));
    UIMgr.Ins.OpenWindow(WND.WndTips_HeroInfo);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui, mParam: card } = this;
    this.tap(ui.btnTip, () => getWnd('WndTipHeroAttr').Open(card));
    this.tap(ui.g_skill, (place) => WndTipSkill.Ins.OpenCardSkill(card.idCardType, card.u8Lev, place));
    this.tap(ui.g_skill_comb, () => this.OnComb());
    this.tap(ui.btnMore, () => this.OnBtnMore());
  }

  private OnComb(): void {
    const { combination, mSpSkill } = this;
    if (combination) WndTipSkill.Ins.OpenComb(this.mParam, combination.mainLev, combination.skill, combination.mainPos);
    else if (mSpSkill) WndTipSkill.Ins.OpenSkill(mSpSkill);
  }

  private OnBtnMore(): void {
    const card = s_card.Ins.Query(this.mParam.idCardType);
    if (card?.sk_camp !== GOD_KINGS) return;
    getWnd('WndTipsGaySkill').OpenPre(card.sk_sub_camp);
    this.SimpleClose();
  }

  // ---- what it shows

  override OnUpdateUI(): void {
    this.PartUI_Base();
    this.PartUI_Skill();
    this.PartUI_GodKing();
    this.PartUI_Comb();
    if (this.curSkin) hide(this.curSkin, 'g_t', 'g_equip');
  }

  private PartUI_Base(): void {
    const { ui, mParam: card } = this;
    item.SetParam(ui.cardHead, tmpItemParam.get().SetCardParam(card).SetQua(card.qua).SetTipNone());
    MainCommon.SetTextWithQua(ui.cardName, card.GetClergyName(), card.qua);
    ui.nameBg.source = s_card_clergy.Ins.QueryLev(card.idCardType, card.u16ClergyLev)?.sk_icon;
    ui.power.text = NumValFormate(card.nBattlePower, 1);
    ui.profession.source = `or024_${s_card.Ins.QueryProfession(card.idCardType)}_png`;
    for (const [label, value] of [
      [ui.card_hp, card.nHp],
      [ui.card_atk, card.nAtk],
      [ui.card_def, card.nDef],
      [ui.card_spe, card.nSpe],
    ] as const)
      label.text = String(value);
  }

  private PartUI_Skill(): void {
    const { ui } = this;
    const { idCardType, u8Lev } = this.mParam;
    for (const [place, group] of ui.g_skill.entries()) {
      const known = heroSkill(idCardType, u8Lev, place);
      visible(group, !!known);
      if (!known) continue;
      MainCommon.setComponentGray(group, !known.isLearned);
      const row = s_skill.Ins.QueryItem(known.skill);
      ui.imgSkill[place].source = row?.picture;
      ui.skillLev[place].text = row ? String(row.sk_lev) : '';
    }
  }

  private PartUI_GodKing(): void {
    const { ui } = this;
    const card = s_card.Ins.Query(this.mParam.idCardType);
    visible(ui.g_godKing, !!card?.IsGodKing);
    if (!card?.IsGodKing) return;
    ui.gkCamp.source = s_card.GetCampIcon(card);
    const skill = s_skill.Ins.QueryItem(s_godking_skill.Ins.Query(card.sk_sub_camp, 1)?.sk_skill1 ?? 0);
    ui.skillName.text = skill?.sk_name ?? '';
    ui.skillDesc.text = skill?.sk_real_desc ?? '';
  }

  private PartUI_Comb(): void {
    const { ui } = this;
    const special = s_skill_spskill_show.Ins.QueryCard(this.mParam.idCardType);
    this.combination = combinationOf(this.mParam);
    this.mSpSkill = 0;
    const { combination } = this;
    for (const part of [ui.g_skill_comb, ui.compTag]) visible(part, !!combination || !!special);
    MainCommon.setComponentGray(ui.g_skill_comb2, !!combination && !combination.isComplete);
    if (combination) {
      ui.compTag.source = 'ywtywd002_png';
      this.showComb(combination.skill, combination.isInCrystal);
    } else if (special) {
      ui.compTag.source = `ywtywd002_${special.sk_type}_png`;
      const first = s_skill.getSkillFirstId(special.sk_skill_id);
      if (s_skill.Ins.QueryItem(first)) this.mSpSkill = first;
      this.showComb(this.mSpSkill, false);
    }
  }

  private showComb(skillId: number, isInCrystal: boolean): void {
    const { ui } = this;
    const row = s_skill.Ins.QueryItem(skillId);
    ui.img_skill_comb.source = row?.picture;
    Object.assign(ui.lbl_skill_comb, { text: row ? String(row.sk_lev) : '', ...(isInCrystal ? IN_CRYSTAL : PLAIN) });
  }
}

registerWindow('WndTips_HeroInfo', WndTips_HeroInfo, parts, DIALOG);
