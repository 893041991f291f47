import type { Armature } from './Armature';
import { type AnimationData, FRAME_MS } from './SkeletonData';

/** When another animation starts, the figure moves from its present pose into the new one within this time instead of jumping. */
const BLEND_MS = 4 * FRAME_MS;

/** Plays the animations of one figure. Frames count from 1. */
export class ArmatureAnimation {
  /** The speed. A value of 2 doubles it. */
  timeScale = 1;

  private current?: AnimationData;
  /** Position in the present repetition, in milliseconds at normal speed. */
  private time = 0;
  private playing = false;
  /** Number of plays that are left, the present one included; 0 means endless. */
  private left = 0;
  private blendLeft = 0;

  constructor(
    private readonly armature: Armature,
    private readonly completed: () => void,
  ) {}

  get names(): string[] {
    return [...this.armature.data.animations.keys()];
  }

  has(name: string): boolean {
    return this.armature.data.animations.has(name);
  }

  /** 0 when there is no such animation. */
  frameCount(name: string): number {
    return this.armature.data.animations.get(name)?.frames ?? 0;
  }

  get isPlaying(): boolean {
    return this.playing;
  }

  /** Position in the present repetition of this animation, in seconds; undefined if it is not the present animation. */
  currentTime(name: string): number | undefined {
    return this.current?.name === name ? this.time / 1000 : undefined;
  }

  /** Plays an animation from a frame. `plays` says how often: 0 means endless, and without it the number in the skeleton file is used. */
  gotoAndPlay(name: string, frame = 1, plays?: number): void {
    if (!this.has(name)) return;
    if (this.current) {
      this.armature.keepPose();
      this.blendLeft = BLEND_MS;
    }
    this.goTo(name, frame);
    this.left = plays ?? this.current?.plays ?? 0;
    this.playing = true;
  }

  gotoAndStop(name: string, frame = 1): void {
    if (!this.has(name)) return;
    this.blendLeft = 0;
    this.playing = false;
    this.goTo(name, frame);
  }

  stop(): void {
    this.playing = false;
  }

  /** Stops and returns to the rest pose. */
  reset(): void {
    this.playing = false;
    this.current = undefined;
    this.time = this.blendLeft = 0;
    this.pose();
  }

  advance(ms: number): void {
    if (!this.playing || !this.current) return;
    const passed = ms * this.timeScale;
    const length = this.current.frames * FRAME_MS;
    this.time += passed;
    this.blendLeft = Math.max(0, this.blendLeft - passed);
    const ended = Math.floor(this.time / length);
    if (ended > 0 && this.left > 0 && ended >= this.left) {
      this.time = length;
      this.playing = false;
      this.pose();
      this.completed();
      return;
    }
    if (this.left > 0) this.left -= ended;
    this.time -= ended * length;
    this.pose();
  }

  private goTo(name: string, frame: number): void {
    this.current = this.armature.data.animations.get(name);
    this.time = (Math.min(Math.max(1, frame || 1), this.frameCount(name)) - 1) * FRAME_MS;
    this.pose();
  }

  private pose(): void {
    this.armature.blend = this.blendLeft / BLEND_MS;
    this.armature.stand(this.current, this.time / FRAME_MS);
  }
}
