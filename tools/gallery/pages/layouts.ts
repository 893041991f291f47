/*
 * Shows how elements are placed again when the room around them changes. Most samples put their
 * content in a room whose width is tweened between two values by a button; the last instead hides
 * an element, once keeping its place and once giving it up.
 */
import { Tween } from '#platform/tween/Tween';
import { Group } from '#platform/ui/Group';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import type { UIComponent } from '#platform/ui/UIComponent';
import { button, colors, column, edges, label, panel, rect, row } from '../look';
import { page } from '../page';

const WIDE = 440;
const NARROW = 300;

/**
 * The caller's properties come after the height, so a block can override it.
 */
const block = (text: string, color: number, place: Partial<UIComponent>) =>
  Object.assign(panel(label(text, { size: 18, textColor: colors.ground, horizontalCenter: 0, verticalCenter: 0 }), color), {
    height: 44,
    ...place,
  });

/** A group that grows and shrinks when it is tapped, so that the layout has to follow. */
function resizable(content: Group): Group {
  // The content is tied 8 from each side, so its width follows the room: 440 - 16 = 424 when wide
  // and 300 - 16 = 284 when narrow.
  const room = Object.assign(new Group(), { width: WIDE });
  room.addChild(rect({ ...edges, fillColor: colors.line, ellipseWidth: 24 }));
  room.addChild(Object.assign(content, { left: 8, right: 8, top: 8, bottom: 8 }));
  const resize = () => {
    // The running tween goes first, or two of them would pull at the same width. A tap halfway,
    // say at 380, finds a width that is not WIDE and so sends the room back to 440.
    Tween.removeTweens(room);
    Tween.get(room).to({ width: room.width === WIDE ? NARROW : WIDE }, 300);
  };
  return column([room, button('Another width', resize)]);
}

page('Layouts', 'Elements follow the room that they are given.', (show) => {
  const tied = Object.assign(new Group(), { minHeight: 150 });
  tied.elementsContent = [
    block('left', colors.blue, { width: 90, left: 0, top: 0 }),
    block('right', colors.blue, { width: 90, right: 0, top: 0 }),
    block('centre', colors.accent, { width: 110, horizontalCenter: 0, verticalCenter: 0 }),
    block('from edge to edge', colors.green, { left: 0, right: 0, bottom: 0 }),
  ];
  show('Tied to the edges', resizable(tied));

  // Narrow, at most 284 - 80 = 204 is left to share. 34 percent of that is about 69, so the
  // minWidth of 80 takes hold; wide, it is up to 344 and the share can exceed 80.
  const shares = row([
    block('80', colors.blue, { width: 80 }),
    block('2 parts', colors.green, { percentWidth: 66 }),
    block('1 part', colors.accent, { percentWidth: 34, minWidth: 80 }),
  ]);
  show('Shares of what is left', resizable(shares));

  const cells = new Group();
  cells.layout = Object.assign(new TileLayout(), { horizontalGap: 8, verticalGap: 8 });
  cells.elementsContent = Array.from({ length: 10 }, (_, i) => block(`${i + 1}`, colors.blue, { width: 64 }));
  show('Tiles', resizable(cells));

  const [keeping, yielding] = [0, 1].map(() => block('two', colors.accent, { width: 90 }));
  const between = (middle: Group) => row([block('one', colors.blue, { width: 90 }), middle, block('three', colors.blue, { width: 90 })]);
  const toggle = () => {
    // The right-hand side is read before anything is assigned, so all three properties get one and
    // the same value. Only the yielding block leaves the layout: its neighbours close up, while
    // the keeping block goes on holding its 90.
    keeping.visible = yielding.visible = yielding.includeInLayout = !keeping.visible;
  };
  show('Hidden, with its place and without', column([between(keeping), between(yielding), button('Hide and show', toggle)]));
});
