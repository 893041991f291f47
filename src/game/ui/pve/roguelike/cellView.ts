/** Draws a cell, on the player's map and in the tool in which operators make maps. */
import { each, type Ui } from '#core/ui/parts';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Direction, type Exits, jointPicture, NO_EXITS, piecePicture } from './grid';

export const cellParts = {
  posID: Label,
  gBox: UIComponent,
  img_box: Image,
  img_direction: Image,
  box_dir: each(Image, Direction.up, Direction.left),
  path_dir: each(Image, Direction.up, Direction.left),
};

/**
 * A cell is a node, a piece of path or empty: isNode decides about the box, and a cell with
 * neither a node nor exits is hidden.
 */
export interface CellLook {
  readonly cell: number;
  readonly camp: number;
  readonly exits: Exits | undefined;
  readonly isNode: boolean;
}

export function showCell(ui: Ui<typeof cellParts>, { cell, camp, exits, isNode }: CellLook): void {
  ui.posID.text = String(cell);
  ui.gBox.visible = isNode || !!exits;
  ui.img_box.visible = isNode;
  ui.img_box.source = piecePicture(camp, 'box');
  ui.img_direction.visible = !isNode;
  // Without exits the source becomes undefined, which removes a picture left from an earlier cell.
  ui.img_direction.source = exits && jointPicture(camp, exits);
  // The position in exits is the Direction, and it also picks the images in box_dir and path_dir,
  // so all three must share one order.
  for (const [direction, isOpen] of (exits ?? NO_EXITS).entries()) {
    const isUpright = direction === Direction.up || direction === Direction.down;
    // Links belong to the box and need a node, while the path below is drawn for every open exit.
    ui.box_dir[direction].visible = isOpen && isNode;
    ui.box_dir[direction].source = piecePicture(camp, `link${direction}`);
    ui.path_dir[direction].visible = isOpen;
    ui.path_dir[direction].source = piecePicture(camp, isUpright ? 'channel2' : 'channel1');
  }
}
