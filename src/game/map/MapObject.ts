import { AniType, type ZXAnimation } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Tween } from '#platform/tween/Tween';
import { aniKind, hasAnimation, newAnimation } from './animations';
import { Progress } from './Progress';
import { WorldObject } from './WorldObject';

const FADE_MS = 500;

/** Something on the map that is drawn by one animation at a time, of either kind. */
export class MapObject extends WorldObject {
  curAction: ZXAnimation = newAnimation(AniType.seq);
  /** The current action; empty for none. */
  protected actionTag = '';
  /** How often it plays; -1 without end. */
  protected actionTimes = 1;
  protected dirTo = 4;
  /** The last frame that was processed; -1 when the action is over. */
  protected logFrameProcessed = -1;
  private readonly progress = new Progress();

  /** The model whose animations it shows. */
  get lookTag(): string {
    return '';
  }

  get ActionTag(): string {
    return this.actionTag;
  }

  get Scale(): number {
    return this.scaleY;
  }
  set Scale(scale: number) {
    this.scaleX = this.scaleY = scale;
  }

  get DIR(): number {
    return this.dirTo;
  }
  set DIR(dir: number) {
    if (this.dirTo === dir) return;
    this.dirTo = dir;
    this.OnDirUpd();
  }

  override OnFRateSTD(): void {
    this.curAction.SetFrameRateSTD(this.frameRateSTD);
  }

  // ---- life

  override Load(): void {
    super.Load();
    this.LoadDisplayObj();
  }

  LoadDisplayObj(): void {
    this.curAction.x = this.curAction.y = 0;
    this.addChild(this.curAction);
  }

  /** The animation stays with the object in the pool. There it must neither load files nor call anybody back. */
  ReleaseDisplayObj(): void {
    const { curAction } = this;
    curAction.parent?.removeChild(curAction);
    curAction.Stop();
    curAction.Reset();
  }

  override Release(): void {
    Tween.removeTweens(this);
    this.ReleaseDisplayObj();
    this.forgetAction();
    super.Release();
  }

  IsClicked(x: number, y: number): boolean {
    const { rectObj: r } = this;
    return x >= r.x && x <= r.x + Math.abs(r.width * this.scaleX) && y >= r.y && y <= r.y + Math.abs(r.height * this.scaleY);
  }

  /** Fades out and returns to its pool. */
  FadeOut(): void {
    this.alpha = 1;
    Tween.removeTweens(this);
    Tween.get(this).to({ alpha: 0 }, FADE_MS).call(this.OnFadeOutEnd, this);
  }

  FadeIn(): void {
    Tween.removeTweens(this);
    this.alpha = 0;
    Tween.get(this).to({ alpha: 1 }, FADE_MS);
  }

  OnFadeOutEnd(): void {
    if (!this.parent) return;
    this.Release();
    CacheMgr.Ins.Delete(this);
  }

  // ---- actions

  /** Uses the kind of animation that the action needs. Returns whether that is another one than before. */
  PreSetSeqActionChgType(tag: string): boolean {
    const look = this.lookTag || tag;
    return this.useAnimation(aniKind(look, tag || look));
  }

  /** Replaces the animation if it is of another kind. */
  protected useAnimation(kind: AniType): boolean {
    const old = this.curAction;
    if (old.GetType() === kind) return false;
    this.curAction = newAnimation(kind);
    this.curAction.SetFrameRateSTD(this.frameRateSTD);
    const { parent } = old;
    if (parent) {
      const index = parent.getChildIndex(old);
      parent.removeChild(old);
      parent.addChildAt(this.curAction, index);
    }
    old.Stop();
    CacheMgr.Ins.Delete(old);
    return true;
  }

  /** Returns whether there is such an action. */
  SetSeqAction(tag: string): boolean {
    if (!hasAnimation(this.lookTag || tag, tag)) return false;
    this.PreSetSeqActionChgType(tag);
    return this.curAction.SetAction(this.lookTag, tag);
  }

  /** Plays an action. If it is the current one, it goes on. Returns whether anything plays. */
  SetAction(tag: string, times = -1): boolean {
    if (!this.SetSeqAction(tag)) return false;
    let frame = 1;
    if (this.actionTag === tag) frame = this.curAction.CurFrame;
    else {
      this.actionTag = tag;
      this.actionTimes = times;
    }
    this.PlayAction(frame, times);
    this.OnActionChg(false);
    return this.curAction.IsPlaying;
  }

  PlayAction(frame: number, times = -1): void {
    this.curAction.GotoAndPlay(frame, times);
  }

  /** Called when the direction has changed, even during an action. */
  OnDirUpd(): void {
    if (!this.actionTag) return;
    const frame = this.curAction.CurFrame;
    if (this.SetSeqAction(this.actionTag)) this.PlayAction(frame || 1, this.actionTimes);
  }

  override OnUpdate(dt: number): void {
    super.OnUpdate(dt);
    const frame = this.curAction.CurFrame;
    const isStuck = this.progress.step(frame, dt) && this.actionTimes > 0;
    if (!this.curAction.IsPlaying || isStuck) {
      if (this.logFrameProcessed !== -1) this.OnActionEnd();
    } else if (frame !== this.logFrameProcessed) {
      if (frame < this.logFrameProcessed) this.OnActionChg(true);
      this.logFrameProcessed = frame;
      this.OnActionKFUpd();
    }
  }

  /** Called when a new frame is shown. */
  OnActionKFUpd(): void {}

  /** Called when another action has begun, or the same one again. */
  OnActionChg(_looped: boolean): void {
    this.logFrameProcessed = 0;
    this.progress.restart();
  }

  /** Called when the action has played as often as it should. */
  OnActionEnd(): void {
    this.forgetAction();
  }

  private forgetAction(): void {
    this.logFrameProcessed = -1;
    this.actionTag = '';
  }

  AddFrontEffectObj(object: DisplayObject): void {
    this.addChild(object);
  }

  AddBackEffectObj(object: DisplayObject): void {
    this.addChildAt(object, 0);
  }
}
