import type { Matrix } from '../../display/geometry';

/** A frame of a skeleton animation lasts this long, at the rate it was made for. */
export const FRAME_MS = 24;

/** A part of the body that others hang on. Angles are in radians, clockwise. */
export interface BoneData {
  readonly name: string;
  /** Place of its parent in the list of bones, always before its own; -1 for a root. */
  readonly parent: number;
  /** The place at rest, relative to the parent. */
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
  /** From the item's coordinates to those of the bone. */
  readonly placement: Matrix;
}

/** A place on a bone that shows one of its items. Later slots are drawn above earlier ones. */
export interface SlotData {
  readonly name: string;
  readonly bone: number;
  readonly items: readonly SlotItem[];
  /** What it shows at rest; -1 for nothing. */
  readonly shown: number;
}

/** What a track moves, and how many numbers each of its keys has. */
export const TrackKind = {
  /** Bone: x and y, added to the place at rest. */
  MOVE: 0,
  /** Bone: an angle, added to that at rest. */
  TURN: 1,
  /** Bone: two factors. */
  SCALE: 2,
  /** Slot: the item that it shows; -1 for nothing. */
  ITEM: 3,
  /** Slot: a factor, 0 to 1. */
  ALPHA: 4,
} as const;

export const trackWidths: readonly number[] = [2, 1, 2, 1, 1];

/** How a value goes on from its key to the next one. */
export const Easing = { HOLD: 0, LINEAR: 1, IN: 2, OUT: 3, IN_OUT: 4 } as const;

export interface Track {
  readonly kind: number;
  /** A bone or a slot. */
  readonly target: number;
  /** When each key counts, in frames, rising. */
  readonly frames: Float32Array;
  readonly easings: Uint8Array;
  readonly values: Float32Array;
}

export interface AnimationData {
  readonly name: string;
  readonly frames: number;
  /** How often it plays when nobody says; 0 is without end. */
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
