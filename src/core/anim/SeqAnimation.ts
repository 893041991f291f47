/*
 * Shows clips on the display list and finds the right frame again after a pause or a wait for
 * files. A request for an action goes to the factory, which hands the clip back through
 * `SetMovieClipData`. Without a clip, a call to play is only noted, and `Continue` later works out
 * from the time passed and the plays asked for where to go on. A shown clip stays locked until it
 * is replaced or cleared, so an animation that is no longer needed has to be stopped or released.
 */
import { LockKind, ResMgr } from '#core/res/ResMgr';
import { MovieClip } from '#platform/anim/MovieClip';
import type { MovieClipData } from '#platform/anim/MovieClipData';
import { Events } from '#platform/events/GameEvent';
import { clipRecords } from './AniActItem';
import { AnimationFactory } from './AnimationFactory';
import { AniObject } from './AniObject';
import { AniType, type ZXAnimation } from './ZXAnimation';

/** Frames are drawn on a field of twice this size. Its middle is the position of the animation. */
export const MC_STAGE = { WIDTH: 600, HEIGHT: 600 };

/** An animation of single pictures. It ignores touches. */
export class SeqAnimation extends AniObject(MovieClip) implements ZXAnimation {
  constructor() {
    super();
    this.anchorOffsetX = MC_STAGE.WIDTH;
    this.anchorOffsetY = MC_STAGE.HEIGHT;
  }

  GetType(): AniType {
    return AniType.seq;
  }

  GetArmature(): undefined {
    return undefined;
  }

  protected showAction(name: string, action: string, fallback: string, noWait: boolean, subImg: string): boolean {
    return AnimationFactory.Ins.SetMCDataForSeq(this, name, action, fallback, noWait, subImg);
  }

  /** Shows a clip and releases the old one. Undefined clears the picture. */
  SetMovieClipData(clip: MovieClipData | undefined): void {
    const old = this.movieClipData;
    // Each call gives back the lock of the old clip and takes one for the new, even if both are
    // the same, so the locks stay balanced. Clips with `noRelease` are left out on both sides.
    if (old && !clipRecords.get(old)?.noRelease) ResMgr.Ins.unlockFile(LockKind.clip, old);
    if (clip && !clipRecords.get(clip)?.noRelease) ResMgr.Ins.lockFile(LockKind.clip, clip);
    this.movieClipData = clip;
    if (clip) this.frameRate = clip.frameRate * this._frameRateSTD;
  }

  SetFrameRateSTD(factor = 1): void {
    this._frameRateSTD = factor || 1;
    // The product is cut to a whole number: 25 frames at factor 1.5 give 37, not 37.5.
    if (this.movieClipData) this.frameRate = Math.trunc(this.movieClipData.frameRate * this._frameRateSTD);
  }

  get CurFrame(): number {
    return this.currentFrame;
  }

  get IsPlaying(): boolean {
    return this.isPlaying || this.isMarkedWaiting;
  }

  get IsEmpty(): boolean {
    return !this.movieClipData;
  }

  GotoAndPlay(frame: number, times?: number): void {
    this.logPlay(times);
    if (this.movieClipData) this.gotoAndPlay(frame, times);
  }

  GotoAndStop(frame: number): void {
    this._stopFrame = frame;
    if (this.movieClipData) this.gotoAndStop(frame);
  }

  Stop(): void {
    this.stop();
    this.SetMovieClipData(undefined);
  }

  Continue(): boolean {
    if (!this.movieClipData) return false;
    const { _stopFrame: stopFrame, _playTimes: times, totalFrames: total } = this;
    if (stopFrame !== -1) this.GotoAndStop(stopFrame);
    else if (times === -1) this.GotoAndPlay(1, -1);
    else {
      const frames = Math.floor(this.elapsed / this.frameRate);
      // After 23 frames of a clip of 10, two plays are over. Of 3 plays 1 is left, and it goes on
      // at frame 4.
      const left = times === undefined ? undefined : times - Math.floor(frames / total);
      if (left === undefined || left > 0) this.GotoAndPlay((frames % total) + 1, left);
      // Plays the last frame, so that listeners are still told about the end.
      else if (this.hasEventListener(Events.COMPLETE)) this.GotoAndPlay(total, 1);
      else this.GotoAndStop(total);
    }
    return true;
  }

  OnceCompleteCB(callback: () => void, owner?: unknown): void {
    this.once(Events.COMPLETE, () => callback.call(owner));
  }

  Release(): void {
    // Without a parent nothing happens, and a clip that is still set keeps its lock. `Stop` gives
    // it back in that case too.
    if (!this.parent) return;
    this.Stop();
    this.parent.removeChild(this);
  }

  override Reset(): void {
    super.Reset();
    this.anchorOffsetX = MC_STAGE.WIDTH;
    this.anchorOffsetY = MC_STAGE.HEIGHT;
  }

  override hitTest(): undefined {
    return undefined;
  }
}
