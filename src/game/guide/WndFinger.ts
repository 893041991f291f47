import type { ICacheAble } from '#core/base/CacheMgr';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { ComponentEx } from '#core/ui/ComponentEx';
import { AddCtrlPosSizeLsn, RemoveCtlPosSizeLsn } from '#core/ui/followControl';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { isShown } from '#platform/display/isShown';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { onReset } from '#platform/reset';
import { Tween } from '#platform/tween/Tween';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';

/** The corner from which the hand points: right or left, bottom or top. */
export enum E_Finger_Ani_Type {
  /** Whichever keeps the hand on the screen. */
  byPosition = '',
  RB = 'rB',
  RT = 'rT',
  LB = 'lB',
  LT = 'lT',
}

const { byPosition, RB, RT, LB, LT } = E_Finger_Ani_Type;
const CORNERS = [RB, RT, LB, LT] as const;
const GLIDE_MS = 250;
/** A finger that comes so near to an edge of the screen points from the other side. */
const EDGE = 5;

/** The hands on the screen, the newest last. */
const hands: WndFinger[] = [];
onReset(() => void hands.splice(0));

function note(hand: WndFinger, isThere: boolean): void {
  if (hands.includes(hand)) hands.splice(hands.indexOf(hand), 1);
  if (isThere) hands.push(hand);
  showNewest();
}

/** Only the newest hand is visible, so that the player is never led to two places at once, and only while its control is. */
function showNewest(): void {
  for (const one of hands) one.visible = one === hands.at(-1) && (!one.posCtr || isShown(one.posCtr));
}

/** Lower controls are buttons and rows, which have their words in the middle. */
const HIGH = 100;

const parts = { rB: TweenGroup, rT: TweenGroup, lB: TweenGroup, lT: TweenGroup, eft: UIComponent, reach: optional(UIComponent) };

/**
 * The hand that points at the control to tap next. It follows the control, and lets every touch through.
 *
 * ```ts
 * const finger = WndFingerMgr.GetNewFinger();
 * WndFingerMgr.ShowFinger(finger, this.ui.btnGo, this.curSkin);
 * WndFingerMgr.DeleteFinger(finger); // when the window hides
 * ```
 */
export class WndFinger extends ComponentEx<typeof parts> implements ICacheAble {
  /** Where the next `Load` puts it. */
  private mParent?: DisplayObject;
  private mPosCtr?: UIComponent;
  private mOffX = 0;
  private mOffY = 0;
  private mMoveToCtr = false;
  /** 0 plays without end. */
  private mMaxAniPlayCount = 0;
  private mAniPlayCount = 0;
  private mLastPlayAniName = byPosition;
  private mIsMoving = false;
  /** What to play when the skin has come. */
  private pendingAni?: E_Finger_Ani_Type;

  constructor() {
    super();
    this.touchEnabled = true;
    this.touchChildren = this.includeInLayout = false;
    this.addEventListener(Events.RESIZE, this.centreAnchor, this);
    this.addEventListener(Events.ADDED_TO_STAGE, () => note(this, true));
    this.addEventListener(Events.REMOVED_FROM_STAGE, () => note(this, false));
  }

  get posCtr(): UIComponent | undefined {
    return this.mPosCtr;
  }

  get IsMoving(): boolean {
    return this.mIsMoving;
  }

  SetInfo(container: DisplayObject | undefined, control: UIComponent | undefined): void {
    if (this.mPosCtr) RemoveCtlPosSizeLsn(this.mPosCtr);
    this.mParent = container;
    this.mPosCtr = control;
  }

  /** From the control's centre. */
  SetOff(x: number, y: number): void {
    this.mOffX = x;
    this.mOffY = y;
  }

  /** After so many plays the finger removes itself. */
  SetMaxPlayCount(count: number): void {
    this.mMaxAniPlayCount = count;
  }

  /** Whether it glides to a new place, or jumps. */
  SetMoveToCtrl(glides: boolean): void {
    this.mMoveToCtr = glides;
  }

  /** Puts it on top of the container and on the control that `SetInfo` has named. */
  Load(): void {
    const container = this.mParent;
    if (!container) {
      this.Release();
      return;
    }
    this.StopAni();
    container.addChild(this);
    this.mParent = undefined;
    this.OnLoaded();
  }

  PlayAni(name = byPosition): void {
    this.StopAni();
    this.pendingAni = name;
    if (!this.skin || !this.stage) return;
    this.validateNow();
    const corner = name === byPosition ? this.freeCorner() : name;
    this.mLastPlayAniName = corner;
    this.mAniPlayCount = 0;
    if (this.ui.reach) this.ui.reach.y = this.edgeFor(corner);
    this.ui[corner].addEventListener(Events.COMPLETE, this.OnAniComplete, this);
    this.PlayUITween(this.ui[corner], 0);
    UIEffect.AddEffectFront(this.ui.eft, tmpEft.get().SetEft('ui_guangbiao'));
  }

  StopAni(): void {
    Tween.removeTweens(this);
    this.mIsMoving = false;
    this.pendingAni = undefined;
    this.mLastPlayAniName = byPosition;
    for (const corner of CORNERS) {
      this.ui[corner].removeEventListener(Events.COMPLETE, this.OnAniComplete, this);
      this.ui[corner].stop();
    }
  }

  MoveTo(x: number, y: number, arrived?: () => void, owner?: unknown): void {
    this.StopAni();
    this.mIsMoving = true;
    Tween.get(this)
      .to({ x, y }, GLIDE_MS)
      .call(() => {
        this.mIsMoving = false;
        arrived?.call(owner);
      });
  }

  SetTo(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  Release(): void {
    this.parent?.removeChild(this);
    this.StopAni();
    this.Reset();
  }

  Reset(): void {
    this.SetInfo(undefined, undefined);
    this.SetOff(0, 0);
    this.mMoveToCtr = this.mIsMoving = false;
    this.mMaxAniPlayCount = 0;
  }

  CAOnRelease(): void {
    this.Release();
  }

  override OnCreate(): void {
    if (this.pendingAni !== undefined) this.PlayAni(this.pendingAni);
  }

  /** Never the target of a touch; it only tells its own listeners that it was passed. */
  override hitTest(stageX: number, stageY: number): undefined {
    if (!this.visible || !this.touchEnabled || !this.scaleX || !this.scaleY) return;
    const { x, y } = this.globalToLocal(stageX, stageY);
    if (x >= 0 && y >= 0 && x < this.width && y < this.height) this.emit(TouchEvents.TAP);
  }

  private OnLoaded(): void {
    if (!this.mPosCtr) {
      this.Release();
      return;
    }
    AddCtrlPosSizeLsn(this.mPosCtr, this.follow, this);
    this.follow();
    if (!this.mMoveToCtr) this.PlayAni();
  }

  private follow(): void {
    const { mPosCtr: control, parent } = this;
    if (!control || !parent) return;
    showNewest();
    const onStage = control.localToGlobal(control.width / 2, control.height / 2);
    const centre = parent.globalToLocal(onStage.x, onStage.y);
    const [x, y] = [centre.x + this.mOffX, centre.y + this.mOffY];
    if (this.mMoveToCtr) this.MoveTo(x, y);
    else this.SetTo(x, y);
  }

  private freeCorner(): (typeof CORNERS)[number] {
    const { x, y } = this.parent?.localToGlobal(this.x, this.y) ?? this;
    const isAtBottom = y > EDGE && y >= getScreenHeight() - this.height / 2 - EDGE;
    const isAtRight = x > 1 && x >= getScreenWidth() - this.width / 2 - EDGE;
    if (isAtRight) return isAtBottom ? LT : LB;
    return isAtBottom ? RT : RB;
  }

  /** On a low control the hand taps at the edge, so that it does not cover the words. Returns how far down it moves for that. */
  private edgeFor(corner: (typeof CORNERS)[number]): number {
    const height = this.mPosCtr?.height ?? 0;
    if (height >= HIGH) return 0;
    return (corner === RB || corner === LB ? height / 2 : -height / 2) - this.mOffY;
  }

  private OnAniComplete(): void {
    this.mAniPlayCount++;
    if (this.mAniPlayCount === this.mMaxAniPlayCount) this.Release();
    else if (this.mLastPlayAniName !== byPosition) this.PlayUITween(this.ui[this.mLastPlayAniName], 0);
  }

  private centreAnchor(): void {
    this.anchorOffsetX = this.width / 2;
    this.anchorOffsetY = this.height / 2;
  }
}

registerView('WndFinger', WndFinger, parts, 'NewGuideSkin');
