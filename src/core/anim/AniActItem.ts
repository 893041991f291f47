import type { MovieClipData } from '#platform/anim/MovieClipData';

/** The files of one action of an animation. */
export interface AniActItem {
  /** The key of the picture. */
  img: string;
  /** The key of the picture's description. */
  json: string;
  /** Other pictures for the same action, by the name of the variant. */
  subImg?: Record<string, string>;
  /** Whether the files are never released. */
  noRelease?: boolean;
}

export interface SeqAniKey extends AniActItem {
  /** The clip built from the files, until it is released. */
  cache?: MovieClipData;
}

export interface BonesAniKey extends AniActItem {
  /** The key of the skeleton file. */
  bin: string;
  /** Whether the skeleton's data stay longer after their last use. */
  p?: boolean;
}

/** For each clip in use, the record that holds it. */
export const clipRecords = new WeakMap<MovieClipData, SeqAniKey>();
