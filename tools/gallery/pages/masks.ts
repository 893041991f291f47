/*
 * Shows ways to cut, light up or erase parts of a picture. Nearly every sample draws a fresh
 * backdrop in an area of one size and applies one technique to it: a rectangle, shape or picture
 * as mask, a scroll window, added light, or an erased layer. Samples that leave something running
 * or allocated clean it up when they are removed from the stage.
 */
import { Bitmap } from '#platform/display/Bitmap';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import { Shape } from '#platform/display/Shape';
import { takeSnapshot } from '#platform/display/snapshot';
import { Events } from '#platform/events/GameEvent';
import { Tween } from '#platform/tween/Tween';
import { area, colors } from '../look';
import { page } from '../page';
import { gems, glow, tile } from '../samples';

const WIDTH = 400;
const HEIGHT = 120;

/** A picture with enough detail to show where it is cut off. */
function backdrop(): DisplayObject {
  const group = new DisplayObject();
  // Steps of 40 over 400 by 120 give 10 columns and 3 rows, 30 tiles that fill the area exactly.
  for (let x = 0; x < WIDTH; x += 40) for (let y = 0; y < HEIGHT; y += 40) group.addChild(Object.assign(new Bitmap(tile), { x, y }));
  for (const [i, gem] of gems.entries()) group.addChild(Object.assign(new Bitmap(gem), { x: 2 + i * 60, y: 12 }));
  return group;
}

page('Masks and blending', 'What is cut off, lights up or is rubbed out.', (show) => {
  show('A rectangle', area(WIDTH, HEIGHT, Object.assign(backdrop(), { mask: new Rectangle(40, 20, 300, 80) })));

  // The circle is drawn around its own origin, so x and y place its middle. At x 60 with a radius
  // of 56 it reaches from 4 to 116.
  const disc = Object.assign(
    new Shape().draw((g) => g.circle(0, 0, 56, { color: 0 })),
    { x: 60, y: 60 },
  );
  // The disc is a child of the same area as the backdrop, so both are placed in the same
  // coordinates.
  const cut = area(WIDTH, HEIGHT, Object.assign(backdrop(), { mask: disc }), disc);
  show('A shape that moves', cut);
  Tween.get(disc, { loop: true }).to({ x: 340 }, 2000).to({ x: 60 }, 2000);
  // A looping tween has no end of its own and would go on moving the disc after the page is gone.
  cut.addEventListener(Events.REMOVED_FROM_STAGE, () => Tween.removeTweens(disc));

  const soft = Object.assign(new Bitmap(glow), { x: 80, y: -40 });
  show('A picture, by its transparency', area(WIDTH, HEIGHT, Object.assign(backdrop(), { mask: soft }), soft));

  // The window starts at 100, 10 of the backdrop and is shown at the object's position, so what
  // lies at x 100 appears at x 60 of the area.
  show(
    'Seen through a window that is scrolled',
    area(WIDTH, HEIGHT, Object.assign(backdrop(), { x: 60, scrollRect: new Rectangle(100, 10, 200, 100) })),
  );

  const light = (x: number) => Object.assign(new Bitmap(glow), { x, y: -40, blendMode: 'add' as const });
  const lit = area(WIDTH, HEIGHT, backdrop(), light(20), light(180));
  // The glows start 40 above the area, and this mask cuts off what sticks out.
  lit.mask = new Rectangle(0, 0, WIDTH, HEIGHT);
  show('Light added', lit);

  const dark = new DisplayObject();
  dark.addChild(new Shape().draw((g) => g.rect(0, 0, WIDTH, HEIGHT, { color: colors.ground, alpha: 0.85 })));
  dark.addChild(
    Object.assign(
      new Shape().draw((g) => g.ellipse(250, 60, 70, 50, { color: 0 })),
      { blendMode: 'erase' },
    ),
  );
  // The layer is drawn to a texture by itself first, so the ellipse rubs a hole in the dark
  // rectangle alone. Erasing straight over the backdrop would take that away too.
  const cover = new Bitmap(takeSnapshot(dark));
  const rubbed = area(WIDTH, HEIGHT, backdrop(), cover);
  show('A hole rubbed into a dark layer', rubbed);
  // The snapshot was made for this sample, which therefore frees its pixel data once the area
  // leaves the stage.
  rubbed.addEventListener(Events.REMOVED_FROM_STAGE, () => cover.texture?.data.dispose());
});
