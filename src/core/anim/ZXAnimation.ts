import type { ICacheAble } from '#core/base/CacheMgr';
import type { IDataAsync } from '#core/res/DataAsyncMgr';
import type { Armature } from '#platform/anim/skeleton/Armature';
import type { DisplayObject } from '#platform/display/DisplayObject';

export enum AniType {
  /** A sequence of pictures. */
  seq = 0,
  /** A skeleton. */
  bones = 1,
}

export interface ZXAniTypeInterface {
  GetType(): AniType;
  /** The skeleton, for attaching things to its bones. Sequence-frame animations have none. */
  GetArmature(): Armature | undefined;
}

/** The operations of both kinds of animations. The first frame is 1. */
export interface IAniBase {
  /** The animation's name and the action that it shows. */
  readonly DataStr: string;
  readonly ExtStr: string;
  /** Offsets that `SetPos` adds to every position. */
  OX: number;
  OY: number;
  /** A label for the user of the animation. Effects store their name here. */
  Tag: string;
  ANI_ID: number;
  Rotation: number;
  readonly CurFrame: number;
  /** Also true while files are being loaded. */
  readonly IsPlaying: boolean;
  readonly IsWaitingForRes: boolean;
  /** Whether there is nothing to see, because files are still missing or could not be loaded. */
  readonly IsEmpty: boolean;

  /** Shows an action, or starts to load its files. Returns false if there is no such action. */
  SetAction(name: string, action?: string, fallback?: string, noWait?: boolean, subImg?: string): boolean;
  /** Plays from a frame on. `times` -1 means endlessly. */
  GotoAndPlay(frame: number, times?: number): void;
  GotoAndStop(frame: number): void;
  /** Stops and releases the clip or skeleton. */
  Stop(): void;
  /** Continues at the frame that the animation would have reached if no file had been missing. */
  Continue(): boolean;
  /** Stops and removes the animation from its parent. */
  Release(): void;
  /** Resets the animation to the state of a new one. */
  Reset(): void;
  SetPos(x: number, y: number): void;
  /** A mirrored animation stays mirrored. */
  SetScale(scale: number): void;
  /** Turns towards a direction. */
  Rotate2(x: number, y: number): void;
  /** Sets the speed. 2 plays twice as fast. */
  SetFrameRateSTD(factor?: number): void;
  /** Calls back once, when the last play has ended. */
  OnceCompleteCB(callback: () => void, owner?: unknown): void;
  RefreshID(): number;
}

/** An animation on the display list, of either kind. Made by `ZXAnimationFactory`. */
export interface ZXAnimation extends DisplayObject, IAniBase, ZXAniTypeInterface, IDataAsync, ICacheAble {}
