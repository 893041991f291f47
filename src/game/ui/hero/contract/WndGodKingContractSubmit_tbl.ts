/*
 * Draws one candidate in the list from which the player picks what to hand in. Each row's data
 * carries both the thing and its chooser: a tap passes the thing to the chooser's `OnSel`, and the
 * mark is read back through `IsSel` whenever the data changes. The row holds no selection state of
 * its own.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import type { ChoiceRow } from '../choose/ChoiceItemTbl';
import type { HandIn } from './contractRules';

const parts = { g_sel: Group, item: Component, img_sel: Image };

/** A hero or a piece of wicked equipment that can be handed in. */
export class WndGodKingContractSubmit_tbl extends BaseItemRenderer<typeof parts, ChoiceRow<HandIn>> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_sel, () => this.data.chooser.OnSel(this.data.item));
  }

  OnDataChg(): void {
    const { item: thing, chooser } = this.data;
    // A hand-in without `CInfo` is drawn as equipment, so a hero must always come with its
    // `CInfo`.
    const shown = thing.CInfo ? tmpItemParam.get().SetCardInfo(thing.CInfo) : tmpItemParam.get().SetWEInfo(thing.WEInfo);
    item.SetParam(this.ui.item, shown.SetTipNone());
    visible(this.ui.img_sel, chooser.IsSel(thing));
  }
}

registerView('WndGodKingContractSubmit_tbl', WndGodKingContractSubmit_tbl, parts, 'GodKingContract_Submit_tblSkin');
