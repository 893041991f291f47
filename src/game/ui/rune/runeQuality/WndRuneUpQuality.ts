/*
 * Adds a choice of runes to the item cost that the base class handles. A tap on the material slot
 * opens the filter window with the current picks, and SetSelList takes in a new choice and
 * redraws. The count on screen, the check before the raise and the request all read that one list,
 * which is emptied when the window hides.
 */
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { s_rune_quality_cost_item } from '#game/data/tables/s_rune_quality_cost';
import type { Message } from '#game/msg/Message';
import { MsgVD } from '#game/msg/MsgVD';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { idsOfRunes, PickFor, tellToPick } from '../runeLists/picking';
import { WndRuneCompFilter } from '../runeLists/WndRuneCompFilter';
import type { RuneInfo } from '../runes/RuneInfo';
import { nextQualityCost } from '../runes/runeRules';
import { showMaterialRunes } from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { WndTipRune } from '../runeTips/WndTipRune';
import { WndTipsRuneUp } from '../runeTips/WndTipsRuneUp';
import { type RaiseTarget, RuneRaiseWindow, showHaveOfNeed } from './RuneRaiseWindow';

const RULES = 20010510;

/** The runes that are used up. */
const parts = { item2: Component, itemName2: Label, materialNum: Label, flag2: Image };

/** Turns a golden rune into a colourful one. This costs items and other runes. */
export class WndRuneUpQuality extends RuneRaiseWindow<typeof parts> {
  static get Ins(): WndRuneUpQuality {
    return singleton(this);
  }

  private mSelList: RuneInfo[] = [];

  constructor() {
    super({ window: WND.WndRuneUpQuality, rules: RULES, answer: Evt.runeQualityUpAnswered, circle: 'cz_hc', flash: 'cz_xs' });
  }

  SetSelList(runes: RuneInfo[]): void {
    // A choice that comes after the window was hidden is dropped, or it would still be there at
    // the next opening, for what may be another rune.
    if (!this.mIsShow) return;
    this.mSelList = runes;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.item2, () => this.OnBtnMaterial());
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // Picks belong to one opening; the next rune may need another type or number.
    this.mSelList = [];
  }

  protected showSecondCost(cost: s_rune_quality_cost_item): void {
    const { ui } = this;
    // With 1 rune picked of 2 needed, the label shows 1 and 2 in the colour for too few, however
    // many free runes the player has.
    const counts = { picked: this.mSelList.length, needed: cost.sk_rune_num, free: freeMaterials(cost) };
    showMaterialRunes(ui.item2, ui.flag2, cost.sk_rune_type, counts);
    ui.itemName2.text = item.GetName(cost.sk_rune_type);
    showHaveOfNeed(ui.materialNum, counts.picked, counts.needed);
  }

  protected checkSecondCost(cost: s_rune_quality_cost_item): boolean {
    // Counts the picked runes, not the owned ones: with 5 free, 2 needed and none picked, the
    // raise is refused and the player is told to pick. A cost of 0 runes passes with an empty
    // list.
    if (this.mSelList.length >= cost.sk_rune_num) return true;
    tellToPick(cost.sk_rune_type, freeMaterials(cost), cost.sk_rune_num);
    return false;
  }

  protected request(idRune: number): Message {
    return MsgVD.CreateRuneUpQuality(idRune, idsOfRunes(this.mSelList));
  }

  protected openTip(rune: RuneInfo): void {
    WndTipRune.Ins.Open(rune, rune.idOwner, rune.equipPos, false);
  }

  protected openPreview({ rune, idCard, pos }: RaiseTarget): void {
    WndTipsRuneUp.Ins.Open(rune, idCard, pos, false, true);
  }

  private OnBtnMaterial(): void {
    const rune = this.mTarget?.rune;
    const cost = rune && nextQualityCost(rune);
    // No picking while a raise is under way: the request is built only when the flash ends and
    // reads the list then, so a change in between would alter which runes are used up.
    if (!cost || this.mIsWorking) return;
    const quality = s_item_type.Ins.QueryQua(cost.sk_rune_type);
    WndRuneCompFilter.Ins.Open(rune.idRune, this.mSelList, quality, PickFor.quality, cost.sk_rune_num, cost.sk_rune_type);
  }
}

/**
 * A type of 0 means that no runes are asked for, so the count is 0 without a lookup.
 */
const freeMaterials = ({ sk_rune_type }: s_rune_quality_cost_item): number =>
  sk_rune_type > 0 ? ZXRuneMgr.Ins.GetFreeRuneList(sk_rune_type).length : 0;

registerWindow('WndRuneUpQuality', WndRuneUpQuality, parts, DIALOG);
