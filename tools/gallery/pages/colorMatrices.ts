/*
 * Shows colour matrices set on whole groups, so that one assignment recolours a frame, its gem and
 * its number together. The slots come from one helper and differ in their matrix, first by name,
 * then on a shelf of forty, then with one matrix inside another.
 */
import type { ColorMatrix } from '#platform/display/DisplayObject';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { button, column, label, row } from '../look';
import { page } from '../page';
import { frame, gems } from '../samples';

/**
 * Five numbers make a row: the shares of red, green, blue and alpha, then a constant. The three
 * colour rows are equal, which makes the result grey, and their shares add up to 1, so white stays
 * white. Pure red of 255 becomes 76.5 in all three channels.
 */
const grey: ColorMatrix = [0.3, 0.6, 0.1, 0, 0, 0.3, 0.6, 0.1, 0, 0, 0.3, 0.6, 0.1, 0, 0, 0, 0, 0, 1, 0];
const dark: ColorMatrix = [0.35, 0, 0, 0, 0, 0, 0.35, 0, 0, 0, 0, 0, 0.35, 0, 0, 0, 0, 0, 1, 0];
const warm: ColorMatrix = [1, 0.2, 0, 0, 40, 0, 0.9, 0, 0, 10, 0, 0, 0.6, 0, 0, 0, 0, 0, 1, 0];
/**
 * Red is taken from blue and blue from red, while green and alpha stay.
 */
const swapped: ColorMatrix = [0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0];

function slot(i: number): Group {
  const group = new Group();
  group.addChild(Object.assign(new Image(frame), { width: 84, height: 84 }));
  group.addChild(Object.assign(new Image(gems[i % gems.length]), { width: 60, height: 60, horizontalCenter: 0, verticalCenter: 0 }));
  group.addChild(label(`${i + 1}`, { size: 18, right: 10, bottom: 8, stroke: 2 }));
  return group;
}

page('Colour matrices', 'Grey slots cost no more than coloured ones.', (show) => {
  const matrices = { plain: undefined, grey, dark, warm, swapped };
  show(
    'By name',
    row(
      Object.entries(matrices).map(([name, colorMatrix], i) =>
        column([Object.assign(slot(i), { colorMatrix }), label(name, { size: 16 })], { horizontalAlign: 'center' }),
      ),
    ),
  );

  const shelf = new Group();
  shelf.layout = Object.assign(new TileLayout(), { horizontalGap: 8, verticalGap: 8 });
  shelf.percentWidth = 100;
  const slots = Array.from({ length: 40 }, (_, i) => shelf.addChild(slot(i)));
  slots.forEach((one, i) => {
    // A remainder of 0 leaves the slot alone, so 0, 3, 6 and so on up to 39 keep their colours: 14
    // of the 40.
    if (i % 3) one.colorMatrix = grey;
  });
  show('Dozens, every third in colour', shelf);

  const nested = row([0, 1, 2, 3].map(slot));
  nested.colorMatrix = warm;

  // The lookup may find nothing by its type, and the empty object then takes the assignment
  // instead.
  Object.assign(nested.getElementAt(1) ?? {}, { colorMatrix: grey });
  show(
    'One within another: the second is grey by itself',
    column([
      nested,
      button('Switch the outer one', () => {
        // Undefined takes the outer matrix away. The second slot keeps its own grey, as that is
        // set on the slot and not on the row.
        nested.colorMatrix = nested.colorMatrix ? undefined : warm;
      }),
    ]),
  );
});
