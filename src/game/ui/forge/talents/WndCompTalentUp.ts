/*
 * Raises a talent by one quality or one star, with a single window for both modes; `mTalentStar`
 * picks the texts, the cost row, the red dots and the message. The cost row of the target's next
 * step yields a demand for each material slot, `WndChoiceTalent` is opened with it, and the chosen
 * ids are kept in `mMaterial`. `SetMaterial` stores a choice and redraws the tab, because the
 * slots exclude each other's talents. `OnBtnUp` sends the ids of both slots once the item and the
 * materials suffice, and `guard` keeps the choice closed while an answer is pending.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { TalentCost } from '#game/data/bases/TalentCost';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import { s_effect } from '#game/data/tables/s_effect';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { RequestGuard } from '#game/msg/RequestGuard';
import { partOf } from '#game/ui/common/fill';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import {
  BASIC_VALUES,
  hasMasterSkill,
  ownTalents,
  positionOf,
  redrawRows,
  type ShownTalent,
  talentName,
  talentParam,
  talentSkill,
  valueParts,
} from '#game/ui/rune/talents/talentViews';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { candidatesFor, demandOf, demandParam, isReadyFor, MATERIAL_SLOTS, materialProgress, stepRowOf } from './materials';
import { starText } from './starText';
import { TalentTab } from './TalentTab';
import { type MaterialChoice, WndChoiceTalent } from './WndChoiceTalent';

/**
 * The title image and the text ids that differ between the modes. `none` serves both as the label
 * of the empty list and as the tip when there is no target.
 */
const MODES = {
  quality: { title: 'ywwd287_png', none: 30000000007, rules: 10000277, button: 22000239 },
  star: { title: 'ywwd287_1_png', none: 30000000006, rules: 22000382, button: 22000241 },
};
const MATERIALS_MISSING = 22000385;
const ENOUGH = 0x0ec000;
const TOO_FEW = 0xfa3b3b;
/** The number of the quality red on the scale of items. */
const SHOWN_RED = 6;

/**
 * `itemNum` 1 and 2 count the chosen talents of the material slots; 3 shows the held and needed
 * amount of the item.
 */
const parts = {
  flagPos: each(Image, 0, 4),
  img_qua: Image,
  g_talent: Group,
  talent: Component,
  talentName: Label,
  g_desc: Group,
  desc: Label,
  g_attr: Group,
  ...valueParts('base_icon_', Image),
  ...valueParts('base_attr_', Label),
  g_item: Group,
  g_item1: Group,
  g_item2: Group,
  /** 0 is the target as it is; 1 and 2 are the materials. */
  itemComp: each(Component, 0, 2),
  itemName: each(Label, 0, 2),
  itemNum: each(Label, 1, 3),
  itemflag: each(Image, 1, 2),
  g_item3: Group,
  item3: Image,
  btnUp: Button,
  flagUp: Image,
};

/** Two tabs of the forge: raises the quality or the star of a talent, for other talents and an item. */
export class WndCompTalentUp extends TalentTab<typeof parts> {
  static get Ins(): WndCompTalentUp {
    return singleton(this);
  }

  /**
   * True raises the star, false the quality. `Open` sets it before the window opens, since the one
   * instance serves both modes.
   */
  private mTalentStar = false;
  /** The ids of the chosen talents, by slot. */
  private readonly mMaterial = new Map<number, readonly number[]>();
  private readonly guard = new RequestGuard(Evt.talentRaiseAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(idTalent = 0, isStarUp = false): void {
    this.mExData = idTalent;
    this.mTalentStar = isStarUp;
    UIMgr.Ins.OpenWindow(WND.WndCompTalentUp);
  }

  /**
   * Replaces the whole choice of the slot. Everything is redrawn, as this choice also changes what
   * the other slot may take and whether the upgrade button gets its dot.
   */
  SetMaterial(slot: number, ids: readonly number[]): void {
    this.mMaterial.set(slot, ids);
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnUp, () => this.OnBtnUp());
    for (const slot of MATERIAL_SLOTS) this.tap(this.ui.itemComp[slot], () => this.OnBtnMaterial(slot));
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.bagRecordChanged, this.OnItemChanged);
    this.subscriptions.onFlag(TalentFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    this.PartUI_Center();
    this.PartUI_Material();
    this.PartUI_Item();
    this.PartUI_Tab();
    this.OnFlag();
    this.PartUI_master();
  }

  // ---- the list

  protected get rulesText(): number {
    return this.mode.rules;
  }

  /** Equal free talents are listed once. */
  protected listed(): UserTalentInfo[] {
    const { mTalentStar: isStar } = this;
    const isAlike = (a: UserTalentInfo, b: UserTalentInfo) =>
      a.nType === b.nType && (isStar ? a.u8Star === b.u8Star : a.u8Quality === b.u8Quality);
    const ready = ownTalents().filter((talent) => isReadyFor(talent, isStar));
    // An owned talent stays in the list. A free one stays only if `find` meets it first among its
    // equals: of three free talents of type 12 and quality 4 in quality mode, one row is left, and
    // an owned one like them keeps its own. The order is red dot first, then owned, higher
    // quality, master skill and position.
    return ready
      .filter((talent) => talent.idOwner || ready.find((other) => !other.idOwner && isAlike(other, talent)) === talent)
      .sort(
        (a, b) =>
          Number(this.GetTalentFlag(b.idTalent)) - Number(this.GetTalentFlag(a.idTalent)) ||
          Number(!!b.idOwner) - Number(!!a.idOwner) ||
          b.u8Quality - a.u8Quality ||
          Number(hasMasterSkill(b.nType)) - Number(hasMasterSkill(a.nType)) ||
          positionOf(a) - positionOf(b),
      );
  }

  protected lookOf(talent: UserTalentInfo) {
    // Without a row for the next step, `progress` is undefined and the entry has no bar.
    const step = this.GetTalentItem(talent);
    return {
      shown: talentParam(this.raised(talent)),
      hasDot: this.GetTalentFlag(talent.idTalent),
      progress: step && materialProgress(talent, step),
    };
  }

  protected clearWork(): void {
    // The materials were chosen for one target and its cost row, so they must not be carried over
    // to another.
    this.mMaterial.clear();
  }

  private get mode() {
    return this.mTalentStar ? MODES.star : MODES.quality;
  }

  /**
   * Undefined if there is no target or the table has no next step for it. The callers then hide
   * the cost or do nothing.
   */
  private GetTalentItem(talent = this.target): TalentCost | undefined {
    return talent && stepRowOf(talent, this.mTalentStar);
  }

  private GetTalentFlag(idTalent: number): boolean {
    return TalentFlag.Ins.GetFlagTypeId(this.mTalentStar, idTalent);
  }

  /** The talent as it will be after the upgrade. */
  private raised({ nType, u8Quality, u8Star }: UserTalentInfo): ShownTalent {
    // A talent of quality 4 with star 2 becomes quality 4 with star 3 in star mode. In quality
    // mode it becomes quality 5, and the star is left out.
    return this.mTalentStar ? { nType, u8Quality, u8Star: u8Star + 1 } : { nType, u8Quality: u8Quality + 1 };
  }

  /** What a slot takes, what is chosen for it, and what may not be chosen. Undefined for a slot that is not used. */
  private choiceFor(slot: number): MaterialChoice | undefined {
    const [{ target }, step] = [this, this.GetTalentItem()];
    const demand = target && step && demandOf(target.nType, step, slot);
    // A talent can fill one slot only. If the target is 40 and slot 1 holds 41 and 42, slot 2 gets
    // 41, 42 and 40 as its `exList`. The slot's own choice is not excluded but handed over as
    // `list`.
    const others = MATERIAL_SLOTS.flatMap((other) => (other === slot ? [] : (this.mMaterial.get(other) ?? [])));
    return demand && { ...demand, list: this.mMaterial.get(slot) ?? [], exList: [...others, this.mTarget] };
  }

  private isComplete(slot: number): boolean {
    const choice = this.choiceFor(slot);
    // A slot that the step does not use counts as complete; otherwise a step with one material
    // could never pass `hasMaterials`.
    return !choice || choice.list.length >= choice.num;
  }

  // ---- drawing

  private PartUI_Center(): void {
    const { ui, target } = this;
    for (const group of [ui.g_talent, ui.g_desc, ui.g_item]) visible(group, !!target);
    visible(ui.btnGet, !target);
    ui.img_qua.source = `ywbg489_${this.GetTalentItem()?.qua ?? SHOWN_RED}_png`;
    if (!target) {
      errorTip_strGet(this.mode.none);
      return;
    }
    const { nType, u8Quality, u8Star } = this.raised(target);
    item.SetTalent(ui.talent, nType, u8Quality, u8Star);
    ui.talentName.text = talentName(nType, u8Quality);
    // The rows for the present star and the next one. In star mode the raised quality equals the
    // present quality, so the two differ by the star alone. With bonus rates of 500 and 800 the
    // gain is 300, which `starText` prints as 3. If either row is missing, the text stays empty.
    const [now, next] = [0, 1].map((more) => s_card_talent_lev.Ins.QueryMaxByStar(u8Quality, target.u8Star + more));
    if (!this.mTalentStar) ui.desc.text = talentSkill(nType, u8Quality)?.sk_real_desc ?? '';
    else ui.desc.textFlow = now && next ? starText(now, next.sk_base_attr_add_rate - now.sk_base_attr_add_rate) : [];
  }

  private PartUI_Material(): void {
    const { ui, target } = this;
    if (!target) return;
    const { nType, u8Quality, u8Star, u16Lev } = target;
    this.showSlot(0, talentParam({ nType, u8Quality, u8Star, u16Lev: this.mTalentStar ? 0 : u16Lev }));
    for (const slot of MATERIAL_SLOTS) {
      const choice = this.choiceFor(slot);
      visible(slot === 1 ? ui.g_item1 : ui.g_item2, !!choice);
      if (!choice) continue;
      this.showSlot(slot, demandParam(choice));
      ui.itemNum[slot].text = `${choice.list.length}/${choice.num}`;
      // The icon stays grey until the slot holds as many talents as it needs, so 1/2 is still grey
      // and 2/2 is not.
      MainCommon.setComponentGray(partOf(ui.itemComp[slot], 'ImgItem'), !this.isComplete(slot));
    }
  }

  private showSlot(slot: number, shown: ItemParam): void {
    item.SetParam(this.ui.itemComp[slot], shown);
    item.SetParamName(this.ui.itemName[slot], shown);
  }

  private PartUI_Item(): void {
    const { ui } = this;
    // The defaults make a missing cost row look like a step without an item: the type is 0 in both
    // cases and the group is hidden.
    const { sk_item_type1: itemType = 0, sk_item_num1: needed = 0 } = this.GetTalentItem() ?? {};
    visible(ui.g_item3, !!itemType);
    if (!itemType) return;
    const held = amountHeld(itemType);
    ui.item3.source = IconInfoMgr.Ins.QueryItem(itemType);
    ui.itemNum[3].text = `${held}/${needed}`;
    // Holding exactly the needed amount is enough: 50/50 gets the colour `ENOUGH`, 49/50 gets
    // `TOO_FEW`.
    ui.itemNum[3].textColor = held >= needed ? ENOUGH : TOO_FEW;
  }

  private PartUI_Tab(): void {
    const { ui, mode } = this;
    ui.img_title.source = mode.title;
    ui.lbl_none.text = strGet(mode.none);
    ui.btnUp.label = strGet(mode.button);
  }

  /**
   * Runs when the flag reports a change and at each full redraw, because the dots of the slots and
   * of the button also depend on the chosen materials.
   */
  private OnFlag(): void {
    const { ui } = this;
    for (const [pos, dot] of ui.flagPos.entries()) dot.visible = TalentFlag.Ins.GetFlagTypePos(this.mTalentStar, pos);
    redrawRows(ui.DataList);
    for (const [slot, dot] of ui.itemflag.entries()) {
      const choice = this.choiceFor(slot);
      // The dot invites a choice, so it needs an unfilled slot and enough candidates to fill it
      // entirely. With 2 needed and 1 chosen, three candidates light it and a single one does not.
      // The target and the talents in the other slot are not counted.
      dot.visible = !!choice && !this.isComplete(slot) && candidatesFor(choice, choice.exList).length >= choice.num;
    }
    const step = this.GetTalentItem();
    // These are the conditions under which `OnBtnUp` sends its request.
    ui.flagUp.visible = !!step && this.hasMaterials() && MainCommon.CheckItemNum(step.sk_item_type1, step.sk_item_num1);
  }

  private PartUI_master(): void {
    const { ui, target } = this;
    // The basic values appear only if the next quality is red or better: `ShowQua` 5 gives 6 and
    // shows them, 4 gives 5 and hides them. Star mode leaves them out.
    const isShown = target && !this.mTalentStar && target.ShowQua + 1 >= SHOWN_RED;
    const row = isShown ? s_card_talent_lev.Ins.QueryMinByStar(target.u8Quality + 1) : undefined;
    visible(ui.g_attr, !!row);
    if (!row) return;
    for (const { effect, key } of BASIC_VALUES) {
      ui[`base_icon_${key}`].source = s_effect.Ins.QueryIcon(effect);
      ui[`base_attr_${key}`].text = String(row[`sk_${key}`]);
    }
  }

  // ---- acting

  private hasMaterials(): boolean {
    return MATERIAL_SLOTS.every((slot) => this.isComplete(slot));
  }

  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    // Other items leave the display alone. Without a cost row the right side is undefined and
    // matches no item type.
    if (itemType === this.GetTalentItem()?.sk_item_type1) this.PartUI_Item();
  }

  private OnBtnMaterial(slot: number): void {
    const choice = this.choiceFor(slot);
    // The choice stays closed while an answer is pending, so that it does not change under a
    // request already sent.
    if (choice && !this.guard.busy) WndChoiceTalent.Ins.Open(slot, choice);
  }

  private OnBtnUp(): void {
    const step = this.GetTalentItem();
    if (!step) return;
    // The ids go out as one flat list, those of slot 1 before those of slot 2.
    const ids = MATERIAL_SLOTS.flatMap((slot) => this.mMaterial.get(slot) ?? []);
    // The item is checked first, so a player who lacks both the item and the materials is told
    // about the item.
    if (!MainCommon.CheckItemNum(step.sk_item_type1, step.sk_item_num1)) MainCommon.ItemUnEnoughTips(step.sk_item_type1);
    else if (!this.hasMaterials()) errorTip_strGet(MATERIALS_MISSING);
    else if (this.mTalentStar) ZxTalentMgr.Ins.MsgTalentStarUpReq(this.mTarget, ids, this.guard);
    else ZxTalentMgr.Ins.MsgTalentUpReq(this.mTarget, ids, this.guard);
  }
}

registerWindow('WndCompTalentUp', WndCompTalentUp, parts);
