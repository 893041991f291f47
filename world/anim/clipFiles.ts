import { CLIP_FIELD } from '#platform/anim/MovieClipData';
import { type Drawing, type PackedSheet, packSheet } from './packSheet';

/** A clip as its author writes it. The point 0, 0 of the drawings is the position of the effect. */
export interface ClipSource {
  frameRate: number;
  frames: number;
  /** Draws one frame. `share` is the part of the clip that is over: 0 for the first frame, and less than 1 for the last. */
  draw(share: number): Drawing;
}

export interface ClipFiles {
  /** The content of the animation's `_json` file. */
  description: {
    frames: PackedSheet['frames'];
    clips: Record<string, { frameRate: number; keys: { frame: string; x: number; y: number }[] }>;
  };
  /** The sheet of pictures as SVG. The picture file is made from it, at the SVG's own size. */
  svg: string;
}

/** Makes the two files of a sequence-frame animation. Equal drawings are stored only once. */
export function clipFiles(clips: Record<string, ClipSource>): ClipFiles {
  const names = new Map<string, string>();
  const drawings: Record<string, Drawing> = {};
  const described: ClipFiles['description']['clips'] = {};
  for (const [clip, { frameRate, frames, draw }] of Object.entries(clips)) {
    const keys = Array.from({ length: frames }, (_, i) => {
      const drawing = draw(i / frames);
      const known = names.get(drawing.svg) ?? `${clip}${i}`;
      names.set(drawing.svg, known);
      drawings[known] = drawing;
      return { frame: known, x: CLIP_FIELD / 2 + drawing.box[0], y: CLIP_FIELD / 2 + drawing.box[1] };
    });
    described[clip] = { frameRate, keys };
  }
  const { frames, svg } = packSheet(drawings, 1, 1024);
  return { description: { frames, clips: described }, svg };
}
