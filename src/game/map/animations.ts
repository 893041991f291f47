import { AnimationFactory } from '#core/anim/AnimationFactory';
import { BonesFactory } from '#core/anim/BonesFactory';
import { AniType, type ZXAnimation } from '#core/anim/ZXAnimation';
import { ZXAnimationFactory } from '#core/anim/ZXAnimationFactory';
import { s_ani_key } from '#game/data/tables/s_ani_key';
import { resources } from '#platform/resource/ResourceManager';

/** Whether an action is drawn picture by picture or by a skeleton. An effect needs only its name. */
export function aniKind(look: string, action = look): AniType {
  return s_ani_key.Ins.Query(look, action)?.bin ? AniType.bones : AniType.seq;
}

/** Whether an action has files at all, loaded or not. Nobody may wait for one that has none. */
export function hasAnimation(look: string, action = look): boolean {
  const keys = aniKind(look, action) === AniType.bones ? BonesFactory.Ins : AnimationFactory.Ins;
  return resources.has(keys.GetAniKey(look, action).img);
}

/** A new or reset animation from the pool. */
export function newAnimation(kind: AniType): ZXAnimation {
  const animation = ZXAnimationFactory.CreateAni(kind);
  animation.Reset();
  return animation;
}
