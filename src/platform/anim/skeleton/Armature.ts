import { Matrix } from '../../display/geometry';
import { ease } from './easing';
import { type AnimationData, type ArmatureData, type Track, TrackKind, trackWidths } from './SkeletonData';

/** A bone of a figure. Its matrix is for objects that are attached to the bone. */
export class Bone {
  private readonly matrix = new Matrix();

  constructor(
    private readonly armature: Armature,
    private readonly index: number,
  ) {}

  /** Converts the bone's coordinates to those of the armature, in the present pose. */
  get globalTransformMatrix(): Matrix {
    return this.armature.boneMatrix(this.index, this.matrix);
  }
}

/** How many numbers each bone has in `pose`: x, y, rotation, scaleX, scaleY. */
const POSE = 5;
/** How many numbers each bone has in `matrices`: a, b, c, d, tx, ty. */
const MATRIX = 6;

/**
 * The pose of one figure. `stand` only notes which one it is, and `update` computes it when it is needed. All numbers are in arrays that
 * are created once, so that even a hundred figures leave hardly any garbage.
 */
export class Armature {
  /** For each slot, the index of the item that is shown; -1 for none. */
  readonly items: Int16Array;
  /** For each slot, its opacity from 0 to 1. */
  readonly alphas: Float32Array;
  /** Rises with every new pose. */
  version = 0;

  private readonly pose: Float64Array;
  private readonly matrices: Float64Array;
  private readonly bones = new Map<string, Bone>();
  private animation?: AnimationData;
  private frame = 0;
  private stale = true;
  /** The pose at the last change of animation, and its share in the present pose, from 1 to 0. */
  private oldPose?: Float64Array;
  private oldShare = 0;

  constructor(readonly data: ArmatureData) {
    this.items = new Int16Array(data.slots.length);
    this.alphas = new Float32Array(data.slots.length);
    this.pose = new Float64Array(data.bones.length * POSE);
    this.matrices = new Float64Array(data.bones.length * MATRIX);
  }

  /** Undefined when there is no such bone. */
  getBone(name: string): Bone | undefined {
    let bone = this.bones.get(name);
    if (bone) return bone;
    const index = this.data.bones.findIndex((data) => data.name === name);
    if (index < 0) return undefined;
    this.bones.set(name, (bone = new Bone(this, index)));
    return bone;
  }

  boneMatrix(index: number, out: Matrix): Matrix {
    this.update();
    const m = this.matrices;
    const at = index * MATRIX;
    return out.setTo(m[at], m[at + 1], m[at + 2], m[at + 3], m[at + 4], m[at + 5]);
  }

  /** Takes the pose of an animation at a frame. Frames count from 0 here and can be fractions. Without an animation it is the rest pose. */
  stand(animation: AnimationData | undefined, frame: number): void {
    if (this.animation === animation && this.frame === frame) return;
    this.animation = animation;
    this.frame = frame;
    this.stale = true;
  }

  /** Keeps a copy of the present pose, from which the figure moves into the next animation. */
  keepPose(): void {
    this.update();
    this.oldPose ??= new Float64Array(this.pose.length);
    this.oldPose.set(this.pose);
  }

  /** The share of the kept pose in the present one, from 1 to 0. */
  set blend(share: number) {
    if (this.oldShare === share) return;
    this.oldShare = share;
    this.stale = true;
  }

  /** Computes the pose if it has changed. */
  update(): void {
    if (!this.stale) return;
    this.stale = false;
    this.version++;
    this.rest();
    const tracks = this.animation?.tracks;
    if (tracks) for (let i = 0; i < tracks.length; i++) this.follow(tracks[i]);
    if (this.oldPose && this.oldShare > 0)
      for (let i = 0; i < this.pose.length; i++) this.pose[i] += (this.oldPose[i] - this.pose[i]) * this.oldShare;
    this.hang();
  }

  private rest(): void {
    const { bones, slots } = this.data;
    for (let i = 0, at = 0; i < bones.length; i++) {
      const bone = bones[i];
      this.pose[at++] = bone.x;
      this.pose[at++] = bone.y;
      this.pose[at++] = bone.rotation;
      this.pose[at++] = bone.scaleX;
      this.pose[at++] = bone.scaleY;
    }
    for (let i = 0; i < slots.length; i++) {
      this.items[i] = slots[i].shown;
      this.alphas[i] = 1;
    }
  }

  private follow(track: Track): void {
    const { frames, values, kind, target } = track;
    let key = 0;
    while (key + 1 < frames.length && frames[key + 1] <= this.frame) key++;
    const next = Math.min(key + 1, frames.length - 1);
    const way = frames[next] - frames[key];
    const share = way > 0 && this.frame > frames[key] ? ease(track.easings[key], (this.frame - frames[key]) / way) : 0;
    const width = trackWidths[kind];
    const first = values[key * width] + (values[next * width] - values[key * width]) * share;
    const second = width < 2 ? 0 : values[key * width + 1] + (values[next * width + 1] - values[key * width + 1]) * share;
    const at = target * POSE;
    if (kind === TrackKind.MOVE) {
      this.pose[at] += first;
      this.pose[at + 1] += second;
    } else if (kind === TrackKind.TURN) this.pose[at + 2] += first;
    else if (kind === TrackKind.SCALE) {
      this.pose[at + 3] *= first;
      this.pose[at + 4] *= second;
    } else if (kind === TrackKind.ITEM) this.items[target] = values[key];
    else this.alphas[target] = first;
  }

  /** Computes the matrices of all bones from their positions relative to their parents. */
  private hang(): void {
    const { bones } = this.data;
    const { pose, matrices: m } = this;
    for (let i = 0; i < bones.length; i++) {
      const from = i * POSE;
      const cos = Math.cos(pose[from + 2]);
      const sin = Math.sin(pose[from + 2]);
      const a = cos * pose[from + 3];
      const b = sin * pose[from + 3];
      const c = -sin * pose[from + 4];
      const d = cos * pose[from + 4];
      const x = pose[from];
      const y = pose[from + 1];
      const to = i * MATRIX;
      const parent = bones[i].parent * MATRIX;
      if (parent < 0) {
        m[to] = a;
        m[to + 1] = b;
        m[to + 2] = c;
        m[to + 3] = d;
        m[to + 4] = x;
        m[to + 5] = y;
      } else {
        m[to] = m[parent] * a + m[parent + 2] * b;
        m[to + 1] = m[parent + 1] * a + m[parent + 3] * b;
        m[to + 2] = m[parent] * c + m[parent + 2] * d;
        m[to + 3] = m[parent + 1] * c + m[parent + 3] * d;
        m[to + 4] = m[parent] * x + m[parent + 2] * y + m[parent + 4];
        m[to + 5] = m[parent + 1] * x + m[parent + 3] * y + m[parent + 5];
      }
    }
  }
}
