/*
 * Draws one cell of the map window and passes taps on it back to that window. The item's data is
 * only the cell's id: the grid comes from RoguelikeMgr, while the camp, the exits and the node
 * flag are asked from the window at each redraw.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { cellParts, showCell } from '../cellView';
import { isChest, isDone } from '../maze';
import { gridPicture, showPortal } from '../mazeViews';
import { RoguelikeMgr } from '../RoguelikeMgr';

const parts = { ...cellParts, imgGrid: Image, imgComp: UIComponent, gExplore: UIComponent, dr: TweenGroup };

const map = () => getWnd('WndRoguelikeMap');

/** One cell of the map, by its id. */
export class WndRoguelikeMap_tbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    // The id is read at the time of the tap, so an item that was given another cell reports the
    // new one.
    this.tap(this.ui.gBox, () => map().OnGrid(this.data));
  }

  OnDataChg(): void {
    const { ui, data: cell } = this;
    const grid = RoguelikeMgr.Ins.GetGridInfo(cell);
    showCell(ui, { cell, camp: map().GetCamp(), exits: map().GetDir(cell), isNode: map().GetBox(cell) });
    if (grid) ui.img_direction.source = undefined;
    ui.imgGrid.source = grid && gridPicture(grid);
    ui.gExplore.visible = !!grid && isDone(grid) && !isChest(grid);
    // showPortal first deletes the old effect, so passing undefined for a hidden box also clears
    // the portal of an earlier cell.
    showPortal(ui.imgComp, ui.gBox.visible ? grid : undefined);
  }

  /** Called when the cell has just been revealed. It drops into its place. */
  OnShow(): void {
    this.OnDataChg();
    this.PlayUITween(this.ui.dr, 0);
  }
}

registerView('WndRoguelikeMap_tbl', WndRoguelikeMap_tbl, parts, 'Roguelike_map_tblSkin');
