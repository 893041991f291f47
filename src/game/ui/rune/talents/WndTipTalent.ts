/*
 * Shows a talent with its skill, its values and the buttons that suit the place from which the tip
 * was opened. The openers go through `openWith`, which stores what to show before the window
 * opens; drawing and taps then work from those fields. `OnUpdateUI` first hides the optional
 * blocks, and the methods after it show again what applies. The talent is looked up by its id
 * whenever it is needed, so a redraw is enough after a successful raise. `nextStep` decides both
 * the label of the right button and what a tap on it does.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { buff_desc } from '#game/data/tables/buff_desc';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { FuncOpen, TeamLev } from '#game/flag/check';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { Heard } from '#game/msg/EventData';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { stepRowOf } from '#game/ui/forge/talents/materials';
import { getWnd } from '#game/ui/getWnd';
import { TALENT_QUALITY_TYPE, type UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { tipActions } from '#game/ui/hub/tips/tipActions';
import { TipAction } from '#game/ui/hub/tips/tipButtons';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { canReset } from './resetReturns';
import { BASIC_VALUES, bonusOf, checkGuild, type ShownTalent, takeOff, talentSkill, type ValueKey, valueParts } from './talentViews';
import { WndRecGet4 } from './WndRecGet4';
import { WndTalentLearn } from './WndTalentLearn';
import { WndTalentSell } from './WndTalentSell';

const MASTER_SUFFIX = 22000245;
const SKILL_NAME = 10100019;
const BONUS_RATE = 22000453;
const TAKEN_OFF = 10000145;
const RAISED = 10000131;
const NOT_RAISED = 10000132;
/**
 * `star`, `level` and `quality` are also the results of `nextStep`, which `PartUI_Buttons` uses as
 * keys here. Rename them in both places.
 */
const LABELS = { sell: 22000354, use: 22000242, takeOff: 22000202, replace: 22000244, star: 22000241, level: 22000240, quality: 22000239 };

const { eTQT_ORANGE: ORANGE, eTQT_RED: RED } = TALENT_QUALITY_TYPE;

const parts = {
  img_qua: Image,
  comp_talent: Component,
  talent_name: Label,
  talent_skillName: Label,
  skill_desc: Label,
  g_skill_buff1: Group,
  buff_name1: Label,
  buff_desc1: Label,
  g_attr: Group,
  ...valueParts('base_icon_', Image),
  ...valueParts('base_attr_', Label),
  g_add_attr: Group,
  ...valueParts('add_icon_', Image),
  ...valueParts('add_attr_', Label),
  g_attr_rate: Group,
  lbl_attr_rate: Label,
  g_go: Group,
  btnGo: Button,
  getway_lev: Label,
  g_btn: Group,
  g_del: Group,
  btnDel: Button,
  btnChange: Button,
  g_upbtn: Group,
  btnUp: Button,
  flag_up: Image,
  btnReset: Button,
};

/** The tip of a talent. It can show a talent that the player owns, or a type of talents, also as it would be with red quality. */
export class WndTipTalent extends UIBase<typeof parts> {
  static get Ins(): WndTipTalent {
    return singleton(this);
  }

  /**
   * Id of the player's own talent; 0 if the tip was opened for a type only.
   */
  private mTalent = 0;
  /**
   * Decides the type only when `mTalent` finds no talent. `Open` leaves it at 0.
   */
  private mTalentType = 0;
  private isFromBag = false;
  private isMasterTip = false;
  /**
   * Counts only outside the bag; a tip from the bag shows its buttons without asking this field.
   */
  private isShowBtn = true;
  /** The talent that was taken off last. When the answer comes, the tip may show another one. */
  private takenOff?: number;
  private readonly guard = new RequestGuard(Evt.talentTakenOffAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(idTalent: number, showButtons = true): void {
    this.openWith({ idTalent, showButtons });
  }

  /**
   * The type is needed besides the id, because the buttons for selling and using pass on the type
   * and not the id.
   */
  OpenForBag(idTalent: number, talentType: number): void {
    this.openWith({ idTalent, talentType, isFromBag: true });
  }

  /**
   * If id 0 finds no talent, the tip takes the quality from the table of types and offers `g_go`
   * in place of the action buttons.
   */
  OpenTip(talentType: number): void {
    this.openWith({ talentType });
  }

  OpenFromMasterTip(talentType: number): void {
    this.openWith({ talentType, isMasterTip: true });
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnGo, () => this.OnBtnGo());
    this.tap(ui.btnDel, () => this.OnBtnLeft());
    this.tap(ui.btnChange, () => this.OnBtnCenter());
    this.tap(ui.btnUp, () => this.OnBtnRight());
    this.tap(ui.btnReset, () => this.OnBtnReset());
  }

  override OnInit(): void {
    this.AddObserver(Evt.talentTakenOffAnswered, this.OnTakenOff);
    this.AddObserver(Evt.talentRaiseAnswered, this.OnRaised);
    this.subscriptions.onFlag(TalentFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.comp_talent.enabled = false;
    // All optional blocks start hidden, because the same window may have shown another talent
    // before. `PartUI_Center` and `PartUI_master` can return early and would otherwise leave old
    // blocks on screen.
    for (const extra of [ui.g_attr, ui.g_add_attr, ui.g_attr_rate, ui.g_go, ui.g_btn, ui.btnReset]) visible(extra, false);
    // This path ends before any button is drawn, so `g_go`, `g_btn` and `btnReset` keep the hidden
    // state set above.
    if (this.isMasterTip) {
      this.PartUI_MasterTip();
      return;
    }
    this.PartUI_Center();
    this.OnFlag();
    this.PartUI_master();
  }

  /**
   * The id and the type are kept, so a handler can close the tip first and read them afterwards,
   * as `OnBtnFrom` does with the type.
   */
  override OnHideWindow(): void {
    this.isFromBag = false;
  }

  /**
   * Undefined if the manager has no talent with this id. Callers have to allow for that, since a
   * tip may be about a type only.
   */
  private get UTInfo(): UserTalentInfo | undefined {
    return ZxTalentMgr.Ins.GetUTInfo(this.mTalent);
  }

  /**
   * The defaults matter: what an opener leaves out is reset here, so nothing from the previous use
   * of this shared window remains.
   */
  private openWith({ idTalent = 0, talentType = 0, isFromBag = false, isMasterTip = false, showButtons = true }): void {
    this.mTalent = idTalent;
    this.mTalentType = talentType;
    this.isFromBag = isFromBag;
    this.isMasterTip = isMasterTip;
    this.isShowBtn = showButtons;
    UIMgr.Ins.OpenWindow(WND.WndTipTalent);
  }

  // ---- drawing

  private PartUI_Center(): void {
    const { ui, UTInfo: talent } = this;
    const nType = talent?.nType ?? this.mTalentType;
    const row = s_card_talent.Ins.Query(nType);
    visible(ui.btnReset, !!talent && canReset(talent));
    // `showTalent` draws as well as checks. A mere type is drawn with the quality from its row,
    // without level or star. If a table row is missing, the go and action buttons stay hidden.
    if (!row || !this.showTalent(talent ?? { nType, u8Quality: row.sk_quality })) return;
    // Has to come after `showTalent`, which sets the name anew. That also keeps the suffix from
    // piling up when the tip is redrawn.
    if (row.sk_master_skill) ui.talent_name.text += strGet(MASTER_SUFFIX);
    const { bOpen, desc } = TeamLev(row.sk_team_lev);
    visible(ui.g_go, !talent);
    visible(ui.getway_lev, !bOpen);
    ui.getway_lev.text = desc;
    // Material gets no buttons at all. For other types the bag is enough, even if no talent was
    // found; elsewhere the talent must be the player's own and the opener must have allowed
    // buttons.
    visible(ui.g_btn, !s_card_talent.GetIsMaterial(nType) && (this.isFromBag || (!!talent && this.isShowBtn)));
    this.PartUI_Buttons();
  }

  private PartUI_Buttons(): void {
    const { ui, UTInfo: talent, isFromBag } = this;
    ui.btnDel.label = strGet(isFromBag ? LABELS.sell : LABELS.takeOff);
    ui.btnChange.label = strGet(isFromBag ? LABELS.use : LABELS.replace);
    // In the bag this button sells, and is hidden for red quality or better. Elsewhere it takes
    // the talent off, so it needs a hero who wears it, which means an `idOwner` other than 0.
    visible(ui.g_del, isFromBag ? !talent?.isRedOrBetter : !!talent?.idOwner && this.isShowBtn);
    const step = this.nextStep();
    // Without a next step the label falls back to `quality`, but the line below hides the button
    // then.
    ui.btnUp.label = strGet(LABELS[step ?? 'quality']);
    visible(ui.g_upbtn, !!step);
  }

  /** Returns false if the tables lack this talent and quality. */
  private showTalent({ nType, u8Quality, u8Star, u16Lev }: ShownTalent): boolean {
    const { ui } = this;
    const row = s_card_talent_quality.Ins.QueryItem(nType, u8Quality);
    if (!row) return false;
    const skill = talentSkill(nType, u8Quality);
    // Without a skill, id 0 is looked up. When no buff is found, its block is hidden and its texts
    // are emptied.
    const buff = buff_desc.Ins.Query(skill?.sk_buff_desc_id1 ?? 0);
    ui.img_qua.source = `ywbg206_${row.qua}_png`;
    ui.talent_name.text = row.sk_name;
    ui.talent_skillName.text = strFormat(SKILL_NAME, row.sk_name);
    item.SetTalent(ui.comp_talent, nType, u8Quality, u8Star, u16Lev);
    ui.skill_desc.text = skill?.sk_real_desc ?? '';
    visible(ui.g_skill_buff1, !!buff);
    ui.buff_name1.text = buff?.sk_buff_name ?? '';
    ui.buff_desc1.text = buff?.sk_buff_desc ?? '';
    return true;
  }

  /** Shows the values that the talent has from its star alone, and those that its levels have added. */
  private PartUI_master(): void {
    const { ui, UTInfo: talent } = this;
    // Values are drawn only for red quality or better. Returning here leaves all value blocks
    // hidden, as `OnUpdateUI` set them.
    if (!talent?.isRedOrBetter || !s_card_talent.Ins.Query(talent.nType) || s_card_talent.GetIsMaterial(talent.nType)) return;
    const base = s_card_talent_lev.Ins.QueryMinByStar(talent.u8Quality, talent.u8Star);
    if (!base) return;
    const rate = base.sk_base_attr_add_rate;
    this.showValues('base', (key) => base[`sk_${key}`], rate);
    visible(ui.g_attr_rate, !!rate);
    // Rates are in ten-thousandths, so dividing by 100 gives per cent: a rate of 1500 is shown as
    // 15.
    ui.lbl_attr_rate.text = strFormat(BONUS_RATE, rate / 100);
    // At level 0, or if the table lacks the level, the block of added values stays hidden.
    const now = talent.lev && s_card_talent_lev.Ins.QueryByLev(talent.u8Quality, talent.lev, talent.u8Star);
    // Only the difference is shown here: with 1000 health in `base` and 1600 in `now`, the block
    // shows 600. The rate is still the one from `base`; at 1500 it appends `+90`.
    if (now) this.showValues('add', (key) => now[`sk_${key}`] - base[`sk_${key}`], rate);
  }

  /**
   * Draws from the type alone and always with red quality. The query names no star, so the table's
   * own default applies. The line with the rate stays hidden, though the bonus is still appended
   * to the values.
   */
  private PartUI_MasterTip(): void {
    const { mTalentType: nType } = this;
    if (!this.showTalent({ nType, u8Quality: RED }) || s_card_talent.GetIsMaterial(nType)) return;
    const base = s_card_talent_lev.Ins.QueryMinByStar(RED);
    if (base) this.showValues('base', (key) => base[`sk_${key}`], base.sk_base_attr_add_rate);
  }

  /**
   * Fills one block, whose parts are found by joining `block` and the key of the value. The bonus
   * is rounded down and follows the amount: 200 at a rate of 1500 gets `+30`, while a rate of 0
   * appends nothing.
   */
  private showValues(block: 'base' | 'add', amountOf: (key: ValueKey) => number, rate: number): void {
    const { ui } = this;
    visible(block === 'base' ? ui.g_attr : ui.g_add_attr, true);
    for (const { effect, key } of BASIC_VALUES) {
      ui[`${block}_icon_${key}`].source = s_effect.Ins.QueryIcon(effect);
      ui[`${block}_attr_${key}`].text = GetEffectStr(effect, amountOf(key), ':') + (rate ? `+${bonusOf(amountOf(key), rate)}` : '');
    }
  }

  /**
   * Called by the subscription to `TalentFlag` as well as while drawing, so the mark can change
   * without a redraw of the whole tip. In the bag it stays hidden.
   */
  private OnFlag(): void {
    const { mTalent: id } = this;
    const flag = TalentFlag.Ins;
    this.ui.flag_up.visible = !this.isFromBag && (flag.GetFlagTalent(id) || flag.GetFlagTalentStar(id) || flag.GetFlagTalentLev(id));
  }

  // ---- buttons

  /** What the right button raises. For talents below red quality, the tip in the bag offers only the step from orange to red. */
  private nextStep(): 'star' | 'level' | 'quality' | undefined {
    const { UTInfo: talent } = this;
    if (!talent) return undefined;
    if (this.isFromBag && !talent.isRedOrBetter) return talent.u8Quality === ORANGE && talent.IsCanUpQua() ? 'quality' : undefined;
    // The order settles which step is offered when several are possible: a star goes before a
    // level, and quality has its turn only when neither can rise.
    if (talent.IsCanUpStar()) return 'star';
    if (talent.IsCanUpLev()) return 'level';
    return FuncOpen(Func.talentHighQuality) && stepRowOf(talent, false) ? 'quality' : undefined;
  }

  /** Closes the tip, because it would cover the window of the vows. */
  private OnBtnGo(): void {
    ZXGoFuncMgr.Ins.OnGoFunc(Func.talentVows);
    // While the vows are still locked, the tip stays open.
    if (FuncOpen(Func.talentVows)) this.SimpleClose();
  }

  private OnBtnLeft(): void {
    if (this.isFromBag) this.OnBtnFrom();
    else this.OnBtnDel();
  }

  /**
   * In the bag this button uses the item; elsewhere it opens the choice of a replacement for the
   * same hero and position. `talent` is read before the tip closes, so both are still at hand.
   */
  private OnBtnCenter(): void {
    const { UTInfo: talent } = this;
    if (this.isFromBag) this.OnBtnUse();
    else if (talent) {
      this.SimpleClose();
      WndTalentLearn.Ins.Open(talent.idOwner, talent.nEquipPos);
    }
  }

  /**
   * The step is worked out again at the tap, so a talent that has changed since the last drawing
   * gets the step that holds now. Without a step nothing happens.
   */
  private OnBtnRight(): void {
    const step = this.nextStep();
    if (step === 'level') this.OnBtnUpLev();
    else if (step) this.openForge(step === 'star' ? COMP_TYPE.talent_star : COMP_TYPE.talent_up);
  }

  private OnBtnDel(): void {
    // The id is noted only if `takeOff` returns true. `OnTakenOff` compares it with the talent
    // shown when the answer arrives.
    if (this.UTInfo && takeOff(this.UTInfo, this.guard)) this.takenOff = this.mTalent;
  }

  private OnBtnUpLev(): void {
    getWnd('WndTalentUpLev').Open(this.mTalent);
    this.SimpleClose();
  }

  /**
   * Both tabs of the forge need a guild. Without one the player gets the message from `checkGuild`
   * and the tip stays open.
   */
  private openForge(tab: COMP_TYPE): void {
    if (!checkGuild()) return;
    getWnd('WndCompMain').Open(tab, this.mTalent);
    this.SimpleClose();
  }

  private OnBtnFrom(): void {
    this.SimpleClose();
    WndTalentSell.Ins.Open(this.mTalentType);
  }

  private OnBtnUse(): void {
    tipActions[TipAction.use](this.mTalentType);
    this.SimpleClose();
  }

  private OnBtnReset(): void {
    // Checked again at the tap, because the talent may have changed since the button was drawn.
    if (this.UTInfo && canReset(this.UTInfo)) WndRecGet4.Ins.Open(this.UTInfo);
  }

  private OnTakenOff({ data: ok }: Heard<'talentTakenOffAnswered'>): void {
    if (!ok) return;
    successTip_strGet(TAKEN_OFF);
    // If talent 7 is taken off and the tip shows talent 9 by the time of the answer, the message
    // still appears but the tip for 9 stays open.
    if (this.takenOff === this.mTalent) this.SimpleClose();
  }

  /**
   * A raise can change the values, the next step and the reset button, so everything is drawn
   * again. A failed one leaves the drawing as it is.
   */
  private OnRaised({ data: ok }: Heard<'talentRaiseAnswered'>): void {
    if (ok) {
      successTip_strGet(RAISED);
      this.OnUpdateUI();
    } else errorTip_strGet(NOT_RAISED);
  }
}

registerWindow('WndTipTalent', WndTipTalent, parts, DIALOG);
