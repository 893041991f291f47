/*
 * Draws one cell of the main bag and passes a tap to `KataBag`, which opens a card's tip or offers
 * a position. An opened position without a card is still a record, so only a locked cell reaches
 * `showCell` as undefined.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { showCell } from './display';
import { KataBag } from './KataBag';
import type { KataInfo } from './KataInfo';

const parts = { img_lock: Image, kata: Component, flag: Image };

/** A cell of the main bag; 0 is a locked one. */
export class WndKataMain_Bag extends BaseItemRenderer<typeof parts, KataInfo | 0> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.tap(this, () => KataBag.Ins.tapCell('main', this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    showCell({ face: ui.kata, lock: ui.img_lock, dot: ui.flag }, this.data || undefined);
  }
}

registerView('WndKataMain_Bag', WndKataMain_Bag, parts, 'KataCard_MainTblBagSkin');
