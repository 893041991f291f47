import { expect, it } from 'vitest';
import { MovieClipFactory } from '#platform/anim/MovieClipData';
import { Armature } from '#platform/anim/skeleton/Armature';
import { readSkeleton } from '#platform/anim/skeleton/readSkeleton';
import { Matrix } from '#platform/display/geometry';
import { BitmapData, Texture } from '#platform/display/Texture';
import { heroFiles } from './body/heroFiles';
import { clipFiles } from './clipFiles';
import { hitBurst, shine, slash } from './effects';

const colours = { skin: '#f6cfa8', hair: '#e0a030', eyes: '#2f7fc0', cloth: '#3f5fa8', trim: '#c8963c', metal: '#9fb0c4', glow: '#52e0ff' };

/** A picture without pixels, of the size that the SVG states. */
function pictureOf(svg: string): Texture {
  const [width, height] = [...svg.matchAll(/ (?:width|height)="(\d+)"/g)].slice(0, 2).map(([, size]) => Number(size));
  return new Texture(new BitmapData({ width, height, source: svg }));
}

it('draws a fighter whose pictures are all on his sheet, and whose endless movements close', () => {
  const { skeleton, sheet, svg } = heroFiles(colours);
  const body = readSkeleton(skeleton).get('armatureName');
  if (!body) throw new Error('no armature');
  const { region } = pictureOf(svg);
  for (const { name } of body.slots.flatMap((slot) => slot.items)) {
    const { x, y, w, h } = sheet.frames[name];
    expect([name, x + w <= region.width, y + h <= region.height]).toEqual([name, true, true]);
  }
  const armature = new Armature(body);
  const pose = (animation: ReturnType<typeof body.animations.get>, frame: number) => {
    armature.stand(animation, frame);
    return body.bones.map((_bone, i) => Object.values(armature.boneMatrix(i, new Matrix())).map((n) => Math.round(n * 100)));
  };
  for (const animation of body.animations.values())
    if (!animation.plays) expect([animation.name, pose(animation, animation.frames)]).toEqual([animation.name, pose(animation, 0)]);
});

it('draws effects that play', () => {
  const { description, svg } = clipFiles({ hit: hitBurst('#ff8a30'), slash: slash('#52c8ff'), shine: shine('#ffe070') });
  for (const [name, frames] of Object.entries({ hit: 9, slash: 8, shine: 24 })) {
    const clip = new MovieClipFactory().build(description, pictureOf(svg), name);
    expect([clip?.numFrames, clip?.isTextureValid(), clip?.getKeyFrameData(1)?.x]).toEqual([frames, true, name === 'shine' ? 520 : 510]);
  }
});
