/*
 * Draws one row of the filter window and passes taps back to it. The row keeps no state of its
 * own: `OnDataChg` asks the filter what is picked and what is usable, so rows must be refreshed
 * when the selection changes.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { UIComponent } from '#platform/ui/UIComponent';
import type { EquipEntry } from '../equipment/pieces';
import { isAmong } from './materials';

const parts = { item: Component, img_frame: Image, img_sel: Image, black: UIComponent };

/**
 * Looked up at each use and not while the module loads.
 */
const filter = () => getWnd('WndEquipCompoundFilter');

/** A piece that can be picked: its slot opens its tip, the box below picks it. */
export class Equip_CompoundFilter_tbl extends BaseItemRenderer<typeof parts, EquipEntry> {
  override OnCreateTbl(): void {
    // Both images react, so a tap works with the mark shown or hidden.
    for (const box of [this.ui.img_frame, this.ui.img_sel]) this.tap(box, () => filter().OnSel(this.data));
  }

  OnDataChg(): void {
    item.SetParam(this.ui.item, tmpItemParam.get().SetIInfo(this.data.IInfo));
    this.ui.img_sel.visible = isAmong(this.data, filter().mSel);
    this.ui.black.visible = !filter().IsUsable(this.data);
  }
}

registerView('Equip_CompoundFilter_tbl', Equip_CompoundFilter_tbl, parts, 'Equip_CompoundFilter_pieceSkin');
