import { type PackedSheet, packSheet } from '../packSheet';
import { type ArmatureSource, writeSkeleton } from '../writeSkeleton';
import { type Colours, type Part, parts, type Wear } from './parts';
import { animal, body } from './rig';

/** The pictures are drawn at twice the size at which battles show them, because some windows show a fighter close up. */
const SHEET_SCALE = 2;

export interface HeroFiles {
  /** The content of the `_ske_dbbin` file. */
  skeleton: Uint8Array;
  /** The content of the `_tex_json` file. */
  sheet: Pick<PackedSheet, 'frames'>;
  /** The sheet of pictures as SVG. The `_tex_png` file is made from it, at the SVG's own size. */
  svg: string;
}

/**
 * Makes the three files of a fighter. Any part of the body can be replaced by another drawing. The movements stay the same, also for an
 * animal on four legs.
 *
 * ```ts
 * heroFiles({ ...colours, hair: '#c03030' }, { weapon: staff });
 * ```
 */
export function heroFiles(colours: Colours, own: Wear = {}, isAnimal = false): HeroFiles {
  const all: Record<string, Part> = { ...parts, ...own };
  const drawings = Object.fromEntries(Object.entries(all).map(([name, { box, draw }]) => [name, { box, svg: draw(colours) }]));
  const { frames, svg } = packSheet(drawings, SHEET_SCALE);
  return { skeleton: writeSkeleton([pinned(isAnimal ? animal : body, all)]), sheet: { frames }, svg };
}

/** Pins each picture to its bone at the part's joint. */
function pinned(armature: ArmatureSource, all: Record<string, Part>): ArmatureSource {
  const pin = (name = '') => {
    const [left, top] = all[name].box;
    return { picture: name, pivotX: -left * SHEET_SCALE, pivotY: -top * SHEET_SCALE, scale: 1 / SHEET_SCALE };
  };
  return { ...armature, slots: armature.slots.map((slot) => ({ ...slot, items: slot.items.map(({ picture }) => pin(picture)) })) };
}
