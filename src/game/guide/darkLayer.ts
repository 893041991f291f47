import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { Bitmap } from '#platform/display/Bitmap';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import { Shape } from '#platform/display/Shape';
import { takeSnapshot } from '#platform/display/snapshot';

/** How far the layer reaches beyond each edge of the screen. */
const [BEYOND_X, BEYOND_Y] = [5, 60];

/**
 * An ellipse as large as the box. It is a circle around the box's centre that is stretched about the box's corner, so with the
 * default radius it lies true only on a square; the rows of the guides are tuned to that.
 */
export function holeOver({ x, y, width, height }: Rectangle, radius: number): Shape {
  const r = radius || Math.floor(Math.min(width, height) / 2);
  const hole = new Shape().draw((shapes) => shapes.circle(width / 2, height / 2, r, { color: 0 }));
  return Object.assign(hole, { x, y, width, height });
}

/** The whole screen in black with a hole in it, as one picture that takes touches. Its owner disposes of the texture. */
export function darkLayer(hole: Shape, alpha: number): Bitmap {
  const area = new Rectangle(-BEYOND_X, -BEYOND_Y, getScreenWidth() + 2 * BEYOND_X, getScreenHeight() + 2 * BEYOND_Y);
  const both = new DisplayObject();
  both.addChild(new Shape().draw((shapes) => shapes.rect(area.x, area.y, area.width, area.height, { color: 0, alpha })));
  both.addChild(hole).blendMode = 'erase';
  return Object.assign(new Bitmap(takeSnapshot(both, area)), { name: 'x', x: area.x, y: area.y, touchEnabled: true });
}
