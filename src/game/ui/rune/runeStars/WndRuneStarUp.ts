/*
 * Shows what one more star would do to a rune and sends the request for it. `Open` stores only the
 * rune's id, and the rune is looked up again at each use, so redraws work with the manager's
 * current data. Drawing has two halves: the attributes, and the cost, which also depends on the
 * runes picked as material. Picks come in through `SetSelList` and are handed to the picking
 * window when it is opened again. Events redraw what they touch, and a successful answer empties
 * the picks.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { idsOfRunes, PickFor, tellToPick } from '../runeLists/picking';
import { WndRuneCompFilter } from '../runeLists/WndRuneCompFilter';
import type { RuneInfo } from '../runes/RuneInfo';
import { nextStarCost, runeTypeOf } from '../runes/runeRules';
import { AT_LAST_STAR, runeParam, showCount, showMaterialRunes, showRune } from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { showStep, starStep } from './starStep';

/** The runes that could be used up for a star, which are given by their quality. */
const freeMaterials = (quality: number): number => ZXRuneMgr.Ins.GetFreeRuneByQua(quality).length;

/**
 * The numbered parts run from 0 to 5, so one index `n` addresses the same attribute in each of
 * them and in the rune's `attrArr`.
 */
const parts = {
  rune_old: Component,
  rune_new: Component,
  /** The arrow between the old and the new values. */
  g_m: Group,
  group: each(Group, 0, 5),
  icon: each(Image, 0, 5),
  type: each(Label, 0, 5),
  l_val: each(Label, 0, 5),
  r_val: each(Label, 0, 5),
  g_r: each(Group, 0, 5),
  g_arrow: each(Group, 0, 5),
  lbl_max: Label,
  g_btn: Group,
  btnOk: Button,
  cost_item: Component,
  cost_name: Label,
  cost_num: Label,
  // The runes that are used up.
  g_cost2: Group,
  cost_item2: Component,
  cost_name2: Label,
  cost_num2: Label,
  flag2: Image,
};

/** Raises a rune by one star. This costs items, and at some stars other runes too. */
export class WndRuneStarUp extends UIBase<typeof parts> {
  static get Ins(): WndRuneStarUp {
    return singleton(this);
  }

  /**
   * 0 until a rune is opened, and again after `ReloginClearData`.
   */
  private mIdRune = 0;
  /**
   * The runes picked as material. They belong to one opening of the window and one star: opening,
   * hiding, a relogin and a successful star-up each empty the list.
   */
  private mSelList: RuneInfo[] = [];

  /**
   * Undefined if the manager has no rune with this id, so callers check the result before they
   * draw or send.
   */
  private get rune(): RuneInfo | undefined {
    return ZXRuneMgr.Ins.GetRuneInfo(this.mIdRune);
  }

  /**
   * The id has to be set before the window opens, because drawing starts from it.
   */
  Open(idRune: number): void {
    this.mIdRune = idRune;
    UIMgr.Ins.OpenWindow(WND.WndRuneStarUp);
  }

  /**
   * Keeps the given array itself, not a copy. Only the cost is redrawn, as picks have no influence
   * on the attributes.
   */
  SetSelList(runes: RuneInfo[]): void {
    this.mSelList = runes;
    this.PartUI_Cost();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.cost_item2, () => this.OnBtnMaterial());
    this.tap(this.ui.btnOk, () => this.OnBtnOk());
  }

  override OnInit(): void {
    this.mSelList = [];
    this.AddObserver(Evt.runeChanged, this.OnRuneChanged);
    this.AddObserver(Evt.bagRecordChanged, this.OnItemChanged);
    this.AddObserver(Evt.runeStarUpAnswered, this.OnAnswer);
  }

  /**
   * With starLev 3, the old side shows the rune as it is and the new side shows it with star 4. At
   * the last star, the new side and the arrow are hidden.
   */
  override OnUpdateUI(): void {
    const { ui, rune } = this;
    if (!rune) return;
    showRune(ui.rune_old, rune);
    for (const part of [ui.rune_new, ui.g_m]) visible(part, rune.canStarUp);
    if (rune.canStarUp) item.SetParam(ui.rune_new, runeParam(rune).SetStarLev(rune.starLev + 1));
    this.PartUI_Attr(rune);
    this.PartUI_Cost();
  }

  override OnHideWindow(): void {
    this.mSelList = [];
  }

  ReloginClearData(): void {
    this.mIdRune = 0;
    this.mSelList = [];
  }

  /**
   * A group is hidden if `starStep` finds no row for its attribute at the present star.
   */
  private PartUI_Attr({ attrArr, starLev }: RuneInfo): void {
    const { ui } = this;
    for (const [n, group] of ui.group.entries()) {
      const step = starStep(attrArr[n], starLev);
      visible(group, !!step);
      if (!step) continue;
      showStep(ui, n, step);
      // At the last star `after` is an empty string. The present value then stays, and only the
      // right side and its arrow disappear.
      for (const part of [ui.g_r[n], ui.g_arrow[n]]) visible(part, !!step.after);
    }
  }

  /**
   * Draws up to two costs: an amount of an item, and a number of other runes. It runs alone when
   * only the picks or the held items change.
   */
  private PartUI_Cost(): void {
    const { ui, rune } = this;
    if (!rune) return;
    // Undefined at the last star, and also if `nextStarCost` finds nothing.
    const cost = rune.canStarUp ? nextStarCost(rune) : undefined;
    visible(ui.lbl_max, !rune.canStarUp);
    visible(ui.g_btn, rune.canStarUp);
    // The visibilities are set before the early return, so a rune without a next cost does not
    // keep the material block of an earlier drawing.
    visible(ui.g_cost2, !!cost && cost.sk_cost_type2 > 0);
    if (!cost) return;
    item.SetParam(ui.cost_item, tmpItemParam.get().SetItemType(cost.sk_cost_type1));
    ui.cost_name.text = item.GetName(cost.sk_cost_type1);
    showCount(ui.cost_num, amountHeld(cost.sk_cost_type1), cost.sk_cost_num1);
    if (!ui.g_cost2.visible) return;
    // The second cost names a quality, not an item type, hence the conversion before an icon or a
    // name can be shown.
    const material = runeTypeOf(cost.sk_cost_type2);
    // If a star needs 2 runes and 1 is picked, `cost_num2` is drawn from 1 and 2. `free` counts
    // the candidates, whether picked or not.
    const counts = {
      picked: this.mSelList.length,
      needed: cost.sk_cost_num2,
      free: freeMaterials(cost.sk_cost_type2),
    };
    showMaterialRunes(ui.cost_item2, ui.flag2, material, counts);
    ui.cost_name2.text = item.GetName(material);
    showCount(ui.cost_num2, counts.picked, counts.needed);
  }

  /**
   * Opens the picking window with the present picks, so that a choice can be continued. Nothing
   * happens while the manager's `isStarring` is set.
   */
  private OnBtnMaterial(): void {
    if (ZXRuneMgr.Ins.isStarring) return;
    const cost = this.rune && nextStarCost(this.rune);
    const material = cost && s_item_type.Ins.Query(runeTypeOf(cost.sk_cost_type2));
    if (material)
      WndRuneCompFilter.Ins.Open(this.mIdRune, this.mSelList, material.sk_quantity, PickFor.star, cost.sk_cost_num2, cost.sk_cost_type2);
  }

  /**
   * The checks run in a fixed order: is there a next star, are there enough items, are enough
   * runes picked. The request is sent only after all three.
   */
  private OnBtnOk(): void {
    const { rune } = this;
    if (!rune) return;
    const cost = nextStarCost(rune);
    if (!cost) errorTip_strGet(AT_LAST_STAR);
    else if (!MainCommon.CheckItemNum(cost.sk_cost_type1, cost.sk_cost_num1, true)) return;
    else if (this.mSelList.length < cost.sk_cost_num2)
      tellToPick(runeTypeOf(cost.sk_cost_type2), freeMaterials(cost.sk_cost_type2), cost.sk_cost_num2);
    else ZXRuneMgr.Ins.RuneStarUpReq(rune.idRune, rune.starLev, idsOfRunes(this.mSelList));
  }

  /**
   * The event names the rune that changed; changes to other runes are ignored.
   */
  private OnRuneChanged({ data: idRune }: Heard<'runeChanged'>): void {
    if (idRune === this.mIdRune) this.OnUpdateUI();
  }

  /**
   * Only the item of the first cost matters here. Without a next star there is no type to match,
   * so nothing is redrawn.
   */
  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (this.rune && itemType === nextStarCost(this.rune)?.sk_cost_type1) this.PartUI_Cost();
  }

  /**
   * After a failure the picks are kept, so the player can try again without choosing anew.
   */
  private OnAnswer({ data: ok }: Heard<'runeStarUpAnswered'>): void {
    if (ok) this.SetSelList([]);
  }
}

registerWindow('WndRuneStarUp', WndRuneStarUp, parts, DIALOG);
