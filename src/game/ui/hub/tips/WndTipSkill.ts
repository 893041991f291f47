/*
 * Explains a skill: its texts and levels, its buffs, a rune's rating and the heroes of a
 * combination. Three public methods open it, for a bare skill, for a hero's place and for a
 * combination, and all of them end in open, which stores the request and asks for the window.
 * OnUpdateUI then draws from these fields in three parts. Their order matters, because the
 * combination part replaces the mark and the kind that the skill part has set.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { buff_desc } from '#game/data/tables/buff_desc';
import { s_card } from '#game/data/tables/s_card';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { SetSkillTarget, SKILL_LEV_MAX_NUM, s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { s_skill_convert, type s_skill_convert_item } from '#game/data/tables/s_skill_convert';
import { s_skill_spskill_show } from '#game/data/tables/s_skill_spskill_show';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { CardParam } from '../../common/CardParam';
import { tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { WND } from '../../windows';
import { heroSkill, levelsOf } from './heroSkills';
import { AHEAD, bitsOf, combinationText, cooldownText, levelLine, levelsAhead, levelTexts, REACHED } from './skillTexts';

const FROM_LEVEL = 510000810;
const SUITS = 22000439;
const COMBO = 510000651;

const parts = {
  img_skill: Image,
  quaFrame: Image,
  skill_name: Label,
  skill_type: Label,
  skill_lev: Label,
  lbl_cd: Label,
  /** The kind of a special skill. */
  img_comb: Image,
  skill_defualt_des: Label,
  lbl_desc: Label,
  skillTarget: Component,

  lv: each(Group, 1, SKILL_LEV_MAX_NUM),
  need_lv: each(Label, 1, SKILL_LEV_MAX_NUM),

  img_buff: each(Image, 1, 4),
  limg_line: UIComponent,
  g_buff: each(Group, 0, 3),
  buff_name: each(Label, 0, 2),
  buff_desc: each(Label, 0, 2),

  lbl_recommend: Label,
  ImgRate: Image,

  /** The heroes who cast a combination skill together. */
  g_comb: Group,
  comp_card: each(Component, 1, 3),
  img_btl: each(UIComponent, 1, 3),
  comb_desc: Label,

  g_levup: Group,
  levup_desc: Label,
};

/** Skills without a visible level. */
const isWithoutLevel = (id: number) => id >= 200000001 && id <= 200999003;
/**
 * States of the skin: the first is for combinations with a third hero, the second for everything
 * else, plain skills included.
 */
const THREE_HEROES = '3head';
const USUAL = 'all';
const BUFF_PICTURES = 4;

/** Explains a skill. */
export class WndTipSkill extends UIBase<typeof parts> {
  static get Ins(): WndTipSkill {
    return singleton(this);
  }

  private mIDSkill = 0;
  // The hero whose skill is shown; 0 for none.
  private mCardType = 0;
  /**
   * With no hero this is 0, so any positive unlock level counts as not yet reached.
   */
  private mCardLev = 0;
  /**
   * Handed to SetSkillTarget, which draws whom the skill hits.
   */
  private mCardFormPos = 0;
  /** For a combination skill: the hero from whose tip this one was opened. */
  private mCardInfo?: CardInfo;
  /** The quality of the frame around rune skills. */
  private mQua = 0;
  /** Hides that frame. */
  private mShowQuaFram = false;

  OpenSkill(skillId: number, quality?: number, hideFrame = false): void {
    // A call without a quality keeps the one set before, whereas hideFrame falls back to false
    // when left out.
    if (quality !== undefined) this.mQua = quality;
    this.mShowQuaFram = hideFrame;
    this.open(skillId);
  }

  /** The skill in one of a hero's places. */
  OpenCardSkill(cardType: number, cardLev: number, place: number, formPos = 0): void {
    // If the hero has no skill in this place, the window does not open.
    const known = heroSkill(cardType, cardLev, place);
    if (known) this.open(known.skill, cardType, cardLev, formPos);
  }

  /** Shows a combination skill. Its level depends on the main hero, so `mainLev` and `mainPos` are his. */
  OpenComb(card: CardParam, mainLev: number, skillId: number, mainPos: number): void {
    // Fills a CardParam of its own instead of holding on to the caller's object. It is set before
    // open, so that it is there when the window draws.
    this.mCardInfo = new CardParam().CloneFrom(card);
    this.open(skillId, card.idCardType, mainLev, mainPos);
  }

  /**
   * The zeros used by default clear the hero of an earlier opening. Otherwise a bare skill would
   * be drawn with that hero's level and position.
   */
  private open(skillId: number, cardType = 0, cardLev = 0, formPos = 0): void {
    this.mIDSkill = skillId;
    this.mCardType = cardType;
    this.mCardLev = cardLev;
    this.mCardFormPos = formPos;
    UIMgr.Ins.OpenWindow(WND.WndTipSkill);
  }

  override OnHideWindow(): void {
    this.mShowQuaFram = false;
  }

  // ---- what it shows

  override OnUpdateUI(): void {
    this.PartUI_LevUp();
    const row = s_skill.Ins.QueryItem(this.mIDSkill);
    if (row) this.PartUI_Skill(row);
    // Must come after PartUI_Skill, whose mark and kind it overwrites. It runs even without a
    // skill row, so that the group of heroes is hidden or filled in that case too.
    this.PartUI_Comb(row);
  }

  private PartUI_LevUp(): void {
    const { ui, mCardType, mCardLev } = this;
    // Levels ahead make sense only for a hero with a known level. Otherwise the list is empty,
    // which hides the group and clears its text.
    const ahead = mCardType && mCardLev ? levelsAhead(this.mIDSkill, mCardType, mCardLev) : [];
    visible(ui.g_levup, ahead.length > 0);
    ui.levup_desc.textFlow = ahead;
  }

  private PartUI_Skill(row: s_skill_item): void {
    const { ui } = this;
    // The mark is looked up by the skill's type, not by its full ID. Without one the picture is
    // hidden and its source removed.
    const mark = s_skill_spskill_show.Ins.CheckSkill(s_skill.getSkillType(row.sk_id));
    ui.img_skill.source = row?.picture;
    ui.skill_name.text = row.sk_name;
    visible(ui.img_comb, !!mark);
    ui.img_comb.source = mark ? `ywtywd002_${mark}_png` : undefined;

    const levels = levelsOf(row.sk_id);
    // The first level is read below, so a skill without levels stops here, with picture, name and
    // mark already set.
    if (!levels.length) return;
    // A skill unlocked at 30 gets the added note for a hero of level 20, but no longer at level
    // 30.
    const isAhead = row.sk_unlock_lv > this.mCardLev;
    ui.skill_defualt_des.text = levels[0].GetDesc('sk_common_desc');
    ui.lbl_desc.text = row.sk_real_desc + (isAhead ? strFormat(FROM_LEVEL, row.sk_unlock_lv) : '');
    // A skill already at the highest level gets an empty list, which hides all the level lines.
    this.showLevels(row.sk_lev === SKILL_LEV_MAX_NUM ? [] : levels);
    const buffs = bitsOf(row.sk_buff_desc, BUFF_PICTURES);
    for (const [n, picture] of ui.img_buff.entries()) {
      // Pictures are numbered from 1, the list from 0. If bitsOf returns [2, 5], the first two
      // pictures show ywwd425_2_png and ywwd425_5_png, and the other two are hidden.
      visible(picture, !!buffs[n - 1]);
      if (buffs[n - 1]) picture.source = `ywwd425_${buffs[n - 1]}_png`;
    }
    // SKILL_KINDS is declared below the class, which works because this runs after the module has
    // loaded. Kind 3 gives the text 510000603.
    ui.skill_type.text = strGet(SKILL_KINDS + row.sk_type);
    ui.skill_lev.text = isWithoutLevel(row.sk_id) ? '' : `LV${row.sk_lev}`;
    SetSkillTarget(ui.skillTarget, row, this.mCardFormPos);
    this.showFrame(row);
    this.showBuffs(row);
    this.showRating(row.sk_id);
  }

  private showLevels(levels: readonly s_skill_item[]): void {
    const { ui } = this;
    // Levels without a text are dropped before the lines are filled, so no gap appears. If levels
    // 1 and 3 have texts and 2 has none, they take the first and second line.
    const described = levels.filter((row) => levelTexts(row).length);
    for (const [n, line] of ui.lv.entries()) {
      const level = described[n - 1];
      visible(line, !!level);
      if (level) ui.need_lv[n].textFlow = levelLine(level, this.mCardLev);
    }
  }

  private showFrame(row: s_skill_item): void {
    const { ui } = this;
    const isRune = s_skill.IsRuneSkill(row.sk_id);
    ui.lbl_cd.text = cooldownText(row);
    // A rune shows its cooldown only if it has one. Of the other skills, those of totems hide it.
    visible(ui.lbl_cd, isRune ? !!row.sk_cd : !s_skill.IsTotemSkill(row.sk_id));
    visible(ui.quaFrame, isRune && !this.mShowQuaFram);
    if (isRune) ui.quaFrame.source = `ywtybg028_${this.mQua}_png`;
  }

  private showBuffs(row: s_skill_item): void {
    const { ui } = this;
    // An ID without a row stays in the list as undefined. It hides its own group and does not move
    // the others up.
    const texts = row.GetBuffDescID.map((id) => buff_desc.Ins.Query(id));
    for (const [n, group] of ui.g_buff.entries()) {
      const text = texts[n];
      visible(group, !!text);
      if (!text) continue;
      ui.buff_name[n].text = text.sk_buff_name;
      ui.buff_desc[n].text = text.sk_buff_desc;
    }
    // The line appears as soon as one buff was found.
    visible(
      ui.limg_line,
      texts.some((text) => text),
    );
  }

  /** How good a rune's skill is, and for whom. */
  private showRating(skillId: number): void {
    const { ui } = this;
    // Skills outside the rune groups show neither text nor picture. A group without sk_evaluate
    // still shows whom the skill suits.
    const group = s_rune_skill_group.Ins.QueryBySkillId(skillId);
    visible(ui.lbl_recommend, !!group);
    visible(ui.ImgRate, !!group?.sk_evaluate);
    if (!group) return;
    ui.lbl_recommend.text = strFormat(SUITS, group.sk_recommend);
    if (group.sk_evaluate) ui.ImgRate.source = `ywwd306_${group.sk_evaluate}_png`;
  }

  private PartUI_Comb(skill: s_skill_item | undefined): void {
    const { ui } = this;
    const row = s_skill_convert.Ins.QueryBySkill(this.mIDSkill);
    const state = row?.sk_comb_card3 ? THREE_HEROES : USUAL;
    // The state is set only when it differs from the current one, and before the heroes are drawn
    // into it.
    if (state !== this.$getCurState()) this.setCurState(state);
    visible(ui.g_comb, !!row);
    if (!row) return;
    visible(ui.img_comb, true);
    ui.img_comb.source = 'ywtywd002_png';
    ui.skill_type.text = strGet(COMBO);
    this.showHeroes(row, skill?.sk_name ?? '');
  }

  private showHeroes({ sk_comb_card1, sk_comb_card2, sk_comb_card3 }: s_skill_convert_item, skill: string): void {
    const { ui } = this;
    // An unused place holds 0 and is dropped, so a pair leaves two heroes, in places 1 and 2.
    const cards = [sk_comb_card1, sk_comb_card2, sk_comb_card3].filter((card) => card);
    // showHero also draws, so it has to run for all heroes first. Calling it inside `every` would
    // stop at the first missing hero and leave the rest undrawn.
    const present = cards.map((card, i) => this.showHero(card, i + 1));
    const names = cards.flatMap((card) => s_card.Ins.Query(card)?.sk_name ?? []);
    ui.comb_desc.text = combinationText(names, !!sk_comb_card3, skill);
    ui.comb_desc.textColor = present.every((isThere) => isThere) ? REACHED : AHEAD;
  }

  /** Returns whether the hero is available: this tip was opened for him, or he is in the line-up. */
  private showHero(cardType: number, place: number): boolean {
    const { ui } = this;
    // The hero the tip was opened for counts as available even outside the line-up, and his data
    // comes from the caller. The others are looked up in the line-up.
    const isShown = cardType === this.mCardType;
    const card = isShown ? this.mCardInfo : ZxFormMgr.Ins.GetCardInfo(cardType);
    const param = tmpItemParam.get().SetItemType(cardType);
    // With card data the hero is drawn as he is now; without it just his type is known. SetTipNone
    // applies to both cases.
    item.SetParam(ui.comp_card[place], (card ? param.SetCardInfo(card) : param).SetTipNone());
    const isThere = isShown || !!card;
    MainCommon.setComponentGray(ui.comp_card[place], !isThere);
    visible(ui.img_btl[place], !isThere);
    return isThere;
  }
}

/** The text with the name of a skill's kind has this id plus the kind. */
const SKILL_KINDS = 510000600;

registerWindow('WndTipSkill', WndTipSkill, parts, DIALOG);
