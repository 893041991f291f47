import type { Matrix } from '../../display/geometry';

/** Duration of one frame of a skeleton animation at normal speed. */
export const FRAME_MS = 24;

/** A bone, with which its child bones and its slots move. Angles are in radians, clockwise. */
export interface BoneData {
  readonly name: string;
  /** Index of the parent in the list of bones, always smaller than the bone's own; -1 for a root. */
  readonly parent: number;
  /** `x` to `scaleY` are the rest pose, relative to the parent. */
  readonly x: number;
  readonly y: number;
  readonly rotation: number;
  readonly scaleX: number;
  readonly scaleY: number;
}

/** Something that a slot can show: a picture of the sheet, or an armature of its own. */
export interface SlotItem {
  readonly name: string;
  readonly armature?: ArmatureData;
  /** Converts the item's coordinates to those of the bone. */
  readonly placement: Matrix;
}

/** A place on a bone that shows one of its items. Later slots are drawn above earlier ones. */
export interface SlotData {
  readonly name: string;
  readonly bone: number;
  readonly items: readonly SlotItem[];
  /** Index of the item that is shown in the rest pose; -1 for none. */
  readonly shown: number;
}

/** What a track changes, and which values its keys have. */
export const TrackKind = {
  /** A bone's position: x and y, added to those of the rest pose. */
  MOVE: 0,
  /** A bone's rotation: an angle, added to that of the rest pose. */
  TURN: 1,
  /** A bone's scale: two factors, by which `scaleX` and `scaleY` of the rest pose are multiplied. */
  SCALE: 2,
  /** What a slot shows: the index of the item; -1 for none. */
  ITEM: 3,
  /** A slot's opacity, from 0 to 1. */
  ALPHA: 4,
} as const;

/** How many values each key has, for each kind of track. */
export const trackWidths: readonly number[] = [2, 1, 2, 1, 1];

/** How a value changes between its key and the next one. */
export const Easing = { HOLD: 0, LINEAR: 1, IN: 2, OUT: 3, IN_OUT: 4 } as const;

export interface Track {
  readonly kind: number;
  /** Index of the bone or slot that the track changes. */
  readonly target: number;
  /** The frame of each key, in rising order. Frames count from 0. */
  readonly frames: Float32Array;
  readonly easings: Uint8Array;
  readonly values: Float32Array;
}

export interface AnimationData {
  readonly name: string;
  readonly frames: number;
  /** How often the animation plays by default; 0 means endless. */
  readonly plays: number;
  readonly tracks: readonly Track[];
}

export interface ArmatureData {
  readonly name: string;
  readonly bones: readonly BoneData[];
  readonly slots: readonly SlotData[];
  readonly animations: ReadonlyMap<string, AnimationData>;
}

/** All armatures of a file, by name. */
export type SkeletonData = ReadonlyMap<string, ArmatureData>;
