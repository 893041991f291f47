import { type PackedSheet, packSheet } from '../packSheet';
import { type ArmatureSource, writeSkeleton } from '../writeSkeleton';
import { type Colours, type Part, type PartName, parts } from './parts';
import { body } from './rig';

/** Pictures are drawn twice as large as they are shown, for windows that show a fighter close up. */
const SHEET_SCALE = 2;

export interface HeroFiles {
  /** The `_ske_dbbin`. */
  skeleton: Uint8Array;
  /** The `_tex_json`. */
  sheet: Pick<PackedSheet, 'frames'>;
  /** The `_tex_png`, still to be turned into pixels of its own size. */
  svg: string;
}

/**
 * The three files of a fighter. Any part can be drawn anew: the rest, and all its movements, stay.
 *
 * ```ts
 * heroFiles({ ...colours, hair: '#c03030' }, { weapon: staff });
 * ```
 */
export function heroFiles(colours: Colours, own: Partial<Record<PartName, Part>> = {}): HeroFiles {
  const all: Record<string, Part> = { ...parts, ...own };
  const drawings = Object.fromEntries(Object.entries(all).map(([name, { box, draw }]) => [name, { box, svg: draw(colours) }]));
  const { frames, svg } = packSheet(drawings, SHEET_SCALE);
  return { skeleton: writeSkeleton([pinned(body, all)]), sheet: { frames }, svg };
}

/** Pins each picture to its bone where the part has its joint. */
function pinned(armature: ArmatureSource, all: Record<string, Part>): ArmatureSource {
  const pin = (name = '') => {
    const [left, top] = all[name].box;
    return { picture: name, pivotX: -left * SHEET_SCALE, pivotY: -top * SHEET_SCALE, scale: 1 / SHEET_SCALE };
  };
  return { ...armature, slots: armature.slots.map((slot) => ({ ...slot, items: slot.items.map(({ picture }) => pin(picture)) })) };
}
