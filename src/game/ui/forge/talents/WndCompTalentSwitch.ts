/*
 * Lets the player pay to roll another type for the chosen talent, then save or drop the result. A
 * tap on the roll button leads through up to two questions to `request`, whose answer lands in
 * `mRCard`; saving sends that same type back and clears it. `mRCard` and the pending state of
 * `guard` together tell whether there is a roll to lose. Closing, a change of target or position,
 * and the way to the shop therefore pass through `whenFree`, which asks first.
 */
import { strFormat, strGet, strHtmlFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { s_item_swap } from '#game/data/tables/s_item_swap';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';

import { ITEM_SWAP_TYPE } from '#game/ui/hero/campTemple/ITEM_SWAP_TYPE';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import {
  hasMasterSkill,
  openTalentShop,
  ownTalents,
  positionOf,
  type ShownTalent,
  takeOff,
  talentName,
  talentParam,
  talentSkill,
} from '#game/ui/rune/talents/talentViews';
import { WND } from '#game/ui/windows';
import { callLater } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { TalentTab } from './TalentTab';

const RULES = 22000292;
const NOTHING_TO_SWAP = 22000246;
const ROLL_FOR = 22000248;
const REALLY_SAVE = 22000293;
const GIVE_ROLL_UP = 22000294;
const LOSE_MASTER_ROLL = 22000295;
const TAKE_OFF_FIRST = 22000296;
const NOT_ROLLED_YET = 22000297;
const PAY_FOR_ROLL = 22000298;

/** The numbers of the parts on either side. */
const [PRESENT, ROLLED] = [3, 4];

const parts = {
  g_switch_left: Group,
  g_switch_right: Group,
  g_switch_right_desc: Group,
  itemComp: each(Component, PRESENT, ROLLED),
  itemName: each(Label, PRESENT, ROLLED),
  desc: each(Label, PRESENT, ROLLED),
  desc_empty: Label,
  btn_switch: Button,
  btnSave: Button,
  lcard_eft1: Group,
  lcard_eft2: Group,
  rcard_eft1: Group,
};

/** The swap tab of the forge: a paid roll offers another type for a talent, which the player saves, rolls again or gives up. */
export class WndCompTalentSwitch extends TalentTab<typeof parts> {
  static get Ins(): WndCompTalentSwitch {
    return singleton(this);
  }

  /** The rolled type that waits to be saved; 0 for none. */
  private mRCard = 0;
  private readonly guard = new RequestGuard(Evt.itemSwapAnswered);

  /**
   * The id is stored before the window opens, and `OnHideWindow` sets it back to 0, so it serves
   * one showing only.
   */
  Open(idTalent = 0): void {
    this.mExData = idTalent;
    UIMgr.Ins.OpenWindow(WND.WndCompTalentSwitch);
  }

  /** Whether a roll waits to be saved, or is on its way. */
  GetIsHaveNew(): boolean {
    // A busy guard counts as well, because the answer under way may bring a roll that is not in
    // `mRCard` yet.
    return this.mRCard !== 0 || this.guard.busy;
  }

  /** Whether the player may leave. If a roll waits, he is asked first. If he gives it up, `leave` and `then` run. */
  OnCheckSwapEnd(leave?: () => void, then?: () => void): boolean {
    // With nothing to lose this returns true and runs neither callback; the caller goes on by
    // itself. False means that the question was put, and the callbacks run later or not at all.
    if (!this.mTarget || !this.GetIsHaveNew()) return true;
    askThen(strGet(GIVE_ROLL_UP), () => {
      // `super` is needed here: the override in this class would find the roll still waiting and
      // ask the same question again.
      super.SetTarget(0);
      leave?.();
      then?.();
    });
    return false;
  }

  /**
   * The window may still be open when this returns, since closing can depend on the player's
   * answer.
   */
  override SimpleClose(): void {
    this.whenFree(() => super.SimpleClose());
  }

  override SetTarget(idTalent: number): void {
    // The present target is skipped, so choosing it again neither asks anything nor drops the
    // waiting roll.
    if (!this.IsTarget(idTalent)) this.whenFree(() => super.SetTarget(idTalent));
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btn_switch, () => this.OnBtnSwitch());
    this.tap(this.ui.btnSave, () => this.OnBtnSave());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.cardTalentsChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    this.PartUI_Item();
    this.PartUI_Center();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mExData = 0;
    // These are the three holders to which `PartUI_Center` adds its glow effects.
    for (const holder of [this.ui.lcard_eft1, this.ui.lcard_eft2, this.ui.rcard_eft1]) UIEffect.DelSeqAni(holder);
  }

  // ---- the list

  protected get rulesText(): number {
    return RULES;
  }

  protected listed(): UserTalentInfo[] {
    const least = s_config.Ins.QueryVal('TALENT_CHANGE_MIN_QUALITY');
    // Free talents come first, then higher quality, then position. A free one of quality 4 stands
    // before an owned one of quality 6, because the first comparison gives 0 - 1 = -1 and the
    // others are not reached.
    return ownTalents()
      .filter(({ u8Quality }) => u8Quality >= least)
      .sort((a, b) => Number(!!a.idOwner) - Number(!!b.idOwner) || b.u8Quality - a.u8Quality || positionOf(a) - positionOf(b));
  }

  protected override firstTarget(talents: readonly UserTalentInfo[]): UserTalentInfo | undefined {
    // Talents with an owner are passed over, so there is no first target if all of them have one.
    return talents.find(({ idOwner }) => !idOwner);
  }

  protected lookOf(talent: UserTalentInfo) {
    return { shown: talentParam(talent), isGrey: !!talent.idOwner };
  }

  protected clearWork(): void {
    this.mRCard = 0;
  }

  protected override OnRow(talent: UserTalentInfo): void {
    // A tap on an owned talent does not make it the target. The player is asked whether to take it
    // off instead.
    if (talent.idOwner) askThen(strGet(TAKE_OFF_FIRST), () => takeOff(talent));
    else super.OnRow(talent);
  }

  protected override OnBtnPos(pos: number): void {
    this.mTab.show(this.ui.btnPos);
    // Only a real change of position can cost the roll, so a tap on the position already shown
    // asks nothing.
    if (pos !== this.mTab.pos) this.whenFree(() => super.OnBtnPos(pos));
  }

  protected override OnBtnShop(): void {
    this.whenFree(() => {
      this.startOver();
      openTalentShop();
    });
  }

  private whenFree(go: () => void): void {
    // `go` runs at once if nothing waits. Otherwise it is handed over as `leave` and runs after
    // the player has given the roll up, when `super.SetTarget(0)` has already been called.
    if (this.OnCheckSwapEnd(go)) go();
  }

  // ---- drawing

  private PartUI_Item(): void {
    const { ui, target, mRCard: rolled } = this;
    for (const control of [ui.g_switch_left, ui.g_switch_right_desc, ui.btnSave, ui.btn_switch]) visible(control, !!target);
    visible(ui.g_switch_right, !!target && !!rolled);
    visible(ui.desc_empty, !target);
    ui.lbl_none.text = strGet(NOTHING_TO_SWAP);
    // The visibility of `lbl_none` is read here and not set, so it has to be settled before this
    // method runs.
    visible(ui.btnGet, ui.lbl_none.visible);
    if (!target) return;
    this.showSide(PRESENT, target);
    // `mRCard` holds no more than a type, so the rolled side is a copy of the target with only
    // `nType` replaced.
    if (rolled) this.showSide(ROLLED, { ...target, nType: rolled });
    else ui.desc[ROLLED].text = strGet(NOT_ROLLED_YET);
    MainCommon.setComponentGray(ui.btnSave, !rolled);
    // The price follows the present type and quality, not the rolled type, and `offerRoll` looks
    // up the same row. Without a row the button shows 0.
    const price = s_item_swap.Ins.Query(target.nType, target.u8Quality);
    ui.btn_switch.label = strFormat(ROLL_FOR, price?.sk_item_num1 ?? 0);
    ui.btn_switch.icon = IconInfoMgr.Ins.QueryItem(price?.sk_item_type1 ?? 0);
  }

  private showSide(side: number, shown: ShownTalent): void {
    const { ui } = this;
    const skill = talentSkill(shown.nType, shown.u8Quality);
    item.SetParam(ui.itemComp[side], talentParam(shown).SetTip(true));
    ui.itemName[side].text = skill?.sk_name ?? `empty:${shown.nType}`;
    ui.desc[side].text = skill?.sk_real_desc ?? `empty:${shown.nType}`;
  }

  /** Places without a talent glow. */
  private PartUI_Center(): void {
    const { ui } = this;
    const glow = (holder: Group, effect: string, isEmpty: boolean) =>
      isEmpty ? UIEffect.AddEffectFront(holder, tmpEft.get().SetEft(effect)) : UIEffect.DelSeqAni(holder);
    ui.img_title.source = 'ywwd287_2_png';
    // The left side glows without a target, the right side without a roll. Once a target is
    // chosen, the left effects go and the right one stays until a roll arrives.
    glow(ui.lcard_eft1, 'ui_zhz001', !this.target);
    glow(ui.lcard_eft2, 'ui_zhz002', !this.target);
    glow(ui.rcard_eft1, 'ui_zhz001', !this.mRCard);
  }

  // ---- rolling and saving

  private OnBtnSwitch(): void {
    const { target, mRCard: rolled } = this;
    if (!target) return;
    // A new roll overwrites the waiting one. If that one has a master skill, the player confirms
    // its loss before the price comes up, so he may see two questions in a row.
    if (!hasMasterSkill(rolled)) {
      this.offerRoll(target);
      return;
    }
    const question = strHtmlFormat(LOSE_MASTER_ROLL, talentName(rolled, target.u8Quality));
    const dialog = tmpConfirmInfo.get().SetBtnNum(2).SetCheckType(ConfirmKey.talentSkillDrop).SetContent(question);
    // The next question uses the same dialog, which has to close first.
    dialog.SetCbFunc(() => callLater(() => this.offerRoll(target), this)).OpenWnd();
  }

  private offerRoll({ idTalent, nType, u8Quality }: UserTalentInfo): void {
    const price = s_item_swap.Ins.Query(nType, u8Quality);
    if (!price) return;
    if (!MainCommon.CheckItemNum(price.sk_item_type1, price.sk_item_num1)) {
      // A roll from before the last login is paid for already. So the server is asked even if the player can no longer pay.
      this.request(idTalent, 0, () => MainCommon.ItemUnEnoughTips(price.sk_item_type1));
      return;
    }
    const question = strHtmlFormat(PAY_FOR_ROLL, price.sk_item_num1, item.GetName(price.sk_item_type1));
    const dialog = tmpConfirmInfo.get().SetBtnNum(2).SetCheckType(ConfirmKey.talentRoll).SetCostWarn(true).SetContent(question);
    dialog.SetCbFunc(() => this.request(idTalent, 0)).OpenWnd();
  }

  private OnBtnSave(): void {
    // Both values are read before the question, so the type that is sent is the one that waited
    // when the player was asked.
    const { mTarget: idTalent, mRCard: rolled } = this;
    if (idTalent && rolled) askThen(strGet(REALLY_SAVE), () => this.request(idTalent, rolled));
  }

  /** Saves the rolled type, or rolls one if `toSave` is 0. The answer is ignored if another talent has become the target. */
  private request(idTalent: number, toSave: number, onRefused?: () => void): void {
    this.guard.send(Msgh5new.CreateItemSwap(ITEM_SWAP_TYPE.TIEM_SWAP_TALENT, idTalent, toSave), (nType) => {
      const { target } = this;
      // A 0 is a refusal and has to be dealt with before the comparison below: for a roll `toSave`
      // is 0 too, and the refusal would pass for a save.
      if (!nType) onRefused?.();
      if (!nType || target?.idTalent !== idTalent) return;
      // The type in the answer tells a save from a roll. Suppose type 12 is rolled: the request
      // carried 0, 12 differs from it, and `mRCard` becomes 12. Saving then sends 12, the answer
      // is 12 again, and `mRCard` goes back to 0.
      const isSaved = nType === toSave;
      this.mRCard = isSaved ? 0 : nType;
      if (isSaved) {
        const shown = talentParam({ nType, u8Quality: target.u8Quality, u8Star: target.u8Star }).SetTip(true);
        getWnd('WndFlyGetItemSwitch').SwithGet(shown.SetName(talentSkill(nType, target.u8Quality)?.sk_name ?? ''));
      }
      this.OnUpdateUI();
    });
  }
}

registerWindow('WndCompTalentSwitch', WndCompTalentSwitch, parts);
