import { s_wish_lottery_award, type s_wish_lottery_award_item } from '#game/data/tables/s_wish_lottery_award';

export const WISH_LOTTERY_RAND_AWARD_NUM = 6;

/** Whether an award is on offer, and how. */
enum WishPlace {
  none = 0,
  wish = 1,
  random = 2,
}

/** The player's record in the wish lottery. Awards are ids of `s_wish_lottery_award`. */
export class UserWishLotteryInfo {
  mLotteryNum = 0;
  mLeftFreeLotteryNum = 0;
  mLeftFreeRandNum = 0;
  /** The award that the player has chosen; 0 until he has chosen one. */
  mIdWishAward = 0;
  mIdRandAward: readonly number[] = [];

  get ItemRandArr(): s_wish_lottery_award_item[] {
    return this.mIdRandAward.flatMap((id) => s_wish_lottery_award.Ins.Query(id) ?? []);
  }

  get ItemWishAwardItem(): s_wish_lottery_award_item | undefined {
    return s_wish_lottery_award.Ins.Query(this.mIdWishAward);
  }

  HasItem(awardId: number): WishPlace {
    if (this.mIdRandAward.includes(awardId)) return WishPlace.random;
    return awardId === this.mIdWishAward ? WishPlace.wish : WishPlace.none;
  }

  Clear(): void {
    Object.assign(this, new UserWishLotteryInfo());
  }
}
