/*
 * Shows the chosen talent chip beside a possible opponent and lets the player compose the chip or
 * go plundering for it. Nearly all of it depends on `mCurTalent`, where 0 means that nothing is
 * chosen. The choice comes from Open, from the chip's tip through SetTalent, or from the chip type
 * that TalentRobMgr holds. OnUpdateUI settles it before any part is drawn. The main button then
 * composes, resumes a running battle, or opens the window with the three ways to fight.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { RobPkFlag } from '#game/flag/rune/RobPkFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { openTalentShop, plainParam } from '../talents/talentViews';
import { CHIPS_OWNED } from '../vows/WndMakeWishesSkill_tbl';
import { PlunderWindow } from './PlunderWindow';
import { checkTries, freeTries, resumePlunder } from './plunderRules';
import { TalentRobMgr } from './TalentRobMgr';
import { WndTalentChoise } from './WndTalentChoise';
import { WndTalentlearn_Plunder } from './WndTalentlearn_Plunder';
import { WndTalentRecord } from './WndTalentRecord';

const RULES = 10000271;
const CHOOSE_FIRST = 22000422;
const NO_CHIP_CHOSEN = 22000424;
const GO = { withoutChip: 22000377, compose: 22000387, plunder: 22000379 };
const WHITE = 0xffffff;

const parts = {
  g_talnet: Group,
  item: Component,
  itemName: Label,
  g_itemNum: Group,
  itemNum: Label,
  tipChoice: Image,
  g_none: Group,
  g_TargetInfo: Group,
  Model: UIMapRole,
  g_refresh_cost: Group,
  btnGo: Button,
  flagBtnTalent: Image,
  flagForm: Image,
  btnAddNum: Button,
  btnTalentShop: Button,
  btnTip: Button,
  btnRecord: Button,
  flag_record: Image,
};

/** The plunder hall: the talent chip that the player wants, and an opponent who has some. */
export class WndTalentRob extends PlunderWindow<typeof parts> {
  static get Ins(): WndTalentRob {
    return singleton(this);
  }

  /** The talent whose chips the player wants; 0 for none. */
  private mCurTalent = 0;
  private readonly guard = new RequestGuard(Evt.itemComposeAnswered);

  Open(talentId = 0): void {
    // Without an id the present choice stays. As hiding the window clears it, a later opening
    // without an id starts from the chip type in TalentRobMgr.
    this.mCurTalent = talentId || this.mCurTalent;
    UIMgr.Ins.OpenWindow(WND.WndTalentRob);
  }

  /**
   * The talent must be stored before the request is built, because `chip` is derived from it.
   * Nothing is redrawn here; after a choice in the tip, that happens when the window of choices
   * hides.
   */
  SetTalent(talentId: number): void {
    this.mCurTalent = talentId;
    Msgh5new.CreateSetTalentInfotRes(this.chip).send();
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    const { ui } = this;
    this.tap(ui.g_talnet, () => WndTalentChoise.Ins.Open(this.mCurTalent));
    this.tap(ui.btnGo, () => this.OnBtnGo());
    this.tap(ui.btnAddNum, () => MainCommon.ItemUnEnoughTips(Item.plunderToken));
    this.tap(ui.btnTalentShop, openTalentShop);
    this.tap(ui.btnTip, () => openRules(RULES));
    this.tap(ui.btnRecord, () => WndTalentRecord.Ins.Open());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.itemComposeAnswered, this.OnUpdateUI);
    // The flags affect just the markers and the button, so a change of flag doesn't redraw the
    // chip or the opponent.
    for (const flag of [EudemonFlag.Ins, RobPkFlag.Ins]) this.subscriptions.onFlag(flag, this.TalentUI_Btn);
  }

  override AskServer(): void {
    TalentRobMgr.Ins.AskForMissing();
  }

  /** This is also called from battle results and server messages, when the window may be closed. */
  override OnUpdateUI(): void {
    if (!UIMgr.Ins.IsWndVisible(WND.WndTalentRob)) return;
    // Fills in a missing choice first and checks the amount held afterwards, so that a chip taken
    // from TalentRobMgr is dropped as well when the player has none left. The parts drawn below
    // rely on the settled value.
    this.mCurTalent ||= s_card_talent.Ins.QueryChip(TalentRobMgr.Ins.TalentChipType)?.sk_id ?? 0;
    if (!amountHeld(this.chip)) this.mCurTalent = 0;
    this.PartUI_Chip();
    super.OnUpdateUI();
    this.TalentUI_Btn();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mCurTalent = 0;
    // The adventure window is brought up to date on the way back, if it is showing.
    if (UIMgr.Ins.IsWndVisible(WND.WndAdventure)) getWnd('WndAdventure').OnUpdateUI();
  }

  TalentUI_Btn(): void {
    const { ui, mCurTalent: talent, canCompose } = this;
    // The label follows the same order as OnBtnGo: no choice first, then composing, then
    // plundering. Keep the two in step, or the button will promise something else than it does.
    ui.btnGo.label = strGet(!talent ? GO.withoutChip : canCompose ? GO.compose : GO.plunder);
    // Marks the button if the chip can be composed or a free try is left. Tokens alone don't light
    // the mark.
    ui.flagBtnTalent.visible = !!talent && (canCompose || freeTries() > 0);
    ui.flag_record.visible = RobPkFlag.Ins.FlagDefFail || RobPkFlag.Ins.FlagNew;
    ui.flagForm.visible = EudemonFlag.Ins.GetFormFlag(FormType.main);
  }

  PartUI_Target(): void {
    const { ui, curSkin, mCurTalent: talent } = this;
    const known = talent ? TalentRobMgr.Ins.TargetPlayerInfo : undefined;
    // Prefers the detailed record of the opponent and falls back on what TalentRobMgr knows.
    // Without a chosen talent there is no target, even if TalentRobMgr still has one.
    const target = known && (ZXPlayerMgr.Ins.QueryPlayerDoUpdate(known.id, FormType.main) ?? known);
    visible(ui.g_none, !talent);
    for (const control of [ui.g_TargetInfo, ui.btnRefresh, ui.g_refresh_cost]) visible(control, !!talent);
    this.showName(target);
    if (curSkin) MainCommon.SetArtifactBall(curSkin, target?.u32FacadeCardGodWeapon ?? 0, target?.u8nFacadeCardGodWeaponStar ?? 0);
    if (target) UIEffect.SetModel(ui.Model, tmpMdParams.get().SetCardMP(target));
    else UIEffect.DelModel(ui.Model);
  }

  ReloginClearData(): void {
    this.mCurTalent = 0;
  }

  private get chip(): number {
    return s_card_talent.Ins.QueryChipType(this.mCurTalent);
  }

  private get canCompose(): boolean {
    // A chip without a composing recipe counts as one that can't be composed.
    return !!s_item_compose.Ins.Query(this.chip)?.meet;
  }

  private PartUI_Chip(): void {
    const { ui, chip } = this;
    const isChosen = this.mCurTalent !== 0;
    for (const control of [ui.item, ui.g_itemNum]) visible(control, isChosen);
    visible(ui.tipChoice, !isChosen);
    if (isChosen) {
      item.SetParam(ui.item, plainParam(chip));
      item.SetTypeName(ui.itemName, chip);
      const needed = s_item_compose.Ins.Query(chip)?.sk_item_num;
      // With 12 chips held and 30 needed this reads "12/30"; without a recipe it is just "12".
      ui.itemNum.text = strFormat(CHIPS_OWNED, needed ? `${amountHeld(chip)}/${needed}` : amountHeld(chip));
    } else {
      ui.itemName.text = strGet(NO_CHIP_CHOSEN);
      // The label also carries chip names, so its colour is set here and not left over from one of
      // them.
      ui.itemName.textColor = WHITE;
    }
  }

  /**
   * Composing goes before plundering. A running battle is resumed before the tries are checked, so
   * returning to it needs neither a free try nor a token. If the check fails, checkTries itself
   * shows the player how to get tokens.
   */
  private OnBtnGo(): void {
    const { mCurTalent: talent } = this;
    if (!talent) errorTip_strGet(CHOOSE_FIRST);
    else if (this.canCompose) this.guard.send(Msgh5new.CreateItemComposeReq(talent, 1));
    else if (!resumePlunder() && checkTries()) {
      // The choice may have come through Open, which sends nothing, so it is sent here before the
      // opponent is shown.
      this.SetTalent(talent);
      WndTalentlearn_Plunder.Ins.Open(talent);
    }
  }
}

registerWindow('WndTalentRob', WndTalentRob, parts, { showTop: true });
