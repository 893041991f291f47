import { MAGIC, NONE } from '#platform/anim/skeleton/readSkeleton';
import { Easing, TrackKind } from '#platform/anim/skeleton/SkeletonData';

/** An armature as its author writes it. Angles are in degrees, clockwise; y grows downwards. */
export interface ArmatureSource {
  name: string;
  /** Each bone comes after its parent. */
  bones: BoneSource[];
  /** The slots from the back to the front. */
  slots: SlotSource[];
  animations: Record<string, AnimationSource>;
}

export interface BoneSource {
  name: string;
  parent?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface SlotSource {
  name: string;
  bone: string;
  /** The first item is shown at rest, unless the slot is `hidden`. */
  items: ItemSource[];
  hidden?: boolean;
}

/** A picture of the sheet, or an earlier armature of the same file. Its point `pivotX`, `pivotY` is pinned to the bone. */
export interface ItemSource {
  picture?: string;
  armature?: string;
  pivotX?: number;
  pivotY?: number;
  x?: number;
  y?: number;
  rotation?: number;
  scale?: number;
}

export interface AnimationSource {
  frames: number;
  /** How many times the animation plays. 0, the default, repeats it without end. */
  plays?: number;
  bones?: Record<string, { move?: Keys; turn?: Keys; scale?: Keys }>;
  slots?: Record<string, { item?: Keys; alpha?: Keys }>;
}

type EasingName = 'hold' | 'linear' | 'in' | 'out' | 'inOut';

/** Values by frame. Each may name the easing towards the next value, which is "inOut" by default. */
export type Keys = Record<number, number | readonly (number | EasingName)[]>;

const easings: Record<EasingName, number> = {
  hold: Easing.HOLD,
  linear: Easing.LINEAR,
  in: Easing.IN,
  out: Easing.OUT,
  inOut: Easing.IN_OUT,
};

class Writer {
  private readonly bytes: number[] = [];
  private readonly scratch = new DataView(new ArrayBuffer(4));

  u8(...values: number[]): void {
    for (const value of values) {
      if (!Number.isInteger(value) || value < 0 || value > 255) throw new Error(`${value} is no byte`);
      this.bytes.push(value);
    }
  }

  u16(value: number): void {
    this.u8(value & 255, value >> 8);
  }

  f32(...values: number[]): void {
    for (const value of values) {
      this.scratch.setFloat32(0, value, true);
      for (let i = 0; i < 4; i++) this.bytes.push(this.scratch.getUint8(i));
    }
  }

  text(text: string): void {
    const bytes = new TextEncoder().encode(text);
    this.u8(bytes.length, ...bytes);
  }

  list<T>(items: readonly T[], write: (item: T) => void): void {
    this.u8(items.length);
    for (const item of items) write(item);
  }

  get result(): Uint8Array {
    return new Uint8Array(this.bytes);
  }
}

/** Writes a skeleton file as `docs/skeleton-format.md` describes it. Throws when a name leads nowhere. */
export function writeSkeleton(armatures: readonly ArmatureSource[]): Uint8Array {
  const file = new Writer();
  file.u8(...new TextEncoder().encode(MAGIC));
  file.list(armatures, (armature) => writeArmature(file, armature));
  return file.result;
}

/** Returns a function that finds the place of a name in a list, and throws if it isn't there. */
function finder(what: string, named: readonly { name: string }[]): (name: string) => number {
  return (name) => {
    const at = named.findIndex((one) => one.name === name);
    if (at < 0) throw new Error(`there is no ${what} ${name}`);
    return at;
  };
}

function writeArmature(file: Writer, { name, bones, slots, animations }: ArmatureSource): void {
  const boneAt = finder('bone', bones);
  const slotAt = finder('slot', slots);
  file.text(name);
  file.list(bones, (bone) => {
    file.text(bone.name);
    file.u8(bone.parent === undefined ? NONE : boneAt(bone.parent));
    file.f32(bone.x ?? 0, bone.y ?? 0, bone.rotation ?? 0, bone.scaleX ?? 1, bone.scaleY ?? 1);
  });
  file.list(slots, (slot) => {
    file.text(slot.name);
    file.u8(boneAt(slot.bone), slot.hidden ? NONE : 0);
    file.list(slot.items, (item) => writeItem(file, item));
  });
  file.list(Object.entries(animations), ([title, animation]) => writeAnimation(file, title, animation, boneAt, slotAt));
}

function writeItem(file: Writer, { picture, armature, pivotX = 0, pivotY = 0, x = 0, y = 0, rotation = 0, scale = 1 }: ItemSource): void {
  file.u8(armature === undefined ? 0 : 1);
  file.text(armature ?? picture ?? '');
  const a = Math.cos((rotation * Math.PI) / 180) * scale;
  const b = Math.sin((rotation * Math.PI) / 180) * scale;
  file.f32(a, b, -b, a, x - pivotX * a + pivotY * b, y - pivotX * b - pivotY * a);
}

function writeAnimation(
  file: Writer,
  name: string,
  { frames, plays = 0, bones = {}, slots = {} }: AnimationSource,
  boneAt: (name: string) => number,
  slotAt: (name: string) => number,
): void {
  const tracks: [kind: number, target: number, keys: Keys | undefined][] = [
    ...Object.entries(bones).flatMap(([bone, { move, turn, scale }]) => [
      [TrackKind.MOVE, boneAt(bone), move] as [number, number, Keys],
      [TrackKind.TURN, boneAt(bone), turn] as [number, number, Keys],
      [TrackKind.SCALE, boneAt(bone), scale] as [number, number, Keys],
    ]),
    ...Object.entries(slots).flatMap(([slot, { item, alpha }]) => [
      [TrackKind.ITEM, slotAt(slot), item] as [number, number, Keys],
      [TrackKind.ALPHA, slotAt(slot), alpha] as [number, number, Keys],
    ]),
  ];
  const used = tracks.filter(([, , keys]) => keys);
  file.text(name);
  file.u16(frames);
  file.u8(plays);
  file.u16(used.length);
  for (const [kind, target, keys = {}] of used) {
    file.u8(kind, target);
    writeKeys(file, keys);
  }
}

function writeKeys(file: Writer, keys: Keys): void {
  // An object lists members with whole numbers as names in rising order.
  const entries = Object.entries(keys);
  file.u16(entries.length);
  for (const [frame, key] of entries) {
    const parts = typeof key === 'number' ? [key] : key;
    const easing = parts.find((part) => typeof part === 'string') ?? 'inOut';
    file.u16(Number(frame));
    file.u8(easings[easing]);
    file.f32(...parts.filter((part) => typeof part === 'number'));
  }
}
