/*
 * Keeps the three red dots of the growth VIP: a claimable condition, a level that can be
 * requested, and the daily gifts. Changes of the level, the achievements, the gifts or the month
 * cards call `Notify`, and `DoUpdate` rebuilds all three values from the ladder's functions.
 * Readers ask for one dot with `GetFlag` or for any of them with `FlagAll`.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { conditionsIn, giftWaits, growthLevel, nextConditions } from '#game/ui/shop/growthVip/growthLadder';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Attr } from '#wire/Attr';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { AchiState } from '../achi';
import { DailyFirstLoginTimeFlag } from '../DailyFirstLoginTimeFlag';
import { ZXFlagBase } from '../ZXFlagBase';

export enum E_GROWTH_VIP_FLAG_TYPE {
  e_flag_beg = 0,
  /** The reward of a condition can be claimed. */
  e_flag_achieve = 1,
  /** The next level can be requested. */
  e_flag_active = 2,
  /** A daily gift can be claimed, or the player has not looked at the gifts today. */
  e_flag_gift = 3,
  /**
   * `DoUpdate` stores nothing under this value or `e_flag_beg`, so `GetFlag` returns false for
   * both.
   */
  e_flag_end = 4,
}

/** The red dots of the growth VIP. */
export class VipPrivilegeFlag extends ZXFlagBase {
  static get Ins(): VipPrivilegeFlag {
    return singleton(this);
  }

  /**
   * Replaced as a whole on each update, so no dot survives from an earlier state. Empty before the
   * first one, which reads as no dots.
   */
  private mFlagAll: Partial<Record<E_GROWTH_VIP_FLAG_TYPE, boolean>> = {};

  get FlagAll(): boolean {
    return Object.values(this.mFlagAll).includes(true);
  }

  GetFlag(kind: E_GROWTH_VIP_FLAG_TYPE): boolean {
    return !!this.mFlagAll[kind];
  }

  override Init(): boolean {
    AttrObser.addEventListener(Attr.growthVipLevel, this.Notify, this);
    AchieveObserver.addEventListenerGroup(AchieveGroup.growthVip, this.Notify, this);
    for (const event of [Evt.growthVipGiftChanged, Evt.monthCardsChanged]) Observer.addEventListener(event, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const hasLooked = DailyFirstLoginTimeFlag.Ins.GetFirstLoginBit(DailyFlag.growthVipGiftOpened);
    // The next level is ready when as many conditions are claimed as it has: 3 of 3 lights the
    // dot, 2 of 3 does not. If `nextConditions` returns undefined, the length is undefined too and
    // equals no count, not even 0. The gift dot needs a growth level above 0 and then stays on
    // until the player has looked today and no gift waits.
    this.mFlagAll = {
      [E_GROWTH_VIP_FLAG_TYPE.e_flag_achieve]: conditionsIn(AchiState.claimable).length > 0,
      [E_GROWTH_VIP_FLAG_TYPE.e_flag_active]: conditionsIn(AchiState.claimed).length === nextConditions()?.length,
      [E_GROWTH_VIP_FLAG_TYPE.e_flag_gift]: growthLevel() > 0 && (!hasLooked || giftWaits()),
    };
  }
}
