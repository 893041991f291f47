/*
 * Draws one cell of the map tool: `showCell` gives it the shared look, and an extra rectangle
 * marks it and hands taps to the tool's window.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { Rect } from '#platform/ui/Rect';
import { type CellLook, cellParts, showCell } from '../cellView';

const RED = 0xff0000;
const WHITE = 0xffffff;

export interface ToolCell extends CellLook {
  readonly isEditable: boolean;
  readonly isMarked: boolean;
}

const parts = { ...cellParts, rEdit: Rect };

/** One cell in the map tool. */
export class WndToolMap_tbl extends BaseItemRenderer<typeof parts, ToolCell> {
  override OnCreateTbl(): void {
    this.tap(this.ui.rEdit, () => getWnd('WndMapTool').OnEdit(this.data.cell));
  }

  OnDataChg(): void {
    const { ui, data } = this;
    showCell(ui, data);
    ui.rEdit.visible = data.isEditable;
    // The colour is seen only on editable cells, because the rectangle that carries it is hidden
    // on the others.
    ui.rEdit.fillColor = data.isMarked ? RED : WHITE;
  }
}

registerView('WndToolMap_tbl', WndToolMap_tbl, parts, 'Map_Tool_tblSkin');
