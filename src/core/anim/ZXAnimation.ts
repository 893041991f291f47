import type { ICacheAble } from '#core/base/CacheMgr';
import type { IDataAsync } from '#core/res/DataAsyncMgr';
import type { Armature } from '#platform/anim/skeleton/Armature';
import type { DisplayObject } from '#platform/display/DisplayObject';

export enum AniType {
  /** Picture by picture. */
  seq = 0,
  /** A skeleton. */
  bones = 1,
}

export interface ZXAniTypeInterface {
  GetType(): AniType;
  /** The skeleton, for who hangs something on its bones; sequence-frame animations have none. */
  GetArmature(): Armature | undefined;
}

/** What both kinds of animations do. Frames count from 1. */
export interface IAniBase {
  /** The animation's name and the action that it shows. */
  readonly DataStr: string;
  readonly ExtStr: string;
  /** Added to every position by `SetPos`. */
  OX: number;
  OY: number;
  /** A label for its user; effects carry their name here. */
  Tag: string;
  ANI_ID: number;
  Rotation: number;
  readonly CurFrame: number;
  /** True as well while its files are under way. */
  readonly IsPlaying: boolean;
  readonly IsWaitingForRes: boolean;

  /** Shows an action, or loads what it needs. Returns false when there is no such action. */
  SetAction(name: string, action?: string, fallback?: string, noWait?: boolean, subImg?: string): boolean;
  /** -1 plays without end. */
  GotoAndPlay(frame: number, times?: number): void;
  GotoAndStop(frame: number): void;
  /** Stops and lets go of what it shows. */
  Stop(): void;
  /** Goes on where it would be by now, had nothing been missing. */
  Continue(): boolean;
  /** Stops and leaves its parent. */
  Release(): void;
  /** Back to how a new one is. */
  Reset(): void;
  SetPos(x: number, y: number): void;
  /** A mirrored animation stays mirrored. */
  SetScale(scale: number): void;
  /** Turns towards a direction. */
  Rotate2(x: number, y: number): void;
  /** 2 plays twice as fast. */
  SetFrameRateSTD(factor?: number): void;
  /** Calls back once, when the last play has ended. */
  OnceCompleteCB(callback: () => void, owner?: unknown): void;
  RefreshID(): number;
}

/** An animation on the display list, of either kind. Made by `ZXAnimationFactory`. */
export interface ZXAnimation extends DisplayObject, IAniBase, ZXAniTypeInterface, IDataAsync, ICacheAble {}
