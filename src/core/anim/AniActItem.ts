import type { MovieClipData } from '#platform/anim/MovieClipData';

/** Where the files of one action of an animation are. */
export interface AniActItem {
  /** Key of the picture. */
  img: string;
  /** Key of its description. */
  json: string;
  /** Other pictures for the same action, by the name of the variant. */
  subImg?: Record<string, string>;
  /** Keeps its files for good. */
  noRelease?: boolean;
}

export interface SeqAniKey extends AniActItem {
  /** The clip built from the files, until it is released. */
  cache?: MovieClipData;
}

export interface BonesAniKey extends AniActItem {
  /** Key of the skeleton file. */
  bin: string;
  /** Keeps its data longer for the next use. */
  p?: boolean;
}

/** From a clip that is in use to the record that keeps it. */
export const clipRecords = new WeakMap<MovieClipData, SeqAniKey>();
