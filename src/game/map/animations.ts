import { AnimationFactory } from '#core/anim/AnimationFactory';
import { BonesFactory } from '#core/anim/BonesFactory';
import { AniType, type ZXAnimation } from '#core/anim/ZXAnimation';
import { ZXAnimationFactory } from '#core/anim/ZXAnimationFactory';
import { s_ani_key } from '#game/data/tables/s_ani_key';
import { resources } from '#platform/resource/ResourceManager';

/** Whether an action is drawn picture by picture or by a skeleton. An effect is asked for by its name alone. */
export function aniKind(look: string, action = look): AniType {
  return s_ani_key.Ins.Query(look, action)?.bin ? AniType.bones : AniType.seq;
}

/** Whether there are files for it at all, loaded or not: nobody needs to wait for what will never come. */
export function hasAnimation(look: string, action = look): boolean {
  const keys = aniKind(look, action) === AniType.bones ? BonesFactory.Ins : AnimationFactory.Ins;
  return resources.has(keys.GetAniKey(look, action).img);
}

/** An animation from the pool, as good as new. */
export function newAnimation(kind: AniType): ZXAnimation {
  const animation = ZXAnimationFactory.CreateAni(kind);
  animation.Reset();
  return animation;
}
