import { Armature } from '#platform/anim/skeleton/Armature';
import { readSkeleton } from '#platform/anim/skeleton/readSkeleton';
import { Matrix } from '#platform/display/geometry';
import { heroFiles } from '../../anim/body/heroFiles';
import { type Colours, type Part, parts, type Wear } from '../../anim/body/parts';

/** The look of a fighter: the common body in these colours, with some parts replaced. */
export interface Figure {
  colours: Colours;
  /** The colours of a eudemon in its awakened skin. */
  awakened?: Colours;
  wears: Wear;
  /** Stands on four legs. */
  isAnimal?: boolean;
  /** The size relative to other figures. */
  scale?: number;
}

/** Draws a figure at one frame of an action, for portraits. The point 0, 0 is on the ground between the feet. */
export function pose({ colours, wears, isAnimal }: Figure, action = 'd_stand', frame = 0): string {
  const { skeleton } = heroFiles(colours, wears, isAnimal);
  const data = readSkeleton(skeleton).get('armatureName');
  if (!data) throw new Error('the body has no armature');
  const armature = new Armature(data);
  armature.stand(data.animations.get(action), frame);
  armature.update();
  const all: Record<string, Part> = { ...parts, ...wears };
  return data.slots
    .map(({ bone, items }, i) => {
      const item = items[armature.items[i]];
      if (!item) return '';
      const { a, b, c, d, tx, ty } = armature.boneMatrix(bone, new Matrix());
      const matrix = [a, b, c, d, tx, ty].map((n) => Math.round(n * 1000) / 1000).join(' ');
      return `<g transform="matrix(${matrix})">${all[item.name].draw(colours)}</g>`;
    })
    .join('');
}
