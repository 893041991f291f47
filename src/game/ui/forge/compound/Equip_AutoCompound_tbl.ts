/*
 * Draws a piece from its position and star alone, without an equipment entry behind it.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { SetFakeStarEquip } from '../equipment/SetFakeStarEquip';

const parts = { item: Component };

/** A piece that the automatic compound would make. */
export class Equip_AutoCompound_tbl extends BaseItemRenderer<typeof parts, { readonly star: number; readonly pos: number }> {
  override OnCreateTbl(): void {
    // Reads the data at the tap and not at creation, so a row that is given other data opens the
    // tip of the piece it shows now.
    this.tap(this.ui.item, () => getWnd('WndTipCompEquip').Open(this.data.star, this.data.pos));
  }

  OnDataChg(): void {
    SetFakeStarEquip(this.ui.item, this.data.pos, this.data.star);
  }
}

registerView('Equip_AutoCompound_tbl', Equip_AutoCompound_tbl, parts, 'Equip_AutoCompound_tblSkin');
