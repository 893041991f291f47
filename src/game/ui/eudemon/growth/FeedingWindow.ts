/*
 * Forms the common base of windows that use up some eudemons to improve another. It holds the
 * eudemon and the chosen materials, switches the layout between "nothing chosen" and "chosen", and
 * passes a confirmed choice to feed. A subclass opens the picker, fills the columns and sends the
 * request; SetSelList brings the choice back and redraws. The busy state comes from GrowthWindow
 * and keeps the choice fixed while a request or its effect runs.
 */
import { errorTip_strGet } from '#core/base/tips';
import { each, type NoParts, type Parts, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { Heard } from '#game/msg/EventData';
import { ItemTip } from '#game/ui/common/ItemTip';
import { openRules } from '#game/ui/common/openTips';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { showHead, weightPicture } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { ATTRIBUTES } from '../store/traits';
import { GrowthWindow } from './GrowthWindow';

const NO_MATERIAL = 410000542;

const parts = {
  // The eudemon.
  curItem: Component,
  curScore: Label,
  curWeight: each(Image, 0, 4),
  curVal: each(Label, 0, 4),
  // The chosen material, or the button that chooses one.
  add: Button,
  g_no: Label,
  selItem: Component,
  g_have: Group,
  addScore: Label,
  addWeight: each(Image, 0, 4),
  addVal: each(Label, 0, 4),
  addup: each(Image, 0, 4),
  // The result.
  g_none: Group,
  g_up_have1: Group,
  endItem: Component,
  g_btn: Group,
  btnCompose: Button,
  btnRule: Button,
};

/** A window in which a eudemon is fed others: fusing and swallowing. */
export abstract class FeedingWindow<P extends Parts = NoParts> extends GrowthWindow<P & typeof parts> {
  protected mMainEudemon?: EudemonInfo;
  /** The chosen materials, of which the first is shown. */
  protected mSelList: readonly EudemonInfo[] = [];

  protected abstract readonly ruleText: number;

  /**
   * Called when the add button or the shown material is tapped, unless the window is busy.
   */
  protected abstract OnBtnAdd(): void;
  /** Fills the columns and the result. */
  protected abstract PartUI_Attr(main: EudemonInfo, material?: EudemonInfo): void;
  /**
   * Gets the whole list, not just the shown material. OnBtnCompose has made sure that both the
   * eudemon and the first material have an id.
   */
  protected abstract feed(main: EudemonInfo, materials: readonly EudemonInfo[]): void;

  protected get target(): EudemonInfo | undefined {
    return this.mMainEudemon;
  }

  /**
   * Replaces the whole choice; an empty list brings back the add button. The array is kept as
   * given and nothing here alters it: OnRemoved makes a new one.
   */
  SetSelList(materials: readonly EudemonInfo[]): void {
    this.mSelList = materials;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const ui = this.shared;
    // While busy, the left side is true and OnBtnAdd is not reached, so the materials of a running
    // request can't be swapped.
    for (const control of [ui.add, ui.selItem]) this.tap(control, () => this.isBusy || this.OnBtnAdd());
    this.tap(ui.btnCompose, () => this.OnBtnCompose());
    this.tap(ui.btnRule, () => openRules(this.ruleText));
  }

  override OnInit(): void {
    this.AddObserver(Evt.eudemonRemoved, this.OnRemoved);
  }

  override OnUpdateUI(): void {
    const { shared: ui, mMainEudemon: main } = this;
    const [material] = this.mSelList;
    if (!main) return;
    // The two groups of parts are exact opposites: one shows without a material, the other with
    // it. That also hides the compose button's group until something is chosen.
    for (const part of [ui.add, ui.g_no, ui.g_none]) visible(part, !material);
    for (const part of [ui.selItem, ui.g_have, ui.g_up_have1, ui.g_btn]) visible(part, !!material);
    showHead(ui.curItem, main);
    showHead(ui.endItem, main, ItemTip.eudemon);
    if (material) showHead(ui.selItem, material);
    this.PartUI_Attr(main, material);
  }

  override OnHideWindow(): void {
    // The base class drops its snapshot and the running effect; this class then drops its own
    // eudemon and materials, so the next opening starts without a choice.
    super.OnHideWindow();
    this.mMainEudemon = undefined;
    this.mSelList = [];
  }

  /** Fills the column of the eudemon ("cur") or of its material ("add"). */
  protected showColumn(name: 'cur' | 'add', eudemon: EudemonInfo, shown: (attribute: number) => number, colour?: number): void {
    // Both columns have the same five rows in the order of ATTRIBUTES. The weights come from the
    // eudemon, but the caller decides through "shown" which number stands beside them.
    const ui = this.shared;
    const [weights, labels] = name === 'cur' ? [ui.curWeight, ui.curVal] : [ui.addWeight, ui.addVal];
    for (const [i, attribute] of ATTRIBUTES.entries()) {
      weights[i].source = weightPicture(eudemon.GetOneWeight(attribute));
      labels[i].text = String(shown(attribute));
      // Without a colour the label keeps the one it has, including one set by an earlier call.
      if (colour !== undefined) labels[i].textColor = colour;
    }
  }

  /** A late answer to an earlier request may take what has been chosen again. While a request waits, its materials stay in view. */
  private OnRemoved({ data: id }: Heard<'eudemonRemoved'>): void {
    // Removing 7 from a choice of 7 and 9 leaves 9, which then becomes the shown material. An id
    // outside the choice causes no redraw.
    if (!this.isBusy && this.mSelList.some(({ idEudemon }) => idEudemon === id))
      this.SetSelList(this.mSelList.filter(({ idEudemon }) => idEudemon !== id));
  }

  private OnBtnCompose(): void {
    const { mMainEudemon: main, mSelList: materials } = this;
    if (!main?.idEudemon) return;
    // An id of 0 counts as no material, just as an empty list does. A eudemon without a table row
    // ends silently below.
    if (!materials[0]?.idEudemon) errorTip_strGet(NO_MATERIAL);
    else if (main.row) this.feed(main, materials);
  }

  /** The parts that all such windows have. */
  private get shared(): Ui<typeof parts> {
    return this.ui as Ui<typeof parts>;
  }
}

registerView('FeedingWindow', FeedingWindow, parts);
