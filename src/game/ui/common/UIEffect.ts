import { AniType, type ZXAnimation } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import type { Point } from '#core/base/geometry';
import type { RectEffects } from '#core/controls/bar/ZXEftRect';
import { isInReview } from '#core/host/isInReview';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { ActionTag } from '#game/battle/role/roleConst';
import type { UIRole } from '#game/battle/role/UIRole';
import { s_effect_mode } from '#game/data/tables/s_effect_mode';
import { aniKind, newAnimation } from '#game/map/animations';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Events } from '#platform/events/GameEvent';
import { callLater, clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import type { ModelParams } from './ModelParams';
import { EftPos, tmpEft, type UIEftParam } from './UIEftParam';
import { UIMapRole } from './UIMapRole';

/** After this time an effect without its files is left out, because windows wait for its end. */
const LATEST_MS = 3000;

/**
 * Effects on controls of windows, and the figures of heroes.
 *
 * ```ts
 * UIEffect.AddEffectFront(this.ui.btnGift, tmpEft.get().SetEft('ui_lingqu'));
 * UIEffect.SetModel(this.ui.role, tmpMdParams.get().SetCardMP(card));
 * ```
 */
export const UIEffect = {
  /**
   * Plays an effect on a control. One that is already there under the same name starts again, unless `isNew` asks for another. With `clean`
   * the effect is removed when the control leaves the screen.
   */
  AddEffectFront(control: DisplayObject | undefined, param: UIEftParam, isNew = false, clean = true): ZXAnimation | undefined {
    if (!control?.parent) return undefined;
    if (isInReview()) {
      const { CBFunc: callback, CBObj: owner } = param;
      if (callback) callLater(callback, owner);
      return undefined;
    }
    const known = isNew ? undefined : UIEffect.GetEffect(control, param.Eft);
    const effect = known ?? UIEffect.NewEffSeq(control, param);
    if (known) {
      place(known, control, param);
      if (param.Action) known.SetAction(param.Eft, param.Action);
      play(known, param, param.PlayCount === -1 ? Math.max(known.CurFrame, 1) : 1);
    } else {
      effect.scaleX = effect.scaleY = param.Scale;
      effect.blendMode = s_effect_mode.Ins.GetEffectMode(param.Eft);
      if (param.Back) control.addChildAt(effect, 0);
      else control.addChild(effect);
      control.addEventListener(Events.RESIZE, OnCtrlResized, control);
      control.removeEventListener(Events.REMOVED_FROM_STAGE, UIEffect.OnCtrlRemoved, control);
      if (clean) control.addEventListener(Events.REMOVED_FROM_STAGE, UIEffect.OnCtrlRemoved, control);
    }
    UISoundEftMgr.Ins.PlayEffectSound(param.Eft);
    return effect;
  },

  NewEffSeq(control: DisplayObject, param: UIEftParam): ZXAnimation {
    const kind = param.ForceDB ? AniType.bones : aniKind(param.Eft);
    const effect = newAnimation(kind);
    Tween.removeTweens(effect);
    effect.Tag = param.Eft;
    effect.touchEnabled = effect.touchChildren = false;
    if (effect.SetAction(param.Eft, param.Action || (kind === AniType.bones ? param.Eft : ''))) {
      place(effect, control, param);
      play(effect, param, 1);
    }
    return effect;
  },

  /** Only effects have a tag. */
  IsEffect(object: DisplayObject): object is ZXAnimation {
    return 'Tag' in object;
  },

  GetEffect(control: DisplayObject, name: string): ZXAnimation | undefined {
    return effectsOf(control).find((effect) => effect.Tag === name);
  },

  QueryEffect(control: DisplayObject, name: string): ZXAnimation | undefined {
    return UIEffect.GetEffect(control, name);
  },

  /**
   * Removes the effect of this name, or all effects if there is no name. A hero's figure is always removed. Returns the frame at which the
   * last removed effect stood.
   */
  DelSeqAni(control: DisplayObject | undefined, name?: string): number {
    if (!control) return 1;
    if (control instanceof UIMapRole) control.ResetRole();
    const found = effectsOf(control).filter((effect) => name === undefined || effect.Tag === name);
    let frame = 1;
    for (const effect of name === undefined ? found.reverse() : found.slice(0, 1)) {
      frame = effect.CurFrame;
      drop(effect);
    }
    return frame;
  },

  /** Ends what waits for an effect: its listeners, and the time limit for its files. */
  RemoveSeqEvents(effect: ZXAnimation): void {
    clearTimeOut(limits.get(effect) ?? 0);
    effect.removeAllEventListeners();
  },

  /** Called when the control has left the screen, and its effects with it. */
  OnCtrlRemoved(this: DisplayObject): void {
    this.removeEventListener(Events.REMOVED_FROM_STAGE, UIEffect.OnCtrlRemoved, this);
    for (const effect of effectsOf(this).reverse()) drop(effect);
  },

  /** Shows a hero in a place for figures. */
  SetModel(holder: DisplayObject | undefined, param: ModelParams): UIRole | undefined {
    if (!(holder instanceof UIMapRole) || !holder.parent) return undefined;
    const [look, action, count] = [param.GetLook(), param.GetAct(), param.GetCount()];
    UIEffect.DelSeqAni(holder);
    holder.CreateRole(look, action, param.GetSubImg());
    holder.SetScale(param.GetScale(), action);
    // A hero with a model of its own for showing off has several such actions. The last digit of its looks picks one.
    if (action === ActionTag.show && RoleInfoMgr.Ins.Query(look)?.showActType) holder.SetAction(`${action}_${(look % 10) + 1}`, count);
    else if (action !== ActionTag.stand || count !== -1) holder.SetAction(action, count, param.CBFunc, param.CBObj);
    const [offX, offY] = [param.GetStarEffectOX(), param.GetStarEffectOY()];
    const [scaleX, scaleY] = [param.GetStarEffectExtraScaleX(), param.GetStarEffectExtraScaleY()];
    holder.SetStarEft(param.GetCardType(), param.GetStar(), offX, offY, scaleX, scaleY);
    holder.SetEnd();
    // Only the figure is placed at once. The window around it may still be being filled.
    holder.settle();
    return holder.roleObj;
  },

  DelModel(holder: DisplayObject | undefined): void {
    if (holder instanceof UIMapRole) holder.ResetRole();
  },

  CalcEffPos(control: DisplayObject, pos: EftPos): Point {
    const { width, height } = control;
    if (pos === EftPos.topLeft) return { x: 0, y: 0 };
    return { x: width / 2, y: pos === EftPos.bottom ? height : height / 2 };
  },
};

const effectsOf = (control: DisplayObject): ZXAnimation[] => control.children.filter(UIEffect.IsEffect);

/** The point of its control that each effect was put at, without the effect's own offset. */
const anchors = new WeakMap<ZXAnimation, Point & { readonly pos: EftPos }>();

function place(effect: ZXAnimation, control: DisplayObject, { EftPos: pos, OffX, OffY }: UIEftParam): void {
  const anchor = UIEffect.CalcEffPos(control, pos);
  anchors.set(effect, { ...anchor, pos });
  effect.x = anchor.x + OffX;
  effect.y = anchor.y + OffY;
}

/** The time limits of effects whose files are missing. */
const limits = new WeakMap<ZXAnimation, number>();

function play(effect: ZXAnimation, { PlayCount: times, CBFunc: callback, CBObj: owner }: UIEftParam, frame: number): void {
  UIEffect.RemoveSeqEvents(effect);
  effect.GotoAndPlay(frame, times);
  if (times !== 1) return;
  effect.OnceCompleteCB(() => {
    clearTimeOut(limits.get(effect) ?? 0);
    effect.Stop();
    effect.parent?.removeChild(effect);
    callback?.call(owner);
  });
  if (!effect.IsEmpty) return;
  const leaveOut = () => {
    if (!effect.IsEmpty) return;
    drop(effect);
    callback?.call(owner);
  };
  limits.set(effect, setTimeOut(leaveOut, effect, LATEST_MS));
}

function drop(effect: ZXAnimation): void {
  effect.parent?.removeChild(effect);
  effect.Stop();
  UIEffect.RemoveSeqEvents(effect);
  CacheMgr.Ins.Delete(effect);
}

/** Plays the effects that skins name in their effect rectangles. */
export const rectEffects: RectEffects = {
  add: (rect, { name, action, playCount, bones }, done) =>
    UIEffect.AddEffectFront(rect, tmpEft.get().SetEft(name).SetAction(action).SetPlayCount(playCount).SetForceDB(bones).SetCB(done)),
  removeAll: (rect) => void UIEffect.DelSeqAni(rect),
};

/** Keeps the effects in place when their control changes its size. A new control gets its size only after it was made. */
function OnCtrlResized(this: DisplayObject): void {
  for (const effect of effectsOf(this)) {
    const before = anchors.get(effect);
    if (!before) continue;
    const after = UIEffect.CalcEffPos(this, before.pos);
    effect.x += after.x - before.x;
    effect.y += after.y - before.y;
    anchors.set(effect, { ...after, pos: before.pos });
  }
}
