import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = {
  g_this: Group,
  g_card: Group,
  cardHead: Component,
  /** The marks "In battle" and "Worn". */
  img_battle: Image,
  img_battle0: Image,
  /** The mark of what is chosen. */
  g_inForm: Group,
  g_addIcon: Group,
  g_name: Group,
  tName: Label,
};

/** What a row needs of the window that lists it. */
export interface Chooser<T> {
  IsSel(item: T): boolean;
  OnSel(item: T): void;
}

export interface ChoiceRow<T> {
  readonly item: T;
  readonly chooser: Chooser<T>;
}

/** One of the things that a `ChoiceWindow` offers. A subclass draws the thing; the tap and the mark are done here. */
export class ChoiceItemTbl<T> extends BaseItemRenderer<typeof parts, ChoiceRow<T>> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_this, () => this.data.chooser.OnSel(this.data.item));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { item, chooser } = this.data;
    for (const extra of [ui.img_battle, ui.img_battle0, ui.g_addIcon, ui.g_name]) visible(extra, false);
    visible(ui.g_inForm, chooser.IsSel(item));
    this.draw(item);
  }

  /** Fills `cardHead`, and shows the name and the marks if they apply. */
  protected draw(_item: T): void {}
}

registerView('ChoiceItemTbl', ChoiceItemTbl, parts, 'ChoiceItem_tblSkin');
