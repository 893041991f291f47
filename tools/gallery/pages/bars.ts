/*
 * Registers a page with bars that slide, fill from different sides, run through several levels or
 * form a ring. Buttons assign new values to bars that are already on show, so the change itself
 * can be watched.
 */
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { PlainSkin } from '#platform/ui/controls/PlainSkin';
import { type BarDirection, ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { area, button, column, row } from '../look';
import { page } from '../page';
import { picture } from '../samples';

/**
 * Drawn once when the module loads. The stroke reaches 11 to either side of the radius, from 35 to
 * 57, so it stays 3 inside the edge of the picture.
 */
const ring = picture(120, 120, (c) => {
  c.lineWidth = 22;
  c.strokeStyle = '#f2b544';
  c.beginPath();
  c.arc(60, 60, 46, 0, Math.PI * 2);
  c.stroke();
});

class RingSkin extends PlainSkin {
  constructor() {
    super();
    this.part('bg', new Image(ring), {});
  }
}

/**
 * The given properties come last and replace these defaults, as the upright bars do with both
 * width and height.
 */
const bar = (more: Partial<ProgressBar>) => Object.assign(new ProgressBar(), { value: 60, width: 380, height: 22, ...more });

page('Progress bars', 'They jump or slide to their value.', (show) => {
  const sliding = bar({ slideDuration: 1500 });
  show(
    'Sliding',
    column([sliding, row([0, 25, 60, 100].map((value) => button(`${value}`, () => Object.assign(sliding, { value }), { width: 84 })))]),
  );
  show('From either side', column([bar({ direction: 'leftToRight' }), bar({ direction: 'rightToLeft', value: 30 })]));

  const laps = Object.assign(new ZXProgressBar(), { width: 380, height: 22, ZXSlideLgMaxinumPlay: true, ZXslideDuration: 700 });
  show(
    'Experience over several levels',
    column([
      laps,
      button('+ 250 of 100', () => {
        // Going back to 0 first makes each tap run the whole way again. Otherwise a second tap
        // would assign the value that the bar already has. At 100 to a level, 250 is two full bars
        // and a half.
        laps.value = 0;
        laps.value = 250;
      }),
    ]),
  );
  // The anchor is the centre of the picture, so a position of 60, 60 puts its corner at 0, 0 and
  // fills the area of 120.
  const dial = Object.assign(new ZXProgressBar(), { skin: new RingSkin(), anchorOffsetX: 60, anchorOffsetY: 60, x: 60, y: 60 });
  // The two angles are 360 degrees apart, which makes a full turn.
  Object.assign(dial, { MaskArc: true, StartAngle: -90, EndAngle: 270, ZXslideDuration: 0, value: 65 });
  show(
    'A ring',
    row([area(120, 120, dial), ...[10, 65, 100].map((value) => button(`${value}`, () => Object.assign(dial, { value }), { width: 70 }))], {
      verticalAlign: 'middle',
    }),
  );
  const upright: BarDirection[] = ['bottomToTop', 'topToBottom'];
  show('Upright', row(upright.map((direction) => bar({ direction, width: 24, height: 120 }))));
});
