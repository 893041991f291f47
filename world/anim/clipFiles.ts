import { CLIP_FIELD } from '#platform/anim/MovieClipData';
import { type Drawing, type PackedSheet, packSheet } from './packSheet';

/** A clip as an author draws it: around the point that stands at the position of the effect. */
export interface ClipSource {
  frameRate: number;
  frames: number;
  /** `share` runs from 0 to 1 over the clip, and never reaches 1. */
  draw(share: number): Drawing;
}

export interface ClipFiles {
  /** The `_json` of a sequence-frame animation. */
  description: {
    frames: PackedSheet['frames'];
    clips: Record<string, { frameRate: number; keys: { frame: string; x: number; y: number }[] }>;
  };
  /** The picture, not yet turned into pixels at its own size. */
  svg: string;
}

/** The two files of a sequence-frame animation; equal drawings share their place on the sheet. */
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
