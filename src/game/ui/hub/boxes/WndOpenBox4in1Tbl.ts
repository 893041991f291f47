/*
 * Draws one selectable item of the list and passes a change of its check box on through the
 * functions in its data. The row keeps no selection of its own: it asks isChosen whenever its data
 * is drawn.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { item } from '../../common/item';

const parts = { Item: Component, Name: Label, stateFlag: Image, cbSel: CheckBox };

export interface Choice {
  readonly entry: ItemBase;
  readonly isChosen: () => boolean;
  readonly choose: () => void;
}

/** An item that can be chosen. */
export class WndOpenBox4in1Tbl extends BaseItemRenderer<typeof parts, Choice> {
  override OnCreateTbl(): void {
    // Reads this.data when the box changes, so a row that has been given other data reports the
    // right entry.
    this.AddCtrlLsn(this.ui.cbSel, () => this.data.choose(), Events.CHANGE);
  }

  OnDataChg(): void {
    const { ui } = this;
    const { entry, isChosen } = this.data;
    item.SetBase(ui.Item, entry);
    item.SetBaseName(ui.Name, entry);
    ui.stateFlag.source = item.GetShopItemStateImg(entry.itemType, entry.itemNum);
    // Tapping the chosen row again unticks its box for a moment, but choose updates the list and
    // this line ticks it once more.
    ui.cbSel.selected = isChosen();
  }
}
registerView('WndOpenBox4in1Tbl', WndOpenBox4in1Tbl, parts, 'OpenBox4In1_tblSkin');
