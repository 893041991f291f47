/*
 * Shows the ways an image can fill its size: stretched, cut in nine, repeated, enlarged to cover,
 * trimmed and transformed. Textures are shared between images, while the size and fill mode belong
 * to each image, so one texture can appear in several ways side by side.
 */
import { Rectangle } from '#platform/display/geometry';
import { Texture } from '#platform/display/Texture';
import { Image } from '#platform/ui/Image';
import { column, row } from '../look';
import { page } from '../page';
import { frame, gems, tile } from '../samples';

const image = (texture: Texture, more: Partial<Image> = {}) => Object.assign(new Image(texture), more);

page('Pictures', 'Stretched, cut in nine, repeated, trimmed, turned.', (show) => {
  const [gem] = gems;
  show('As they are', row(gems.slice(0, 4).map((texture) => image(texture))));
  show('Stretched', row([image(gem, { width: 160, height: 60 }), image(gem, { width: 48, height: 120 })]));
  show(
    'Corners keep their size',
    column([
      image(frame, { width: 380, height: 90 }),
      row([image(frame, { width: 60, height: 140 }), image(frame, { width: 30, height: 30 })]),
    ]),
  );
  show('Repeated', image(tile, { width: 380, height: 100, fillMode: 'repeat' }));
  show(
    'Enlarged until it covers all',
    row([image(gem, { width: 160, height: 60, fillMode: 'cover' }), image(gem, { width: 48, height: 120, fillMode: 'cover' })]),
  );

  // The sheet only has the middle of the stone, which is shown at its place in the whole picture.
  const trimmed = new Texture(gem.data, new Rectangle(24, 24, 48, 48), 24, 24, 96, 96);
  // The grid is measured in the whole picture of 96 by 96, not in the trimmed part. It leaves 40
  // on each side, since 96 - 40 - 16 = 40.
  trimmed.scale9Grid = new Rectangle(40, 40, 16, 16);
  // The grid belongs to the texture, so the plain and the repeated image need a second one without
  // it.
  const part = new Texture(gem.data, new Rectangle(24, 24, 48, 48), 24, 24, 96, 96);
  show(
    'Trimmed: plain, cut in nine, repeated',
    row([image(part), image(trimmed, { width: 150, height: 96 }), image(part, { width: 130, height: 96, fillMode: 'repeat' })]),
  );

  // Half of 96 puts the anchor in the middle, so the stone turns about its centre and not its
  // corner.
  const turned = { anchorOffsetX: 48, anchorOffsetY: 48 };
  show('Mirrored and turned', row([image(gem), image(gem, { scaleX: -1 }), image(gem, { ...turned, rotation: 45 })], { gap: 30 }));
});
