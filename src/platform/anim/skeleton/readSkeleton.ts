/*
 * Turns the bytes of a skeleton file into a map of armatures by name. One `Cursor` goes through
 * the bytes once and is shared by the nested read functions, so the order of their calls is the
 * layout of the file. Indices are checked against what has been read before: bones come before
 * slots, slots before animations, and inner armatures before those that show them. A failed check
 * throws, so the caller gets either the whole map or an error.
 */
import { Matrix } from '../../display/geometry';
import {
  type AnimationData,
  type ArmatureData,
  type BoneData,
  type SkeletonData,
  type SlotData,
  type SlotItem,
  type Track,
  TrackKind,
  trackWidths,
} from './SkeletonData';

export const MAGIC = 'SKE1';
/** Means "none" where the file would otherwise have an index. */
export const NONE = 255;

/** The most slots that a figure may have. Nested armatures count each time they are used, so a damaged file could ask for millions. */
const MAX_OBJECTS = 2000;

const RADIANS = Math.PI / 180;

/** Reads numbers and texts one after the other. Throws when the bytes end too early. */
class Cursor {
  private at = 0;
  private readonly view: DataView;

  constructor(private readonly bytes: Uint8Array) {
    // The array may be a window into a larger buffer, so the view needs its offset and length.
    // Without them reading would start at the buffer's first byte.
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  u8(): number {
    return this.view.getUint8(this.at++);
  }

  u16(): number {
    this.at += 2;
    return this.view.getUint16(this.at - 2, true);
  }

  f32(): number {
    this.at += 4;
    const value = this.view.getFloat32(this.at - 4, true);
    check(Number.isFinite(value), 'a number is none');
    return value;
  }

  text(length = this.u8()): string {
    // `subarray` shortens a range that is too long without an error, so a text needs its own
    // check. The number readers get a RangeError from the view instead.
    check(this.at + length <= this.bytes.length, 'a text goes past the end');
    this.at += length;
    return new TextDecoder().decode(this.bytes.subarray(this.at - length, this.at));
  }

  list<T>(count: number, read: (index: number) => T): T[] {
    return Array.from({ length: count }, (_, index) => read(index));
  }

  get left(): number {
    return this.bytes.length - this.at;
  }
}

function check(fine: boolean, what: string): asserts fine {
  if (!fine) throw new Error(what);
}

/** Reads a skeleton file; `docs/skeleton-format.md` describes it. Throws if anything in the file is invalid. */
export function readSkeleton(bytes: Uint8Array): SkeletonData {
  const file = new Cursor(bytes);
  check(file.text(MAGIC.length) === MAGIC, 'this is no skeleton file');
  const armatures = new Map<string, ArmatureData>();
  const objects = new Map<ArmatureData, number>();
  for (let n = file.u8(); n > 0; n--) {
    const armature = readArmature(file, armatures);
    // An item without an armature falls back to the current one, which is not in `objects` yet and
    // so counts 0. Two slots that hold a picture and an armature of 10 give 2 + 0 + 10 = 12. Every
    // item counts, also those not shown at first.
    const inside = armature.slots
      .flatMap((slot) => slot.items)
      .reduce((sum, item) => sum + (objects.get(item.armature ?? armature) ?? 0), 0);
    check(armature.slots.length + inside <= MAX_OBJECTS, `${armature.name} is too large`);
    objects.set(armature, armature.slots.length + inside);
    armatures.set(armature.name, armature);
  }
  check(file.left === 0, 'there is more than the file says');
  return armatures;
}

/** `earlier` are the armatures that this one may contain. It is not among them, so no armature can contain itself. */
function readArmature(file: Cursor, earlier: ReadonlyMap<string, ArmatureData>): ArmatureData {
  const name = file.text();
  const bones = file.list(file.u8(), (index) => readBone(file, index));
  const slots = file.list(file.u8(), () => readSlot(file, bones.length, earlier));
  const animations = file.list(file.u8(), () => readAnimation(file, bones.length, slots));
  return { name, bones, slots, animations: new Map(animations.map((animation) => [animation.name, animation])) };
}

function readBone(file: Cursor, index: number): BoneData {
  const name = file.text();
  const parent = file.u8();
  // A parent has a smaller index than its child, so one pass in file order meets parents first,
  // and bones cannot form a circle. The first bone can only have NONE. The count is one byte, so
  // the largest index is 254 and cannot collide with NONE.
  check(parent === NONE || parent < index, `the bone ${name} comes before its parent`);
  const [x, y, rotation, scaleX, scaleY] = file.list(5, () => file.f32());
  return { name, parent: parent === NONE ? -1 : parent, x, y, rotation: rotation * RADIANS, scaleX, scaleY };
}

function readSlot(file: Cursor, bones: number, armatures: ReadonlyMap<string, ArmatureData>): SlotData {
  const name = file.text();
  const bone = file.u8();
  const shown = file.u8();
  const items = file.list(file.u8(), () => readItem(file, armatures));
  check(bone < bones, `the slot ${name} is on no bone`);
  check(shown === NONE || shown < items.length, `the slot ${name} shows what it doesn't have`);
  return { name, bone, items, shown: shown === NONE ? -1 : shown };
}

function readItem(file: Cursor, armatures: ReadonlyMap<string, ArmatureData>): SlotItem {
  const isArmature = file.u8() === 1;
  const name = file.text();
  const [a, b, c, d, tx, ty] = file.list(6, () => file.f32());
  const armature = isArmature ? armatures.get(name) : undefined;
  check(!isArmature || armature !== undefined, `there is no armature ${name} before the one that shows it`);
  return { name, armature, placement: new Matrix(a, b, c, d, tx, ty) };
}

function readAnimation(file: Cursor, bones: number, slots: readonly SlotData[]): AnimationData {
  const name = file.text();
  const frames = file.u16();
  check(frames > 0, `the animation ${name} has no frames`);
  const plays = file.u8();
  return { name, frames, plays, tracks: file.list(file.u16(), () => readTrack(file, bones, slots)) };
}

function readTrack(file: Cursor, bones: number, slots: readonly SlotData[]): Track {
  const kind = file.u8();
  const target = file.u8();
  const width = trackWidths[kind];
  check(width !== undefined, `there are no tracks of the kind ${kind}`);
  const ofSlot = kind === TrackKind.ITEM || kind === TrackKind.ALPHA;
  check(target < (ofSlot ? slots.length : bones), 'a track moves nothing');
  const count = file.u16();
  // Comes before the arrays are allocated, so a wrong count cannot ask for memory out of
  // proportion to the file. A key takes 2 bytes for the frame, 1 for the easing and 4 for each
  // value: 10 keys of width 2 need 10 * (3 + 8) = 110 bytes.
  check(count > 0 && count * (3 + 4 * width) <= file.left, 'a track has no keys, or more than the file');
  const track = { kind, target, frames: new Float32Array(count), easings: new Uint8Array(count), values: new Float32Array(count * width) };
  for (let key = 0; key < count; key++) {
    track.frames[key] = file.u16();
    // Frames rise strictly, so two keys of a track never share a frame, and the time between
    // neighbours is above 0.
    check(key === 0 || track.frames[key] > track.frames[key - 1], 'keys are out of order');
    track.easings[key] = file.u8();
    // The values of a key lie side by side: with width 2, key 3 fills places 6 and 7.
    for (let i = 0; i < width; i++) track.values[key * width + i] = kind === TrackKind.TURN ? file.f32() * RADIANS : file.f32();
    if (kind === TrackKind.ITEM)
      check(track.values[key] >= -1 && track.values[key] < slots[target].items.length, 'a slot would show what it does not have');
  }
  return track;
}
