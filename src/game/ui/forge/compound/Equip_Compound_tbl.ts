/*
 * Draws one material and reports taps to the tab that owns the row. The choice is kept by the tab,
 * so the mark and the grey tint are only right as of the last `OnDataChg`.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { type EquipEntry, showPiece } from '../equipment/pieces';

const parts = { g_item: Group, item: Component, g_sel: Group };

export interface MaterialRow {
  readonly entry: EquipEntry;
  /**
   * Names just the three methods a row needs, so this module does not have to import the bench,
   * which imports it.
   */
  readonly tab: { IsSel(entry: EquipEntry): boolean; IsUsable(entry: EquipEntry): boolean; OnSetECData(entry: EquipEntry): void };
}

/** A piece below the workbench: a tap puts it on, or takes it off. */
export class Equip_Compound_tbl extends BaseItemRenderer<typeof parts, MaterialRow> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_item, () => this.data.tab.OnSetECData(this.data.entry));
  }

  OnDataChg(): void {
    const { entry, tab } = this.data;
    showPiece(this.ui.item, entry.IInfo);
    visible(this.ui.g_sel, tab.IsSel(entry));
    // A grey piece still reacts to taps; the tab then answers with a tip.
    setComponentGray(this.ui.g_item, !tab.IsUsable(entry));
  }
}

registerView('Equip_Compound_tbl', Equip_Compound_tbl, parts, 'Equip_Compound_tblSkin');
