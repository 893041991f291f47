import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IsTalentChip } from '#game/data/itemKinds';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_item_type } from '#game/data/tables/s_item_type';
import { FuncOpen } from '#game/flag/check';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { partOf } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { resumePlunder } from '#game/ui/rune/plunder/plunderRules';
import { ALL_POSITIONS, PositionTabs } from '#game/ui/rune/talents/PositionTabs';
import { openTalentShop, plainParam, redrawRows, talentSkill } from '#game/ui/rune/talents/talentViews';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { type OwnedChip, ownedChips } from './ownedChips';
import { type TalentLine, WndCompTalentTbl } from './WndCompTalentTbl';

const RULES = 10000270;
const MAIN_BUTTON = {
  shop: { skin: 'Button_wd_yellowSkin', label: 22000380 },
  compose: { skin: 'Button_uf_redwSkin', label: 310000473 },
  plunder: { skin: 'Button_wd_yellowSkin', label: 22000377 },
};

const parts = {
  g_talent: Group,
  listTalent: rows(WndCompTalentTbl),
  btnTalentPos: each(ToggleButton, 0, 4),
  flagTalentPos: each(Image, 0, 4),
  tipNone: Group,
  btnGo: Button,
  g_tanlentBtn: Group,
  curShowTalent: Component,
  leftNum: Label,
  talentName: Label,
  curShowFlag: Image,
  g_showTalent: Group,
  showTalentItem: Component,
  g_showTalentDesc: Group,
  showTalentName: Label,
  showTalentDesc: Label,
  btnCompoundTalent: Button,
  flagBtnTalent: Image,
  btnTalentShop: Button,
  btnTip: Button,
};

/** The chip tab of the forge: composes a talent, or leads to where its chips are to be had. */
export class WndCompTalent extends UIBase<typeof parts> {
  static get Ins(): WndCompTalent {
    return singleton(this);
  }

  private readonly mSelPos = new PositionTabs(() => this.startAnew());
  private mCurShow?: OwnedChip;
  private readonly guard = new RequestGuard(Evt.itemComposeAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndCompTalent);
  }

  OpenForRob(chip: OwnedChip): void {
    this.mCurShow = chip;
    this.Open();
  }

  /** Called when a plunder has ended. */
  RetBattleTalentRob(): void {
    if (UIMgr.Ins.IsWndVisible(WND.WndCompTalent)) this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTalentPos, (pos) => this.mSelPos.choose(ui.btnTalentPos, pos));
    this.tap(ui.btnCompoundTalent, () => this.OnBtnCompound());
    for (const button of [ui.btnTalentShop, ui.btnGo]) this.tap(button, openTalentShop);
    this.tap(ui.btnTip, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.itemComposeAnswered, this.startAnew);
    this.AddObserver(Evt.bagRecordChanged, ({ data: itemType }) => IsTalentChip(itemType) && this.OnUpdateUI());
  }

  override OnUpdateUI(): void {
    const chips = ownedChips();
    visible(this.ui.g_talent, FuncOpen(Func.talentTab));
    this.TalentUI_List(chips);
    this.showSelection();
    this.TalentUI_BtnPosFlag(chips);
  }

  override OnHideWindow(): void {
    this.mCurShow = undefined;
  }

  /** Chooses the first chip again. */
  private startAnew(): void {
    this.mCurShow = undefined;
    this.OnUpdateUI();
  }

  private SetFocus(chip: OwnedChip): void {
    this.mCurShow = chip;
    redrawRows(this.ui.listTalent);
    this.showSelection();
  }

  private showSelection(): void {
    this.TalentUI_Chose();
    this.TalentUI_ShowTalent();
    this.TalentUI_Btn();
  }

  private TalentUI_List(all: readonly OwnedChip[]): void {
    const { ui } = this;
    const chips = all.filter(({ pos }) => this.mSelPos.passes(pos));
    const { mCurShow: kept } = this;
    this.mCurShow = kept ? chips.find(({ talentChipId }) => talentChipId === kept.talentChipId) : chips[0];
    fillList(
      ui.listTalent,
      chips.map((chip) => this.lineOf(chip)),
      this.mSelPos.pos,
    );
    for (const control of [ui.tipNone, ui.btnGo]) visible(control, !chips.length);
  }

  private lineOf(chip: OwnedChip): TalentLine {
    const { talentChipId: id, compseItem: recipe } = chip;
    return {
      id,
      look: () => ({
        shown: plainParam(id),
        isChosen: chip === this.mCurShow,
        hasDot: recipe.meet,
        progress: [recipe.haveTotal, recipe.sk_item_num],
      }),
      onTap: () => this.SetFocus(chip),
    };
  }

  private TalentUI_Chose(): void {
    const { ui, mCurShow: chip } = this;
    visible(ui.g_tanlentBtn, !!chip);
    if (!chip) return;
    const { meet, haveTotal, sk_item_num } = chip.compseItem;
    item.SetParam(ui.curShowTalent, plainParam(chip.talentChipId));
    MainCommon.setComponentGray(partOf(ui.curShowTalent, 'ImgItem'), !meet);
    ui.leftNum.text = `${haveTotal}/${sk_item_num}`;
    ui.talentName.text = s_item_type.Ins.QueryName(chip.talentChipId);
    ui.curShowFlag.visible = meet;
  }

  private TalentUI_ShowTalent(): void {
    const { ui } = this;
    const row = s_card_talent.Ins.Query(this.mCurShow?.compseItem.sk_id ?? 0);
    for (const group of [ui.g_showTalent, ui.g_showTalentDesc]) visible(group, !!row);
    if (!row) return;
    item.SetTalent(ui.showTalentItem, row.sk_id, row.sk_quality);
    ui.showTalentName.text = row.sk_name;
    ui.showTalentDesc.text = talentSkill(row.sk_id, row.sk_quality)?.sk_real_desc ?? '';
  }

  private TalentUI_Btn(): void {
    const { btnCompoundTalent: button, flagBtnTalent: dot } = this.ui;
    const recipe = this.mCurShow?.compseItem;
    const { skin, label } = MAIN_BUTTON[!recipe ? 'shop' : recipe.meet ? 'compose' : 'plunder'];
    button.label = strGet(label);
    wearSkin(button, skin, () => {});
    dot.visible = !!recipe?.meet;
  }

  private TalentUI_BtnPosFlag(chips: readonly OwnedChip[]): void {
    const ready = chips.filter(({ compseItem }) => compseItem.meet);
    for (const [n, dot] of this.ui.flagTalentPos.entries()) dot.visible = ready.some(({ pos }) => n === ALL_POSITIONS || pos === n);
    this.mSelPos.show(this.ui.btnTalentPos);
  }

  private OnBtnCompound(): void {
    const recipe = this.mCurShow?.compseItem;
    if (!recipe) openTalentShop();
    else if (recipe.meet) this.guard.send(Msgh5new.CreateItemComposeReq(recipe.sk_id, 1));
    else if (FuncOpen(Func.talentPlunder, true) && !resumePlunder()) {
      const hall = getWnd('WndTalentRob');
      hall.SetTalent(recipe.sk_id);
      hall.Open(recipe.sk_id);
    }
  }
}

registerWindow('WndCompTalent', WndCompTalent, parts);
