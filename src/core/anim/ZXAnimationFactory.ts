import { CacheMgr } from '#core/base/CacheMgr';
import { BonesAnimation } from './BonesAnimation';
import { SeqAnimation } from './SeqAnimation';
import { AniType, type ZXAnimation } from './ZXAnimation';

/**
 * Hands out animations, new or used before: `Reset` one before it is set up, and give it back with `CacheMgr.Ins.Delete`.
 *
 * ```ts
 * const ani = ZXAnimationFactory.CreateAni(AniType.bones);
 * ani.Reset();
 * if (ani.SetAction('card_101', 'attack')) ani.GotoAndPlay(1, 1);
 * ```
 */
export class ZXAnimationFactory {
  static CreateAni(type: AniType): ZXAnimation {
    return type === AniType.bones ? CacheMgr.Ins.New(BonesAnimation) : CacheMgr.Ins.New(SeqAnimation);
  }
}
