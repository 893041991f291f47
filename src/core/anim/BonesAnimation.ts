import { log } from '#core/host/log';
import { LockKind, ResMgr } from '#core/res/ResMgr';
import type { Armature } from '#platform/anim/skeleton/Armature';
import type { ArmatureDisplay } from '#platform/anim/skeleton/ArmatureDisplay';
import { FRAME_MS } from '#platform/anim/skeleton/SkeletonData';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Events } from '#platform/events/GameEvent';
import { InsteadAniPrefix } from './AniKeys';
import { AniObject } from './AniObject';
import { BonesFactory, type SkeletonRef } from './BonesFactory';
import { AniType, type ZXAnimation } from './ZXAnimation';

const ARMATURE = 'armatureName';
const DEFAULT_ACTION = 'd_show';

/** A skeleton animation. */
export class BonesAnimation extends AniObject(DisplayObject) implements ZXAnimation {
  private armatureAni?: ArmatureDisplay;
  /** Name of the skeleton's data; empty without an armature. */
  private bonesName = '';
  private isLocked = false;
  /** A completion callback that came before the armature. */
  private early?: { callback: () => void; owner: unknown };

  GetType(): AniType {
    return AniType.bones;
  }

  GetArmature(): Armature | undefined {
    return this.armatureAni?.armature;
  }

  override SetAction(name: string, action?: string, fallback?: string, noWait?: boolean, subImg?: string): boolean {
    return super.SetAction(name, action || DEFAULT_ACTION, fallback, noWait, subImg);
  }

  protected showAction(name: string, action: string, fallback: string, noWait: boolean, subImg: string): boolean {
    return BonesFactory.Ins.SetMCDataForSeq(this, name, action, fallback, noWait, subImg);
  }

  /** Shows a skeleton's action. Another action of the current skeleton uses the same armature. Undefined releases the skeleton. */
  SetMovieClipData(ref: SkeletonRef | undefined): void {
    const isShown = ref && ref.name === this.dataStr && ref.action === this.extStr && ref.dataName === this.bonesName;
    if (isShown && this.armatureAni?.parent) return;
    this.ReleaseBones();
    if (!ref) return;
    const display = BonesFactory.Ins.Fctory.build(ARMATURE, ref.dataName);
    if (!display) {
      log.PrintError(`no armatureName: ${ref.dataName}`);
      return;
    }
    this.armatureAni = display;
    this.bonesName = ref.dataName;
    this.isLocked = !BonesFactory.Ins.getBCInfo(ref.dataName)?.noRelease;
    if (this.isLocked) ResMgr.Ins.lockFile(LockKind.skeleton, ref.dataName);
    display.animation.timeScale = this._frameRateSTD;
    if (this.early) this.OnceCompleteCB(this.early.callback, this.early.owner);
    this.addChild(display);
  }

  /** Releases the skeleton. */
  ReleaseBones(): void {
    this.armatureAni?.animation.reset();
    this.armatureAni?.dispose();
    this.armatureAni = undefined;
    this.removeChildren();
    if (this.isLocked) ResMgr.Ins.unlockFile(LockKind.skeleton, this.bonesName);
    this.isLocked = false;
    this.bonesName = '';
  }

  // ---- playing

  /** The armature's animation for the current action. A replacement animation shows its first one. */
  private get played(): string | undefined {
    const action = this.extStr || this.dataStr;
    const animation = this.armatureAni?.animation;
    if (animation?.has(action)) return action;
    return this.bonesName.includes(InsteadAniPrefix) ? animation?.names[0] : undefined;
  }

  GotoAndPlay(frame: number, times?: number): void {
    this.logPlay(times);
    if (!this.armatureAni) return;
    const { played } = this;
    // For the runtime, 0 means endless.
    if (played) this.armatureAni.gotoAndPlay(played, frame, times === -1 ? 0 : times === 0 ? 1 : times);
    else log.PrintError(`${this.bonesName}--${this.extStr || this.dataStr}`);
  }

  GotoAndStop(frame: number): void {
    this._stopFrame = frame;
    const { played } = this;
    if (played) this.armatureAni?.gotoAndStop(played, frame);
  }

  /** Stops the animation but keeps the skeleton. */
  stop(): void {
    this.armatureAni?.animation.stop();
  }

  Stop(): void {
    this.stop();
    this.ReleaseBones();
  }

  Continue(): boolean {
    const display = this.armatureAni;
    if (!display) return false;
    const { _stopFrame: stopFrame, _playTimes: times } = this;
    if (stopFrame !== -1) this.GotoAndStop(stopFrame);
    else if (times === -1) this.GotoAndPlay(1, -1);
    else {
      const frames = Math.floor(this.elapsed / (this._frameRateSTD * FRAME_MS));
      const total = display.animation.frameCount(this.extStr || this.dataStr) || Number.POSITIVE_INFINITY;
      const left = times === undefined ? undefined : times - Math.floor(frames / total);
      if (left === undefined || left > 0) this.GotoAndPlay((frames % total) + 1, left);
      // Plays the last frame, so that listeners are still told about the end.
      else if (display.hasEventListener(Events.COMPLETE)) this.GotoAndPlay(Math.max(total - 1, 1), 1);
      else this.GotoAndStop(total);
    }
    return true;
  }

  /** The current frame of the skeleton, by the time that has passed. */
  get CurFrame(): number {
    const seconds = this.armatureAni?.animation.currentTime(this.extStr || this.dataStr) ?? 0;
    return Math.floor((1000 * seconds) / (this._frameRateSTD * FRAME_MS));
  }

  get IsPlaying(): boolean {
    return this.isMarkedWaiting || !!this.armatureAni?.animation.isPlaying;
  }

  get IsEmpty(): boolean {
    return !this.armatureAni;
  }

  SetFrameRateSTD(factor = 1): void {
    this._frameRateSTD = factor || 1;
    if (this.armatureAni) this.armatureAni.animation.timeScale = this._frameRateSTD;
  }

  /** Before the armature exists, only the first callback is stored. */
  OnceCompleteCB(callback: () => void, owner?: unknown): void {
    if (this.armatureAni) {
      this.early = undefined;
      this.armatureAni.once(Events.COMPLETE, () => callback.call(owner));
    } else this.early ??= { callback, owner };
  }

  // ---- life

  Release(): void {
    if (!this.parent) return;
    this.ReleaseBones();
    this.parent.removeChild(this);
  }

  /** Completion callbacks are listeners of the armature, so these are removed as well. */
  override removeAllEventListeners(): void {
    super.removeAllEventListeners();
    this.early = undefined;
    this.armatureAni?.removeAllEventListeners();
  }
}
