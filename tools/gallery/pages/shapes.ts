/*
 * Draws still samples of vector shapes. Each callback draws into a new Shape, inside an area whose
 * size is given beside it.
 */
import { Shape } from '#platform/display/Shape';
import type { ShapeDrawing } from '#platform/display/ShapeDrawing';
import { area, colors, row } from '../look';
import { page } from '../page';

const drawn = (width: number, height: number, draw: (g: ShapeDrawing) => void) => area(width, height, new Shape().draw(draw));

page('Shapes', 'Filled, outlined, with colours that run into each other.', (show) => {
  const { red, green, blue, accent, text } = colors;
  show(
    'Forms',
    drawn(400, 100, (g) => {
      g.rect(0, 0, 80, 80, { color: red }).rect(100, 0, 80, 80, { color: green }, 24);
      g.circle(240, 40, 40, { color: blue }).ellipse(350, 40, 50, 25, { color: accent });
    }),
  );
  show(
    'Slices of a disc',
    drawn(400, 110, (g) => {
      // Angles are in degrees and start at -90, the top of the disc. A slice of 60 runs from -90
      // to -30, and 360 makes the full turn.
      [60, 135, 250, 360].forEach((angle, i) => {
        g.circle(50 + i * 100, 50, 44, { color: colors.line });
        g.sector(50 + i * 100, 50, 44, -90, angle - 90, { color: accent });
      });
    }),
  );
  // Ten corners, 36 degrees apart, alternate between reach 50 and 20. Corner 0 is at 50, 0 and
  // corner 5 at 50, 70. The pairs are flattened, because path takes x and y in turn.
  const star = Array.from({ length: 10 }, (_, i) => {
    const angle = (i * Math.PI) / 5 - Math.PI / 2;
    const reach = i % 2 ? 20 : 50;
    return [50 + Math.cos(angle) * reach, 50 + Math.sin(angle) * reach];
  }).flat();
  show(
    'Paths and lines',
    row([
      drawn(110, 100, (g) => g.path(star, { color: accent, line: { width: 4, color: red } })),
      drawn(260, 100, (g) => {
        const zigzag = [10, 80, 70, 20, 130, 80, 190, 20, 250, 80];
        // The same points are drawn twice, and the thin line must come second to stay visible on
        // the wide one.
        g.path(zigzag, { line: { width: 14, color: blue, join: 'round', cap: 'round' } }, false);
        g.path(zigzag, { line: { width: 2, color: text } }, false);
      }),
    ]),
  );
  const gradient = (rotation: number) => ({
    colors: [0x2b6cb0, 0x9f7aea, 0xf6ad55],
    alphas: [1, 1, 0.2],
    ratios: [0, 128, 255],
    box: { x: 0, y: 0, width: 180, height: 100, rotation },
  });
  show(
    'Gradients',
    row([0, Math.PI / 4].map((rotation) => drawn(180, 100, (g) => g.rect(0, 0, 180, 100, { gradient: gradient(rotation) }, 16)))),
  );
});
