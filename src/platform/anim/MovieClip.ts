import { BitmapDrawing } from '../display/BitmapDrawing';
import { Dirty, DisplayObject } from '../display/DisplayObject';
import type { Rectangle } from '../display/geometry';
import { Events } from '../events/GameEvent';
import { type Animated, animationClock } from './AnimationClock';
import type { MovieClipData } from './MovieClipData';

/** Draws a picture at its position on the field. Its bounds are those of the picture, not of the whole field. */
class ClipDrawing extends BitmapDrawing {
  override bounds(out: Rectangle): Rectangle {
    const { texture } = this;
    return texture ? out.setTo(texture.offsetX, texture.offsetY, texture.region.width, texture.region.height) : out.setTo(0, 0, 0, 0);
  }
}

/**
 * Plays a clip. It is animated only while it is on the stage, and sends `Events.COMPLETE` once after the last play.
 *
 * ```ts
 * clip.movieClipData = data;
 * clip.gotoAndPlay(1, 2);
 * ```
 */
export class MovieClip extends DisplayObject implements Animated {
  private readonly picture = new ClipDrawing();
  private data?: MovieClipData;
  private rate = 24;
  private frame = 0;
  private playing = false;
  /** How often the clip was last told to play, and how many plays are left; -1 means endless. */
  private plays = 1;
  private left = 0;
  /** For how many milliseconds the present frame has been shown. */
  private shownFor = 0;

  constructor() {
    super();
    this.drawing = this.picture;
  }

  get movieClipData(): MovieClipData | undefined {
    return this.data;
  }
  /** Shows the first frame of the new data and stops. Undefined clears the picture. */
  set movieClipData(data: MovieClipData | undefined) {
    if (this.data === data) return;
    this.data = data;
    this.stop();
    if (data) this.rate = data.frameRate;
    this.showFrame(data?.numFrames ? 1 : 0);
  }

  /** The frame that is shown, from 1; 0 without a clip. */
  get currentFrame(): number {
    return this.frame;
  }

  get totalFrames(): number {
    return this.data?.numFrames ?? 0;
  }

  /** Frames per second. The rate can be changed while the clip plays. New clip data bring their own rate. */
  get frameRate(): number {
    return this.rate;
  }
  set frameRate(value: number) {
    if (value === this.rate || !(value >= 0)) return;
    // At the new rate, the same share of the present frame's time has passed.
    this.shownFor = value && this.rate ? (this.shownFor * this.rate) / value : 0;
    this.rate = value;
  }

  get isPlaying(): boolean {
    return this.playing;
  }

  /** Plays the clip from a frame. `plays` says how often: -1 means endless, and without it the last number is used again. */
  gotoAndPlay(frame: number, plays?: number): void {
    if (plays) this.plays = plays;
    this.left = this.plays;
    this.shownFor = 0;
    this.showFrame(frame);
    this.playing = this.totalFrames > 0;
    this.trackClock();
  }

  gotoAndStop(frame: number): void {
    this.stop();
    this.showFrame(frame);
  }

  stop(): void {
    this.playing = false;
    this.shownFor = 0;
    this.trackClock();
  }

  advance(ms: number): void {
    // A handler of `REMOVED_FROM_STAGE` may have started the clip again, when `stage` was still set.
    if (!this.stage) animationClock.remove(this);
    if (!this.stage || !this.playing || !this.rate) return;
    const frameMs = 1000 / this.rate;
    this.shownFor += ms;
    if (this.shownFor < frameMs) return;
    const passed = Math.floor(this.shownFor / frameMs);
    this.shownFor -= passed * frameMs;
    const at = this.frame - 1 + passed;
    const ended = Math.floor(at / this.totalFrames);
    if (this.left < 0 || ended < this.left) {
      if (this.left > 0) this.left -= ended;
      this.showFrame((at % this.totalFrames) + 1);
    } else {
      this.gotoAndStop(this.totalFrames);
      this.emit(Events.COMPLETE);
    }
  }

  private showFrame(frame: number): void {
    this.frame = Math.min(Math.max(1, Math.floor(frame) || 1), this.totalFrames);
    const texture = this.data?.getKeyFrameData(this.frame)?.placed;
    if (this.picture.texture === texture) return;
    this.picture.texture = texture;
    this.invalidate(Dirty.DRAWING);
  }

  protected override addedToStage(): void {
    this.trackClock();
  }

  /** `stage` is still set here, so `trackClock` would not remove the clip. */
  protected override removedFromStage(): void {
    animationClock.remove(this);
  }

  private trackClock(): void {
    if (this.playing && this.stage) animationClock.add(this);
    else animationClock.remove(this);
  }
}
