import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Rect } from '#platform/ui/Rect';
import type { RuneInfo } from '../runes/RuneInfo';
import { lookAtRune, showRune } from '../runes/runeViews';

/** A window in which the player ticks runes. */
export interface RunePicker {
  IsSel(rune: RuneInfo): boolean;
  OnSel(rune: RuneInfo): void;
  /** Whether the rune cannot be ticked together with those that are. */
  IsCovered?(rune: RuneInfo): boolean;
}

const parts = { item: Component, img_frame: Image, img_sel: Image, black: Rect };

/** A rune with a box to tick. A tap on the rune itself opens its tip. */
export abstract class RunePickTbl extends BaseItemRenderer<typeof parts, RuneInfo> {
  protected abstract get picker(): RunePicker;

  override OnCreateTbl(): void {
    const { ui } = this;
    for (const box of [ui.img_frame, ui.img_sel]) this.tap(box, () => this.picker.OnSel(this.data));
    this.tap(ui.item, () => lookAtRune(this.data));
  }

  OnDataChg(): void {
    const { ui, data: rune, picker } = this;
    showRune(ui.item, rune);
    ui.img_sel.visible = picker.IsSel(rune);
    ui.black.visible = !!picker.IsCovered?.(rune);
  }
}

registerView('RunePickTbl', RunePickTbl, parts);
