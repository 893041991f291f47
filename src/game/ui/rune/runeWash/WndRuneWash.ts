import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_rune_quality, type s_rune_quality_item } from '#game/data/tables/s_rune_quality';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Heard } from '#game/msg/EventData';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import type { RuneInfo } from '../runes/RuneInfo';
import { carries, skillOf } from '../runes/runeSkills';
import { showRune, showRunePrice } from '../runes/runeViews';
import { type WashSide, ZXRuneMgr } from '../runes/ZXRuneMgr';
import { WndRuneWash_tbl } from './WndRuneWash_tbl';
import { WndRuneWashList } from './WndRuneWashList';
import { NO_SLOT, Side, slotsOfRune, WashMode, type WashSlot } from './washSlots';

const RULES = 21001419;
const NEEDS_STARS = 21001418;
const NO_MATERIAL = 21001437;
const CHOOSE_BOTH_SKILLS = 21001439;
const HAS_THAT_SKILL = 21001445;
const RUNE = 21001520;

/** Text ids for each mode: two labels above the lists, one below them, and the button. */
const WORDS = {
  [WashMode.wash]: { labels: [21001513, 21001513, 21001519], action: 21001516 },
  [WashMode.inherit]: { labels: [21001514, 21001515, 21001518], action: 21001517 },
};

const parts = {
  title: Label,
  lbl: each(Label, 0, 2),
  item: Component,
  /** The rune that is used up, and the button below it with which it is chosen. */
  item0: Component,
  btnAdd: Button,
  listLeft: rows(WndRuneWash_tbl),
  listRight: rows(WndRuneWash_tbl),
  /** The chance that the wash succeeds. */
  g_rate: Group,
  resetInfo: Label,
  g_inherit: Group,
  cbInherit: CheckBox,
  costItem: Image,
  costNum: Label,
  btnWash: Button,
  btnRule: Button,
};

/** Gives a rune one skill of another rune (wash), or all of them (inherit). The other rune is used up. */
export class WndRuneWash extends UIBase<typeof parts> {
  static get Ins(): WndRuneWash {
    return singleton(this);
  }

  private mTarget?: RuneInfo;
  private mMaterial?: RuneInfo;
  private mIdCard = 0;
  private mMode = WashMode.wash;
  private mChosen = { [Side.target]: NO_SLOT, [Side.material]: NO_SLOT };

  get Target(): RuneInfo | undefined {
    return this.mTarget;
  }

  private get row(): s_rune_quality_item | undefined {
    return this.mTarget && s_rune_quality.Ins.Query(this.mTarget.qua);
  }

  private get price(): [itemType: number, amount: number] {
    const { row } = this;
    if (!row) return [0, 0];
    return this.mMode === WashMode.wash
      ? [row.sk_wash_cost_type, row.sk_wash_cost_num]
      : [row.sk_inherit_cost_type, row.sk_inherit_cost_num];
  }

  Open(targetRune: RuneInfo, cardId = 0): void {
    this.mTarget = targetRune;
    this.mIdCard = cardId;
    UIMgr.Ins.OpenWindow(WND.WndRuneWash);
  }

  OpenGetId(targetRune: RuneInfo, cardId = 0): void {
    this.Open(targetRune, cardId);
  }

  /** Also clears the chosen skill, because it belonged to the previous material. */
  SetMaterial(rune: RuneInfo | undefined): void {
    this.mMaterial = rune;
    this.mChosen[Side.material] = NO_SLOT;
    this.OnUpdateUI();
  }

  /** Called when a box was ticked. If the choice is refused, the redraw removes the tick. */
  OnTick({ side, slot, skill }: WashSlot): void {
    if (side === Side.material && skill && carries(this.mTarget, skill)) errorTip_strGet(HAS_THAT_SKILL);
    else if (side === Side.material || this.checkStars()) this.mChosen[side] = this.mChosen[side] === slot ? NO_SLOT : slot;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.item0, () => this.chooseMaterial(this.mMaterial));
    this.tap(ui.btnAdd, () => this.chooseMaterial());
    this.tap(ui.btnWash, () => this.OnBtnWash());
    this.tap(ui.btnRule, () => openRules(RULES));
    this.AddCtrlLsn(ui.cbInherit, this.OnMode, Events.CHANGE);
  }

  override OnInit(): void {
    this.mMode = WashMode.wash;
    this.forgetChoices();
    this.AddObserver(Evt.bagRecordChanged, this.OnItemChanged);
    for (const event of [Evt.runeWashAnswered, Evt.runeInheritAnswered]) this.AddObserver(event, this.OnAnswer);
    this.AddObserver(Evt.runeCountChanged, this.OnRunesChanged);
  }

  override OnUpdateUI(): void {
    const { ui, mTarget: target, mMaterial: material, mMode: mode, mChosen: chosen } = this;
    if (!target) return;
    this.PartUI_Mode(target);
    showRune(ui.item, target);
    ui.listLeft.dataProvider = new ArrayCollection(slotsOfRune(target, Side.target, mode, chosen[Side.target]));
    ui.item0.visible = !!material;
    if (material) showRune(ui.item0, material);
    const offered = material
      ? slotsOfRune(material, Side.material, mode, chosen[Side.material], target).filter(({ skill }) => skill)
      : target.skillArr.map((_id, slot): WashSlot => ({ side: Side.material, slot, isPlaceholder: true }));
    ui.listRight.dataProvider = new ArrayCollection(offered);
    this.PartUI_Cost();
  }

  override OnHideWindow(): void {
    this.forgetChoices();
  }

  ReloginClearData(): void {
    this.mTarget = undefined;
    this.mIdCard = 0;
  }

  private PartUI_Mode(target: RuneInfo): void {
    const { ui, mMode: mode } = this;
    const { labels, action } = WORDS[mode];
    for (const [n, label] of ui.lbl.entries()) label.text = strGet(labels[n]);
    ui.title.text = strGet(RUNE) + strGet(action);
    ui.btnWash.label = strGet(action);
    visible(ui.g_inherit, s_rune_quality.Ins.CheckInherit(target.qua));
    ui.cbInherit.selected = mode === WashMode.inherit;
    ui.g_rate.visible = mode === WashMode.wash;
    ui.resetInfo.text = ZX_GLOBAL.GET_RUNE_WASH_RATE_DESC(this.row?.sk_wash_suc_rate ?? 0);
  }

  private PartUI_Cost(): void {
    showRunePrice(this.ui.costItem, this.ui.costNum, ...this.price);
  }

  private forgetChoices(): void {
    this.mMaterial = undefined;
    this.mChosen = { [Side.target]: NO_SLOT, [Side.material]: NO_SLOT };
  }

  /** Whether the target has enough stars for a wash. If not, the player is told so. */
  private checkStars(): boolean {
    const needed = this.row?.sk_wash_open_lev ?? 0;
    const hasEnough = (this.mTarget?.starLev ?? 0) >= needed;
    if (!hasEnough) errorTip_strFormat(NEEDS_STARS, needed);
    return hasEnough;
  }

  private chooseMaterial(present?: RuneInfo): void {
    if (this.mTarget && this.checkStars()) WndRuneWashList.Ins.Open([this.mTarget.idRune, present?.idRune ?? 0], this.mIdCard);
  }

  private OnMode(): void {
    this.mMode = this.ui.cbInherit.selected ? WashMode.inherit : WashMode.wash;
    this.OnUpdateUI();
  }

  private OnBtnWash(): void {
    const { mTarget: target, mMaterial: material } = this;
    if (!target || !this.checkStars()) return;
    const canPay = () => MainCommon.CheckItemNum(...this.price, true);
    if (!material) errorTip_strGet(NO_MATERIAL);
    else if (this.mMode === WashMode.inherit) {
      if (canPay()) ZXRuneMgr.Ins.RuneInheritReq(target.idRune, material.idRune);
    } else {
      const [old, next] = [sideOf(target, this.mChosen[Side.target]), sideOf(material, this.mChosen[Side.material])];
      if (!old || !next) errorTip_strGet(CHOOSE_BOTH_SKILLS);
      else if (canPay()) ZXRuneMgr.Ins.RuneWashReq(old, next);
    }
  }

  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (itemType === this.price[0]) this.PartUI_Cost();
  }

  /** After any answer, also a refusal, the player chooses anew. */
  private OnAnswer(): void {
    this.forgetChoices();
    this.OnUpdateUI();
  }

  private OnRunesChanged(): void {
    if (this.mMaterial && !ZXRuneMgr.Ins.GetRuneInfo(this.mMaterial.idRune)) this.forgetChoices();
    this.OnUpdateUI();
  }
}

function sideOf(rune: RuneInfo, idx: number): WashSide | undefined {
  const skill = skillOf(rune, idx);
  return skill && { idRune: rune.idRune, idx, skillID: skill.row.sk_id, skillQua: skill.group.sk_quality };
}

registerWindow('WndRuneWash', WndRuneWash, parts, DIALOG);
