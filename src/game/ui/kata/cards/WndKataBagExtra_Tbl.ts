/*
 * Draws one row of the extra bag and passes a tap on a cell to `KataBag`. The data is a slice of
 * all cells, so the last row may have fewer entries than the skin has places.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { showCell } from './display';
import { KataBag } from './KataBag';
import type { KataInfo } from './KataInfo';

export const CELLS_A_ROW = 4;

const parts = { g_pos: each(Group, 0, 3), img_lock: each(Image, 0, 3), pos_kata: each(Component, 0, 3), flag_pos: each(Image, 0, 3) };

/** Up to four cells of the extra bag; 0 is a locked one. */
export class WndKataBagExtra_Tbl extends BaseItemRenderer<typeof parts, readonly (KataInfo | 0)[]> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_pos, (i) => KataBag.Ins.tapCell('extra', this.data[i]));
  }

  OnDataChg(): void {
    const { ui, data: cells } = this;
    for (const [i, place] of ui.g_pos.entries()) {
      visible(place, i < cells.length);
      // A locked cell and a place past the end of the data both arrive here as undefined; only the
      // line above tells them apart, by hiding the second.
      showCell({ face: ui.pos_kata[i], lock: ui.img_lock[i], dot: ui.flag_pos[i] }, cells[i] || undefined);
    }
  }
}

registerView('WndKataBagExtra_Tbl', WndKataBagExtra_Tbl, parts, 'KataCard_Bag_tblSkin');
